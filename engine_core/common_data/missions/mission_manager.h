#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "platform/objects/singleton.h"

namespace engine_core::common_data {

// What every mission screen asks: which missions are open, and to collect their rewards. Screens read the cache anew
// after each await.
class MissionManager : public Singleton<MissionManager> {
public:
    // The cache, fetched anew unless it is of this minute and agrees with the badge.
    Task<> UpdateCacheAsync(bool forceUpdate, CancellationToken token);

    List<MissionCategoryData> GetCategories(MissionTabType tab) const;
    // None when the event has ended.
    Optional<MissionCategoryData> FindCategory(int64_t categoryMId) const;

    // Each asks the server for the rewards, and brings cache and badge up to date. A period that has ended is told to
    // the player, and the missions are fetched again.
    Task<ReceivedRewards> ReceiveAsync(MissionProgressPairData mission, CancellationToken token);
    Task<ReceivedRewards> ReceiveAllAsync(List<MissionCategoryData> categories, CancellationToken token);

    // What is done by coming home gives its reward by itself. Answers what was done now.
    Task<List<MissionCategoryData>> ReceiveHomeActionsAsync(CancellationToken token);

    // Completed events stay in the list until the player has left it.
    void ForgetReceivedCategories() { receivedCategories.clear(); }
    // What any reply says of missions.
    void TakeUpdates(const List<networking::MissionUserAndGuild>& missions);

private:
    Task<> TellPeriodEnded(CancellationToken token);
    void UpdateBadge();

    Optional<MissionCacheData> cache;
    std::set<int64_t> receivedCategories;
};

// When the rewards of a category can't be collected any more: for what begins anew every so many days, the end of the
// present round.
DateTime ReceiveEndOf(const master_data::DailyMissionCategoryMasterObject& category, DateTime now);

}  // namespace engine_core::common_data
