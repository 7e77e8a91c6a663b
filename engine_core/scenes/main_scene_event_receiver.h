#pragma once

#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/scenes/scene_event_receiver_base.h"
#include "platform/data/date_time.h"

namespace engine_core::scenes {

class MainSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    explicit MainSceneArgs(Destination<MainPageType> firstPage) : firstPage(std::move(firstPage)) {}
    const Destination<MainPageType> firstPage;
};

// The main scene of the game. Without arguments it begins with the home page.
class MainSceneEventReceiver : public SceneEventReceiverOf<MainSceneArgs> {
public:
    using Args = MainSceneArgs;

protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::MainScene; }
    void OnSceneLoaded() override { Detach(OpenFirstPageAsync(DestroyToken())); }

private:
    Task<> OpenFirstPageAsync(CancellationToken token);
    static Task<bool> TryOpen(Destination<MainPageType> page, CancellationToken token);
};

}  // namespace engine_core::scenes
