#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/training/boards.h"

namespace engine_core::networking {
struct TrainingCardDice;
}

namespace engine_core::common_data {

// A kind of dice.
class TrainingDiceMasterWrapData
    : public MasterWrapData<TrainingDiceMasterWrapData, master_data::TrainingSugorokuDiceMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    // The picture of a die that looks rarer than it is.
    static constexpr int64_t HighRarityId = 9999;

    TrainingDiceType DiceType() const { return static_cast<TrainingDiceType>(Row().type); }
    // Of a die that always shows the same; 0 for the others.
    int64_t FixedRollNumber() const { return DiceType() == TrainingDiceType::Fixed ? Row().value : 0; }
    // How many roll together.
    int64_t DiceCount() const { return DiceType() == TrainingDiceType::Multiple ? Row().value : 1; }

    std::string Name() const;
    std::string EffectDescription() const { return ServerText(Row().description); }
    // How a space of the board announces it.
    std::string PieceDescription() const;
};

// One of the dice that the player holds. The server has rolled it already.
struct UserTrainingDiceData {
    Ref<TrainingDiceMasterWrapData> masterData;
    // One for each die that rolls. Of a selectable one the number that the player has picked, or none yet.
    List<int64_t> rolledNumbers = {};

    // None for a die that the tables lack, or one that should have been rolled and wasn't.
    static Optional<UserTrainingDiceData> TryCreate(const networking::TrainingCardDice& dice);

    bool IsSelectable() const { return masterData->DiceType() == TrainingDiceType::Selectable; }
    int64_t TotalRolledNumber() const;
    int32_t RollDiceCount() const;
    // All that it can bring, the lowest first.
    List<int64_t> GetRollNumberCandidates() const;
};

}  // namespace engine_core::common_data
