/*
 * Keeps the developer's settings and turns them into the speed of the game's clock. The window
 * changes the saved object in place, applies the speed and then writes the object out. A hook
 * applies the speed again whenever the scene changes, since ApplyTimeScale chooses between two
 * speeds by whether the training page's manager exists.
 */
#include "tools/debug/debug_save_data.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using pages::TrainingRootPageManager;
using save_data::LocalSaveManager;

[[maybe_unused]] const int followsScenes = FrameLoop::AddHook(FrameStep::Arrivals, 100, [] {
    static std::string scene;
    if (Scenes::Current() == scene) return;
    // The saves are there once the game has come up.
    if (!apps::AppManager::ExistsInstance() || !apps::AppManager::Instance()->IsInitialized()) return;
    // A game that was stopped in its last run would never get past its first picture.
    if (scene.empty() && DebugSave().timeScale == 0) DebugSave().timeScale = 1;
    // Remembered only after the checks above, so a scene that came too early is tried again in the
    // next frame. It also makes the test for an empty scene succeed just once per run.
    scene = Scenes::Current();
    DebugSave().ApplyTimeScale();
});

class SettingsWindow : public DebugWindow {
    static bool DrawTrainings(TrainingLocalDebugSaveData& save) {
        static const List<std::string> Stops = {"Trainings wait for the player",
                                                "... play to the next match",
                                                "... to so many turns before a goal",
                                                "... to the last turn before the first goal",
                                                "... before the second goal",
                                                "... before the last goal",
                                                "... to their end"};
        // The number is both the enum's value and the position in Stops, so the texts have to stay
        // in the enum's order.
        auto mode = static_cast<int32_t>(save.CurrentAutoTrainingMode);
        bool hasChanged = Choice("Eight times as fast", mode, Stops);
        save.CurrentAutoTrainingMode = static_cast<DebugAutoTrainingMode>(mode);
        if (save.CurrentAutoTrainingMode != DebugAutoTrainingMode::AutoUntilSetRemainingTurn) return hasChanged;
        auto turns = static_cast<int64_t>(save.AutoTrainingModeRemainingTurn);
        hasChanged |= Number("turns before it", turns, 0, 99);
        // Stored as a float but edited as a whole number, so a saved 2.5 becomes 2 as soon as this
        // mode is drawn.
        save.AutoTrainingModeRemainingTurn = static_cast<float>(turns);
        return hasChanged;
    }

    void Draw() override {
        LocalDebugSaveData& save = DebugSave();
        float speed = save.timeScale;
        bool hasChanged = Share("Speed", speed, 0, 8);
        for (float each : {0.0f, 0.1f, 1.0f, 8.0f}) {
            // The labels come from the values: 0 gives Stop, 1 gives Usual, 0.1 is below 1 and
            // gives its own text, and what remains is 8. Another speed in the list needs a label
            // here too.
            if (Button(each == 0 ? "Stop" : each == 1 ? "Usual" : each < 1 ? "0.1" : "8")) {
                speed = each;
                hasChanged = true;
            }
            Beside();
        }
        Text("");
        if (hasChanged) save.SetTimeScale(speed);

        bool isSaved = hasChanged;
        // With |= the right side runs every time. With || the switches after a change would be
        // skipped, and so not drawn, in that frame.
        isSaved |= Switch("Record each match", save.EnabledDebugRecorder);
        isSaved |= Switch("Page, frames and memory at the top", save.UISaveData.EnabledTopDebugInfo);
        isSaved |= Switch("A red edge while touches are held back", save.UISaveData.EnabledVisualizedTouchGuard);
        isSaved |= DrawTrainings(save.TrainingSaveData);
        // Comes before the switches below, which have no part in the clock's speed. It is needed
        // after DrawTrainings, whose mode may decide which speed counts.
        if (isSaved) save.ApplyTimeScale();
        Line();
        Text("After each start", Tone::Quiet);
        isSaved |= Switch("The opening film is skipped", save.EnabledSkipSplashAndOp);
        isSaved |= Switch("The player logs in and comes home", save.EnabledAutoLogin);
        isSaved |= Switch("From there into a match", save.EnabledAutoStartTestInGame);
        isSaved |= Switch("From there into a training", save.EnabledAutoOpenTrainingPage);
        if (isSaved) SaveDebugSave();
    }
};
DEBUG_WINDOW(SettingsWindow, "Speed and settings")

}  // namespace

void LocalDebugSaveData::SetTimeScale(float value) {
    timeScale = std::max(value, 0.0f);
    ApplyTimeScale();
}

void LocalDebugSaveData::ApplyTimeScale() const {
    // With the training page there and its automatic mode on, the training's own speed wins.
    // timeScale keeps its value and counts again at the next call after either ends.
    bool isAuto = TrainingRootPageManager::ExistsInstance() && TrainingSaveData.EnabledAutoMode();
    Clock::SetTimeScale(isAuto ? TrainingSaveData.AutoTrainingModeTimeScale : timeScale);
}

LocalDebugSaveData& DebugSave() {
    return LocalSaveManager::Instance().LoadData<LocalDebugSaveData>();
}

void SaveDebugSave() {
    // Fetches the object anew, so edits made through an earlier reference are written only because
    // LoadData hands out the same object.
    LocalSaveManager::Instance().SaveData(DebugSave());
}

}  // namespace tools::debug
