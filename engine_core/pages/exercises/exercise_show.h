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

// The result of a hand of practice cards. The server has decided it, and the show only presents it in steps.
struct ExerciseShow {
    Ref<common_data::PlainCharacterMasterWrapData> trainee;
    // The supporters who are shown, three at most. Those whose cards were played come first.
    List<Ref<common_data::PlainCharacterMasterWrapData>> supporters;
    List<common_data::ExerciseActionHandCardData> hand;
    // The kind of practice of the first card that counted.
    common_data::ExerciseType exerciseType = common_data::ExerciseType::Random;
    List<common_data::ExerciseActionHandComboResultData> combos;
    common_data::CharacterStatus before;
    common_data::CharacterStatus after;
    common_data::TrainingEventCoachRewardData coach;
    // This is set only if the last hand is played once more.
    Optional<common_data::ExerciseLastSpurtBonusData> lastSpurt;

    // No value if no hand was played.
    static Optional<ExerciseShow> Find(const common_data::TrainingProgressData& progress,
                                       const common_data::TrainingActionLogData& actionLog);
};

// A hand for testing. If the id is unknown, any hand of the same kind and with this rate is used.
struct TestHandComboEntry {
    int64_t masterComboId = 0;
    int64_t calculationType = 1;
    int64_t rewardRatePer10000 = 1000;
};
RECORD(TestHandComboEntry, masterComboId, calculationType, rewardRatePer10000)
// Makes a combo for a test, out of any cards of the hand that was played. Empty if the tables have no combo of that
// kind.
List<common_data::ExerciseActionHandComboResultData> ConvertTestEntry(
    const TestHandComboEntry& entry, const List<common_data::ExerciseActionHandCardData>& playedHand);

// A number at which the wheel stops.
struct ExerciseReel {
    int64_t percentage = 100;
    common_data::CharacterStatus status;
    // How long the wheel rolls before it stops, in seconds at normal speed.
    float rollTime = 0;
};
// The stops for a show: one for each hand, and another one for the last spurt. They follow each other faster at the
// beginning. The last number is the server's result.
List<ExerciseReel> FindExerciseReels(const ExerciseShow& show);
// Describes for the log what each combo adds, and the total.
std::string DescribeComboRates(const ExerciseShow& show);

}  // namespace engine_core::pages
