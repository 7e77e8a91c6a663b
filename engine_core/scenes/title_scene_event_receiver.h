#pragma once

#include "engine_core/scenes/scene_event_receiver_base.h"

namespace engine_core::scenes {

class TitleSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    explicit TitleSceneArgs(bool isWhenAppLaunch) : isWhenAppLaunch(isWhenAppLaunch) {}
    const bool isWhenAppLaunch;  // whether the game has just been started; false on the way back to the title
};

class TitleSceneEventReceiver : public SceneEventReceiverOf<TitleSceneArgs> {
public:
    using Args = TitleSceneArgs;

protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::TitleScene; }
    void OnSceneLoaded() override;
};

}  // namespace engine_core::scenes
