#include "engine_core/common_data/training/board_item_data.h"

#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/localizations/training_table.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/board.h"

namespace engine_core::common_data {

bool TrainingBoardItemMasterWrapData::IsOfKind(const master_data::TrainingBoardItemMasterObject& row) {
    return TrainingBoardEventStatusMasterWrapData::CanWrap(row.mTrainingBoardEventStatusId);
}

Ref<TrainingBoardEventStatusMasterWrapData> TrainingBoardItemMasterWrapData::Effect() const {
    return New<TrainingBoardEventStatusMasterWrapData>(Row().mTrainingBoardEventStatusId);
}

std::string TrainingBoardItemMasterWrapData::Details() const {
    return Effect()->Description();
}

std::string TrainingBoardItemMasterWrapData::PieceDescription() const {
    return localizations::TrainingTable().GetPieceEffectDescription(Name());
}

OwnedTrainingBoardItemData::OwnedTrainingBoardItemData(int64_t itemMId, int64_t ownerMId, int64_t unlockOwnerLevel,
                                                       int64_t currentOwnerLevel)
    : BroughtByCard(ownerMId, unlockOwnerLevel, currentOwnerLevel),
      masterData(New<TrainingBoardItemMasterWrapData>(itemMId)) {}

OwnedTrainingBoardItemData::OwnedTrainingBoardItemData(const networking::TrainingBoardItem& item)
    : OwnedTrainingBoardItemData(item.id, item.mCharaId) {}

List<Ref<OwnedTrainingBoardItemData>> OwnedTrainingBoardItemData::ListOf(int64_t ownerMId, int64_t ownerLevel) {
    return BroughtBy<OwnedTrainingBoardItemData>(
        Tables().TrainingBoardItemCharaMaster(),
        &master_data::TrainingBoardItemCharaMasterValueObject::mTrainingBoardItemId, ownerMId, ownerLevel);
}

List<Ref<OwnedTrainingBoardItemData>> OwnedTrainingBoardItemData::ListOfNew(int64_t ownerMId, int64_t beforeLevel,
                                                                            int64_t afterLevel) {
    return BroughtSince(beforeLevel, ListOf(ownerMId, afterLevel));
}

}  // namespace engine_core::common_data
