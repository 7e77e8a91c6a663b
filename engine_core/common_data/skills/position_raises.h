#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"

namespace engine_core::master_data {
struct BattleFbCharaPositionMatchingMasterContainer;
struct BattleFbPositionMasterContainer;
class BattleFbPositionRankMasterObject;
struct BattleFbPositionRankMasterContainer;
}  // namespace engine_core::master_data

namespace engine_core::common_data {

// The tables that tell how well characters play at each position. Client and server have their own.
struct PositionTables {
    const master_data::AbilityMasterContainer& skills;
    const master_data::AbilityCombinationMasterContainer& combinations;
    const master_data::AbilityEffectMasterContainer& effects;
    const master_data::BattleFbPositionMasterContainer& positions;
    const master_data::BattleFbCharaPositionMatchingMasterContainer& aptitudes;
    const master_data::BattleFbPositionRankMasterContainer& ranks;

    static PositionTables OfClient();

    // The id of the rank with which a character with these skills plays at this position; -1 if he can't play there.
    int64_t FindRankId(int64_t characterMId, const List<networking::WrapperIntList>& skills, int64_t positionMId) const;
};

// Calculates how much a character's battle skills improve his aptitude for positions.
class PositionRaises {
public:
    PositionRaises() = default;
    // Each skill begins with its id.
    explicit PositionRaises(const List<networking::WrapperIntList>& skills,
                            const PositionTables& tables = PositionTables::OfClient());

    // How well the character plays at this position; null if he can't play there.
    Ref<const master_data::BattleFbPositionRankMasterObject> FindRank(
        int64_t characterMId, int64_t positionMId, const PositionTables& tables = PositionTables::OfClient()) const;

private:
    struct Raise {
        int64_t steps;
        List<int64_t> caps;
    };
    struct OfSkill {
        int32_t skill;  // its place in the list
        int64_t positionMId;
        Raise raise;
    };
    friend List<SkillData> DisplaySkills(const List<OwnedBattleSkillData>& skills, int64_t characterMId);

    static std::vector<OfSkill> RaisesOf(const List<networking::WrapperIntList>& skills, const PositionTables& tables);
    static void Sort(std::vector<Raise>& raises);
    static int64_t RankAfter(int64_t rank, const std::vector<Raise>& raises);

    // The raises by type of position: a raise for one position counts for all positions of its type.
    std::map<int64_t, std::vector<Raise>> byPositionType;
};

// The rows of a character's skills. Those that raise positions show one row for each position, with its name and the
// rank that the character reaches there by all of them together.
List<SkillData> DisplaySkills(const List<OwnedBattleSkillData>& skills, int64_t characterMId);

}  // namespace engine_core::common_data
