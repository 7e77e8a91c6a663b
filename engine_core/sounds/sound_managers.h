#pragma once

#include "engine_core/sounds/sound_manager_base.h"

namespace engine_core::sounds {

// Plays music, one piece at a time.
class MusicManager : public SingletonComponentBase<MusicManager, SoundManagerBase> {
public:
    MusicManager() { dontDestroy = true; }
    sounds::SoundType SoundType() const override { return sounds::SoundType::Music; }

    // Plays a piece of music. If it is already playing, it continues.
    void Play(MusicCueSheetType cueSheetType, std::string cueName, int32_t blockIndex = 0, float volume = 1);
    Task<> SwitchMusicAsync(MusicCueSheetType cueSheetType, std::string cueName, int32_t blockIndex, float volume,
                            CancellationToken token);
    // Changes to the next part of the music when the present one has ended.
    void IncrementBlockIndex();

private:
    struct SoundInfo {
        std::string CueSheetPath;
        std::string CueName;
        int32_t BlockIndex = 0;
        friend bool operator==(const SoundInfo&, const SoundInfo&) = default;
    };

    RenewableSource currentSwitch;
    Optional<SoundInfo> currentSoundInfo;  // the sound that was requested last
    AudioPlayback currentPlayback;
};

// Plays short sounds.
class SfxManager : public SingletonComponentBase<SfxManager, SoundManagerBase> {
public:
    SfxManager() { dontDestroy = true; }
    sounds::SoundType SoundType() const override { return sounds::SoundType::Sfx; }

    void Play(SfxCueSheetType cueSheetType, std::string cueName, float volume = 1, bool isUnload = true);
    // Canceling ends the sound as well.
    Task<> PlayAndWaitEndAsync(SfxCueSheetType cueSheetType, std::string cueName, float volume = 1,
                               CancellationToken token = {});
};

// Plays background sounds, such as rain or a crowd.
class AmbienceManager : public SingletonComponentBase<AmbienceManager, SoundManagerBase> {
public:
    AmbienceManager() { dontDestroy = true; }
    sounds::SoundType SoundType() const override { return sounds::SoundType::Ambience; }

    // Canceling ends the sound as well.
    Task<bool> PlayAndWaitEndAsync(AmbienceCueSheetType cueSheetType, std::string cueName,
                                   CancellationToken token = {});
};

}  // namespace engine_core::sounds
