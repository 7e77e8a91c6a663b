#pragma once

#include "platform/record.h"
#include "tools/debug/debug_menu.h"

namespace tools::debug {

ENUM(DebugAutoTrainingMode, None, AutoUntilBattlePreparation, AutoUntilSetRemainingTurn, AutoUntilFirstSectionLastTurn,
     AutoUntilSecondSectionLastTurn, AutoUntilLastSectionLastTurn, AutoUntilFinalResult)

struct TrainingLocalDebugSaveData {
    DebugAutoTrainingMode CurrentAutoTrainingMode = DebugAutoTrainingMode::None;
    float AutoTrainingModeTimeScale = 8;
    float AutoTrainingModeRemainingTurn = 1;

    bool EnabledAutoMode() const { return CurrentAutoTrainingMode != DebugAutoTrainingMode::None; }
};
RECORD(TrainingLocalDebugSaveData, CurrentAutoTrainingMode, AutoTrainingModeTimeScale, AutoTrainingModeRemainingTurn)

struct TessaroUILocalDebugSaveData {
    bool EnabledTopDebugInfo = true;
    bool EnabledVisualizedTouchGuard = true;
};
RECORD(TessaroUILocalDebugSaveData, EnabledTopDebugInfo, EnabledVisualizedTouchGuard)

// The sound that was played last.
struct SoundLocalDebugSaveData {
    int32_t CueSheetType = 0;  // of its kind's sheets
    std::string CueName;
};
RECORD(SoundLocalDebugSaveData, CueSheetType, CueName)

// What the tools remember between runs, beside the game's own saves.
struct LocalDebugSaveData {
    // What a finger does after the start.
    bool EnabledSkipSplashAndOp = false;
    bool EnabledAutoLogin = false;
    bool EnabledAutoStartTestInGame = false;
    bool EnabledAutoOpenTrainingPage = false;
    bool EnabledDebugRecorder = false;
    bool GachaAlwaysNew = false;
    bool ForceDateCrossCheck = false;
    SoundLocalDebugSaveData MusicSaveData;
    SoundLocalDebugSaveData SfxSaveData;
    SoundLocalDebugSaveData VoiceSaveData;
    SoundLocalDebugSaveData AmbienceSaveData;
    TrainingLocalDebugSaveData TrainingSaveData;
    // Of matches that the menu begins; 0 leaves it to chance.
    int32_t ForceBattleResult = 0;
    TessaroUILocalDebugSaveData UISaveData;
    // Set by `SetTimeScale`.
    float timeScale = 1;

    void SetTimeScale(float value);
    // Runs that play by themselves have a speed of their own, so it is asked again with each scene.
    void ApplyTimeScale() const;
};
RECORD(LocalDebugSaveData, EnabledSkipSplashAndOp, EnabledAutoLogin, EnabledAutoStartTestInGame,
       EnabledAutoOpenTrainingPage, EnabledDebugRecorder, GachaAlwaysNew, ForceDateCrossCheck, MusicSaveData,
       SfxSaveData, VoiceSaveData, AmbienceSaveData, TrainingSaveData, ForceBattleResult, UISaveData, timeScale)

// Change it in place and save it.
LocalDebugSaveData& DebugSave();
void SaveDebugSave();

}  // namespace tools::debug
