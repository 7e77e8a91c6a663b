#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/engine_core.h"

namespace platform {
class ParticleSystem;
}

namespace engine_core::common_ui {

class CharacterBackgroundColorSetter;

// Rays that open behind somebody, in his color, and then confetti and the crowd: Controls/Celebration.prefab. Nothing
// in it takes touches.
class CelebrationUI : public Component {
public:
    Link<CharacterBackgroundColorSetter> rays;
    Link<ParticleSystem> confetti;
    // How long the rays are shown before the confetti begins.
    float secondsToConfetti = 0;

    // With `isHurried`, or if the player saves power, there are only rays. A new call begins again.
    void Play(common_data::CharacterGrowthType color, bool isHurried = false);

protected:
    void OnUpdate() override;

private:
    Optional<float> secondsLeft;
};

}  // namespace engine_core::common_ui
