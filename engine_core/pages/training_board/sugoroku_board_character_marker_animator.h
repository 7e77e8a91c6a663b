#pragma once

#include "platform/animation/ease.h"

namespace engine_core::pages {

// A marker over somebody's head: it spins, and bobs around the place where it rests.
class SugorokuBoardCharacterMarkerAnimator : public Component {
public:
    bool IsAnimating() const { return isAnimating; }
    // Off, it goes back to where it rests; on again, it goes on from where it was.
    void SetAnimating(bool on);

protected:
    void OnFirstFrame() override;
    void OnEnabled() override { bobTime = bobPhaseOffset * bobCycleDurationSeconds; }
    void OnUpdate() override;

private:
    bool isAnimating = true;
    float rotationSpeedDegreesPerSecond = 120;
    float bobAmplitude = 0.1f;
    float bobCycleDurationSeconds = 1.2f;  // up and down
    Ease bobEaseType = Ease::InOutSine;
    float bobPhaseOffset = 0;  // a share of a cycle

    Optional<Vector3> initialLocalPosition;
    float bobTime = 0;
};

}  // namespace engine_core::pages
