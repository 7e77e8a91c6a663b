#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/training/exercise_extra_bonus_effect_data.h"
#include "engine_core/common_data/training/training_board_event_category_id.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/training/board_events.h"

namespace engine_core::common_data {

enum class MitigationConditionEffectGrade : int32_t { Small, Medium, Large, SuperLarge };

// An effect that makes practice better for a while. Events on the board and items cause it.
class TrainingBoardEventStatusMasterWrapData
    : public MasterWrapData<TrainingBoardEventStatusMasterWrapData, master_data::TrainingBoardEventStatusMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    std::string Description() const { return ServerText(Row().description); }
    int64_t Rarity() const { return Row().rarity; }
    int64_t ImageId() const { return Row().imageId; }
    ExerciseStatusEventEffectType EffectType() const {
        return static_cast<ExerciseStatusEventEffectType>(Row().effectType);
    }

    // The bonus for each status. It is a rate or an amount, depending on the category of the event.
    CharacterStatus StatusBonus(TrainingBoardEventCategoryId category) const;
    List<ExerciseExtraBonusEffectData> ExtraBonuses() const;
    MitigationConditionEffectGrade MitigationGrade() const;
    // Some effects don't change the practice, but for example the dice.
    bool ChangesExercises() const;

    // The words with which a space on the board announces it.
    std::string PieceDescription(TrainingBoardEventCategoryId category) const;
};

// An event on a space of the board. Kinds that this game can't show have no wrap: the server's tables may be newer.
class TrainingBoardEventMasterWrapData
    : public MasterWrapData<TrainingBoardEventMasterWrapData, master_data::TrainingBoardEventMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    static bool IsOfKind(const master_data::TrainingBoardEventMasterObject& row);

    std::string Name() const { return ServerText(Row().name); }
    std::string DisplayName() const { return ServerText(Row().displayName); }
    std::string Description() const { return ServerText(Row().description); }
    int64_t Rarity() const { return Row().rarity; }
    int64_t ImageId() const { return Row().imageId; }
    int64_t EffectNumber() const { return Row().effectNumber; }
    TrainingBoardEventEffectType EffectType() const {
        return static_cast<TrainingBoardEventEffectType>(Row().effectType);
    }
    TrainingBoardEventCategoryId Category() const {
        return static_cast<TrainingBoardEventCategoryId>(Row().mTrainingBoardEventCategoryId);
    }

    // The effect of an event that makes practice better; null for others.
    Ref<TrainingBoardEventStatusMasterWrapData> Status() const;
    // Surprises are either battles or talks. These functions tell which one it is.
    bool IsBattle() const;
    // The words with which a space on the board announces it.
    std::string PieceDescription() const;
};

}  // namespace engine_core::common_data
