#pragma once

#include "framework/core/singleton_component_base.h"
#include "framework/sound/orn_sound_source.h"

namespace framework {

// The one way to the mixer. Lives through all scenes.
class OrnSoundManager : public SingletonComponentBase<OrnSoundManager> {
public:
    OrnSoundManager() { dontDestroy = true; }

    // On an object of that name below the manager's own.
    Ref<OrnSoundSource> CreateSource(const std::string& name);

    // Passed on as it is.
    static void SetVolume(const std::string& category, float volume);
    // 0 to 1; whatever is below a tenth is silence.
    static void SetMasterVolume(float volume);
    static float MasterVolume() { return masterVolume; }

private:
    static inline float masterVolume = 1;
};

// Volumes that sliders understand as silent are silent.
inline float ToVolume(float value) {
    return value < 0.1f ? 0 : std::min(value, 1.0f);
}

}  // namespace framework
