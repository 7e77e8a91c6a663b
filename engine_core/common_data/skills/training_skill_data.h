#pragma once

#include "engine_core/common_data/skills/skill_data.h"

namespace engine_core::master_data {
class CharaTrainingStatusMasterObject;
}

namespace engine_core::common_data {

// An effect that a card has in trainings once it has reached a level. Characters, scene cards and equipment have them.
struct TrainingSkillData {
    // A unique skill has a name of its own for several effects; the others are one effect each. Equipment also has some
    // that were drawn.
    enum class Kind : uint8_t { Normal, Unique, Lottery };

    Kind kind = Kind::Normal;
    std::string name;
    std::string description;
    std::string valueWithUnit;  // empty for a unique skill: its description tells them
    int64_t iconId = 0;
    // Its effects, by the types of the game's table, each with its value.
    List<int64_t> types;
    List<int64_t> values;
    // Exercise cards that it brings into the hand.
    List<int64_t> exerciseCardMIds = List<int64_t>::Empty();

    // Of drawn skills only.
    int64_t rarityMId = 0;
    bool isReloadOverwrite = false;  // the next draw replaces it
    int64_t ownerMId = 0;  // the card
    int64_t currentOwnerLevel = 0;
    int64_t unlockOwnerLevel = 0;

    bool IsLocking() const { return currentOwnerLevel < unlockOwnerLevel; }
    // The same skill of the same card, however strong.
    bool IsSameSkill(const TrainingSkillData& other) const;
    SkillData Display() const;
};

// What the card does in trainings at this level: each effect that it will ever have once, in the order in which they
// open, as strong as it is now or, while it is locked, as it will be at first. A unique skill comes last.
List<TrainingSkillData> GetTrainingSkillDataList(int64_t cardMId, int64_t level);
List<TrainingSkillData> GetTrainingNormalSkillDataList(int64_t cardMId, int64_t level);
Optional<TrainingSkillData> GetTrainingUniqueSkillData(int64_t cardMId, int64_t level);
// Skills that it has at the later level and not at all now.
List<TrainingSkillData> GetAcquirableTrainingSkillDataList(int64_t cardMId, int64_t level, int64_t afterLevel);

// All that a row of the table does, for an owner of this level.
List<TrainingSkillData> ParseTrainingSkillDataList(const master_data::CharaTrainingStatusMasterObject& row,
                                                   int64_t ownerLevel);

}  // namespace engine_core::common_data
