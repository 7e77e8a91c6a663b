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
    int32_t CueSheetType = 0;  // the number of the sheet among those of its kind
    std::string CueName;
};
RECORD(SoundLocalDebugSaveData, CueSheetType, CueName)

// The settings that the tools keep between runs, apart from the game's own saves.
struct LocalDebugSaveData {
    // What is done automatically after the start.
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
    // The result of matches that the menu begins; 0 leaves it to chance.
    int32_t ForceBattleResult = 0;
    TessaroUILocalDebugSaveData UISaveData;
    // Set by `SetTimeScale`.
    float timeScale = 1;

    void SetTimeScale(float value);
    // Sets the speed again, with each scene: trainings that play by themselves change it.
    void ApplyTimeScale() const;
};
RECORD(LocalDebugSaveData, EnabledSkipSplashAndOp, EnabledAutoLogin, EnabledAutoStartTestInGame,
       EnabledAutoOpenTrainingPage, EnabledDebugRecorder, GachaAlwaysNew, ForceDateCrossCheck, MusicSaveData,
       SfxSaveData, VoiceSaveData, AmbienceSaveData, TrainingSaveData, ForceBattleResult, UISaveData, timeScale)

// The settings. To change them, edit them in place and save.
LocalDebugSaveData& DebugSave();
void SaveDebugSave();

}  // namespace tools::debug
