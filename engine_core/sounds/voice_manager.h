#pragma once

#include "engine_core/sounds/sound_manager_base.h"

namespace engine_core::sounds {

// Spoken lines.
class VoiceManager : public SingletonComponentBase<VoiceManager, SoundManagerBase> {
public:
    VoiceManager() { dontDestroy = true; }
    sounds::SoundType SoundType() const override { return sounds::SoundType::Voice; }

    void Play(std::string cueSheetPath, std::string cueName, float volume = 1);
    // The game's name: one voice for a new player, all of them for one who comes back.
    Task<> PlayTitleCallVoiceAsync(CancellationToken token = {});

private:
    bool isVoiceCall = true;
};

}  // namespace engine_core::sounds
