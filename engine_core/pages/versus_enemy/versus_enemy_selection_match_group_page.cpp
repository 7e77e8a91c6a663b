#include "engine_core/pages/versus_enemy/versus_enemy_selection_match_group_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using apps::AppTime;
using common_data::VersusEnemyMatchGroupData;
using common_data::VersusEnemyMatchType;
using localizations::ParamUnitAndFormatTable;

COMPONENT(VersusEnemyTopScrollItem, banner, titleText, descriptionText, scheduleText, balloons, remainText, freeText,
          boostText, notificationBadge, completeBadge, coverObject, coverText)
COMPONENT(VersusEnemyMatchGroupScroll)
COMPONENT(VersusEnemySelectionMatchGroupPage, scroll, regularEnergyUI, eventEnergyUI)

void VersusEnemyTopScrollItem::SetDataProtected(const Ref<VersusEnemyMatchGroupData>& group,
                                                CancellationToken rxToken) {
    Detach(
        banner->SetAddressAsync(AddressableAddressGetter::GetVersusEnemyTopBannerSpriteAddress(group->MId()), rxToken));
    titleText->SetText(group->Name());
    descriptionText->SetText(group->Description());
    std::string period = group->PeriodText();
    scheduleText->Owner().SetActive(!period.empty());
    scheduleText->SetText(period);

    bool isPlayable = group->IsOpen() && group->HasPlaysLeft();
    notificationBadge->SetActive(group->HasNewMatch());
    completeBadge->SetActive(group->IsOpen() && group->IsComplete());
    balloons->Owner().SetActive(isPlayable);
    ShowBalloons(*group);
    coverObject->SetActive(!isPlayable);
    coverText->SetText(group->IsOpen() ? Texts().ModalTitleAndMessage().DailyChallengeFinished()
                                       : Texts().ModalTitleAndMessage().EventEnded1());
    button->SetInteractable(isPlayable);
}

void VersusEnemyTopScrollItem::ShowBalloons(const VersusEnemyMatchGroupData& group) {
    auto shown = List<Link<CanvasGroup>>::Empty();
    auto show = [&](const Link<OrnTextUI>& text, bool isShown, const std::string& content) {
        SceneObject& balloon = *text->Owner().Parent();
        balloon.SetActive(isShown);
        text->SetText(content);
        if (isShown) shown.Add(balloon.Get<CanvasGroup>());
    };
    show(remainText, group.Timetable().HasDailyLimit(), group.RemainPlaysText());
    int64_t freePlays = group.FreePlayCount();
    show(freeText, freePlays > 0, Format(Texts().Button().RemainConsumeStaminaCount(), freePlays));
    std::string boostTime = ParamUnitAndFormatTable::FormatDateTimeRemaining(group.BoostEndAt(), AppTime::Now(), -1,
                                                                             Texts().CommonMessage().RemainTime());
    show(boostText, !boostTime.empty(), Texts().CommonMessage().VersusEnemyRewardBoost() + " " + boostTime);
    balloons->SetParts(std::move(shown));
}

Task<PageResult> VersusEnemySelectionMatchGroupPage::OnPreOpen() {
    co_await networking::HuntGetDataAPI::ConnectAsync({}, RxToken());
    scroll->SetItemDataList(VersusEnemyMatchGroupData::OpenOnes());
    OnTap(scroll, [this](Ref<VersusEnemyMatchGroupData> group) {
        Manager()->OpenPage(VersusEnemyPageManager::MatchesOf({.group = group}));
    });
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
