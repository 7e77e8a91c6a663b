#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "platform/objects/singleton.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// Knows which missions are open, and collects their rewards, for all screens with missions. A new player gets a new
// one.
class MissionManager : public Singleton<MissionManager> {
public:
    // Sent after each change. Whoever shows missions should show them again.
    Subject<Unit> changed;

    // The home page calls this. It loads the missions after a login, and again if a day or a round has ended since.
    Task<> UpdateForNewDayAsync(CancellationToken token);
    // The cache, fetched anew unless it is of this minute and agrees with the badge.
    Task<> UpdateCacheAsync(bool forceUpdate, CancellationToken token);
    // Loads the missions without a loading sign, when a new round begins while the player looks at them.
    Task<> UpdateQuietlyAsync(CancellationToken token);

    List<MissionCategoryData> GetCategories(MissionTabType tab) const;
    // The category with this id; no value if it has ended.
    Optional<MissionCategoryData> FindCategory(int64_t categoryMId) const;
    // The same for an event. There is no value either if it has nothing left to show.
    Optional<MissionCategoryData> FindEvent(int64_t categoryMId) const;
    // Missions that coming home and training fulfill: 2 of 5.
    int64_t HomeMissionsDone() const;
    int64_t HomeMissionsInAll() const;
    // The beginners' next one.
    const networking::MissionCategoryStatus& BeginnerMission() const { return beginnerMission; }
    void SetBeginnerMission(networking::MissionCategoryStatus status);

    // These functions collect rewards, and then update missions and badges. No value if the time for them is over. If
    // the server refuses one category, the rewards of the others are returned all the same.
    Task<Optional<ReceivedRewards>> ReceiveAsync(MissionProgressPairData mission, CancellationToken token);
    Task<Optional<ReceivedRewards>> ReceiveAllAsync(List<MissionCategoryData> categories, CancellationToken token);

    // Missions that are fulfilled by coming home give their reward by themselves. Answers what was done now.
    Task<List<MissionCategoryData>> ReceiveHomeActionsAsync(CancellationToken token);

    // An event that the player completes stays in the list until he comes to it again.
    void EnterList() { receivedCategories.clear(); }
    // Drops what has ended.
    void LeaveList();
    // Replaces all missions by the server's present ones.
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
