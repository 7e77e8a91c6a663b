#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/engine_core.h"

namespace platform {
class ParticleSystem;
}

namespace engine_core::common_ui {

class CharacterBackgroundColorSetter;

// Celebrates a character: rays in his color open behind him, then confetti falls and the crowd cheers. The layout is
// Controls/Celebration.prefab. It never takes touches.
class CelebrationUI : public Component {
public:
    Link<CharacterBackgroundColorSetter> rays;
    Link<ParticleSystem> confetti;
    // How long the rays are shown before the confetti begins.
    float secondsToConfetti = 0;

    // Starts the celebration, or starts it again. With `isHurried`, or if the player saves power, there are only rays.
    void Play(common_data::CharacterGrowthType color, bool isHurried = false);

protected:
    void OnUpdate() override;

private:
    Optional<float> secondsLeft;
};

}  // namespace engine_core::common_ui
