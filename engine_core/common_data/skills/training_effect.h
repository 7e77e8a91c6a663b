#pragma once

#include "engine_core/common_data/skills/skill_data.h"

namespace engine_core::master_data {
class TrainingStatusTypeDetailMasterObject;
}

namespace engine_core::common_data {

// An effect on trainings: a row of the table of effects, with a value. Many things in the game have such effects.
class TrainingEffect {
public:
    // Each type belongs to the value at the same place. Types that the tables don't have are left out, with a warning.
    static List<TrainingEffect> ListOf(const List<int64_t>& types, const List<int64_t>& values);
    static List<SkillData> DisplayListOf(const List<int64_t>& types, const List<int64_t>& values);

    int64_t Type() const;
    int64_t Value() const { return value; }
    int64_t IconId() const;
    std::string Name() const;
    std::string Description() const;
    std::string ValueWithUnit() const;
    // The practice card that the type stands for; 0 if it stands for something else.
    int64_t ExerciseCardMId() const;

private:
    TrainingEffect(Ref<const master_data::TrainingStatusTypeDetailMasterObject> detail, int64_t value)
        : detail(std::move(detail)), value(value) {}

    Ref<const master_data::TrainingStatusTypeDetailMasterObject> detail;
    int64_t value;
};

}  // namespace engine_core::common_data
