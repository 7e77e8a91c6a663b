#include "engine_core/pages/missions/mission_modals.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_ui/controls/keep_current.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/equipment/assist_equipment_room.h"
#include "engine_core/utilities/date_time_utility.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using apps::AppTime;
using common_data::MissionCategoryData;
using common_data::MissionManager;
using common_data::MissionProgressPairData;
using common_data::RewardData;
using common_ui::ShowReceived;

COMPONENT(MissionSelectionModal, dailyTab, totalTab, eventTab, dailyBadge, totalBadge, eventBadge, missions, events,
          speakBalloonText, timeLeft, receiveAllButton, closeButton)
COMPONENT(MissionDetailModal, titleText, banner, missions, receiveAllButton, closeButton)

namespace {

bool HasReward(const List<MissionCategoryData>& categories) {
    return categories.Any([](const MissionCategoryData& each) { return each.HasReceivingReward(); });
}

// The time at which daily missions begin again.
DateTime NextRound() {
    List<MissionCategoryData> daily = MissionManager::Instance().GetCategories(common_data::MissionTabType::Daily);
    if (daily.IsEmpty()) return DateTime::Max();
    const auto& row = *daily.First().category;
    return utilities::DateTimeUtility::GetDateTimeRemainingStepDay(row.startAt.Or(DateTime::Min()),
                                                                   std::max<int64_t>(row.stepDay, 1), AppTime::Now());
}

// Whether there is room for the mission's reward. If not, the player can make room first.
Task<bool> HasRoomFor(MissionProgressPairData mission, CancellationToken token) {
    return HasRoomToReceive(RewardData::ListOf(mission.mission->prizeJson), std::move(token));
}

// Tells the player once that some rewards are still waiting, because there was no room for them.
Task<> TellAboutRoom(List<MissionCategoryData> categories, CancellationToken token) {
    for (const MissionCategoryData& each : categories) {
        auto category = MissionManager::Instance().FindCategory(each.category->id);
        for (const MissionProgressPairData& mission : category.ValueOr({}).missions) {
            if (mission.HasReceivingReward() && !co_await HasRoomFor(mission, token)) co_return;
        }
    }
}

}  // namespace

Task<> CollectReward(MissionProgressPairData mission, CancellationToken token) {
    if (!co_await HasRoomFor(mission, token)) co_return;
    auto received = co_await MissionManager::Instance().ReceiveAsync(mission, token);
    co_await (received ? ShowReceived(*received, token) : TellRewardsEnded(token));
}

Task<> CollectRewards(List<MissionCategoryData> categories, CancellationToken token) {
    auto received = co_await MissionManager::Instance().ReceiveAllAsync(categories, token);
    co_await (received ? ShowReceived(*received, token) : TellRewardsEnded(token));
    co_await TellAboutRoom(std::move(categories), std::move(token));
}

Task<> TellRewardsEnded(CancellationToken token) {
    co_await common_ui::OpenScheduleEndedModalAsync(token);
    co_await MissionManager::Instance().UpdateCacheAsync(true, token);
}

Task<> MissionSelectionModal::OnPreOpen() {
    co_await MissionManager::Instance().UpdateCacheAsync(false, DestroyToken());
    MissionManager::Instance().EnterList();
    MissionManager::Instance().changed.Subscribe(DestroyToken(), [this](Unit) { Refresh(); });

    OnTap(events, [](const MissionCategoryData& event, CancellationToken token) {
        if (event.category->LastReceipt() < AppTime::Now()) return TellRewardsEnded(token);
        return common_ui::Open<MissionDetailModal>({.categoryMId = event.category->id}, token);
    });
    OnTapIn(missions, &MissionScrollItem::receiveButton, CollectReward);
    OnTap(receiveAllButton, [this](CancellationToken token) {
        return CollectRewards(MissionManager::Instance().GetCategories(current), token);
    });
    OnTap(closeButton, [this] { CloseModal(); });
    OnTabs(
        {dailyTab, totalTab, eventTab}, [this](int32_t tab) { Show(Tab(tab + 1)); },
        int32_t(Arguments().initialTab) - 1);
    common_ui::KeepCurrent(DestroyToken(), [this](CancellationToken token) { return FetchNewRound(std::move(token)); });
}

