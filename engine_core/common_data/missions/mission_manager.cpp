#include "engine_core/common_data/missions/mission_manager.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/mission.h"
#include "engine_core/networking/prize_sums.h"
#include "engine_core/utilities/date_time_utility.h"
#include "framework/api/api_exception.h"

namespace engine_core::common_data {

using namespace networking;
using apps::AppTime;

namespace {

Property<int64_t>& Badge() {
    return User().MissionData().finishedMissionCount;
}

// Some missions are only for players who hold a tag, as long as the tag is valid.
bool IsForPlayer(const MissionCategoryData& category) {
    constexpr int64_t NeedsTag = 101;
    if (category.category->challengeConditionType != NeedsTag) return true;
    return std::ranges::any_of(User().TagDataList(), [&](const NativeApiTag& tag) {
        return tag.adminTagId == category.category->challengeConditionValue && tag.ExpireAtDateTime() > AppTime::Now();
    });
}

}  // namespace

DateTime ReceiveEndOf(const master_data::DailyMissionCategoryMasterObject& category, DateTime earnedAt) {
    if (category.stepDay <= 0) return category.LastReceipt();
    return utilities::DateTimeUtility::GetDateTimeRemainingStepDay(category.startAt.Or(DateTime::Min()),
                                                                   category.stepDay, earnedAt) -
           TimeSpan(0, 0, 1);
}

ON_REPLY(HomeGetData) {
    MissionManager::Instance().SetBeginnerMission(response.beginnerMissionCategoryStatus);
}
ON_REPLY(MissionReceive) {
    MissionManager& missions = MissionManager::Instance();
    const MissionCategoryStatus& next = response.missionCategoryStatus;
    if (next.mDailyMissionCategoryId == missions.BeginnerMission().mDailyMissionCategoryId)
        missions.SetBeginnerMission(next);
}

Task<> MissionManager::UpdateForNewDayAsync(CancellationToken token) {
    DateTime now = AppTime::Now();
    bool isOutdated = !cache || cache->CreateTimeStamp().Date() != now.Date() ||
                      cache->Categories().Any([&](const auto& each) { return RoundEndOf(each) < now; });
    if (isOutdated) co_await UpdateCacheAsync(true, token);
}

Task<> MissionManager::UpdateCacheAsync(bool forceUpdate, CancellationToken token) {
    DateTime now = AppTime::Now();
    if (!forceUpdate && cache && CountRewards() == Badge().Value()) {
        DateTime made = cache->CreateTimeStamp();
        if (now - made < TimeSpan(0, 1, 0) && made.Minute() == now.Minute()) co_return;
    }
    SetMissions((co_await MissionGetListAPI::ConnectAsync({}, token)).missionList);
}

Task<> MissionManager::UpdateQuietlyAsync(CancellationToken token) {
    SetMissions((co_await MissionGetListAPI::ConnectQuietlyAsync({}, token)).missionList);
}

void MissionManager::SetMissions(const List<MissionUserAndGuild>& missions) {
    cache = MissionCacheData(missions, AppTime::Now());
    FollowBeginners(missions);
    UpdateBadge();
}

List<MissionCategoryData> MissionManager::GetCategories(MissionTabType tab) const {
    auto categories = List<MissionCategoryData>::Empty();
    if (!cache) return categories;
    for (const MissionCategoryData& each : cache->Categories()) {
        if (each.category->tabType != static_cast<int64_t>(tab) || !IsForPlayer(each)) continue;
        bool isOver = tab == MissionTabType::Event && each.IsCompleted() &&
                      each.category->displayType == static_cast<int64_t>(MissionCategoryDisplayType::HideCompleted) &&
                      !receivedCategories.contains(each.category->id);
        if (!isOver) categories.Add(each);
    }
    return categories;
}

Optional<MissionCategoryData> MissionManager::FindCategory(int64_t categoryMId) const {
    if (!cache) return {};
    const MissionCategoryData* found = cache->Categories().Find(
        [&](const MissionCategoryData& each) { return each.category->id == categoryMId && IsForPlayer(each); });
    return found ? Optional<MissionCategoryData>(*found) : std::nullopt;
}

Optional<MissionCategoryData> MissionManager::FindEvent(int64_t categoryMId) const {
    List<MissionCategoryData> events = GetCategories(MissionTabType::Event);
    const MissionCategoryData* found = events.Find([&](const auto& each) { return each.category->id == categoryMId; });
    return found ? Optional<MissionCategoryData>(*found) : std::nullopt;
}

List<MissionProgressPairData> MissionManager::HomeMissions() const {
    auto missions = List<MissionProgressPairData>::Empty();
    for (int64_t id : Tables().ConfigMaster().FindMissionCategoryIdForHomeActionAList())
        missions.AddRange(FindCategory(id).ValueOr({}).missions);
    return missions;
}

int64_t MissionManager::HomeMissionsDone() const {
    return std::ranges::count_if(HomeMissions(), [](const auto& each) { return !each.IsStillProgressing(); });
}

int64_t MissionManager::HomeMissionsInAll() const {
    return HomeMissions().Count();
}

DateTime MissionManager::RoundEndOf(const MissionCategoryData& category) const {
    return ReceiveEndOf(*category.category, cache ? cache->CreateTimeStamp() : AppTime::Now());
}

int64_t MissionManager::CountRewards() const {
    if (!cache) return 0;
    int64_t count = 0;
    for (const MissionCategoryData& each : cache->Categories()) {
        if (IsForPlayer(each) && RoundEndOf(each) >= AppTime::Now())
            count += std::ranges::count_if(each.missions, &MissionProgressPairData::HasReceivingReward);
    }
    return count;
}

Task<Optional<ReceivedRewards>> MissionManager::ReceiveAsync(MissionProgressPairData mission, CancellationToken token) {
    if (RoundEndOf({.category = mission.category}) < AppTime::Now()) co_return std::nullopt;
    MissionReceiveAPIResponse reply = co_await MissionReceiveAPI::ConnectAsync(
        {.uDailyMissionId = mission.progress ? mission.progress->id : 0}, token);
    receivedCategories.insert(mission.category->id);
    TakeUpdates(reply.missionList);
    co_return ReceivedRewards(reply);
}

Task<Optional<ReceivedRewards>> MissionManager::ReceiveAllAsync(List<MissionCategoryData> categories,
                                                                CancellationToken token) {
    DateTime now = AppTime::Now();
    categories.RemoveAll(
        [&](const MissionCategoryData& each) { return !each.HasReceivingReward() || RoundEndOf(each) < now; });
    if (categories.IsEmpty()) co_return std::nullopt;
    ReceivedRewards rewards;
    auto prizes = List<PrizeJsonWrap>::Empty();
    for (const MissionCategoryData& each : categories) {
        try {
            MissionReceiveCategoryAPIResponse reply =
                co_await MissionReceiveCategoryAPI::ConnectAsync({.mDailyMissionCategoryId = each.category->id}, token);
            receivedCategories.insert(each.category->id);
            TakeUpdates(reply.missionList);
            rewards.Add(reply);
            prizes.AddRange(reply.prizeJsonList);
        } catch (const APIException&) {
            // The player has been told why this category failed. He still gets the rewards that were collected before
            // it.
            if (token.IsCancelled() || &each == &categories.First()) throw;
            break;
        }
    }
    rewards.got = RewardData::ListOf(AddUp(prizes));
    co_return rewards;
}

Task<List<MissionCategoryData>> MissionManager::ReceiveHomeActionsAsync(CancellationToken token) {
    auto done = List<MissionCategoryData>::Empty();
    List<int64_t> categories = Tables().ConfigMaster().FindMissionCategoryIdForHomeActionAList();
    if (categories.IsEmpty() || Badge().Value() == 0) co_return done;
    // Replies keep the list up to date. It is only loaded if the badge shows another number.
    if (CountRewards() != Badge().Value()) co_await UpdateCacheAsync(true, token);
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

void MissionManager::LeaveList() {
    if (!cache) return;
    cache->RemoveCategories(
        [now = AppTime::Now()](const MissionCategoryData& each) { return each.category->LastReceipt() < now; });
    UpdateBadge();
}

void MissionManager::TakeUpdates(const List<MissionUserAndGuild>& missions) {
    if (missions.IsEmpty()) return;
    if (cache) cache->Update(missions);
    FollowBeginners(missions);
    UpdateBadge();
}

void MissionManager::SetBeginnerMission(MissionCategoryStatus status) {
    beginnerMission = std::move(status);
    changed.Send();
}

void MissionManager::FollowBeginners(const List<MissionUserAndGuild>& missions) {
    MissionUserAndGuild& target = beginnerMission.targetMission;
    const MissionUserAndGuild* update = missions.Find(&MissionUserAndGuild::mDailyMissionId, target.mDailyMissionId);
    if (update) target = *update;
    if (target.progressStatus != static_cast<int64_t>(MissionProgressStatus::End)) return;
    int64_t categoryMId = beginnerMission.mDailyMissionCategoryId;
    auto chain = FindCategory(categoryMId);
    const MissionProgressPairData* next =
        chain ? chain->missions.Find([](const auto& each) { return !each.IsCompleted(); }) : nullptr;
    target = {};
    if (!next) return;
    target = next->progress.ValueOr({.mDailyMissionCategoryId = categoryMId,
                                     .mDailyMissionId = next->mission->id,
                                     .progressStatus = static_cast<int64_t>(MissionProgressStatus::Progressing)});
}

void MissionManager::UpdateBadge() {
    if (cache) Badge().Set(CountRewards());
    changed.Send();
}

}  // namespace engine_core::common_data
