#pragma once

#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {
struct InGameBattleResultPageArgs;
struct MatchSegment;
}  // namespace engine_core::pages

namespace engine_core::scenes {

// The scene of a match, from the presentation of the teams to the result.
class InGameSingleBattleSceneEventReceiver : public SceneEventReceiverOf<InGameSingleBattleSceneArgs> {
public:
    using Args = InGameSingleBattleSceneArgs;

    Task<OrnSceneResult> OnLeaveScene() override;

protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::InGameSingleBattleScene; }
    void OnSceneLoaded() override;

private:
    Task<> BeginAsync(CancellationToken token);
    // Leads home, because the server's data aren't a valid match.
    Task<> GiveUpAsync(CancellationToken token);
    void ListenToBattle();
    void PrepareBattle();
    Task<> EndAsync(CancellationToken token);
    Task<> OpenResultAsync(CancellationToken token);

    // Whether the match is only a recording. Matches between guilds are shown in this way, one segment after the other.
    bool IsRecorded() const { return !Arguments()->recordedMatch.segments.IsEmpty(); }
    Task<> BeginRecordedAsync(CancellationToken token);
    void ShowSegment(int32_t index);
    // Changes to the segment that contains the scene that the player wants to watch again.
    void ShowSegmentOf(int32_t replayIndex);

    ScopedHold screenOn;
    List<Ref<pages::MatchSegment>> segments;
    int32_t shownSegment = 0;
    std::shared_ptr<const pages::InGameBattleResultPageArgs> result;
};

}  // namespace engine_core::scenes
