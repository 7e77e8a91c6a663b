#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "platform/loop/frame_loop.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/finger.h"
#include "tools/debug/overlay.h"

// Trainings that play themselves stop for players: at goals, gains, questions and matches. Here a finger goes on.
namespace tools::debug {
namespace {

using pages::TrainingRootPageManager;

// Answers to a question come before the buttons of the page behind it.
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

// Where the tester wants to play on himself.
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

// He has it in his hands again, at the usual speed.
void Stop() {
    TrainingRootPageManager::Instance()->AutoPlay().WaitForPlayer();
    DebugSave().TrainingSaveData.CurrentAutoTrainingMode = DebugAutoTrainingMode::None;
    SaveDebugSave();
    DebugSave().ApplyTimeScale();
}

[[maybe_unused]] const int goesOn = FrameLoop::AddHook(FrameStep::Arrivals, 110, [] {
    // Also in its matches, which have a scene of their own.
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
