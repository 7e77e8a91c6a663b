#pragma once

#include "platform/animation/ease.h"

namespace engine_core::pages {

// A marker above a character. It spins and moves up and down.
class SugorokuBoardCharacterMarkerAnimator : public Component {
public:
    bool IsAnimating() const { return isAnimating; }
    // Switches the movement on or off. When it is off, the marker returns to its normal place. When it is switched on
    // again, the movement continues.
    void SetAnimating(bool on);

protected:
    void OnFirstFrame() override;
    void OnEnabled() override { bobTime = bobPhaseOffset * bobCycleDurationSeconds; }
    void OnUpdate() override;

private:
    bool isAnimating = true;
    float rotationSpeedDegreesPerSecond = 120;
    float bobAmplitude = 0.1f;
    float bobCycleDurationSeconds = 1.2f;  // the time for one movement up and down
    Ease bobEaseType = Ease::InOutSine;
    float bobPhaseOffset = 0;  // a fraction of the cycle

    Optional<Vector3> initialLocalPosition;
    float bobTime = 0;
};

}  // namespace engine_core::pages
