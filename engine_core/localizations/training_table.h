#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/training/exercise_extra_bonus_effect_data.h"
#include "engine_core/common_data/training/training_board_event_category_id.h"
#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Training runs: exercises, the board, hands, dice and progress. Rates are in ten-thousandths.
class TrainingTable : public LocalizationTableBase {
public:
    TrainingTable() : LocalizationTableBase(LocalizationTableType::Training) {}

    std::string GetExerciseName(common_data::ExerciseType exerciseType) const;

    // Texts for an event on a space of the board: before the player reaches it, and after it has happened. They name a
    // single status or practice, and use "all" for several.
    std::string GetExerciseAddStatusBonusEffectDescription(
        const common_data::CharacterStatusValues& statusBonusEffectRate) const;
    std::string GetExerciseAddStatusBonusEffectRewardDescription(
        common_data::TrainingBoardEventCategoryId categoryId,
        const common_data::CharacterStatusValues& statusBonusEffectRate) const;
    std::string GetExerciseAddExtraBonusEffectDescription(
        const List<common_data::ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const;
    std::string GetExerciseAddExtraBonusEffectRewardDescription(
        const List<common_data::ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const;
    std::string GetExerciseMitigationConditionEffectRewardDescription(int64_t conditionDiscountRate) const;
    // `nameOrEffect` is the name of an item or practice, or the effect of a die or card.
    std::string GetPieceEffectDescription(const std::string& nameOrEffect) const;

    // Names the statuses that count less for the rating because they are too large a part of it; empty if none does.
    std::string GetStatusDebuffAnnounceMessage(const List<common_data::CharacterStatusType>& statusTypes) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/training.inc"

private:
    std::string StatusLabel(const common_data::CharacterStatusValues& statusBonusEffectRate) const;
    std::string ExerciseLabel(const List<common_data::ExerciseExtraBonusEffectData>& extraBonusEffectDataList) const;
};

}  // namespace engine_core::localizations
