#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/sounds/sound_type.h"

// The player's settings. The names of the members are the keys in the save file.
namespace engine_core::save_data {

enum class DisplayType : int32_t { Standard, Light };

struct LocalCommonConfigData {
    static constexpr int32_t MaxVolume = 10;
    static constexpr int32_t DefaultVolume = 5;

    DisplayType displayType = DisplayType::Standard;
    // 1 shows characters in a simpler way, which needs less power. That is the default on devices with little memory.
    int32_t characterPortrayalPlayMode;
    int32_t fieldDisplayType;
    int32_t sugorokuPlayMode;
    int32_t musicVolume = DefaultVolume;
    int32_t sfxVolume = DefaultVolume;
    int32_t voiceVolume = DefaultVolume;
    int32_t ambienceVolume = DefaultVolume;
    // The volume before the player muted the sound.
    int32_t lastMusicVolume = DefaultVolume;
    int32_t lastSfxVolume = DefaultVolume;
    int32_t lastVoiceVolume = DefaultVolume;
    bool isConfirmationAutoForm = true;

    LocalCommonConfigData();
    bool operator==(const LocalCommonConfigData&) const = default;

    // Sets the volume. The player hears the change at once.
    void SetVolume(sounds::SoundType type, int32_t volume);

    // Applies the volumes in the saved options.
    static void ApplyVolume();
    static bool UseLowQualityOfSugoroku();
};
RECORD(LocalCommonConfigData, displayType, characterPortrayalPlayMode, fieldDisplayType, sugorokuPlayMode, musicVolume,
       sfxVolume, voiceVolume, ambienceVolume, lastMusicVolume, lastSfxVolume, lastVoiceVolume, isConfirmationAutoForm)

struct LocalTrainingConfigData {
    bool isConfirmationRest = true;
    bool isAutoUseDice = true;
    bool isAutoSwapTrainingMenuCard = true;
    // The speed of stories while the dice are rolled automatically: 0 normal, 1 double, 2 triple.
    int32_t playSpeedMode = 0;
    bool isDisableAutoModeOnHighRankHand = true;
    bool isDisableAutoModeOnSelectCard = true;
    bool isEnableHaptic = true;
    int32_t normalPlaySpeedMode = 0;  // the speed of stories at other times

    bool operator==(const LocalTrainingConfigData&) const = default;
};
RECORD(LocalTrainingConfigData, isConfirmationRest, isAutoUseDice, isAutoSwapTrainingMenuCard, playSpeedMode,
       isDisableAutoModeOnHighRankHand, isDisableAutoModeOnSelectCard, isEnableHaptic, normalPlaySpeedMode)

struct LocalInGameBattleConfigData {
    bool isDoubleSpeed = true;
    bool isSuperFast = false;
    bool isAutoSkill = false;
    bool isSkipBattle = false;

    bool operator==(const LocalInGameBattleConfigData&) const = default;
};
RECORD(LocalInGameBattleConfigData, isDoubleSpeed, isSuperFast, isAutoSkill, isSkipBattle)

struct LocalConfigData {
    LocalCommonConfigData commonData;
    LocalTrainingConfigData trainingData;
    LocalInGameBattleConfigData inGameBattleData;

    bool operator==(const LocalConfigData&) const = default;

    // Applies the volumes. All other settings are read when they are needed.
    static void ApplyConfig() { LocalCommonConfigData::ApplyVolume(); }
};
RECORD(LocalConfigData, commonData, trainingData, inGameBattleData)

}  // namespace engine_core::save_data
