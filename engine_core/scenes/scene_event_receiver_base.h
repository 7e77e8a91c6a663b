#pragma once

#include "engine_core/scenes/scene_type.h"

namespace engine_core::scenes {

// The arguments of a scene. Each receiver has its own class for them.
class SceneEventReceiverArgumentsBase : public Object {};

// Belongs to each scene of the game. When a scene is left, this closes its pages, covers the screen, and releases
// everything that it has loaded. The cover disappears when the first page of the next scene is shown.
class SceneEventReceiverBase : public OrnSceneEventReceiver {
public:
    Task<OrnSceneResult> OnLeaveScene() override;
    void OnStayInScene() override;
    Task<OrnSceneResult> OnLoadedScene(Ref<Object> arguments) override;

protected:
    virtual scenes::SceneType SceneType() const = 0;
    // Called when the scene has been loaded. Nobody waits for the tasks that this starts.
    virtual void OnSceneLoaded() = 0;
};

template <class T>
class SceneEventReceiverOf : public SceneEventReceiverBase {
public:
    Task<OrnSceneResult> OnLoadedScene(Ref<Object> arguments) final {
        sceneArguments = As<T>(arguments);
        if (arguments && !sceneArguments) throw InvalidCastError("These are the arguments of another scene");
        return SceneEventReceiverBase::OnLoadedScene(std::move(arguments));
    }

protected:
    // The arguments; null if the scene was loaded without any.
    const Ref<T>& Arguments() const { return sceneArguments; }

private:
    Ref<T> sceneArguments;
};

}  // namespace engine_core::scenes
