#include "engine_core/sounds/voice_manager.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::sounds {

COMPONENT(VoiceManager, dontDestroy, isVoiceCall)

void VoiceManager::Play(std::string cueSheetPath, std::string cueName, float volume) {
    Detach(PlayAndWaitEndAsyncBase(std::move(cueSheetPath), std::move(cueName), volume));
}

Task<> VoiceManager::PlayTitleCallVoiceAsync(CancellationToken token) {
    if (!isVoiceCall) co_return;
    const char* cue = save_data::LocalSaveManager::HasAccount() ? "TitleCall_All" : "TitleCall_10001";
    co_await PlayAndWaitEndAsyncBase("TitleCall", cue, 1, token);
}

}  // namespace engine_core::sounds
