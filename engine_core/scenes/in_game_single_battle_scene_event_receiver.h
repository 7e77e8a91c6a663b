#pragma once

#include "engine_core/scenes/in_game_single_battle_scene_args.h"

namespace engine_core::scenes {

// A match, from the team sheets over the simulation to its result.
class InGameSingleBattleSceneEventReceiver : public SceneEventReceiverOf<InGameSingleBattleSceneArgs> {
public:
    using Args = InGameSingleBattleSceneArgs;

    Task<OrnSceneResult> OnLeaveScene() override;

protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::InGameSingleBattleScene; }
    void OnSceneLoaded() override;

private:
    Task<> BeginAsync(CancellationToken token);
    void ListenToBattle();
    Task<> EndAsync(CancellationToken token);
};

}  // namespace engine_core::scenes
