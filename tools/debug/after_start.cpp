#include "engine_core/apps/app_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/ui/pointers.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/finger.h"
#include "tools/debug/match_start.h"
#include "tools/debug/overlay.h"

// After each start, touches whatever leads to where the settings want to begin: past the opening film, home, into a
// match or a training.
namespace tools::debug {
namespace {

constexpr const char* OpeningWays[] = {"OpMovieUI/Skip"};
// Buttons that close the windows in the player's way at home.
constexpr const char* HomeWays[] = {"LoginPage/LoginButton", "LoginBonusPage/Everywhere", "Buttons/Close", "Close",
                                    "Buttons/Cancel"};

bool IsHomeFree() {
    constexpr double Seconds = 1;
    static double freeSince = 0;
    bool isFree = IsAtHome() && Pointers::Find("HomePage/Training", true);
    if (!isFree) freeSince = Clock::RealTime();
    return isFree && Clock::RealTime() - freeSince > Seconds;
}

// Touches the next button. True once there is nothing left to do.
bool GoOn(const LocalDebugSaveData& save) {
    if (save.EnabledSkipSplashAndOp && TouchWhatLeadsOn(OpeningWays)) return false;
    bool goesFurther = save.EnabledAutoStartTestInGame || save.EnabledAutoOpenTrainingPage;
    if (!save.EnabledAutoLogin && !goesFurther) return IsAtHome();
    if (TouchWhatLeadsOn(HomeWays) || !IsHomeFree()) return false;
    if (save.EnabledAutoStartTestInGame) {
        StartFriendlyMatch();
    } else if (save.EnabledAutoOpenTrainingPage) {
        constexpr const char* Training[] = {"HomePage/Training"};
        TouchWhatLeadsOn(Training);
    }
    return true;
}

[[maybe_unused]] const int goesOn = FrameLoop::AddHook(FrameStep::Arrivals, 120, [] {
    static Link<apps::AppManager> startedBy;
    Ref<apps::AppManager> game = apps::AppManager::ExistsInstance() ? apps::AppManager::Instance() : nullptr;
    if (!game || !game->IsInitialized() || startedBy == game) return;
    if (GoOn(DebugSave())) startedBy = game;
});

}  // namespace
}  // namespace tools::debug
