#pragma once

#include "engine_core/common_data/skills/skill_data.h"

namespace engine_core::master_data {
class CharaTrainingStatusMasterObject;
}

namespace engine_core::common_data {

// An effect that a card has in trainings once it has reached a level. Characters, scene cards and equipment have them.
struct TrainingSkillData {
    // A unique skill has a name and several effects. Normal skills have one effect each. Lottery skills are drawn for a
    // piece of equipment.
    enum class Kind : uint8_t { Normal, Unique, Lottery };

    Kind kind = Kind::Normal;
    std::string name;
    std::string description;
    std::string valueWithUnit;  // empty for a unique skill, whose description contains the values
    int64_t iconId = 0;
    // The types of the skill's effects in the game's table. `values` has the value of each.
    List<int64_t> types;
    List<int64_t> values;
    // Exercise cards that it brings into the hand.
    List<int64_t> exerciseCardMIds = List<int64_t>::Empty();

    // Only drawn skills have a rarity.
    int64_t rarityMId = 0;
    bool isReloadOverwrite = false;  // the next draw replaces it
    int64_t ownerMId = 0;  // the id of the card that has the skill
    int64_t currentOwnerLevel = 0;
    int64_t unlockOwnerLevel = 0;

    bool IsLocking() const { return currentOwnerLevel < unlockOwnerLevel; }
    // Whether both are the same skill of the same card. They may differ in strength.
    bool IsSameSkill(const TrainingSkillData& other) const;
    SkillData Display() const;
};

// The card's skills for trainings, in the order in which they open. Each effect comes once: with its present strength,
// or with its first one if it is still locked. A unique skill comes last.
List<TrainingSkillData> GetTrainingSkillDataList(int64_t cardMId, int64_t level);
List<TrainingSkillData> GetTrainingNormalSkillDataList(int64_t cardMId, int64_t level);
Optional<TrainingSkillData> GetTrainingUniqueSkillData(int64_t cardMId, int64_t level);
// Skills that the card has at the later level but not now.
List<TrainingSkillData> GetAcquirableTrainingSkillDataList(int64_t cardMId, int64_t level, int64_t afterLevel);

// All skills in a row of the table, for an owner of this level.
List<TrainingSkillData> ParseTrainingSkillDataList(const master_data::CharaTrainingStatusMasterObject& row,
                                                   int64_t ownerLevel);

}  // namespace engine_core::common_data
