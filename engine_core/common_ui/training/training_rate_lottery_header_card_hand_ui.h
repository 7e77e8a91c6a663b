#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
struct ExerciseActionHandCardData;
struct ExerciseActionHandComboResultData;
struct ExerciseLastSpurtBonusData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {

class TrainingCardUI;
class UITransitionAnimator;
struct TrainingPace;

// The hand that was played, above the wheel that shows its effect. Each time the wheel stops, the cards that have
// caused the result are highlighted.
class TrainingRateLotteryHeaderCardHandUI : public Component {
public:
    List<Link<TrainingCardUI>> trainingCards;
    // The name of the hand, and its effect.
    Link<UITransitionAnimator> established;
    Link<OrnTextUI> establishedText;
    Link<OrnTextUI> effectText;

    // Returns when all pictures are there.
    Task<> PrepareOpenAsync(List<common_data::ExerciseActionHandCardData> cards, CancellationToken token);
    Task<> OpenAsync(TrainingPace pace, CancellationToken token);
    Task<> CloseAsync(TrainingPace pace, CancellationToken token);

    // Call this when the wheel stops at the result of a hand, or at the board's bonus for the last hand.
    Task<> OnExerciseHandComboRouletteStoppingAsync(common_data::ExerciseActionHandComboResultData hand,
                                                    TrainingPace pace, CancellationToken token);
    Task<> OnLastSpurtRouletteStoppingAsync(common_data::ExerciseLastSpurtBonusData bonus, TrainingPace pace,
                                            CancellationToken token);

private:
    Task<> ShowAsync(std::string name, std::string effect, TrainingPace pace, CancellationToken token);
};

}  // namespace engine_core::common_ui
