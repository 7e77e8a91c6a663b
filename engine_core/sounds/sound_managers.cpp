#include "engine_core/sounds/sound_managers.h"

#include "platform/objects/component_class.h"

namespace engine_core::sounds {

COMPONENT(MusicManager, dontDestroy)
COMPONENT(SfxManager, dontDestroy)
COMPONENT(AmbienceManager, dontDestroy)

void MusicManager::Play(MusicCueSheetType cueSheetType, std::string cueName, int32_t blockIndex, float volume) {
    Detach(SwitchMusicAsync(cueSheetType, std::move(cueName), blockIndex, volume, DestroyToken()));
}

Task<> MusicManager::SwitchMusicAsync(MusicCueSheetType cueSheetType, std::string cueName, int32_t blockIndex,
                                      float volume, CancellationToken token) {
    SoundInfo info{std::string(NameOf(cueSheetType)), std::move(cueName), blockIndex};
    if (currentSoundInfo == info && currentPlayback.Status() == PlaybackStatus::Playing) co_return;
    currentSoundInfo = info;
    currentPlayback = {};
    CancellationToken run = currentSwitch.Renew(token);
    Optional<Started> started =
        co_await PlayAndWaitStartAsyncBase(info.CueSheetPath, info.CueName, blockIndex, volume, run, true);
    if (started) {
        currentPlayback = started->playback;
        Detach(std::move(started->end));
    } else {
        currentSoundInfo = {};
    }
}

void MusicManager::IncrementBlockIndex() {
    int32_t block = currentPlayback.CurrentBlock();
    if (block < 0 || !currentSoundInfo) return;
    currentSoundInfo->BlockIndex = block + 1;
    currentPlayback.SetNextBlock(block + 1);
}

void SfxManager::Play(SfxCueSheetType cueSheetType, std::string cueName, float volume, bool isUnload) {
    if (cueSheetType == SfxCueSheetType::None) return;
    Detach(PlayAndWaitEndAsyncBase(std::string(NameOf(cueSheetType)), std::move(cueName), volume, {}, isUnload));
}

Task<> SfxManager::PlayAndWaitEndAsync(SfxCueSheetType cueSheetType, std::string cueName, float volume,
                                       CancellationToken token) {
    if (cueSheetType == SfxCueSheetType::None) co_return;
    co_await PlayUntilCancelledAsync(std::string(NameOf(cueSheetType)), std::move(cueName), volume, std::move(token));
}

Task<bool> AmbienceManager::PlayAndWaitEndAsync(AmbienceCueSheetType cueSheetType, std::string cueName,
                                                CancellationToken token) {
    if (cueSheetType == AmbienceCueSheetType::None) co_return false;
    co_return co_await PlayUntilCancelledAsync(std::string(NameOf(cueSheetType)), std::move(cueName), 1, token);
}

}  // namespace engine_core::sounds
