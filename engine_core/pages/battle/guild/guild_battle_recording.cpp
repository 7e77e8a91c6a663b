#include "engine_core/pages/battle/guild/guild_battle_recording.h"

#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/scenes/scene_type.h"
#include "platform/tasks/thread_pool.h"

namespace engine_core::pages {

using in_games::RecordedBattle;

namespace {

// None if it can't be played.
Task<Optional<RecordedBattle>> Unpack(in_games::PackedBattle packed, CancellationToken token) {
    try {
        co_return co_await RunOnPool([packed] { return packed.Unpack(); }, token);
    } catch (const CancelledError&) {
        throw;
    } catch (const Error& error) {
        Log::Warning("A recorded match is broken: " + error.Text());
        co_return {};
    }
}

}  // namespace

Task<> WatchGuildBattle(networking::BattleReserveFormationMatchInfo match, bool isSkipReplay, CancellationToken token) {
    match.matchLineupList.Sort([](const auto& a, const auto& b) { return a.roundNumber < b.roundNumber; });
    scenes::RecordedMatch recorded{.eventMasterId = match.matchHeader.eventMasterId, .isSkipReplay = isSkipReplay};
    bool isBroken = false;
    for (const auto& round : match.matchLineupList) {
        // One that is still to come.
        if (round.previewId <= 0) continue;
        auto reply = co_await networking::BattleReserveFormationGetBattlePreviewDataFromLogAPI::ConnectAsync(
            {.id = round.previewId}, token);
        auto segment = co_await Unpack({reply.srcData, reply.destData, reply.previewIndex}, token);
        if (segment) recorded.segments.Add(*segment);
        isBroken = isBroken || !segment;
    }
    if (isBroken || recorded.segments.IsEmpty()) {
        const auto& texts = Texts().InGameSingleBattle();
        co_return co_await common_ui::Tell({.content = texts.BrokenRecording()}, token);
    }
    scenes::SceneManager::LoadScene(scenes::SceneType::InGameSingleBattleScene,
                                    New<scenes::InGameSingleBattleSceneArgs>(std::move(recorded)));
}

}  // namespace engine_core::pages
