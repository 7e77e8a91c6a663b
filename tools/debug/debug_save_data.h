#pragma once

#include "platform/record.h"
#include "tools/debug/debug_menu.h"

namespace tools::debug {

ENUM(DebugAutoTrainingMode, None, AutoUntilBattlePreparation, AutoUntilSetRemainingTurn, AutoUntilFirstSectionLastTurn,
     AutoUntilSecondSectionLastTurn, AutoUntilLastSectionLastTurn, AutoUntilFinalResult)

struct TrainingLocalDebugSaveData {
    DebugAutoTrainingMode CurrentAutoTrainingMode = DebugAutoTrainingMode::None;
    float AutoTrainingModeTimeScale = 8;

    bool EnabledAutoMode() const { return CurrentAutoTrainingMode != DebugAutoTrainingMode::None; }
};
RECORD(TrainingLocalDebugSaveData, CurrentAutoTrainingMode, AutoTrainingModeTimeScale)

struct TessaroUILocalDebugSaveData {
    bool EnabledTopDebugInfo = true;
};
RECORD(TessaroUILocalDebugSaveData, EnabledTopDebugInfo)

// What the tools remember between runs, beside the game's own saves.
struct LocalDebugSaveData {
    bool EnabledDebugRecorder = false;
    TrainingLocalDebugSaveData TrainingSaveData;
    TessaroUILocalDebugSaveData UISaveData;
    // Set by `SetTimeScale`.
    float timeScale = 1;

    void SetTimeScale(float value);
    // Runs that play by themselves have a speed of their own, so it is asked again with each scene.
    void ApplyTimeScale() const;
};
RECORD(LocalDebugSaveData, EnabledDebugRecorder, TrainingSaveData, UISaveData, timeScale)

// Change it in place and save it.
LocalDebugSaveData& DebugSave();
void SaveDebugSave();

}  // namespace tools::debug
