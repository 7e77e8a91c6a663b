#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"

namespace framework {

enum class OrnSceneResult { Success = 0, Failed = 1, Cancel = 2 };

// A component that hears of changes between scenes: before its scene goes, and after it has come.
class OrnSceneEventReceiver : public Component {
public:
    // Anything but success keeps the old scene.
    virtual Task<OrnSceneResult> OnLeaveScene();
    // It had agreed, but another receiver refused or the new scene can't be loaded.
    virtual void OnStayInScene() {}
    // With what the caller of the change passed, which may be nothing.
    virtual Task<OrnSceneResult> OnLoadedScene(Ref<Object> arguments);

    // Lower ones are asked first; equal ones in the order of the scene.
    virtual int32_t LeaveOrder() const { return 0; }
    virtual int32_t LoadedOrder() const { return 0; }
};

}  // namespace framework
