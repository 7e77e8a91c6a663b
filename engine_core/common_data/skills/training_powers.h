#pragma once

#include "engine_core/common_data/skills/skill_data.h"

// Functions for what characters and scene cards bring into trainings. Practice cards are in other files.
namespace engine_core::common_data {

class OwnedExerciseCardData;
class UserAssistEquipmentData;
struct TrainingSkillData;

// The card's skills and items, and the battle skills that its stories and its coaching teach, in groups. Those that
// need a higher level are locked.
List<SkillGroup> TrainingPowersOf(int64_t cardMId, int64_t level);
// The same at a later level, with practice cards. Skills that are new or better at that level are highlighted.
List<SkillGroup> TrainingPowersOf(int64_t cardMId, int64_t level, int64_t laterLevel);
// The skills and practice cards that the card has at the later level but not before. If there are none, the skills that
// are better at that level.
List<SkillData> NewTrainingPowers(int64_t cardMId, int64_t beforeLevel, int64_t afterLevel);
// The skills of a piece of equipment: its own, the drawn ones, and the practice cards of both.
List<SkillGroup> SkillsOf(const UserAssistEquipmentData& equipment);
List<SkillGroup> BoardItemsOf(const UserAssistEquipmentData& equipment);
// Shows a practice card as a skill. Its text names the battle skills that playing the card can teach.
SkillData Display(const OwnedExerciseCardData& card);

// The skills that a new draw can bring, by place.
List<SkillGroup> DrawableSkillsOf(const UserAssistEquipmentData& equipment);
// The drawn skills of the equipment, each compared with the one that was in its place before.
List<SkillData> RedrawnSkillsOf(const UserAssistEquipmentData& equipment, const List<TrainingSkillData>& before);

}  // namespace engine_core::common_data
