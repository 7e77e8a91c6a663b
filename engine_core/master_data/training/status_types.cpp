/*
 * Defines the training tables declared in the header and adds two lookups for effect types: one
 * turns a row's paramType into a status, the other finds the row for an effect type.
 */
#include "engine_core/master_data/training/status_types.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingPoint)
DEFINE_MASTER_TABLE(TrainingPointHandResetCost)
DEFINE_MASTER_TABLE(TrainingPointStatusEffect)
DEFINE_MASTER_TABLE(TrainingPointStatusEffectChara)
DEFINE_MASTER_TABLE(TrainingPointStatusLevel)
DEFINE_MASTER_TABLE(TrainingStatusBoostRandom)
DEFINE_MASTER_TABLE(TrainingStatusBoostRandomRelation)
DEFINE_MASTER_TABLE(TrainingStatusTypeDetail)
DEFINE_MASTER_TABLE(TrainingStatusTypeDetailCategory)

Optional<common_data::CharacterStatusType> TrainingStatusTypeDetailMasterValueObject::StatusType() const {
    constexpr int64_t StatusCount = std::tuple_size_v<common_data::CharacterStatusValues>;
    // paramType counts from 1, but the result counts from 0: 1 becomes the status with value 0.
    // The default 0 and numbers above StatusCount give no value.
    if (paramType < 1 || paramType > StatusCount) return {};
    return static_cast<common_data::CharacterStatusType>(paramType - 1);
}

Ref<const TrainingStatusTypeDetailMasterObject> TrainingStatusTypeDetailMasterContainer::FindByType(
    int64_t type) const {
    // If several rows share this type, only the first one counts.
    return RowsBy(&TrainingStatusTypeDetailMasterValueObject::type, type).First();
}

}  // namespace engine_core::master_data
