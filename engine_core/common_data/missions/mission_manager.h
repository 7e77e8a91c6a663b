#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "platform/objects/singleton.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// Loads missions and collects their rewards, for all screens that show missions. It begins anew with each player who
// logs in.
class MissionManager : public Singleton<MissionManager> {
public:
    // Sent after each change. Whoever shows missions should show them again.
    Subject<Unit> changed;

    // The home page calls this. It loads the missions after a login, and again if a day or a round has ended since.
    Task<> UpdateForNewDayAsync(CancellationToken token);
    // Loads the missions, unless they were loaded within the last minute and agree with the number on the badge.
    Task<> UpdateCacheAsync(bool forceUpdate, CancellationToken token);
    // Loads the missions without a loading sign, when a new round begins while the player looks at them.
    Task<> UpdateQuietlyAsync(CancellationToken token);

    List<MissionCategoryData> GetCategories(MissionTabType tab) const;
    // The category with this id; no value if it has ended.
    Optional<MissionCategoryData> FindCategory(int64_t categoryMId) const;
    // The same for an event. There is no value either if it has nothing left to show.
    Optional<MissionCategoryData> FindEvent(int64_t categoryMId) const;
    // How many of the missions for coming home and for trainings are fulfilled, and how many there are: for example 2
    // of 5.
    int64_t HomeMissionsDone() const;
    int64_t HomeMissionsInAll() const;
    // The next mission for beginners.
    const networking::MissionCategoryStatus& BeginnerMission() const { return beginnerMission; }
    void SetBeginnerMission(networking::MissionCategoryStatus status);

    // These functions collect rewards, and then update missions and badges. No value if the time for them is over. If
    // the server refuses one category, the rewards of the others are returned all the same.
    Task<Optional<ReceivedRewards>> ReceiveAsync(MissionProgressPairData mission, CancellationToken token);
    Task<Optional<ReceivedRewards>> ReceiveAllAsync(List<MissionCategoryData> categories, CancellationToken token);

    // Collects the rewards of missions that are fulfilled by coming home, without a touch. Returns the missions that
    // were fulfilled now.
    Task<List<MissionCategoryData>> ReceiveHomeActionsAsync(CancellationToken token);

    // An event that the player completes stays in the list until he comes to it again.
    void EnterList() { receivedCategories.clear(); }
    // Removes missions that have ended from the list.
    void LeaveList();
    // Replaces all missions by the server's present ones.
    void SetMissions(const List<networking::MissionUserAndGuild>& missions);
    // Takes over changed missions. Any reply can contain some.
    void TakeUpdates(const List<networking::MissionUserAndGuild>& missions);

private:
    void UpdateBadge();
    List<MissionProgressPairData> HomeMissions() const;
    // When the present round of the category's rewards ends or has ended.
    DateTime RoundEndOf(const MissionCategoryData& category) const;
    int64_t CountRewards() const;
    // Moves on to the beginners' next mission if the reply doesn't name it.
    void FollowBeginners(const List<networking::MissionUserAndGuild>& missions);

    Optional<MissionCacheData> cache;
    networking::MissionCategoryStatus beginnerMission;
    std::set<int64_t> receivedCategories;
};

// Until when the rewards of a category can be collected. For a category that begins anew after some days, this is the
// end of the round in which they were earned.
DateTime ReceiveEndOf(const master_data::DailyMissionCategoryMasterObject& category, DateTime earnedAt);

}  // namespace engine_core::common_data
