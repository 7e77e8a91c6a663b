/*
 * Builds the statistics of both teams from BattleDataMediator and shows them in two columns.
 * StatsOf makes one sorted list for each side, InGameStatsColumnsUI::Show hands the lists to the
 * scrolls, and each item then draws its own card, summary and marks. A tap opens the detail
 * dialog. If a scene comes back from it, the scene goes through the stored callback, with which
 * the list modal closes itself and passes the scene on to whoever opened it.
 */
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacterModel;
using in_games::BattleDataMediator;
using in_games::BattleLogMediator;

COMPONENT(InGameStatsScrollItem, card, deedsText, activityPointText, outMark, inMark, replayMark)
COMPONENT(InGameStatsScroll)
COMPONENT(InGameStatsColumnsUI, playerNameText, enemyNameText, playerStats, enemyStats)
COMPONENT(InGameStatsListModal, columns)

namespace {

// A summary such as "Goals 2   Assists 1".
std::string DeedsOf(const BattleCharacterModel& character) {
    const auto& texts = Texts().CommonNoun();
    const in_games::BattleCharacterStatModel& stats = character.stats;
    // A goalkeeper is summed up by his saves alone, so goals or assists of his don't appear here.
    if (character.position == in_games::PlayerPosition::GK) {
        return Format("{0} {1}", texts.GoalSaveCount(), stats.GoalSaveSuccessCount);
    }
    return Format("{0} {1}   {2} {3}", texts.Goal(), stats.GoalCount, texts.Assist(), stats.GoalAssistCount);
}

// The statistics of a team's players, beginning with the most active one.
List<Ref<InGameStats>> StatsOf(in_games::TeamSide side) {
    const BattleDataMediator& battle = BattleDataMediator::Instance();
    auto list = List<Ref<InGameStats>>::Empty();
    for (const auto& character : battle.GetTeamDeck(side)) {
        Ref<InGameStats> stats = New<InGameStats>();
        // The substitution stays None in these entries, so neither the out mark nor the in mark is
        // shown for them.
        stats->player = {.character = character, .ownerName = battle.GetBattlePlayer(character->playerIndex)->name};
        list.Add(stats);
    }
    // The sort is stable: players with equal activity points keep their order in the deck. With
    // points 5, 9, 5 the second comes first, followed by the first and the third.
    std::ranges::stable_sort(list, std::greater(),
                             [](const auto& each) { return each->player.character->stats.ActivityPoint; });
    return list;
}

}  // namespace

// Searches the digest logs of BattleLogMediator and stops at the first one that is about this very
// model.
bool HasReplays(const BattleCharacterModel& character) {
    return BattleLogMediator::Instance().digestLogLists.Any(
        [&](const auto& replay) { return replay->IsAbout(character); });
}

void InGameStatsScrollItem::SetDataProtected(const Ref<InGameStats>& stats, CancellationToken rxToken) {
    const BattleCharacterModel& character = *stats->player.character;
    card->Show(stats->player, rxToken);
    deedsText->SetPlainText(DeedsOf(character));
    activityPointText->SetNumber(character.stats.ActivityPoint);
    outMark->SetActive(stats->substitution == InGameStats::Substitution::Out);
    inMark->SetActive(stats->substitution == InGameStats::Substitution::In);
    replayMark->SetActive(HasReplays(character));
}

void InGameStatsColumnsUI::Show(const BattleDataMediator& battle, List<Ref<InGameStats>> ofPlayer,
                                List<Ref<InGameStats>> ofEnemy, std::function<void(ReplayedScene)> onScene) {
    // Stored before the lists are filled and made tappable, because ShowDetail calls it without
    // checking that it is set.
    chosen = std::move(onScene);
    playerNameText->SetPlainText(battle.GetBattleTeamDisplayName(battle.playerSide));
    enemyNameText->SetPlainText(battle.GetBattleTeamDisplayName(battle.enemySide));
    playerStats->SetItemDataList(std::move(ofPlayer));
    enemyStats->SetItemDataList(std::move(ofEnemy));
    for (const auto& stats : {playerStats, enemyStats}) {
        // The parameter `chosen` is the tapped entry and hides the member of the same name, which
        // is the callback.
        OnTap(stats,
              [this](Ref<InGameStats> chosen, CancellationToken token) { return ShowDetail(chosen->player, token); });
    }
}

Task<> InGameStatsColumnsUI::ShowDetail(InGameStatsOfCharacter player, CancellationToken token) {
    // The choice is empty when the dialog ends without a scene. The columns then stay as they are
    // and the callback isn't called.
    ReplayChoice scene = co_await common_ui::Open<InGameStatsDetailModal>(player, token);
    if (scene) chosen(*scene);
}

Task<> InGameStatsListModal::OnPreOpen() {
    const BattleDataMediator& battle = BattleDataMediator::Instance();
    columns->Show(battle, StatsOf(battle.playerSide), StatsOf(battle.enemySide),
                  [this](ReplayedScene scene) { CloseWith(std::move(scene)); });
    co_return;
}

}  // namespace engine_core::pages
