/*
 * Chooses default play modes by the strength of the device and passes volumes to the mixer.
 * SetVolume changes this object and the mixer together, while ApplyVolume and
 * UseLowQualityOfSugoroku read the saved settings, whichever object they are used with.
 */
#include "engine_core/save_data/local_config_data.h"

#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/device_utility.h"
#include "platform/audio/mixer.h"

namespace engine_core::save_data {
namespace {

void SetMixerVolume(sounds::SoundType type, int32_t volume) {
    // The mixer gets a fraction of the maximum. The cast comes before the division, because
    // dividing whole numbers would turn each volume below the maximum into 0.
    Mixer::SetCategoryVolume(NameOf(type), static_cast<float>(volume) / LocalCommonConfigData::MaxVolume);
}

}  // namespace

LocalCommonConfigData::LocalCommonConfigData() {
    // 1 stands for the low quality that UseLowQualityOfSugoroku checks for.
    int32_t mode = utilities::DeviceSpecChecker::IsLowSpecDevice() ? 1 : 0;
    characterPortrayalPlayMode = mode;
    fieldDisplayType = mode;
    sugorokuPlayMode = mode;
}

void LocalCommonConfigData::SetVolume(sounds::SoundType type, int32_t volume) {
    switch (type) {
        case sounds::SoundType::Music: musicVolume = volume; break;
        case sounds::SoundType::Sfx: sfxVolume = volume; break;
        case sounds::SoundType::Voice: voiceVolume = volume; break;
        case sounds::SoundType::Ambience: ambienceVolume = volume; break;
        // Thrown before the mixer is reached, so an unknown type changes nothing.
        default: throw ArgumentOutOfRangeError("soundType");
    }
    SetMixerVolume(type, volume);
}

void LocalCommonConfigData::ApplyVolume() {
    const LocalCommonConfigData& saved = LocalSaveManager::SaveData().LocalConfigData.commonData;
    SetMixerVolume(sounds::SoundType::Music, saved.musicVolume);
    SetMixerVolume(sounds::SoundType::Sfx, saved.sfxVolume);
    SetMixerVolume(sounds::SoundType::Voice, saved.voiceVolume);
    SetMixerVolume(sounds::SoundType::Ambience, saved.ambienceVolume);
}

bool LocalCommonConfigData::UseLowQualityOfSugoroku() {
    return LocalSaveManager::SaveData().LocalConfigData.commonData.sugorokuPlayMode == 1;
}

}  // namespace engine_core::save_data
