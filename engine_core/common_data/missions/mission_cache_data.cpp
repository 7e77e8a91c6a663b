#include "engine_core/common_data/missions/mission_cache_data.h"

#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::common_data {

using master_data::DailyMissionCategoryMasterObject;
using master_data::DailyMissionMasterObject;
using master_data::DailyMissionMasterValueObject;
using networking::MissionUserAndGuild;

MissionProgressStatus MissionProgressPairData::Status() const {
    return progress ? static_cast<MissionProgressStatus>(progress->progressStatus) : MissionProgressStatus::Progressing;
}

int64_t MissionProgressPairData::SortOrder() const {
    constexpr int64_t StatusSortOrder = 10'000'000;
    int64_t rank = std::abs(3 * static_cast<int64_t>(Status()) - 5);
    return mission->sortNumber + rank * StatusSortOrder;
}

MissionCacheData::MissionCacheData(const List<MissionUserAndGuild>& progress, DateTime createTimeStamp)
    : createTimeStamp(createTimeStamp) {
    const auto& missions = Tables().DailyMissionMaster();
    for (const DailyMissionCategoryMasterObject& category : Tables().DailyMissionCategoryMaster().Values()) {
        if (!Period{category.startAt, category.receiveEndAt}.IsOpen()) continue;
        MissionCategoryData data{.category = &category};
        for (const DailyMissionMasterObject& mission :
             missions.RowsBy(&DailyMissionMasterValueObject::mDailyMissionCategoryId, category.id)) {
            data.missions.Add({.category = &category, .mission = &mission});
        }
        categories.Add(std::move(data));
    }
    Update(progress);
}

void MissionCacheData::Update(const List<MissionUserAndGuild>& progress) {
    std::unordered_map<int64_t, const MissionUserAndGuild*> byMission;
    for (const MissionUserAndGuild& each : progress) byMission[each.mDailyMissionId] = &each;
    for (MissionCategoryData& category : categories) {
        for (MissionProgressPairData& pair : category.missions) {
            auto found = byMission.find(pair.mission->id);
            if (found != byMission.end()) pair.progress = *found->second;
        }
    }
}

List<MissionProgressPairData> MissionsToShow(const List<MissionCategoryData>& categories) {
    std::unordered_map<int64_t, const MissionProgressPairData*> byId;
    for (const MissionCategoryData& category : categories) {
        for (const MissionProgressPairData& pair : category.missions) byId.emplace(pair.mission->id, &pair);
    }
    auto isShown = [&](const MissionProgressPairData& pair) {
        int64_t previous = pair.mission->previousMDailyMissionId;
        if (!pair.IsStillProgressing() || previous == 0) return true;
        auto step = byId.find(previous);
        return step != byId.end() && step->second->IsCompleted();
    };
    auto shown = List<MissionProgressPairData>::Empty();
    for (const MissionCategoryData& category : categories) {
        for (const MissionProgressPairData& pair : category.missions) {
            if (isShown(pair)) shown.Add(pair);
        }
    }
    std::ranges::stable_sort(shown, {}, &MissionProgressPairData::SortOrder);
    return shown;
}

}  // namespace engine_core::common_data
