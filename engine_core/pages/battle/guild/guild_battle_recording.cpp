#include "engine_core/pages/battle/guild/guild_battle_recording.h"

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/scenes/scene_type.h"
#include "platform/tasks/thread_pool.h"

namespace engine_core::pages {

using in_games::RecordedBattle;

namespace {

// Unpacks a recorded match. The result is empty if it can't be played.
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

Task<MatchRecording> FetchRecording(std::shared_ptr<const networking::BattleReserveFormationMatchInfo> match,
                                    CancellationToken token) {
    auto rounds = match->matchLineupList;
    rounds.Sort([](const auto& a, const auto& b) { return a.roundNumber < b.roundNumber; });
    MatchRecording recording;
    for (const auto& round : rounds) {
        // This round hasn't been played yet.
        if (round.previewId <= 0) continue;
        auto reply = co_await networking::BattleReserveFormationGetBattlePreviewDataFromLogAPI::ConnectAsync(
            {.id = round.previewId}, token);
        auto half = co_await Unpack({reply.srcData, reply.destData, reply.previewIndex}, token);
        recording.isWhole = half.HasValue();
        if (!half) break;
        recording.halves.Add(*half);
    }
    co_return recording;
}

Task<> WatchGuildBattle(scenes::RecordedMatch match, CancellationToken token) {
    MatchRecording recording = co_await FetchRecording(match.match, token);
    if (!recording.isWhole || recording.halves.IsEmpty()) co_return co_await TellOfBrokenRecording(token);
    match.segments = std::move(recording.halves);
    scenes::SceneManager::LoadScene(scenes::SceneType::InGameSingleBattleScene,
                                    New<scenes::InGameSingleBattleSceneArgs>(std::move(match)));
}

Task<> WatchGuildBattle(Ref<common_data::LeagueSeason> season, int64_t inGameMatchId, std::string name,
                        CancellationToken token) {
    auto match = co_await season->FindMatchAsync(inGameMatchId, token);
    if (!match || !common_data::HasRecording(*match)) co_return;
    co_await WatchGuildBattle({.match = std::move(match), .name = std::move(name)}, token);
}

Task<> TellOfBrokenRecording(CancellationToken token) {
    return common_ui::Tell({.content = Texts().InGameSingleBattle().BrokenRecording()}, std::move(token));
}

}  // namespace engine_core::pages
