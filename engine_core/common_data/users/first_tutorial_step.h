#pragma once

#include <algorithm>

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// The steps of the tutorial. Requests, replies and recordings name them by these numbers.
struct FirstTutorialStep {
    enum : int64_t {
        None = 0,
        SkipTutorial = 1,  // the answer to the question whether to skip the tutorial
        WorldBuildingAdv = 100,
        TrainingIntroAdv = 200,
        TrainingDeck = 500,
        TrainingSugoroku = 600,
        TrainingInGame = 700,
        VersusEnemyIntroAdv = 800,
        VersusEnemyDeck = 850,
        VersusEnemy = 900,
        VersusEnemyInGame = 1000,
        CharacterEnhancement = 1200,
        EndingAdv = 9990,
        SkippedTutorial = 9998
    };
};

// All steps that a player can finish, in their order.
constexpr int64_t TutorialSteps[] = {FirstTutorialStep::SkipTutorial,         FirstTutorialStep::WorldBuildingAdv,
                                     FirstTutorialStep::TrainingIntroAdv,     FirstTutorialStep::TrainingDeck,
                                     FirstTutorialStep::TrainingSugoroku,     FirstTutorialStep::TrainingInGame,
                                     FirstTutorialStep::VersusEnemyIntroAdv,  FirstTutorialStep::VersusEnemyDeck,
                                     FirstTutorialStep::VersusEnemy,          FirstTutorialStep::VersusEnemyInGame,
                                     FirstTutorialStep::CharacterEnhancement, FirstTutorialStep::EndingAdv,
                                     FirstTutorialStep::SkippedTutorial};

// The steps between the two, including both.
inline List<int64_t> GetTutorialNumberListInStepRange(int64_t fromStep, int64_t toStep) {
    if (fromStep > toStep) std::swap(fromStep, toStep);
    List<int64_t> steps;
    std::ranges::copy_if(TutorialSteps, std::back_inserter(steps),
                         [=](int64_t step) { return step >= fromStep && step <= toStep; });
    return steps;
}
// The steps before and after the player's first team. A player who skips the tutorial reports them in two requests.
inline List<int64_t> StepsUpToTeam() {
    return GetTutorialNumberListInStepRange(FirstTutorialStep::SkipTutorial, FirstTutorialStep::VersusEnemyDeck);
}
inline List<int64_t> StepsAfterTeam() {
    return GetTutorialNumberListInStepRange(FirstTutorialStep::VersusEnemy, FirstTutorialStep::SkippedTutorial);
}

}  // namespace engine_core::common_data
