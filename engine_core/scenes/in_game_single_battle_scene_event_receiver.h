#pragma once

#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {
struct InGameBattleResultPageArgs;
struct MatchSegment;
}  // namespace engine_core::pages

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
    // Home again: the server has sent something that is no match.
    Task<> GiveUpAsync(CancellationToken token);
    void ListenToBattle();
    void PrepareBattle();
    Task<> EndAsync(CancellationToken token);
    Task<> OpenResultAsync(CancellationToken token);

    // Matches between guilds are only shown: one segment after the other.
    bool IsRecorded() const { return !Arguments()->recordedMatch.segments.IsEmpty(); }
    Task<> BeginRecordedAsync(CancellationToken token);
    void ShowSegment(int32_t index);
    // Shows the segment to which a scene belongs that is watched again.
    void ShowSegmentOf(int32_t replayIndex);

    ScopedHold screenOn;
    List<Ref<pages::MatchSegment>> segments;
    int32_t shownSegment = 0;
    std::shared_ptr<const pages::InGameBattleResultPageArgs> result;
};

}  // namespace engine_core::scenes
