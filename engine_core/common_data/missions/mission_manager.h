#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "platform/objects/singleton.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// What every mission screen asks: which missions are open, and to collect their rewards. It is forgotten with the
// player.
class MissionManager : public Singleton<MissionManager> {
public:
    // After each fetch, reply and collected reward: whoever shows missions shows them anew.
    Subject<Unit> changed;

    // At home: fetched once after a login, and again when a day or a round has ended since.
    Task<> UpdateForNewDayAsync(CancellationToken token);
    // The cache, fetched anew unless it is of this minute and agrees with the badge.
    Task<> UpdateCacheAsync(bool forceUpdate, CancellationToken token);
    // For a new round that begins while the player looks.
    Task<> UpdateQuietlyAsync(CancellationToken token);

    List<MissionCategoryData> GetCategories(MissionTabType tab) const;
    // None when it has ended.
    Optional<MissionCategoryData> FindCategory(int64_t categoryMId) const;
    // None either when nothing is left of it to show.
    Optional<MissionCategoryData> FindEvent(int64_t categoryMId) const;
    // Missions that coming home and training fulfil: 2 of 5.
    int64_t HomeMissionsDone() const;
    int64_t HomeMissionsInAll() const;
    // The beginners' next one.
    const networking::MissionCategoryStatus& BeginnerMission() const { return beginnerMission; }
    void SetBeginnerMission(networking::MissionCategoryStatus status);

    // Each asks the server for the rewards, and brings cache and badge up to date. None if their time is over. What a
    // refused category leaves out doesn't hide what has come.
    Task<Optional<ReceivedRewards>> ReceiveAsync(MissionProgressPairData mission, CancellationToken token);
    Task<Optional<ReceivedRewards>> ReceiveAllAsync(List<MissionCategoryData> categories, CancellationToken token);

    // Missions that are fulfilled by coming home give their reward by themselves. Answers what was done now.
    Task<List<MissionCategoryData>> ReceiveHomeActionsAsync(CancellationToken token);

    // An event that the player completes stays in the list until he comes to it again.
    void EnterList() { receivedCategories.clear(); }
    // Drops what has ended.
    void LeaveList();
    // All of them, as they are now.
    void SetMissions(const List<networking::MissionUserAndGuild>& missions);
    // Every reply may tell of missions.
    void TakeUpdates(const List<networking::MissionUserAndGuild>& missions);

private:
    void UpdateBadge();
    List<MissionProgressPairData> HomeMissions() const;
    // When the present round of its rewards ends, or ended.
    DateTime RoundEndOf(const MissionCategoryData& category) const;
    int64_t CountRewards() const;
    // The next one of the chain, if the reply hasn't said it.
    void FollowBeginners(const List<networking::MissionUserAndGuild>& missions);

    Optional<MissionCacheData> cache;
    networking::MissionCategoryStatus beginnerMission;
    std::set<int64_t> receivedCategories;
};

// When the rewards of a category can't be collected any more: for what begins anew every so many days, the end of the
// round in which they were earned.
DateTime ReceiveEndOf(const master_data::DailyMissionCategoryMasterObject& category, DateTime earnedAt);

}  // namespace engine_core::common_data
