#pragma once

#include "engine_core/pages/training/training_page_bases.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
class CommonButton;
struct TrainingPace;
class UITransitionAnimator;
}  // namespace engine_core::common_ui
namespace engine_core::skeletons {
class CharacterSkeletonGraphic;
}

namespace engine_core::pages {

class RouletteAnimationUI;

// The possible outcomes of a rest in a scenario, and the one that has occurred.
struct RestOutcomes {
    List<std::string> names;  // in the player's language
    int32_t nameIndex = -1;  // -1 for an outcome that the tables don't have
    int32_t rank = -1;  // 0 for the most frequent outcome

    static RestOutcomes Find(int64_t trainingScenarioMId, int64_t trainingEventMId);
    // Whether the present event is a rest without a story, whose result a wheel shows.
    static bool IsLeftToWheel(const common_data::TrainingProgressData& progress);
};

class RestRateRouletteUI : public Component {
public:
    Link<RouletteAnimationUI> rouletteAnimationUI;
    Link<OrnTextUI> resultNameText;
    Link<common_ui::UITransitionAnimator> transition;

    Task<> OpenAsync(RestOutcomes outcomes, common_ui::TrainingPace pace, CancellationToken token);
    void StartRoll();
    // Stops the wheel. Returns when the result has been shown.
    Task<> StopRollAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> CloseAsync(common_ui::TrainingPace pace, CancellationToken token);

private:
    RestOutcomes shown;
};

// The trainee spins a wheel that shows how well he has rested. The server has already decided the result.
class TrainingEventRestPage : public TrainingTellingPageBase {
public:
    Link<RestRateRouletteUI> rateRouletteUI;
    Link<skeletons::CharacterSkeletonGraphic> trainee;
    Link<common_ui::CommonButton> nextButton;
    float characterPunchTime = 0.5f;
    float rouletteFirstRollTime = 0.5f;
    float characterReactionTime = 0.5f;
    float rouletteFirstAfterStopDelayTime = 1;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<> TellAsync(CancellationToken token) override;
    Task<> GoOnAsync() override;

private:
    bool isHurried = false;
};

}  // namespace engine_core::pages
