#include "engine_core/pages/versus_enemy/versus_enemy_regular_match_group_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/pages/shop/purchases.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using common_data::VersusEnemyMatchData;
using common_data::VersusEnemyNpcTeamRarityType;

COMPONENT(VersusEnemyRegularMatchDetailScrollItem, picture, difficultyText, recommendedTotalCombatPowerText)
COMPONENT(VersusEnemyRegularMatchDetailScroll)
COMPONENT(VersusEnemyRegularMatchTeamDetailScrollItem, deckNameText, subNameText, deckCombatPower, deckRarity,
          deckRarityText, rewardIconList)
COMPONENT(VersusEnemyRegularMatchTeamDetailScroll)
COMPONENT(VersusEnemyRegularMatchGroupPage, matches, teams, energyUI)

namespace {

int64_t OwnPower() {
    auto own = User().FormationDeckEquipmentData().SelectedDeck();
    return own ? own->Formation().CalcTotalCombatPower() : 0;
}

// The color for the opponents' power. It depends on how difficult they are for the player's team.
std::string StyleOf(int64_t power, int64_t ownPower) {
    constexpr int64_t Hard = 110, Easy = 80;  // in percent of the player's own power
    if (ownPower == 0) return "number";
    return power * 100 >= ownPower * Hard ? "number-hard" : power * 100 < ownPower * Easy ? "number-easy" : "number";
}

// The most difficult match that suits the player's team.
Ref<VersusEnemyMatchData> MatchFor(const List<Ref<VersusEnemyMatchData>>& all, int64_t ownPower) {
    Ref<VersusEnemyMatchData> best;
    for (const auto& match : all) {
        const int64_t wanted = match->RecommendedTotalCombatPower();
        if (!best || (wanted <= ownPower && wanted > best->RecommendedTotalCombatPower())) best = match;
    }
    return best;
}

}  // namespace

void VersusEnemyRegularMatchDetailScrollItem::SetDataProtected(const Ref<VersusEnemyMatchData>& match,
                                                               CancellationToken rxToken) {
    difficultyText->SetText(match->Name());
    recommendedTotalCombatPowerText->SetNumber(match->RecommendedTotalCombatPower());
    Detach(picture->SetAddressAsync(AddressableAddressGetter::GetVersusEnemyRegularMatchSpriteAddress(match->ImageId()),
                                    rxToken));
}

void VersusEnemyRegularMatchTeamDetailScrollItem::SetDataProtected(const VersusEnemyTeamRow& row,
                                                                   CancellationToken rxToken) {
    deckNameText->SetText(row.team->Name());
    subNameText->SetText(row.team->SubName());
    const int64_t power = common_data::Formation(row.team->Row()).CalcTotalCombatPower();
    deckCombatPower->Show(power);
    deckCombatPower->powerText->SetStyle(StyleOf(power, row.ownPower));

    const auto& texts = Texts().CommonMessage();
    VersusEnemyNpcTeamRarityType rarity = row.team->RarityType();
    deckRarity->SetActive(rarity != VersusEnemyNpcTeamRarityType::Normal);
    deckRarityText->SetText(rarity == VersusEnemyNpcTeamRarityType::SR ? texts.SuperPowerfulEnemy()
                                                                       : texts.PowerfulEnemy());
    for (int32_t i = 0; i < rewardIconList.Count(); ++i) {
        bool isShown = i < row.rewards.Count();
        rewardIconList[i]->Owner().SetActive(isShown);
        if (isShown) Detach(rewardIconList[i]->LoadAndSettingViewAsync(row.rewards[i], rxToken));
        OnTap(rewardIconList[i]->button, [this] { Click(); });
    }
}

Task<PageResult> VersusEnemyRegularMatchGroupPage::OnPreOpen() {
    VersusEnemyPageArgs args = Arguments();
    auto offered = co_await networking::HuntGetTimetableDetailAPI::ConnectAsync(
        {.mHuntTimetableId = args.group->Timetable().id}, RxToken());
    List<Ref<VersusEnemyMatchData>> all = args.group->Matches(offered.mHuntEnemyIdList);
    // The difficulty that the player chose last, or that of the match from which he returns.
    Ref<VersusEnemyMatchData> before = matches->FocusedItemData().Value();
    int64_t difficulty = before && TransitionType() != PageTransitionType::OpenPage ? before->MId()
                         : args.team                                                ? args.team->Row().difficulty
                                                                                    : 0;
    const auto* played = all.Find(&VersusEnemyMatchData::MId, difficulty);
    Ref<VersusEnemyMatchData> first = played ? *played : MatchFor(all, OwnPower());
    matches->FocusedItemData().Subscribe(RxToken(), [this](const Ref<VersusEnemyMatchData>& match) {
        if (match) {
            ShowTeams(*match);
        } else {
            teams->SetItemDataList(List<VersusEnemyTeamRow>::Empty());
        }
    });
    matches->SetItemDataList(all, first);
    OnTap(teams, [this](const VersusEnemyTeamRow& row) {
        Manager()->OpenPage<VersusEnemyPageType::FormationTeamConfirm>({Arguments().group, row.team});
    });
    co_return PageResult::Success;
}

Task<PageResult> VersusEnemyRegularMatchGroupPage::OnAfterFadeIn() {
    Detach(ShowSaleIntroductionAsync(RxToken()));
    return PageBase::OnAfterFadeIn();
}

void VersusEnemyRegularMatchGroupPage::ShowTeams(const VersusEnemyMatchData& match) {
    auto own = User().FormationDeckEquipmentData().SelectedDeck();
    List<int64_t> characters = own ? own->Formation().CharacterMIds() : List<int64_t>::Empty();
    auto rows = List<VersusEnemyTeamRow>::Empty();
    for (const auto& team : match.teams) rows.Add({team, Arguments().group->RewardsFor(*team, characters), OwnPower()});
    teams->SetItemDataList(rows);
}

}  // namespace engine_core::pages
