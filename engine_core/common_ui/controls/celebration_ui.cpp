#include "engine_core/common_ui/controls/celebration_ui.h"

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/save_data/local_config_data.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/particle_system.h"

namespace engine_core::common_ui {

COMPONENT(CelebrationUI, rays, confetti, secondsToConfetti)

void CelebrationUI::Play(common_data::CharacterGrowthType color, bool isHurried) {
    constexpr float OpeningSeconds = 0.4f, Closed = 0.3f;
    rays->Owner().SetActive(true);
    rays->SetColor(color);
    // The rays are pale behind characters, but bright here.
    rays->targetImage->SetAlpha(1);
    rays->GetTransform().SetLocalScale({Closed, Closed, 1});
    tweens::Scale(rays->GetTransform(), {1, 1, 1}, isHurried ? 0 : OpeningSeconds);
    secondsLeft = {};
    if (!isHurried && !save_data::LocalCommonConfigData::UseLowQualityOfSugoroku()) secondsLeft = secondsToConfetti;
}

void CelebrationUI::OnUpdate() {
    if (!secondsLeft || (*secondsLeft -= static_cast<float>(Clock::DeltaTime())) > 0) return;
    secondsLeft = {};
    confetti->Restart();
    for (const char* cue : {"Sfx_Confetti", "Sfx_CrowdCheer"}) {
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, cue);
    }
}

}  // namespace engine_core::common_ui
