#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace engine_core::common_ui {

// A sign on a picture that is still loading, or that couldn't be found.
class LoadingStatusUI : public Component {
public:
    void SetLoading() { Show(true, false); }
    void SetResult(bool isSuccess) { Show(false, !isSuccess); }

private:
    void Show(bool isLoading, bool hasFailed) {
        loadingObject->SetActive(isLoading);
        failedObject->SetActive(hasFailed);
    }

    Link<SceneObject> loadingObject;
    Link<SceneObject> failedObject;
};

}  // namespace engine_core::common_ui
