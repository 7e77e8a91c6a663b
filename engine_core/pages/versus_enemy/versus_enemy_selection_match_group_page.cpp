/*
 * Shows the open match groups as a list of banners. The page waits for the hunt data, then gives
 * the open groups to the scroll, and a tap opens the matches of the tapped group. Each row takes
 * its texts, badges, cover and balloons from its group when it is bound. When the boost countdown
 * ends, only the balloons are worked out again.
 */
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

COMPONENT(VersusEnemyTopScrollItem, banner, titleText, descriptionText, scheduleText, balloons, remainText, freeText,
          boostTimeLeft, notificationBadge, completeBadge, coverObject, coverText)
COMPONENT(VersusEnemyMatchGroupScroll)
COMPONENT(VersusEnemySelectionMatchGroupPage, scroll, regularEnergyUI, eventEnergyUI)

void VersusEnemyTopScrollItem::SetDataProtected(const Ref<VersusEnemyMatchGroupData>& group,
                                                CancellationToken rxToken) {
    // The banner loads on its own, so the texts below don't wait for it. The load gets the token
    // of the row's binding.
    Detach(
        banner->SetAddressAsync(AddressableAddressGetter::GetVersusEnemyTopBannerSpriteAddress(group->MId()), rxToken));
    titleText->SetText(group->Name());
    descriptionText->SetText(group->Description());
    std::string period = group->PeriodText(true);
    // A group without a period hides the whole schedule object instead of showing an empty one.
    scheduleText->Owner().SetActive(!period.empty());
    scheduleText->SetText(period);

    bool isPlayable = group->IsOpen() && group->HasPlaysLeft();
    notificationBadge->SetActive(group->HasNewMatch());
    completeBadge->SetActive(group->IsOpen() && group->IsComplete());
    balloons->Owner().SetActive(isPlayable);
    ShowBalloons(*group);
    // Whether the boost balloon is shown is decided only inside ShowBalloons, so it has to run
    // again at the end of the boost. The lambda holds a reference to the group, which keeps it
    // alive until then.
    boostTimeLeft->OnEnded().Subscribe(rxToken, [this, group](Unit) { ShowBalloons(*group); });
    coverObject->SetActive(!isPlayable);
    // The cover lies over each group that can't be played. An open group has no plays left and
    // reads as finished for today, a closed one as ended.
    coverText->SetText(group->IsOpen() ? Texts().ModalTitleAndMessage().DailyChallengeFinished()
                                       : Texts().ModalTitleAndMessage().EventEnded1());
    button->SetInteractable(isPlayable);
}

void VersusEnemyTopScrollItem::ShowBalloons(const VersusEnemyMatchGroupData& group) {
    auto shown = List<Link<CanvasGroup>>::Empty();
    auto show = [&](const Component& content, bool isShown) {
        // The balloon is the parent of the text or timer, so the parent is switched, and its
        // canvas group joins the rotation only if it is shown.
        SceneObject& balloon = *content.Owner().Parent();
        balloon.SetActive(isShown);
        if (isShown) shown.Add(balloon.Get<CanvasGroup>());
    };
    remainText->SetText(group.RemainPlaysText());
    show(*remainText, group.Timetable().HasDailyLimit());
    int64_t freePlays = group.FreePlayCount();
    freeText->SetText(Format(Texts().Button().RemainConsumeStaminaCount(), freePlays));
    show(*freeText, freePlays > 0);
    const auto& texts = Texts().CommonMessage();
    DateTime boostEnd = group.BoostEndAt();
    boostTimeLeft->Show(boostEnd, texts.VersusEnemyRewardBoost() + " " + texts.RemainTime());
    show(*boostTimeLeft, boostEnd > AppTime::Now());
    balloons->SetParts(std::move(shown));
}

Task<PageResult> VersusEnemySelectionMatchGroupPage::OnPreOpen() {
    // The list below is built from this data, so the request has to finish first.
    co_await networking::HuntGetDataAPI::ConnectAsync({}, RxToken());
    scroll->SetItemDataList(VersusEnemyMatchGroupData::OpenOnes());
    OnTap(scroll, [this](Ref<VersusEnemyMatchGroupData> group) {
        Manager()->OpenPage(VersusEnemyPageManager::MatchesOf({.group = group}));
    });
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
