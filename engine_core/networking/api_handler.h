#pragma once

#include "engine_core/networking/api_screen.h"
#include "framework/api/api_handler.h"

namespace engine_core::networking {

// Shows the small loading sign while a request is running.
class ApiHandler final : public DefaultAPIHandler {
public:
    explicit ApiHandler(Ref<ApiScreen> screen = New<ApiScreen>()) : screen(std::move(screen)) {}

    void OnBeginConnect(APIRequestBase& request) override;
    void OnFinishConnect(APIRequestBase& request, bool isError) override;
    // Hides the loading sign, so that a window can be shown. The next attempt shows it again.
    void CloseLoading(const APIRequestBase& request) { loading.erase(&request); }

private:
    Ref<ApiScreen> screen;
    // One loading sign for each request, however many attempts it takes.
    std::map<const APIRequestBase*, ScopedHold> loading;
};

}  // namespace engine_core::networking
