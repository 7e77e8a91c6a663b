/*
 * Finds the permanent damage settings of a colosseum event by scanning the relation rows that
 * carry its id.
 */
#include "engine_core/master_data/characters/permanent_damage.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaPermanentDamageCorrection)
DEFINE_MASTER_TABLE(CharaPermanentDamageMapping)
DEFINE_MASTER_TABLE(CharaPermanentDamageRelation)

Ref<const CharaPermanentDamageRelationMasterObject> CharaPermanentDamageRelationMasterContainer::FindOfColosseum(
    int64_t colosseumEventMId) const {
    constexpr int64_t Colosseum = 51;
    // The id alone doesn't settle it: a row for another kind of content may carry the same number.
    for (const auto& row :
         RowsBy(&CharaPermanentDamageRelationMasterValueObject::battleContentMasterId, colosseumEventMId)) {
        if (row.battleContentType == Colosseum) return &row;
    }
    return {};
}

}  // namespace engine_core::master_data
