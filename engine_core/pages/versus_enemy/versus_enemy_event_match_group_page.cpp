#include "engine_core/pages/versus_enemy/versus_enemy_event_match_group_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/matches/user_versus_enemy_matches_data.h"
#include "engine_core/common_data/shop/exchange_store_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/matches/match_windows.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/pages/shop/purchases.h"
#include "engine_core/pages/shop/shop_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using common_data::RewardData;
using common_data::VersusEnemyMatchUserStatus;

COMPONENT(VersusEnemyEventMatchDetailScrollItem, picture, nameText, subNameText, combatPowerText, eventReward,
          firstTimeReward, newBadge, clearedBadge, lockCover, openingEffect)
COMPONENT(VersusEnemyEventMatchDetailScroll)
COMPONENT(VersusEnemyEventMatchGroupPage, banner, titleText, descriptionText, scheduleText, remainText, points,
          pointsButton, scroll, boostTargetButton, exchangeButton, howToPlayButton, completeBadge, completeEffect,
          energyUI)

void VersusEnemyEventMatchDetailScrollItem::SetDataProtected(const VersusEnemyEventMatchRow& row,
                                                             CancellationToken rxToken) {
    using enum VersusEnemyMatchUserStatus;
    nameText->SetText(row.team->Name());
    subNameText->SetText(row.team->SubName());
    combatPowerText->SetNumber(row.team->CombatPowerRecommended());
    Detach(picture->SetAddressAsync(AddressableAddressGetter::GetVersusEnemyEventMatchSpriteAddress(row.imageId),
                                    rxToken));
    newBadge->SetActive(row.status == New);
    clearedBadge->SetActive(row.status == Cleared);
    lockCover->SetActive(row.status == Locked);
    openingEffect->SetActive(row.isJustOpened);
    auto show = [&](common_ui::RewardIconUI& icon, const Optional<RewardData>& reward) {
        icon.Owner().SetActive(bool(reward));
        if (reward) Detach(icon.LoadAndSettingViewAsync(*reward, rxToken));
        OnTap(icon.button, [this] { Click(); });
    };
    show(*eventReward, row.eventReward);
    // The reward for the first victory is only shown until the player has won.
    show(*firstTimeReward, row.status == Cleared ? Optional<RewardData>() : row.firstTimeReward);
}

Task<PageResult> VersusEnemyEventMatchGroupPage::OnPreOpen() {
    const common_data::VersusEnemyMatchGroupData& group = *Arguments().group;
    auto detail = co_await networking::HuntGetTimetableDetailAPI::ConnectAsync(
        {.mHuntTimetableId = group.Timetable().id}, RxToken());

    titleText->SetText(group.Name());
    descriptionText->SetText(group.Description());
    scheduleText->SetText(group.PeriodText());
    remainText->SetText(group.Timetable().HasDailyLimit() ? group.RemainPlaysText() : "");
    Detach(banner->SetAddressAsync(AddressableAddressGetter::GetVersusEnemyEventTopBannerSpriteAddress(group.MId()),
                                   RxToken()));
    int64_t point = group.Timetable().mPointId;
    points->Owner().SetActive(point != 0);
    if (point != 0) points->InitializeAutoUpdateUI(point);
    ShowMatches(detail.enemyHistory.mHuntEnemyIdList);
    common_data::RememberTried(detail.enemyHistory.mHuntEnemyIdList, group.Timetable().id);

    boostTargetButton->Owner().SetActive(group.Boosts().AreAny());
    auto store = common_data::ExchangeStoreData::TryCreate(group.Timetable().mCommonStoreCategoryId);
    exchangeButton->Owner().SetActive(store && store->IsOpen());
    howToPlayButton->Owner().SetActive(!group.HelpText().empty() || !group.HelpImageIds().empty());
    OnTap(boostTargetButton, [this](CancellationToken token) {
        return common_ui::Open<common_ui::RewardBoostListModal>({.boosts = Arguments().group->Boosts().ByCharacter()},
                                                                token);
    });
    OnTap(exchangeButton, [this](CancellationToken token) {
        return common_ui::Open<ShopExchangeModal>({Arguments().group->Timetable().mCommonStoreCategoryId}, token);
    });
    OnTap(pointsButton, [point](CancellationToken token) {
        return common_ui::Open<common_ui::PointDetailModal>({.pointMId = point}, token);
    });
    OnTap(howToPlayButton, [this](CancellationToken token) { return TellHowToPlay(token); });
    OnTap(scroll, [this](const VersusEnemyEventMatchRow& row, CancellationToken token) {
        // The window that explains the event also tells how a match is unlocked.
        if (row.status == VersusEnemyMatchUserStatus::Locked) return TellHowToPlay(token);
        Manager()->OpenPage<VersusEnemyPageType::FormationTeamConfirm>({Arguments().group, row.team});
        return Task<>();
    });
    co_return PageResult::Success;
}

