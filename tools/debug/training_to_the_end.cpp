#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "platform/loop/frame_loop.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/finger.h"
#include "tools/debug/overlay.h"

// Trainings on automatic still stop for the player: at goals, gains, questions and matches. This touches the buttons
// that go on.
namespace tools::debug {
namespace {

using pages::TrainingRootPageManager;

// The buttons to touch. Answers to questions are first, before the buttons of the page behind.
const char* const TrainingWays[] = {"Popups/Reward",
                                    "Popups/Festival",
                                    "Choices/List/Item",
                                    "Swap/Panel/Keep",
                                    "TrainingEventAdvPrePerformancePage/Everywhere",
                                    "Buttons/First",
                                    "Buttons/Cancel",
                                    "Buttons/Close",
                                    "Close",
                                    "Next",
                                    "Screen/Chat",
                                    "Start/Play"};
const char* const MatchWays[] = {"SystemConfirmationModal/Second", "InGameSingleBattleStartPage/KickOff",
                                 "InGameSingleBattleProcessPage/Footer/Skip", "InGameBattleResultPage/Next"};

// Whether the run has reached the point from which the tester wants to play himself.
bool HasArrived(const common_data::TrainingProgressData& progress) {
    using enum DebugAutoTrainingMode;
    const TrainingLocalDebugSaveData& save = DebugSave().TrainingSaveData;
    const auto& section = progress.turnData.currentSectionData;
    auto isBeforeGoal = [&](int32_t index, int64_t turns) {
        return section && (index < 0 || section->inScenarioIndex == index) &&
               section->remainingTurnCountWithoutAllExtra <= turns;
    };
    switch (save.CurrentAutoTrainingMode) {
        case AutoUntilBattlePreparation: return CurrentPage() == "TrainingBattlePreparationPage";
        case AutoUntilSetRemainingTurn: return isBeforeGoal(-1, std::lround(save.AutoTrainingModeRemainingTurn));
        case AutoUntilFirstSectionLastTurn: return isBeforeGoal(0, 0);
        case AutoUntilSecondSectionLastTurn: return isBeforeGoal(1, 0);
        case AutoUntilLastSectionLastTurn: return section && section->isLastSection && isBeforeGoal(-1, 0);
        default: return false;
    }
}

// Gives the run back to the tester, at the usual speed.
void Stop() {
    TrainingRootPageManager::Instance()->AutoPlay().WaitForPlayer();
    DebugSave().TrainingSaveData.CurrentAutoTrainingMode = DebugAutoTrainingMode::None;
    SaveDebugSave();
    DebugSave().ApplyTimeScale();
}

[[maybe_unused]] const int goesOn = FrameLoop::AddHook(FrameStep::Arrivals, 110, [] {
    // Remembers that a run is open during its matches, too, since these have a scene of their own.
    static bool isInRun = false;
    if (TrainingRootPageManager::ExistsInstance()) {
        isInRun = DebugSave().TrainingSaveData.EnabledAutoMode() && CurrentPage() != "FinalResultStatusPage";
        if (!isInRun) return;
        const auto& progress = TrainingRootPageManager::Instance()->LatestProgressData();
        if (progress && HasArrived(*progress)) return Stop();
        TrainingRootPageManager::Instance()->AutoPlay().Begin();
        TouchWhatLeadsOn(TrainingWays);
    } else if (isInRun) {
        if (CurrentPage() == "HomePage") isInRun = false;
        if (CurrentPage().starts_with("InGame")) TouchWhatLeadsOn(MatchWays);
    }
});

}  // namespace
}  // namespace tools::debug
