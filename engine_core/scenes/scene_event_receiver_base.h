#pragma once

#include "engine_core/scenes/scene_type.h"

namespace engine_core::scenes {

// The arguments of a scene. Each receiver has its own class for them.
class SceneEventReceiverArgumentsBase : public Object {};

// Belongs to each of the game's scenes. Leaving one closes its pages, covers the screen and releases what it has
// loaded. The cover disappears when the next scene's first page is shown.
class SceneEventReceiverBase : public OrnSceneEventReceiver {
public:
    Task<OrnSceneResult> OnLeaveScene() override;
    void OnStayInScene() override;
    Task<OrnSceneResult> OnLoadedScene(Ref<Object> arguments) override;

protected:
    virtual scenes::SceneType SceneType() const = 0;
    // The scene is there. What this starts runs on by itself.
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
    // Null if the scene was loaded without arguments.
    const Ref<T>& Arguments() const { return sceneArguments; }

private:
    Ref<T> sceneArguments;
};

}  // namespace engine_core::scenes