Task<> VersusEnemyEventMatchGroupPage::TellHowToPlay(CancellationToken token) {
    const common_data::VersusEnemyMatchGroupData& group = *Arguments().group;
    if (!group.HelpImageIds().empty()) {
        co_await common_ui::OpenHowToPlayModalAsync(group.HelpText(), group.HelpImageIds(), {}, token);
    } else if (!group.HelpText().empty()) {
        // If the explanation has no pictures, a simple notice is enough.
        co_await common_ui::Tell({.title = group.Name(), .content = group.HelpText()}, token);
    }
}

void VersusEnemyEventMatchGroupPage::ShowMatches(const List<int64_t>& beatenTeams) {
    const common_data::VersusEnemyMatchGroupData& group = *Arguments().group;
    auto rows = List<VersusEnemyEventMatchRow>::Empty();
    for (const auto& match : group.Matches()) {
        const auto& team = match->teams.First();
        VersusEnemyMatchUserStatus status = group.StatusOf(*team, beatenTeams);
        // In a tower, matches that the player has already passed can't be played again.
        if (status == VersusEnemyMatchUserStatus::Passed) continue;
        bool isJustOpened = group.IsTower() && status == VersusEnemyMatchUserStatus::New &&
                            common_data::RememberOpening(team->MId(), group.Timetable().id);
        rows.Add(
            {team, status, group.FirstTimeReward(*team), group.EventReward(*team), isJustOpened, match->ImageId()});
    }
    completeBadge->SetActive(rows.IsEmpty());
    isJustComplete = group.IsTower() && common_data::RememberTower(group.Timetable().id, rows.IsEmpty());
    hasNextFloorOpened = rows.Any([](const VersusEnemyEventMatchRow& row) { return row.isJustOpened; });
    scroll->SetItemDataList(rows);
}

Task<PageResult> VersusEnemyEventMatchGroupPage::OnAfterFadeIn() {
    Detach(Celebrate(RxToken()));
    return PageBase::OnAfterFadeIn();
}

// Celebrates with the captain of the winning team.
Task<> VersusEnemyEventMatchGroupPage::Celebrate(CancellationToken token) {
    bool isWon = std::exchange(isJustComplete, false), isClimbing = std::exchange(hasNextFloorOpened, false);
    auto own = User().FormationDeckEquipmentData().SelectedDeck();
    if (isWon && own && !own->Formation().HasEmptySlot()) {
        const common_data::Formation& team = own->Formation();
        const auto& captain = team.Slots()[team.CaptainIndex()].character->PlainCharacterData();
        co_await completeEffect->PlayAsync({.characterImageId = captain.ImageId(),
                                            .title = Texts().ModalTitleAndMessage().CompleteConquest(),
                                            .name = Arguments().group->Name()},
                                           token);
    }
    if (isWon || isClimbing) co_await ShowSaleIntroductionAsync(token);
}

}  // namespace engine_core::pages
