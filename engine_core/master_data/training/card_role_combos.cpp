/*
 * Defines the tables for hands of practice cards, and gathers the combos, their conditions and a
 * test of who may own cards into the rules by which hands are judged.
 */
#include "engine_core/master_data/training/card_role_combos.h"

#include "engine_core/common_data/training/training_card_hands.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingCardRoleCombo)
DEFINE_MASTER_TABLE(TrainingCardRoleComboCondition)
DEFINE_MASTER_TABLE(TrainingCardRoleComboMetric)

common_data::TrainingCardHands TrainingCardRoleComboMasterContainer::Hands() const {
    // The test for null comes first, so an id that is not in the character table counts as a
    // character who can't own cards.
    auto canOwnCards = [](int64_t characterMId) {
        auto character = Tables().CharaMaster().FindData(characterMId);
        return character && (character->IsPlainCharacter() || character->IsSceneCard());
    };
    // The header only declares TrainingCardHands, so building one here needs the full type from
    // training_card_hands.h.
    return {Values(), Tables().TrainingCardRoleComboConditionMaster().Values(), canOwnCards};
}

Ref<const TrainingCardRoleComboMetricMasterObject> TrainingCardRoleComboMetricMasterContainer::FindByScenarioMId(
    int64_t scenarioMId) const {
    return RowsBy(&TrainingCardRoleComboMetricMasterValueObject::mTrainingScenarioId, scenarioMId).First();
}

}  // namespace engine_core::master_data
