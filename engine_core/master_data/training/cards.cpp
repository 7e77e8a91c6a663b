/*
 * Defines the practice card tables, and finds the level row that stands for a card when no level
 * is given.
 */
#include "engine_core/master_data/training/cards.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingCard)
DEFINE_MASTER_TABLE(TrainingCardChara)
DEFINE_MASTER_TABLE(TrainingCardCombo)
DEFINE_MASTER_TABLE(TrainingCardComboElement)
DEFINE_MASTER_TABLE(TrainingCardConditionEffect)
DEFINE_MASTER_TABLE(TrainingCardInspire)
DEFINE_MASTER_TABLE(TrainingCardInspireLevel)
DEFINE_MASTER_TABLE(TrainingCardInspireLottery)
DEFINE_MASTER_TABLE(TrainingCardLevel)
DEFINE_MASTER_TABLE(TrainingCardPoint)
DEFINE_MASTER_TABLE(TrainingCardRewardAbility)

Ref<const TrainingCardLevelMasterObject> TrainingCardLevelMasterContainer::FindByCardMid(
    int64_t trainingCardMId) const {
    auto levels = RowsBy(&TrainingCardLevelMasterValueObject::mTrainingCardId, trainingCardMId);
    // The rows need not be in order of level: for levels 3, 1, 2 the second row is returned.
    for (const auto& level : levels) {
        if (level.level == 1) return &level;
    }
    // A card without a level 1 gives its first row, so levels 2, 3 give level 2. A card without
    // rows gives null.
    return levels.First();
}

}  // namespace engine_core::master_data
