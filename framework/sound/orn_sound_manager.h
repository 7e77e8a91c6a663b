#pragma once

#include "framework/core/singleton_component_base.h"
#include "framework/sound/orn_sound_source.h"

namespace framework {

// Connects the game with the mixer for sounds. It survives all changes of scenes.
class OrnSoundManager : public SingletonComponentBase<OrnSoundManager> {
public:
    OrnSoundManager() { dontDestroy = true; }

    // Makes a source, on an object of this name below the manager's own.
    Ref<OrnSoundSource> CreateSource(const std::string& name);

    // Sets the volume of a category, exactly as given.
    static void SetVolume(const std::string& category, float volume);
    // The volume of everything, from 0 to 1. Below a tenth it is silent, and so is a minimized game.
    static void SetMasterVolume(float volume);
    static float MasterVolume() { return masterVolume; }

private:
    static inline float masterVolume = 1;
};

// The volume for a slider's value. Sliders count very low values as silent.
inline float ToVolume(float value) {
    return value < 0.1f ? 0 : std::min(value, 1.0f);
}

}  // namespace framework
