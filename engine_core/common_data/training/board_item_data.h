#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/training/brought_by_cards.h"
#include "engine_core/master_data/training/boards.h"

namespace engine_core::networking {
struct TrainingBoardItem;
}

namespace engine_core::common_data {

class TrainingBoardEventStatusMasterWrapData;

// Something to use in a training: it makes the exercises better for a while.
class TrainingBoardItemMasterWrapData
    : public MasterWrapData<TrainingBoardItemMasterWrapData, master_data::TrainingBoardItemMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    static bool IsOfKind(const master_data::TrainingBoardItemMasterObject& row);

    std::string Name() const { return ServerText(Row().name); }
    std::string Description() const { return ServerText(Row().description); }
    int64_t ImageId() const { return Row().imageId; }
    int64_t Rarity() const { return Row().mRarityId; }
    Ref<TrainingBoardEventStatusMasterWrapData> Effect() const;
    // What it does, without its story, which often says the same.
    std::string Details() const;
    // The words with which a space on the board announces it.
    std::string PieceDescription() const;
};

// An item together with its owner: a character, a scene card, a piece of equipment, or nobody.
class OwnedTrainingBoardItemData : public BroughtByCard {
public:
    OwnedTrainingBoardItemData(int64_t itemMId, int64_t ownerMId, int64_t unlockOwnerLevel = 0,
                               int64_t currentOwnerLevel = 0);
    // An item in a running training. Call `CanWrap` first, since the server's tables may be newer.
    explicit OwnedTrainingBoardItemData(const networking::TrainingBoardItem& item);
    static bool CanWrap(int64_t itemMId) { return TrainingBoardItemMasterWrapData::CanWrap(itemMId); }

    const TrainingBoardItemMasterWrapData& MasterData() const { return *masterData; }

    // All items that a card brings at any level, for an owner of this level.
    static List<Ref<OwnedTrainingBoardItemData>> ListOf(int64_t ownerMId, int64_t ownerLevel);
    // Items that the card brings at the later level but not before.
    static List<Ref<OwnedTrainingBoardItemData>> ListOfNew(int64_t ownerMId, int64_t beforeLevel, int64_t afterLevel);

private:
    Ref<TrainingBoardItemMasterWrapData> masterData;
};

}  // namespace engine_core::common_data
