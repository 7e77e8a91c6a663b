#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/training/exercise_extra_bonus_effect_data.h"
#include "engine_core/common_data/training/training_board_event_category_id.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/training/board_events.h"

namespace engine_core::common_data {

enum class MitigationConditionEffectGrade : int32_t { Small, Medium, Large, SuperLarge };

// What makes a training's exercises better for a while. Events of the board and items give it.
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

    // A rate or an amount for each status: the category of the event that gave it says which.
    CharacterStatus StatusBonus(TrainingBoardEventCategoryId category) const;
    List<ExerciseExtraBonusEffectData> ExtraBonuses() const;
    MitigationConditionEffectGrade MitigationGrade() const;
    // Some change other things alone, such as the dice.
    bool ChangesExercises() const;

    // How a space of the board announces it.
    std::string PieceDescription(TrainingBoardEventCategoryId category) const;
};

// What may happen on a space of the board. There is a wrap only for what can be shown: the server's tables may know
// more.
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

    // Of an event that makes exercises better; none of the others.
    Ref<TrainingBoardEventStatusMasterWrapData> Status() const;
    // A surprise is a battle or a talk.
    bool IsBattle() const;
    // How a space of the board announces it.
    std::string PieceDescription() const;
};

}  // namespace engine_core::common_data
