#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::common_data {

enum class BattleSkillType : int32_t { Unknown, Normal, Active, Passive, SecondPassive };

// A skill that a character can use in matches.
class BattleSkillMasterWrapData : public MasterWrapData<BattleSkillMasterWrapData, master_data::AbilityMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    std::string Description() const { return ServerText(Row().description); }
    // The type of the skill. The tables can contain numbers that the enumeration doesn't have.
    BattleSkillType SkillType() const { return static_cast<BattleSkillType>(Row().abilityType); }
    int64_t Rarity() const { return Row().rarity; }
    int64_t MaxLevel() const { return Row().maxLevel; }
    bool IsDisplayed() const { return Row().displayFlg; }

    static constexpr int64_t MinRareRarity = 4;
    bool IsNormalSkill() const { return Rarity() < MinRareRarity; }
    bool IsUniqueSkill() const { return !IsNormalSkill(); }
    bool IsNormalHighestSkill() const { return Rarity() == MinRareRarity - 1; }

    SkillData::Frame Frame() const;

    int64_t CalcCombatPower(int64_t level, int64_t coefficientPermyriad) const;
};

// A battle skill at the level at which somebody has it.
class OwnedBattleSkillData {
public:
    // The tables must have this skill.
    OwnedBattleSkillData(int64_t skillMId, int64_t level);
    // Each entry has the ids of the skill and its level. Skills that the tables don't have are left out.
    static List<OwnedBattleSkillData> ListOf(const List<networking::WrapperIntList>& skills);

    const BattleSkillMasterWrapData& Skill() const { return *skill; }
    int64_t Level() const { return level; }
    int64_t CalcCombatPower(int64_t coefficientPermyriad) const {
        return skill->CalcCombatPower(level, coefficientPermyriad);
    }

    SkillData Display() const;

private:
    Ref<BattleSkillMasterWrapData> skill;
    int64_t level;
};

}  // namespace engine_core::common_data
