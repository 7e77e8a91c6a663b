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

    // The number of the picture for dice that are shown with a high rarity.
    static constexpr int64_t HighRarityId = 9999;

    TrainingDiceType DiceType() const { return static_cast<TrainingDiceType>(Row().type); }
    // The number of a die that always shows the same; 0 for others.
    int64_t FixedRollNumber() const { return DiceType() == TrainingDiceType::Fixed ? Row().value : 0; }
    // The number of dice that are rolled together.
    int64_t DiceCount() const { return DiceType() == TrainingDiceType::Multiple ? Row().value : 1; }

    std::string Name() const;
    std::string EffectDescription() const { return ServerText(Row().description); }
    // The words with which a space on the board announces it.
    std::string PieceDescription() const;
};

// A die in the player's hand. The server has already rolled it.
struct UserTrainingDiceData {
    Ref<TrainingDiceMasterWrapData> masterData;
    // A number for each die. For a die whose number the player can choose, it is his choice, or empty before he has
    // made it.
    List<int64_t> rolledNumbers = {};

    // No value if the tables don't have the die, or if the server should have rolled it and hasn't.
    static Optional<UserTrainingDiceData> TryCreate(const networking::TrainingCardDice& dice);

    bool IsSelectable() const { return masterData->DiceType() == TrainingDiceType::Selectable; }
    int64_t TotalRolledNumber() const;
    int32_t RollDiceCount() const;
    // All numbers that it can show, the lowest first.
    List<int64_t> GetRollNumberCandidates() const;
};

}  // namespace engine_core::common_data
