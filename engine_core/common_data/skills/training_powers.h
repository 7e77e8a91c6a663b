#pragma once

#include "engine_core/common_data/skills/skill_data.h"

// What characters and scene cards bring into trainings, beside the exercise cards that they put into the hand.
namespace engine_core::common_data {

class OwnedExerciseCardData;
class UserAssistEquipmentData;
struct TrainingSkillData;

// In groups: its skills, its items, and the battle skills that its stories and its coaching teach. What the level
// doesn't allow yet is locked.
List<SkillGroup> TrainingPowersOf(int64_t cardMId, int64_t level);
// As they will be at the later level, practice cards among them. What is new by then, or better, stands out.
List<SkillGroup> TrainingPowersOf(int64_t cardMId, int64_t level, int64_t laterLevel);
// Powers that it brings at the later level and not yet before, exercise cards among them.
List<SkillData> NewTrainingPowers(int64_t cardMId, int64_t beforeLevel, int64_t afterLevel);
// Of a piece of equipment: its own skills, those that were drawn, and the practice cards of both.
List<SkillGroup> SkillsOf(const UserAssistEquipmentData& equipment);
List<SkillGroup> BoardItemsOf(const UserAssistEquipmentData& equipment);
// With what playing it can teach.
SkillData Display(const OwnedExerciseCardData& card);

// What a new draw of its skills can bring, place by place.
List<SkillGroup> DrawableSkillsOf(const UserAssistEquipmentData& equipment);
// Its drawn skills, each beside the one that was in its place before.
List<SkillData> RedrawnSkillsOf(const UserAssistEquipmentData& equipment, const List<TrainingSkillData>& before);

}  // namespace engine_core::common_data
