#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/ui/pointers.h"
#include "tools/debug/debug_save_data.h"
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
                                    "Start/Play"};
const char* const MatchWays[] = {"SystemConfirmationModal/Second", "InGameSingleBattleStartPage/KickOff",
                                 "InGameSingleBattleProcessPage/Footer/Skip", "InGameBattleResultPage/Next"};

void TouchWhatLeadsOn(std::span<const char* const> ways) {
    static double touchedAt = 0;
    if (Clock::RealTime() - touchedAt < 0.3) return;
    touchedAt = Clock::RealTime();
    for (const char* way : ways) {
        Ref<SceneObject> button = Pointers::Find(way, true);
        if (button) return Detach(TestPointer::Tap(TestPointer::MiddleOf(*button)));
    }
}

[[maybe_unused]] const int goesOn = FrameLoop::AddHook(FrameStep::Arrivals, 110, [] {
    // Also in its matches, which have a scene of their own.
    static bool isInRun = false;
    if (TrainingRootPageManager::ExistsInstance()) {
        isInRun = DebugSave().TrainingSaveData.EnabledAutoMode() && CurrentPage() != "FinalResultStatusPage";
        if (!isInRun) return;
        TrainingRootPageManager::Instance()->AutoPlay().Begin();
        TouchWhatLeadsOn(TrainingWays);
    } else if (isInRun) {
        if (CurrentPage() == "HomePage") isInRun = false;
        if (CurrentPage().starts_with("InGame")) TouchWhatLeadsOn(MatchWays);
    }
});

}  // namespace
}  // namespace tools::debug
