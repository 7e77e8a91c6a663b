#include "engine_core/common_data/skills/position_raises.h"

#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using namespace master_data;
using networking::WrapperIntList;

namespace {

// The character's own aptitude for a position, without raises; none if he has no aptitude for it.
Ref<const BattleFbPositionRankMasterObject> FindOwnRank(int64_t characterMId, int64_t positionMId,
                                                        const PositionTables& tables) {
    return tables.ranks.FindData(tables.aptitudes.FindPositionRankId(characterMId, positionMId));
}

// The number of an aptitude's rank. Without an aptitude, a raise begins at the lowest rank.
int64_t NumberOf(const Ref<const BattleFbPositionRankMasterObject>& rank) {
    return rank ? rank->rank : 1;
}

}  // namespace

PositionTables PositionTables::OfClient() {
    return {.skills = Tables().AbilityMaster(),
            .combinations = Tables().AbilityCombinationMaster(),
            .effects = Tables().AbilityEffectMaster(),
            .positions = Tables().BattleFbPositionMaster(),
            .aptitudes = Tables().BattleFbCharaPositionMatchingMaster(),
            .ranks = Tables().BattleFbPositionRankMaster()};
}

int64_t PositionTables::FindRankId(int64_t characterMId, const List<WrapperIntList>& skills,
                                   int64_t positionMId) const {
    auto rank = PositionRaises(skills, *this).FindRank(characterMId, positionMId, *this);
    return rank ? rank->id : -1;
}

PositionRaises::PositionRaises(const List<WrapperIntList>& skills, const PositionTables& tables) {
    for (OfSkill& found : RaisesOf(skills, tables)) {
        auto position = tables.positions.FindData(found.positionMId);
        if (position) byPositionType[position->type].push_back(std::move(found.raise));
    }
    for (auto& [type, raises] : byPositionType) Sort(raises);
}

Ref<const BattleFbPositionRankMasterObject> PositionRaises::FindRank(int64_t characterMId, int64_t positionMId,
                                                                     const PositionTables& tables) const {
    auto own = FindOwnRank(characterMId, positionMId, tables);
    if (byPositionType.empty()) return own;
    auto position = tables.positions.FindData(positionMId);
    auto raises = position ? byPositionType.find(position->type) : byPositionType.end();
    return raises == byPositionType.end() ? own : tables.ranks.FindByNumber(RankAfter(NumberOf(own), raises->second));
}

std::vector<PositionRaises::OfSkill> PositionRaises::RaisesOf(const List<WrapperIntList>& skills,
                                                              const PositionTables& tables) {
    std::vector<OfSkill> raises;
    for (int32_t i = 0; i < skills.Count(); ++i) {
        auto skill = tables.skills.FindData(skills[i].l.IsEmpty() ? 0 : skills[i].l[0]);
        if (!skill || !skill->RaisesPositions()) continue;
        for (const auto& effect : tables.effects.FindByAbility(skill->id, tables.combinations)) {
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
    const PositionTables tables = PositionTables::OfClient();
    List<WrapperIntList> entries;
    if (characterMId > 0) {
        for (const OwnedBattleSkillData& skill : skills) entries.Add({{skill.Skill().MId(), skill.Level()}});
    }
    auto raises = PositionRaises::RaisesOf(entries, tables);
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
            int64_t own = NumberOf(FindOwnRank(characterMId, next->positionMId, tables));
            auto rank = tables.ranks.FindByNumber(PositionRaises::RankAfter(own, position.mapped()));
            SkillData& row = rows.Add(skills[i].Display());
            row.name = skills[i].Skill().Name();
            auto place = tables.positions.FindData(next->positionMId);
            row.value = (place ? place->name + " " : "") + (rank ? rank->name : "-");
            row.isMaxLevel = false;
        }
    }
    return rows;
}

}  // namespace engine_core::common_data
