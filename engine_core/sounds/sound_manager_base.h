#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/sounds/sound_type.h"
#include "framework/addressables/addressable_asset_loader.h"
#include "framework/core/singleton_component_base.h"
#include "framework/sound/orn_sound_source.h"

namespace engine_core::sounds {

// Plays one kind of sound. Several sounds can play at the same time. If a sound doesn't exist, there is silence and no
// error.
class SoundManagerBase : public Component {
public:
    virtual sounds::SoundType SoundType() const = 0;

    // Sets the volume, from 0 to 1. Values below 0.1 are silent.
    void SetVolume(float value);
    void StopAll();
    // Stops all sounds. Returns when they have ended.
    Task<> StopAllAsync(CancellationToken token = {});

    Task<bool> ExistsSoundCueSheetAsync(std::string cueSheetPath, CancellationToken token = {});
    // Null for a sheet that doesn't exist.
    Task<Ref<CueSheet>> LoadCueSheetAsync(std::string cueSheetPath, CancellationToken token = {});
    // Unloads the sheet, even if its cues are still in use.
    Task<> UnloadCueSheet(std::string cueSheetPath, CancellationToken token = {});
    Task<> ReleaseLoadedAssetAsync(CancellationToken token = {});
    // Releases all sheets, which stay loaded until the scene is left. What plays goes on, and what is being loaded
    // still arrives.
    void ReleaseSheets();

    // Plays a sound to its end. False if that isn't possible. If `isUnload` is false, the sheet stays loaded until
    // the scene is left.
    Task<bool> PlayAndWaitEndAsyncBase(std::string cueSheetPath, std::string cueName, float volume,
                                       CancellationToken token = {}, bool isUnload = true);
    // Plays a cue to its end. Canceling also stops what is already audible.
    Task<bool> PlayUntilCancelledAsync(std::string cueSheetPath, std::string cueName, float volume,
                                       CancellationToken token);

    // Prepares voices for battles, in which they can be played faster.
    void CreateVoicePool();
    void DisposeVoicePool();
    const Ref<platform::VoicePool>& VoicePool() const { return voicePool; }

    OrnSoundSource& GetOrnSource();

protected:
    struct Started {
        AudioPlayback playback;
        Task<> end;
    };
    // Starts a sound. Returns when it can be heard.
    Task<Optional<Started>> PlayAndWaitStartAsyncBase(std::string cueSheetPath, std::string cueName, int32_t blockIndex,
                                                      float volume, CancellationToken token, bool isUnload);

    void OnDestroyed() override;

private:
    std::string AddressOf(const std::string& cueSheetPath) const;
    // Marks a sheet as used. When this object is destroyed, the mark is removed.
    struct SheetUse;
    Task<> WaitStopSoundAsync(AudioPlayback playback, std::unique_ptr<SheetUse> use, CancellationToken token);

    Ref<AddressableAssetLoader> assetLoader = New<AddressableAssetLoader>();
    Link<OrnSoundSource> soundSource;
    Ref<platform::VoicePool> voicePool;
};

}  // namespace engine_core::sounds
