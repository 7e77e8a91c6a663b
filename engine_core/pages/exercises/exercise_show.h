#pragma once

#include "engine_core/common_data/training/exercise_action_hand_data.h"
#include "engine_core/common_data/training/exercise_rates.h"
#include "engine_core/common_data/training/exercise_type.h"
#include "engine_core/common_data/training/training_event_data.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
class TrainingActionLogData;
class TrainingProgressData;
}  // namespace engine_core::common_data

namespace engine_core::pages {

// What a hand of cards has come to. The server has decided it; the show only takes it apart.
struct ExerciseShow {
    Ref<common_data::PlainCharacterMasterWrapData> trainee;
    // At most three: first of all those whose cards were played.
    List<Ref<common_data::PlainCharacterMasterWrapData>> supporters;
    List<common_data::ExerciseActionHandCardData> hand;
    // Of the first card that counted.
    common_data::ExerciseType exerciseType = common_data::ExerciseType::Random;
    List<common_data::ExerciseActionHandComboResultData> combos;
    common_data::CharacterStatus before;
    common_data::CharacterStatus after;
    common_data::TrainingEventCoachRewardData coach;
    // While the last hand is played once more.
    Optional<common_data::ExerciseLastSpurtBonusData> lastSpurt;

    // None if no hand was played.
    static Optional<ExerciseShow> Find(const common_data::TrainingProgressData& progress,
                                       const common_data::TrainingActionLogData& actionLog);
};

// A hand to try the show with. Without a known id any hand of that kind, at that rate.
struct TestHandComboEntry {
    int64_t masterComboId = 0;
    int64_t calculationType = 1;
    int64_t rewardRatePer10000 = 1000;
};
RECORD(TestHandComboEntry, masterComboId, calculationType, rewardRatePer10000)
// On any cards of the hand that was played. Empty where the tables have no hand of that kind.
List<common_data::ExerciseActionHandComboResultData> ConvertTestEntry(
    const TestHandComboEntry& entry, const List<common_data::ExerciseActionHandCardData>& playedHand);

// One stop of the wheel.
struct ExerciseReel {
    int64_t percentage = 100;
    common_data::CharacterStatus status;
    // How long it rolls before, in seconds at normal speed.
    float rollTime = 0;
};
// A reel for each hand, faster at first, and one for the last spurt. The last one shows what the server has said.
List<ExerciseReel> FindExerciseReels(const ExerciseShow& show);
// For the log: what each hand adds, and what they come to.
std::string DescribeComboRates(const ExerciseShow& show);

}  // namespace engine_core::pages
