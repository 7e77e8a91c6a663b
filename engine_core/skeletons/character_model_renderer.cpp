/*
 * Turns, animates and fades a character model that is drawn through a render texture. The SetData
 * methods choose the direction first and then load, so the figure already faces the right way when
 * it appears; Arrange sees to the texture once the model is there. Turning has two values: yaw is
 * the present angle and wantedYaw the goal, and OnUpdate moves one toward the other at turnSpeed.
 * SetDirection sets both at once, while LookAlong only sets the goal and the speed.
 */
#include "engine_core/skeletons/character_model_renderer.h"

#include <numbers>

#include "engine_core/skeletons/character_model.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/renderer.h"
#include "platform/tasks/combine.h"

namespace engine_core::skeletons {

COMPONENT(CharacterModelRenderer, loopAnimationCrossFadeSeconds, playerMarkerTransform, playerMarkerHeightAboveHead)

namespace {

// The board is seen at an angle, so distances up the screen look shorter by this factor than those across it.
constexpr float GroundHeight = 0.578f;

float YawOf(CharacterDirection direction) {
    switch (direction) {
        case CharacterDirection::Left: return 208;
        case CharacterDirection::Up: return 45;
        case CharacterDirection::Down: return 315;
        default: return 152;
    }
}

// The shortest turn from one angle to the other, from -180 to 180.
float TurnFrom(float yaw, float to) {
    // The remainder takes care of the jump at 360: from 350 to 10 the difference is -340, which
    // becomes a turn of 20.
    return std::remainder(to - yaw, 360.0f);
}

}  // namespace

Task<> CharacterModelRenderer::Arrange(Task<> placing) {
    co_await placing;
    EnsureRenderTexture();
}

Task<> CharacterModelRenderer::SetDataAsync(const master_data::CharaMasterObject& characterData,
                                            CharacterDirection firstDirection, int64_t mSkinId,
                                            CancellationToken token) {
    SetDirection(firstDirection);
    return Arrange(Model().SetDataAsync(characterData, mSkinId, std::move(token)));
}

Task<> CharacterModelRenderer::SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData,
                                                       CharacterDirection firstDirection, CancellationToken token) {
    SetDirection(firstDirection);
    return Arrange(Model().SetDataForSugorokuAsync(characterData, std::move(token)));
}

Task<> CharacterModelRenderer::SetDataForAdvIdAsync(std::string characterId, CancellationToken token) {
    // Down the screen is an angle of 180, straight toward the viewer. With a time of 0 the speed
    // becomes so high that the next update normally completes the turn.
    LookAlong({0, -1}, 0);
    return Arrange(Model().SetDataForAdvIdAsync(std::move(characterId), std::move(token)));
}

void CharacterModelRenderer::SetYaw(float degrees) {
    yaw = degrees;
    Model().GetTransform().SetLocalEulerAngles({0, yaw, 0});
}

void CharacterModelRenderer::SetDirection(CharacterDirection direction) {
    OnCreated();
    currentDirection = direction;
    // Goal and present angle are the same now, which also ends a turn that LookAlong began.
    wantedYaw = YawOf(direction);
    SetYaw(wantedYaw);
}

void CharacterModelRenderer::LookAlong(Vector2 way, float turnSeconds) {
    // A way of almost no length has no direction, so the character keeps looking where he did.
    if (way.Length() < 1e-4f) return;
    OnCreated();
    currentDirection = way.x < 0 ? CharacterDirection::Left : CharacterDirection::Right;
    // Dividing by the factor undoes the shortening of the view: a way of {1, 0.578} on the screen
    // is a true diagonal on the ground and gives 45 degrees.
    wantedYaw = std::atan2(way.x, way.y / GroundHeight) * 180 / std::numbers::pi_v<float>;
    // A turn of 90 degrees in half a second gives 180 degrees a second. The lower limit avoids a
    // division by zero.
    turnSpeed = std::abs(TurnFrom(yaw, wantedYaw)) / std::max(turnSeconds, 0.0001f);
}

void CharacterModelRenderer::OnUpdate() {
    float left = TurnFrom(yaw, wantedYaw), most = turnSpeed * static_cast<float>(Clock::DeltaTime());
    // The clamp keeps the last step from going past the goal. yaw may leave the range of 0 to 360,
    // such as 350 + 20 = 370, because TurnFrom treats 370 and 10 alike.
    if (left != 0) SetYaw(yaw + std::clamp(left, -most, most));
    ModelRendererBase::OnUpdate();
}

void CharacterModelRenderer::OnLateUpdate() {
    if (!playerMarkerTransform || !HasModel()) return;
    constexpr float Hair = 1.1f;  // above the joint of the neck
    playerMarkerTransform->GetTransform().SetPosition(
        JointPosition("Head", {0, Hair + playerMarkerHeightAboveHead, 0}));
}

void CharacterModelRenderer::OnDisabled() {
    currentFade.Cancel();
    ModelRendererBase::OnDisabled();
}

void CharacterModelRenderer::SetSortingOrder(int32_t sortingOrder) {
    OnCreated();
    OutputSprite().sortingOrder = sortingOrder;
}

void CharacterModelRenderer::PlayAnimation(const std::string& stateName, bool isLoop) {
    if (HasModel()) Model().PlayAnimation(stateName, isLoop ? loopAnimationCrossFadeSeconds : 0);
}

Task<> CharacterModelRenderer::PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) {
    std::string name = NameOf(type);
    PlayAnimation(name, false);
    // Also ends if the figure or its model disappears, and at once if the model lacks the state. A
    // state that loops in the animator keeps this waiting until another one takes its place.
    co_await WaitUntil([&] { return IsDestroyed() || !HasModel() || !Model().IsPlaying(name); }, token);
}

void CharacterModelRenderer::SetAnimationTimeScale(float timeScale) {
    OnCreated();
    Model().SetAnimatorSpeed(timeScale);
}

Vector3 CharacterModelRenderer::HeadPosition() const {
    return JointPosition("Head", {0, 0.5f, 0});
}

Task<> CharacterModelRenderer::Fade(float alpha, float durationSeconds, CancellationToken token) {
    OnCreated();
    // A new fade cancels the one before and goes on from the present alpha, so the two don't pull
    // in different directions.
    CancellationToken run = currentFade.Renew(token);
    auto fade = tweens::To<float>(
        this, [this] { return Alpha(); }, [this](float value) { SetAlpha(value); }, alpha, durationSeconds);
    co_await fade->SetEase(Ease::Linear).Wait(run);
}

}  // namespace engine_core::skeletons
