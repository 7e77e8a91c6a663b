/*
 * Works out what an event on the training board does and which text its piece shows. The effect
 * type of an event decides what its masterId means: for an exercise status it is a group of
 * contents that leads to a status, for a guerrilla event it is a training event, which may contain
 * a battle. IsOfKind checks that these rows can be found, and Status and PieceDescription then
 * follow the same ids without checking again. The status wrapper reads its bonuses from the maps
 * and rates of its own row.
 */
#include "engine_core/common_data/training/board_event_data.h"

#include "engine_core/localizations/training_table.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/battles.h"
#include "engine_core/master_data/training/events.h"

namespace engine_core::common_data {

using localizations::TrainingTable;
using master_data::TrainingBoardEventMasterObject;

namespace {

// The maps are stored as text. This only looks for content and doesn't parse it.
bool IsSet(const std::string& text) {
    return !text.empty();
}

// The first status that the event can give; 0 if it gives none. The server chooses one of several, and the first one
// stands for all of them on the screen.
int64_t FirstStatusOf(const TrainingBoardEventMasterObject& event) {
    using Content = master_data::TrainingBoardEventContentMasterValueObject;
    auto first = Tables()
                     .TrainingBoardEventContentMaster()
                     .RowsBy(&Content::mTrainingBoardEventContentGroupId, event.masterId)
                     .First();
    // A group without contents has no first row, so this is tested before the status is read.
    return first ? first->mTrainingBoardEventStatusId : 0;
}

}  // namespace

// The category picks the column, and with it the meaning of the numbers: amounts added after
// practice, rates applied after practice, or rates of the practice itself. The result doesn't say
// which, so a caller has to keep the category with it.
CharacterStatus TrainingBoardEventStatusMasterWrapData::StatusBonus(TrainingBoardEventCategoryId category) const {
    switch (category) {
        case TrainingBoardEventCategoryId::StatusGainAdd:
            return CharacterStatus::FromJson(Row().afterPracticeParamAddMap);
        case TrainingBoardEventCategoryId::StatusGainMul:
            return CharacterStatus::FromJson(Row().afterPracticeParamRateMap);
        default: return CharacterStatus::FromJson(Row().practiceParamRateMap);
    }
}

List<ExerciseExtraBonusEffectData> TrainingBoardEventStatusMasterWrapData::ExtraBonuses() const {
    auto bonuses = List<ExerciseExtraBonusEffectData>::Empty();
    for (const auto& bonus : master_data::ParseExtraBonuses(Row().conditionEffectGradeUpMapOnType)) {
        // The type is cast without a check, so the table and ExerciseType must use the same
        // numbers.
        bonuses.Add({static_cast<ExerciseType>(bonus.practiceType), bonus.grade, bonus.rate});
    }
    return bonuses;
}

// Each limit belongs to the lower grade: 2500 is Small and 2501 Medium, 5000 is Medium and 5001
// Large, 7500 is Large and 7501 SuperLarge. A rate of 0 is Small as well, so the grade alone
// doesn't tell whether the status has this effect.
MitigationConditionEffectGrade TrainingBoardEventStatusMasterWrapData::MitigationGrade() const {
    int64_t rate = Row().conditionDiscountRate;
    if (rate > 7500) return MitigationConditionEffectGrade::SuperLarge;
    if (rate > 5000) return MitigationConditionEffectGrade::Large;
    return rate > 2500 ? MitigationConditionEffectGrade::Medium : MitigationConditionEffectGrade::Small;
}

// One filled column is enough. A new column that affects exercises has to be added here, or a
// status that uses only that column will count as changing nothing.
bool TrainingBoardEventStatusMasterWrapData::ChangesExercises() const {
    const auto& row = Row();
    return IsSet(row.practiceParamEnhanceMapOnType) || IsSet(row.practiceParamRateMap) ||
           IsSet(row.practiceParamAddBonusMap) || IsSet(row.afterPracticeParamAddMap) ||
           IsSet(row.afterPracticeParamRateMap) || IsSet(row.practiceSlowestParamEnhanceMap) ||
           IsSet(row.conditionEffectGradeUpMapOnType) || row.conditionEffectGradeUpRate != 0 ||
           row.conditionRecoverUp != 0 || row.conditionDiscountRate != 0;
}

// The category matters only for the status bonus, where it selects the column to show. A rest
// effect shows its name, and types without a case fall back on the description from the table.
std::string TrainingBoardEventStatusMasterWrapData::PieceDescription(TrainingBoardEventCategoryId category) const {
    switch (EffectType()) {
        case ExerciseStatusEventEffectType::ExerciseRareCardChance:
            return TrainingTable().BoardEventDescriptionExerciseRareCardChance();
        case ExerciseStatusEventEffectType::ExerciseAddStatusBonus:
            return TrainingTable().GetExerciseAddStatusBonusEffectDescription(StatusBonus(category).Values());
        case ExerciseStatusEventEffectType::ExerciseAddExtraBonus:
            return TrainingTable().GetExerciseAddExtraBonusEffectDescription(ExtraBonuses());
        case ExerciseStatusEventEffectType::ExerciseMitigationCondition:
            return TrainingTable().BoardEventDescriptionExerciseMitigationCondition();
        case ExerciseStatusEventEffectType::ExerciseRestCondition: return Name();
        default: return Description();
    }
}

// An exercise status needs a first status that can be wrapped, and a guerrilla event needs its
// training event. The two types that add something need no further row. An unknown effect type is
// refused.
bool TrainingBoardEventMasterWrapData::IsOfKind(const TrainingBoardEventMasterObject& row) {
    switch (static_cast<TrainingBoardEventEffectType>(row.effectType)) {
        case TrainingBoardEventEffectType::ExerciseStatus:
            return TrainingBoardEventStatusMasterWrapData::CanWrap(FirstStatusOf(row));
        case TrainingBoardEventEffectType::GuerrillaEvent: return Tables().TrainingEventMaster().Contains(row.masterId);
        case TrainingBoardEventEffectType::ExerciseAddSpecificCard:
        case TrainingBoardEventEffectType::ExerciseAddDiceRerollCharges: return true;
        default: return false;
    }
}

Ref<TrainingBoardEventStatusMasterWrapData> TrainingBoardEventMasterWrapData::Status() const {
    // The result is empty for other effect types, because their masterId doesn't lead to a group
    // of contents.
    if (EffectType() != TrainingBoardEventEffectType::ExerciseStatus) return {};
    return New<TrainingBoardEventStatusMasterWrapData>(FirstStatusOf(Row()));
}

bool TrainingBoardEventMasterWrapData::IsBattle() const {
    if (EffectType() != TrainingBoardEventEffectType::GuerrillaEvent) return false;
    auto event = master_data::TrainingEventMasterObject::FindRow(Row().masterId);
    // The event may be missing, so it is tested before its battle id is read. An event whose
    // battle id isn't in the battle table counts as a talk.
    return event && Tables().TrainingBattleMaster().Contains(event->mTrainingBattleId);
}

std::string TrainingBoardEventMasterWrapData::PieceDescription() const {
    switch (EffectType()) {
        // Status can't be empty here, since it tests the same effect type.
        case TrainingBoardEventEffectType::ExerciseStatus: return Status()->PieceDescription(Category());
        case TrainingBoardEventEffectType::GuerrillaEvent:
            return IsBattle() ? TrainingTable().BoardEventDescriptionGuerrillaBattle()
                              : TrainingTable().BoardEventDescriptionGuerrillaTalk();
        case TrainingBoardEventEffectType::ExerciseAddSpecificCard:
            return TrainingTable().BoardEventDescriptionExerciseAddSpecificCard();
        // Stands for the dice reroll charges, the one type left among those that IsOfKind accepts.
        // A type added there needs its own case here, or its piece will show this text.
        default: return TrainingTable().BoardEventRewardDescriptionExerciseAddDiceRerollCharges();
    }
}

}  // namespace engine_core::common_data