Task<DateTime> MissionSelectionModal::FetchNewRound(CancellationToken token) {
    // The server's clock may be slightly slow, so this waits a little longer.
    constexpr double Margin = 3;
    if (AppTime::Now() >= newRound) co_await MissionManager::Instance().UpdateQuietlyAsync(std::move(token));
    newRound = NextRound();
    if (newRound != DateTime::Max()) newRound = newRound.AddSeconds(Margin);
    co_return newRound;
}

void MissionSelectionModal::Show(Tab tab) {
    current = tab;
    speakBalloonText->SetText(Texts().CommonMessage().FormatSpeakBalloon(tab));
    Refresh();
    events->ScrollToHead();
    missions->ScrollToHead();
}

void MissionSelectionModal::Refresh() {
    const MissionManager& manager = MissionManager::Instance();
    dailyBadge->SetActive(HasReward(manager.GetCategories(Tab::Daily)));
    totalBadge->SetActive(HasReward(manager.GetCategories(Tab::Total)));
    eventBadge->SetActive(HasReward(manager.GetCategories(Tab::Event)));

    List<MissionCategoryData> categories = manager.GetCategories(current);
    bool isEvent = current == Tab::Event;
    events->Owner().SetActive(isEvent);
    missions->Owner().SetActive(!isEvent);
    timeLeft->Show(current == Tab::Daily ? NextRound() : DateTime::Max(),
                   Texts().CommonMessage().TimeUntilReceivingPeriodUpdate());
    if (isEvent) {
        // Events that are over come after those that are running.
        auto order = [now = AppTime::Now()](const MissionCategoryData& event) {
            return std::pair(event.category->IsOver(now), event.category->sortNumber);
        };
        std::ranges::stable_sort(categories, {}, order);
        events->UpdateItemDataList(categories);
    } else {
        missions->UpdateItemDataList(common_data::MissionsToShow(categories));
    }
    receiveAllButton->SetInteractable(HasReward(categories));
}

Task<> MissionSelectionModal::OnClosed() {
    MissionManager::Instance().LeaveList();
    co_return;
}

Task<> MissionDetailModal::OnPreOpen() {
    MissionManager& manager = MissionManager::Instance();
    co_await manager.UpdateCacheAsync(false, DestroyToken());
    OnTapIn(missions, &MissionScrollItem::receiveButton, CollectReward);
    OnTap(receiveAllButton, [this](CancellationToken token) {
        auto category = MissionManager::Instance().FindEvent(Arguments().categoryMId);
        return CollectRewards(category ? List<MissionCategoryData>{*category} : List<MissionCategoryData>(), token);
    });
    OnTap(closeButton, [this] { CloseModal(); });
    Refresh();
    manager.changed.Subscribe(DestroyToken(), [this](Unit) { Refresh(); });
}

Task<> MissionDetailModal::OnClosed() {
    MissionManager::Instance().LeaveList();
    co_return;
}

void MissionDetailModal::OnOpened() {
    if (MissionManager::Instance().FindEvent(Arguments().categoryMId)) return;
    auto isThis = [](framework::ModalWindow& window) { return dynamic_cast<MissionDetailModal*>(&window) != nullptr; };
    Detach(common_ui::Tell({.title = Texts().ModalTitleAndMessage().ErrorTitle(),
                            .content = Texts().CommonMessage().NoMission(),
                            .takesAlong = isThis},
                           {}));
}

void MissionDetailModal::Refresh() {
    auto category = MissionManager::Instance().FindEvent(Arguments().categoryMId);
    receiveAllButton->SetInteractable(category && category->HasReceivingReward());
    if (!category) {
        if (State() == framework::ModalState::Opened) CloseModal();
        return;
    }
    titleText->SetText(common_data::ServerText(category->category->name));
    banner->Show(*category);
    missions->UpdateItemDataList(common_data::MissionsToShow({*category}));
}

}  // namespace engine_core::pages
