#include <fmt/format.h>

#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "engine_core/pages/battle/stage/in_game_battle_log_ui.h"
#include "platform/loop/frame_loop.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/match_start.h"
#include "tools/debug/overlay.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using in_games::BattleDataMediator;
using in_games::DigestType;

constexpr std::pair<const char*, DigestType> Kinds[] = {{"Kick-off", DigestType::KickOffL},
                                                        {"Dribble", DigestType::DribbleL},
                                                        {"Duel", DigestType::MatchUp},
                                                        {"Duel of technique, won", DigestType::TechnicMatchUpWinL},
                                                        {"Duel of technique, lost", DigestType::TechnicMatchUpLoseL},
                                                        {"Duel of power, won", DigestType::PhysicalMatchUpWinL},
                                                        {"Duel of power, lost", DigestType::PhysicalMatchUpLoseL},
                                                        {"Blown away", DigestType::PhysicalMatchUpWinBlowAwayL},
                                                        {"Thrown back", DigestType::PhysicalMatchUpLoseBlowAwayL},
                                                        {"Duel of speed, won", DigestType::SpeedMatchUpWinL},
                                                        {"Duel of speed, lost", DigestType::SpeedMatchUpLoseL},
                                                        {"Cross", DigestType::CrossL},
                                                        {"Pass", DigestType::PassSuccess},
                                                        {"Pass that fails", DigestType::PassFailed},
                                                        {"Pass blocked", DigestType::PassCutBlock},
                                                        {"Pass caught", DigestType::PassCutCatch},
                                                        {"Long pass", DigestType::LongFeed},
                                                        {"Shot", DigestType::Shoot},
                                                        {"Shot blocked", DigestType::ShootBlockL},
                                                        {"Shot touched", DigestType::ShootBlockTouchL},
                                                        {"Shot not reached", DigestType::ShootBlockNotReachL},
                                                        {"Shot blows away", DigestType::ShootBlockBlowAwayL},
                                                        {"Shot in", DigestType::ShootResultSuccessL},
                                                        {"Shot breaks the net", DigestType::ShootResultSuccessBreakL},
                                                        {"Shot punched", DigestType::ShootResultPunchL},
                                                        {"Shot on the post", DigestType::ShootResultPostL},
                                                        {"Shot caught", DigestType::ShootResultCatchL},
                                                        {"Goal", DigestType::Goal},
                                                        {"Loose ball", DigestType::SecondBall2},
                                                        {"Ball out", DigestType::OutBall},
                                                        {"Throw-in", DigestType::ThrowIn},
                                                        {"Keeper's throw", DigestType::ThrowInKeeper},
                                                        {"Keeper's kick", DigestType::LongFeedKeeper},
                                                        {"Full time", DigestType::TimeUp},
                                                        {"Special move", DigestType::Special}};

// Plays any scene of a match, with two players of the present match, which waits meanwhile.
class ScenesWindow : public DebugWindow {
    void Draw() override {
        if (!IsMatchOn()) {
            Text("Scenes play on the pitch of a match", Tone::Quiet);
            if (Button("Begin one", IsAtHome())) StartFriendlyMatch();
            return;
        }
        auto names = List<std::string>::Empty();
        players.Clear();
        for (const auto& team : BattleDataMediator::Instance().decks) {
            for (const auto& player : team) {
                players.Add(player);
                names.Add(fmt::format("{} {}", players.Count(), player->GetShortName()));
            }
        }
        Choice("acts", actor, names);
        Choice("answers", other, names);
        auto nameOf = [](int32_t i) { return std::string(Kinds[i].first); };
        if (list.Draw("scenes", static_cast<int32_t>(std::size(Kinds)), nameOf, Letters(0, 12))) {
            Start([this, type = Kinds[*list.Chosen()].second](CancellationToken token) {
                return Play(type, std::move(token));
            });
        }
    }

    static bool IsMatchOn() {
        if (!BattleDataMediator::ExistsInstance() || !pages::BattleUIMediator::ExistsInstance()) return false;
        const auto& stage = pages::BattleUIMediator::Instance().stage;
        return stage && stage->Owner().IsActiveInHierarchy();
    }
    in_games::BattleDigestCharacterData DataOf(int32_t player) const {
        in_games::BattleDigestCharacterData data;
        data.SetData(*players[std::min(player, players.Count() - 1)]);
        return data;
    }

    Task<> Play(DigestType type, CancellationToken token) {
        in_games::BattleDigestLog scene = {.Type = type, .MainCharacterData = DataOf(actor)};
        scene.MarkCharacterData = DataOf(other);
        scene.OtherCharacterDataList.Add(DataOf(other));
        scene.OffenceSide = scene.MainCharacterData->Side;
        scene.Score = {1, 0};
        const auto& abilities = players[std::min(actor, players.Count() - 1)]->AbilityList();
        if (!abilities.IsEmpty()) scene.MainCharacterData->AbilityId = abilities.First()->Id();
        // The match goes on from where it was, however this ends.
        struct Waiting {
            std::function<void()> showsLog =
                std::exchange(in_games::BattleEventDispatcher::Instance().onAddLogAction, {});
            Waiting() { pages::BattleUIMediator::Instance().logUI->Cancel(); }
            ~Waiting() {
                if (!IsMatchOn()) return;
                in_games::BattleEventDispatcher::Instance().onAddLogAction = showsLog;
                in_games::BattleManager::Instance().JudgeMatchUpFinalResult(false);
                pages::BattleUIMediator::Instance().logUI->SetLogMessage();
            }
        } waiting;
        HiddenMenu hidden;
        // The match's own scene ends first.
        for (int i = 0; i < 3; ++i) co_await NextFrame(token);
        co_await pages::BattleUIMediator::Instance().stage->PlayAsync(scene, token);
    }

    List<in_games::BattleCharacterRef> players = List<in_games::BattleCharacterRef>::Empty();
    int32_t actor = 9;
    int32_t other = 12;
    SearchList list;
};
DEBUG_WINDOW(ScenesWindow, "Scenes of a match")

}  // namespace
}  // namespace tools::debug
