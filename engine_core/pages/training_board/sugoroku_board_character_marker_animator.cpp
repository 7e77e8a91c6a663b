#include "engine_core/pages/training_board/sugoroku_board_character_marker_animator.h"

#include "platform/loop/frame_loop.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardCharacterMarkerAnimator, isAnimating, rotationSpeedDegreesPerSecond, bobAmplitude,
          bobCycleDurationSeconds, bobEaseType, bobPhaseOffset)

void SugorokuBoardCharacterMarkerAnimator::OnFirstFrame() {
    initialLocalPosition = GetTransform().LocalPosition();
}

void SugorokuBoardCharacterMarkerAnimator::SetAnimating(bool on) {
    isAnimating = on;
    if (!on && initialLocalPosition) GetTransform().SetLocalPosition(*initialLocalPosition);
}

void SugorokuBoardCharacterMarkerAnimator::OnUpdate() {
    if (!isAnimating) return;
    auto passed = static_cast<float>(Clock::DeltaTime());
    Quaternion spin = Quaternion::AngleAxis(rotationSpeedDegreesPerSecond * passed, {0, 1, 0});
    GetTransform().SetLocalRotation(GetTransform().LocalRotation() * spin);
    bobTime += passed;
    float cycle = bobTime / std::max(bobCycleDurationSeconds, 0.0001f);
    float height = 1 - std::abs(2 * (cycle - std::floor(cycle)) - 1);
    auto share = std::clamp(static_cast<float>(EaseAt(bobEaseType, height)), 0.0f, 1.0f);
    GetTransform().SetLocalPosition(*initialLocalPosition + Vector3(0, bobAmplitude * (2 * share - 1), 0));
}

}  // namespace engine_core::pages
