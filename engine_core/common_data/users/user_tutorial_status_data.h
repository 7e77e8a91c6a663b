#pragma once

#include "engine_core/common_data/users/first_tutorial_step.h"
#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// The steps of the tutorial that the player has finished.
class UserTutorialStatusData {
public:
    void UpdateData(const List<int64_t>& finishedTutorialNumbers) {
        for (int64_t number : finishedTutorialNumbers) {
            if (!finishedTutorialNumberList.Contains(number)) finishedTutorialNumberList.Add(number);
        }
    }
    // Whether the player has answered the question about skipping the tutorial.
    bool IsSkipped() const { return IsComplete(FirstTutorialStep::SkipTutorial); }
    bool IsComplete(int64_t stepId) const { return finishedTutorialNumberList.Contains(stepId); }

    // The step that is being played; 0 outside of the tutorial.
    int64_t CurrentStep() const { return currentStep; }
    void SetCurrentStep(int64_t stepId) { currentStep = stepId; }

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

private:
    int64_t currentStep = FirstTutorialStep::None;
    List<int64_t> finishedTutorialNumberList = List<int64_t>::Empty();
};

// Whether a step of the tutorial is being played.
bool IsInTutorial();

}  // namespace engine_core::common_data
