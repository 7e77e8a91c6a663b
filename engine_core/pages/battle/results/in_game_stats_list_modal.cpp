#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacterRef;
using in_games::BattleDataMediator;
using in_games::BattleLogMediator;

COMPONENT(InGameStatsScrollItem, picture, sideImage, nameText, deedsText, activityPointText, replayMark)
COMPONENT(InGameStatsScroll)
COMPONENT(InGameStatsListModal, stats)

bool HasReplays(const in_games::BattleCharacterModel& character) {
    return BattleLogMediator::Instance().digestLogLists.Any(
        [&](const auto& replay) { return replay->IsAbout(character); });
}

std::string DeedsOf(const in_games::BattleCharacterModel& character) {
    const auto& texts = Texts().CommonNoun();
    const in_games::BattleCharacterStatModel& stats = character.stats;
    if (character.position == in_games::PlayerPosition::GK) {
        return Format("{0} {1}", texts.GoalSaveCount(), stats.GoalSaveSuccessCount);
    }
    return Format("{0} {1}   {2} {3}", texts.Goal(), stats.GoalCount, texts.Assist(), stats.GoalAssistCount);
}

void InGameStatsScrollItem::SetDataProtected(const BattleCharacterRef& character, CancellationToken rxToken) {
    nameText->SetPlainText(character->GetShortName());
    deedsText->SetPlainText(DeedsOf(*character));
    activityPointText->SetNumber(character->stats.ActivityPoint);
    sideImage->SetStyle(character->side == BattleDataMediator::Instance().playerSide ? "ally" : "enemy");
    replayMark->SetActive(HasReplays(*character));
    Detach(picture->SetAddressAsync(
        addressables::AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(character->imageId), rxToken));
}

Task<> InGameStatsListModal::OnPreOpen() {
    in_games::BattleCharacters characters = in_games::BattleCharacters::Empty();
    for (const auto& deck : BattleDataMediator::Instance().decks) characters.AddRange(deck);
    std::ranges::stable_sort(characters, std::greater(), [](const auto& each) { return each->stats.ActivityPoint; });
    stats->SetItemDataList(characters);
    OnTap(stats,
          [this](BattleCharacterRef character, CancellationToken token) { return ShowDetail(character, token); });
    co_return;
}

Task<> InGameStatsListModal::ShowDetail(BattleCharacterRef character, CancellationToken token) {
    const std::string& team = BattleDataMediator::Instance().GetBattlePlayer(character->playerIndex)->name;
    ReplayChoice choice =
        co_await common_ui::Open<InGameStatsDetailModal>({.character = character, .ownerName = team}, token);
    if (choice) CloseWith(choice);
}

}  // namespace engine_core::pages
