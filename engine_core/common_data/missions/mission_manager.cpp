#include "engine_core/common_data/missions/mission_manager.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/mission.h"
#include "engine_core/utilities/date_time_utility.h"

namespace engine_core::common_data {

using namespace networking;
using apps::AppTime;

namespace {

Property<int64_t>& Badge() {
    return User().MissionData().finishedMissionCount;
}

}  // namespace

DateTime ReceiveEndOf(const master_data::DailyMissionCategoryMasterObject& category, DateTime now) {
    if (category.stepDay <= 0) return category.receiveEndAt.Or(DateTime::Max());
    return utilities::DateTimeUtility::GetDateTimeRemainingStepDay(category.startAt.Or(DateTime::Min()),
                                                                   category.stepDay, now) -
           TimeSpan(0, 0, 1);
}

Task<> MissionManager::UpdateCacheAsync(bool forceUpdate, CancellationToken token) {
    DateTime now = AppTime::Now();
    if (!forceUpdate && cache && cache->GetUnreceivedRewardCount() == Badge().Value()) {
        DateTime made = cache->CreateTimeStamp();
        if (now - made < TimeSpan(0, 1, 0) && made.Minute() == now.Minute()) co_return;
    }
    List<MissionUserAndGuild> missions = (co_await MissionGetListAPI::ConnectAsync({}, token)).missionList;
    cache = MissionCacheData(missions, AppTime::Now());
    UpdateBadge();
}

List<MissionCategoryData> MissionManager::GetCategories(MissionTabType tab) const {
    auto categories = List<MissionCategoryData>::Empty();
    if (!cache) return categories;
    for (const MissionCategoryData& each : cache->Categories()) {
        if (each.category->tabType != static_cast<int64_t>(tab)) continue;
        bool isOver = tab == MissionTabType::Event && each.IsCompleted() &&
                      each.category->displayType == static_cast<int64_t>(MissionCategoryDisplayType::HideCompleted) &&
                      !receivedCategories.contains(each.category->id);
        if (!isOver) categories.Add(each);
    }
    return categories;
}

Optional<MissionCategoryData> MissionManager::FindCategory(int64_t categoryMId) const {
    if (!cache) return {};
    const MissionCategoryData* found =
        cache->Categories().Find([&](const MissionCategoryData& each) { return each.category->id == categoryMId; });
    return found ? Optional<MissionCategoryData>(*found) : std::nullopt;
}

Task<ReceivedRewards> MissionManager::ReceiveAsync(MissionProgressPairData mission, CancellationToken token) {
    if (ReceiveEndOf(*mission.category, AppTime::Now()) < AppTime::Now()) {
        co_await TellPeriodEnded(token);
        co_return {};
    }
    MissionReceiveAPIResponse reply = co_await MissionReceiveAPI::ConnectAsync(
        {.uDailyMissionId = mission.progress ? mission.progress->id : 0}, token);
    receivedCategories.insert(mission.category->id);
    TakeUpdates(reply.missionList);
    co_return ReceivedRewards(reply);
}

Task<ReceivedRewards> MissionManager::ReceiveAllAsync(List<MissionCategoryData> categories, CancellationToken token) {
    DateTime now = AppTime::Now();
    categories.RemoveAll([&](const MissionCategoryData& each) {
        return !each.HasReceivingReward() || ReceiveEndOf(*each.category, now) < now;
    });
    if (categories.IsEmpty()) co_await TellPeriodEnded(token);
    ReceivedRewards rewards;
    for (const MissionCategoryData& each : categories) {
        MissionReceiveCategoryAPIResponse reply =
            co_await MissionReceiveCategoryAPI::ConnectAsync({.mDailyMissionCategoryId = each.category->id}, token);
        receivedCategories.insert(each.category->id);
        TakeUpdates(reply.missionList);
        rewards.Add(reply);
    }
    co_return rewards;
}

Task<List<MissionCategoryData>> MissionManager::ReceiveHomeActionsAsync(CancellationToken token) {
    auto done = List<MissionCategoryData>::Empty();
    List<int64_t> categories = Tables().ConfigMaster().FindMissionCategoryIdForHomeActionAList();
    if (categories.IsEmpty() || Badge().Value() == 0) co_return done;
    co_await UpdateCacheAsync(false, token);
    auto finished = List<int64_t>::Empty();
    for (int64_t id : categories) {
        MissionCategoryData category = FindCategory(id).ValueOr({});
        category.missions.RemoveAll([](const auto& mission) { return !mission.HasReceivingReward(); });
        for (const MissionProgressPairData& mission : category.missions) finished.Add(mission.progress->id);
        if (!category.missions.IsEmpty()) done.Add(category);
    }
    if (done.IsEmpty()) co_return done;
    TakeUpdates((co_await MissionReceiveIdBulkAPI::ConnectAsync({.uDailyMissionIdList = finished}, token)).missionList);
    co_return done;
}

void MissionManager::TakeUpdates(const List<MissionUserAndGuild>& missions) {
    if (!cache || missions.IsEmpty()) return;
    cache->Update(missions);
    UpdateBadge();
}

void MissionManager::UpdateBadge() {
    Badge().Set(cache ? cache->GetUnreceivedRewardCount() : 0);
}

Task<> MissionManager::TellPeriodEnded(CancellationToken token) {
    const auto& texts = Texts().CommonMessage();
    co_await common_ui::Tell({.content = texts.RewardClaimPeriodExpired()}, token);
    co_await UpdateCacheAsync(true, token);
}

}  // namespace engine_core::common_data
