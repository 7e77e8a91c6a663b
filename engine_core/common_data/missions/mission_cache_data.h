#pragma once

#include "engine_core/common_data/missions/mission_tab_type.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/records/missions.h"
#include "platform/data/date_time.h"

namespace engine_core::common_data {

enum class MissionProgressStatus : int32_t { Progressing = 1, ReceivingReward = 2, End = 3, Unknown = 99 };
enum class MissionCategoryDisplayType : int64_t { UnDeclared, ShowAll, HideCompleted };

using MissionCategory = Ref<const master_data::DailyMissionCategoryMasterObject>;

// A mission with what the player has done of it.
struct MissionProgressPairData {
    MissionCategory category;
    Ref<const master_data::DailyMissionMasterObject> mission;
    // No value if the server hasn't mentioned the mission: it has just begun.
    Optional<networking::MissionUserAndGuild> progress;

    MissionProgressStatus Status() const;
    bool HasReceivingReward() const { return Status() == MissionProgressStatus::ReceivingReward; }
    bool IsStillProgressing() const { return Status() == MissionProgressStatus::Progressing; }
    bool IsCompleted() const { return Status() == MissionProgressStatus::End; }
    // Missions to be collected come first, then open ones, then those that are done.
    int64_t SortOrder() const;
};

struct MissionCategoryData {
    MissionCategory category;
    List<MissionProgressPairData> missions = List<MissionProgressPairData>::Empty();

    bool HasReceivingReward() const {
        return std::ranges::any_of(missions, &MissionProgressPairData::HasReceivingReward);
    }
    bool IsCompleted() const { return std::ranges::all_of(missions, &MissionProgressPairData::IsCompleted); }
};

// The missions that are open to the player, by category in the order of their table.
class MissionCacheData {
public:
    MissionCacheData(const List<networking::MissionUserAndGuild>& progress, DateTime createTimeStamp);

    const List<MissionCategoryData>& Categories() const { return categories; }
    DateTime CreateTimeStamp() const { return createTimeStamp; }

    // Updates the progress of the missions in this cache. Progress of other missions is ignored.
    void Update(const List<networking::MissionUserAndGuild>& progress);
    template <class Test>
    void RemoveCategories(Test isGone) {
        categories.RemoveAll(isGone);
    }

private:
    List<MissionCategoryData> categories = List<MissionCategoryData>::Empty();
    DateTime createTimeStamp;
};

// The missions for a list. If missions follow each other, only the finished ones and the next one are included, in
// their order.
List<MissionProgressPairData> MissionsToShow(const List<MissionCategoryData>& categories);

}  // namespace engine_core::common_data
