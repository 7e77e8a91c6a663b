#pragma once

#include "engine_core/common_data/training/training_types.h"
#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct TrainingEventReward;
}

namespace engine_core::common_data {

class OwnedExerciseCardData;
class TrainingBoardEventMasterWrapData;
class TrainingBoardEventStatusMasterWrapData;
class TrainingBoardItemMasterWrapData;
class TrainingDiceMasterWrapData;

// A reward from the board. The kind tells which of the members is set.
struct TrainingBoardRewardData {
    TrainingBoardRewardType type = TrainingBoardRewardType::Item;
    TrainingBoardRewardTriggerType trigger = TrainingBoardRewardTriggerType::StoppedAtPiece;
    int64_t pieceId = 0;

    Ref<OwnedExerciseCardData> card = {};  // set for the kind `Card`, and for a `BoardEvent` that gives a card
    Ref<TrainingDiceMasterWrapData> dice = {};
    Ref<TrainingBoardItemMasterWrapData> item = {};
    Ref<TrainingBoardEventMasterWrapData> boardEvent = {};
    // set for the kind `BoardEventStatus`, and for a `BoardEvent` that gives an effect
    Ref<TrainingBoardEventStatusMasterWrapData> status = {};
    int64_t diceFixCount = 0;  // only for a `BoardEvent`

    // All rewards in a reply, in the order in which they are shown. Those that the tables don't have are left out.
    static List<TrainingBoardRewardData> ListOf(const networking::TrainingEventReward& reward, int64_t currentPieceId);

    bool IsAtCheckPoint() const { return trigger != TrainingBoardRewardTriggerType::StoppedAtPiece; }
    bool IsGuerrillaEvent() const;
    // Whether the effect is kept for later practice.
    bool HasStockEffect() const;

    // The name in the player's language.
    std::string Name() const;
    std::string Description() const;
    int64_t Rarity() const;
    // The speaker and the message of its line in the training's log. Without a message there is no line.
    std::string AdvLogSpeaker() const;
    std::string AdvLogMessage() const;
};

}  // namespace engine_core::common_data
