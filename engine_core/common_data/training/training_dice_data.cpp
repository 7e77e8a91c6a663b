/*
 * Gives dice their names and descriptions and works out which numbers they have rolled or could
 * roll. `TryCreate` is the gate for a user's dice: it refuses those without a master row, and the
 * other methods read that row without checking it again.
 */
#include "engine_core/common_data/training/training_dice_data.h"

#include <numeric>

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/board.h"

namespace engine_core::common_data {

std::string TrainingDiceMasterWrapData::Name() const {
    const auto& texts = Texts().Training();
    switch (DiceType()) {
        case TrainingDiceType::Normal: return texts.TrainingDiceDefault();
        case TrainingDiceType::Fixed: return texts.TrainingDiceFixed();
        case TrainingDiceType::Multiple: return texts.TrainingDiceMulti();
        case TrainingDiceType::Selectable: return texts.TrainingDiceSpecial();
        // An unknown type shows its number instead of a name.
        default: return std::to_string(Row().type);
    }
}

std::string TrainingDiceMasterWrapData::PieceDescription() const {
    return Texts().Training().GetPieceEffectDescription(EffectDescription());
}

Optional<UserTrainingDiceData> UserTrainingDiceData::TryCreate(const networking::TrainingCardDice& dice) {
    auto masterData = TrainingDiceMasterWrapData::TryCreate(dice.mTrainingSugorokuDiceId);
    if (!masterData) return {};
    UserTrainingDiceData data{std::move(masterData), dice.valueList};
    // Selectable dice may come without numbers; all others need at least one.
    bool isUsable = data.IsSelectable() || !data.rolledNumbers.IsEmpty();
    return isUsable ? std::move(data) : Optional<UserTrainingDiceData>();
}

int64_t UserTrainingDiceData::TotalRolledNumber() const {
    return std::accumulate(rolledNumbers.begin(), rolledNumbers.end(), int64_t{});
}

int32_t UserTrainingDiceData::RollDiceCount() const {
    // Only this type has one rolled number for each of its dice.
    return masterData->DiceType() == TrainingDiceType::Multiple ? rolledNumbers.Count() : 1;
}

List<int64_t> UserTrainingDiceData::GetRollNumberCandidates() const {
    switch (masterData->DiceType()) {
        case TrainingDiceType::Normal:
        case TrainingDiceType::Multiple: {
            // The server's tables give the number of dice, which is limited here.
            constexpr int64_t Faces = 6, MostDice = 16;
            int64_t count = std::clamp<int64_t>(masterData->DiceCount(), 1, MostDice);
            // Holds each possible total once, from all ones to all sixes: two dice give 5 * 2 + 1
            // = 11 numbers, 2 to 12. A count of 0 is raised to 1 and gives 1 to 6.
            List<int64_t> numbers((Faces - 1) * count + 1);
            std::iota(numbers.begin(), numbers.end(), count);
            return numbers;
        }
        case TrainingDiceType::Fixed: return {masterData->FixedRollNumber()};
        case TrainingDiceType::Selectable: return rolledNumbers;
        default: return List<int64_t>::Empty();
    }
}

}  // namespace engine_core::common_data
