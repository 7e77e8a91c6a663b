#include "engine_core/common_data/skills/position_raises.h"

#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using namespace master_data;

namespace {

// The character's own aptitude for a position, without raises; none if he has no aptitude for it.
Ref<const BattleFbPositionRankMasterObject> FindOwnRank(int64_t characterMId, int64_t positionMId) {
    return Tables().BattleFbPositionRankMaster().FindData(
        Tables().BattleFbCharaPositionMatchingMaster().FindPositionRankId(characterMId, positionMId));
}

// The number of an aptitude's rank. Without an aptitude, a raise begins at the lowest rank.
int64_t NumberOf(const Ref<const BattleFbPositionRankMasterObject>& rank) {
    return rank ? rank->rank : 1;
}

// The rank with this number; none above the best one.
Ref<const BattleFbPositionRankMasterObject> FindRankByNumber(int64_t number) {
    Ref<const BattleFbPositionRankMasterObject> best;
    for (const auto& row : Tables().BattleFbPositionRankMaster().Values()) {
        if (row.rank == number) return Ref<const BattleFbPositionRankMasterObject>(&row);
        if (!best || row.rank > best->rank) best = Ref<const BattleFbPositionRankMasterObject>(&row);
    }
    return best;
}

}  // namespace

PositionRaises::PositionRaises(const List<OwnedBattleSkillData>& skills) {
    for (OfSkill& found : RaisesOf(skills)) {
        auto position = Tables().BattleFbPositionMaster().FindData(found.positionMId);
        if (position) byPositionType[position->type].push_back(std::move(found.raise));
    }
    for (auto& [type, raises] : byPositionType) Sort(raises);
}

Ref<const BattleFbPositionRankMasterObject> PositionRaises::FindRank(int64_t characterMId, int64_t positionMId) const {
    auto own = FindOwnRank(characterMId, positionMId);
    if (byPositionType.empty()) return own;
    auto position = Tables().BattleFbPositionMaster().FindData(positionMId);
    auto raises = position ? byPositionType.find(position->type) : byPositionType.end();
    return raises == byPositionType.end() ? own : FindRankByNumber(RankAfter(NumberOf(own), raises->second));
}

std::vector<PositionRaises::OfSkill> PositionRaises::RaisesOf(const List<OwnedBattleSkillData>& skills) {
    std::vector<OfSkill> raises;
    for (int32_t i = 0; i < skills.Count(); ++i) {
        if (!skills[i].Skill().Row().RaisesPositions()) continue;
        for (const auto& effect : AbilityEffectMasterContainer::FindByAbility(skills[i].Skill().MId())) {
            if (!effect->RaisesPositions()) continue;
            for (int64_t positionMId : effect->PositionMIds()) {
                raises.push_back({i, positionMId, {effect->powerValue, effect->RankCaps()}});
            }
        }
    }
    return raises;
}

void PositionRaises::Sort(std::vector<Raise>& raises) {
    std::ranges::stable_sort(raises, {}, [](const Raise& raise) {
        return std::pair(raise.caps.IsEmpty() ? std::numeric_limits<int64_t>::max() : raise.caps.Last(), raise.steps);
    });
}

int64_t PositionRaises::RankAfter(int64_t rank, const std::vector<Raise>& raises) {
    for (const Raise& raise : raises) {
        if (raise.caps.IsEmpty()) {
            rank += raise.steps;
        } else if (auto cap = std::ranges::upper_bound(raise.caps, rank); cap != raise.caps.end()) {
            rank = std::min(rank + raise.steps, *cap);
        }
    }
    return rank;
}

List<SkillData> DisplaySkills(const List<OwnedBattleSkillData>& skills, int64_t characterMId) {
    auto raises = characterMId > 0 ? PositionRaises::RaisesOf(skills) : std::vector<PositionRaises::OfSkill>();
    std::map<int64_t, std::vector<PositionRaises::Raise>> byPosition;
    for (const auto& found : raises) byPosition[found.positionMId].push_back(found.raise);

    auto rows = List<SkillData>::Empty();
    auto next = raises.begin();
    for (int32_t i = 0; i < skills.Count(); ++i) {
        if (next == raises.end() || next->skill != i) {
            rows.Add(skills[i].Display());
            continue;
        }
        for (; next != raises.end() && next->skill == i; ++next) {
            auto position = byPosition.extract(next->positionMId);
            if (position.empty()) continue;  // a skill before has shown this position already
            PositionRaises::Sort(position.mapped());
            int64_t own = NumberOf(FindOwnRank(characterMId, next->positionMId));
            auto rank = FindRankByNumber(PositionRaises::RankAfter(own, position.mapped()));
            SkillData& row = rows.Add(skills[i].Display());
            row.name = skills[i].Skill().Name();
            row.value = rank ? rank->name : "-";
            row.isMaxLevel = false;
        }
    }
    return rows;
}

}  // namespace engine_core::common_data
