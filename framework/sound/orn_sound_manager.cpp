#include "framework/sound/orn_sound_manager.h"

#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(OrnSoundManager, dontDestroy)
COMPONENT(OrnSoundSource)

void OrnSoundSource::OnCreated() {
    source = Owner().GetOrAdd<AudioSource>();
}

Ref<OrnSoundSource> OrnSoundManager::CreateSource(const std::string& name) {
    return SceneObject::Create(name, &Owner())->Add<OrnSoundSource>();
}

void OrnSoundManager::SetVolume(const std::string& category, float volume) {
    Mixer::SetCategoryVolume(category, volume);
}

void OrnSoundManager::SetMasterVolume(float volume) {
    masterVolume = ToVolume(volume);
    Mixer::SetMasterVolume(masterVolume);
}

}  // namespace framework
