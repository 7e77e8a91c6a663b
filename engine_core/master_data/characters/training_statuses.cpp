/*
 * Selects the effects of training cards that count for an owner. FindDataOf filters a card's rows
 * by uniqueness, scenario and period, FindUnlockedData narrows them to one by level, and
 * GetAdditionCardRoleComboRateMapEntries joins the parsed rates of two such rows. Rows for a
 * scenario take a separate path through FindScenarioBoosts.
 */
#include "engine_core/master_data/characters/training_statuses.h"

#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainingAbilityRelation)
DEFINE_MASTER_TABLE(CharaTrainingStatus)
DEFINE_MASTER_TABLE(CharaTrainingStatusOuterOption)

bool CharaTrainingStatusMasterValueObject::IsInPeriod() const {
    return Period{startAt, endAt}.WasOpenAtLastReply();
}

CharaTrainingStatusMasterContainer::Rows CharaTrainingStatusMasterContainer::FindDataOf(int64_t cardMId,
                                                                                        bool isUnique) const {
    auto found = Rows::Empty();
    for (const auto& row : RowsBy(&CharaTrainingStatusMasterValueObject::mCharaId, cardMId)) {
        // Rows tied to a scenario are left out, or they would count in every training.
        if (row.isUnique == isUnique && !row.IsScenarioBoostTarget() && row.IsInPeriod()) found.Add(&row);
    }
    found.Sort([](const auto& a, const auto& b) { return a->level < b->level; });
    return found;
}

Ref<const CharaTrainingStatusMasterObject> CharaTrainingStatusMasterContainer::FindUnlockedData(int64_t cardMId,
                                                                                                int64_t ownerLevel,
                                                                                                bool isUnique) const {
    Ref<const CharaTrainingStatusMasterObject> best;
    for (const auto& row : FindDataOf(cardMId, isUnique)) {
        // The levels are thresholds: with rows at 1, 20 and 40, an owner at 35 gets the row of 20.
        // Rows at level 0 or below are never unlocked.
        if (row->level > 0 && row->level <= ownerLevel && (!best || row->level > best->level)) best = row;
    }
    return best;
}

CharaTrainingStatusMasterContainer::Rows CharaTrainingStatusMasterContainer::FindScenarioBoosts(
    int64_t scenarioMId) const {
    auto found = Rows::Empty();
    // A scenario id of 0 would match the ordinary rows, so callers need a real one.
    for (const auto& row : RowsBy(&CharaTrainingStatusMasterValueObject::mTrainingScenarioId, scenarioMId)) {
        if (row.IsInPeriod()) found.Add(&row);
    }
    return found;
}

CardRoleComboRates CharaTrainingStatusMasterContainer::GetAdditionCardRoleComboRateMapEntries(
    int64_t cardMId, int64_t ownerLevel) const {
    auto rates = CardRoleComboRates::Empty();
    // Both kinds can be in force at once. A kind without an unlocked row adds nothing, and the
    // entries of the unique row come last.
    for (bool isUnique : {false, true}) {
        if (auto row = FindUnlockedData(cardMId, ownerLevel, isUnique)) {
            rates.AddRange(ParseCardRoleComboRates(row->additionCardRoleComboRateMap));
        }
    }
    return rates;
}

}  // namespace engine_core::master_data
