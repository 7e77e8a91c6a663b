#include "engine_core/common_data/matches/reward_boosts.h"

#include "engine_core/master_data/economy/point_exchanges.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/networking/records/item_container.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::common_data {

using namespace master_data;

RewardBoosts::RewardBoosts(const HuntSpecificCharaMasterContainer& table, int64_t timetableMId, DateTime now) {
    for (const auto& row : table.RowsBy(&HuntSpecificCharaMasterValueObject::mHuntTimetableId, timetableMId)) {
        if (!row.IsInHeld(now)) continue;
        for (int64_t character : row.CharacterIds()) {
            for (int64_t point : row.PointIds()) rates[character][point] += row.rate;
        }
    }
}

void RewardBoosts::AddPasses(const PointGetBonusMasterContainer& table, const List<networking::NativeApiTag>& tags,
                             DateTime now) {
    for (const networking::NativeApiTag& tag : tags) {
        if (tag.ExpireAtDateTime() < now) continue;
        for (const auto& bonus : table.RowsBy(&PointGetBonusMasterValueObject::adminTagId, tag.adminTagId))
            passPercents[bonus.mPointId] += bonus.rate / 100;
    }
}

int64_t RewardBoosts::PercentOf(int64_t pointMId, const List<int64_t>& characterMIds) const {
    auto pass = passPercents.find(pointMId);
    int64_t percent = pass == passPercents.end() ? 0 : pass->second;
    for (const auto& [character, points] : rates) {
        auto point = points.find(pointMId);
        if (point != points.end() && characterMIds.Contains(character)) percent += point->second / 100;
    }
    return percent;
}

List<networking::PrizeJsonWrap> RewardBoosts::Apply(List<networking::PrizeJsonWrap> prizes,
                                                    const List<int64_t>& characterMIds) const {
    for (auto& prize : prizes) {
        prize.args.valueOriginal = prize.args.value;
        auto percent = static_cast<float>(PercentOf(prize.args.mPointId, characterMIds));
        prize.args.value += std::llround(percent * static_cast<float>(prize.args.valueOriginal) / 100.0f);
    }
    return prizes;
}

}  // namespace engine_core::common_data
