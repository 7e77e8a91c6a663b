#pragma once

#include "engine_core/skeletons/character.h"
#include "platform/render/texture.h"

namespace platform {
class Camera;
class SpriteRenderer;

}  // namespace platform

namespace engine_core::skeletons {

class CharacterModel;

// A solid figure as a picture of the world, its feet at the object's place. The figure itself stands somewhere else,
// before a camera of its own; it is filmed only while somebody sees the picture.
class CharacterModelRenderer : public Component, public ICharacter {
public:
    // 0 films every frame. For those at whom nobody looks closely.
    float picturesPerSecond = 0;

    Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, CharacterDirection firstDirection,
                        int64_t mSkinId, CancellationToken token) final;
    Task<> SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData,
                                   CharacterDirection firstDirection, CancellationToken token);
    bool HasModel() const;
    CharacterModel& Model() const;

    // Half towards who looks at the picture, or half away from him.
    void SetDirection(CharacterDirection direction) final;
    CharacterDirection CurrentDirection() const final { return currentDirection; }
    // Turns to where he goes on a ground that is seen from above at an angle.
    void LookAlong(Vector2 way, float turnSeconds);
    void SetSortingOrder(int32_t sortingOrder) final;

    void PlayAnimation(SkeletonCharacterAnimationType type, bool isLoop) final { PlayAnimation(NameOf(type), isLoop); }
    void PlayAnimation(const std::string& stateName, bool isLoop);
    Task<> PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) final;
    void SetAnimationTimeScale(float timeScale) final;

    // Where they are seen. A joint is found by its name; without it, it's the object's own place.
    Vector3 HeadPosition() const final;
    Vector3 JointPosition(const std::string& joint, Vector3 beside = {}) const;

    Task<> FadeInAsync(float durationSeconds, CancellationToken token) final { return Fade(1, durationSeconds, token); }
    Task<> FadeOutAsync(float durationSeconds, CancellationToken token) final {
        return Fade(0, durationSeconds, token);
    }
    void FadeInSoon() final { SetAlpha(1); }
    void FadeOutSoon() final { SetAlpha(0); }
    void SetBrightness(float brightness);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    void ShowFrom(CharacterDirection direction);
    void SetYaw(float degrees);
    void SetAlpha(float alpha);
    Task<> Fade(float alpha, float durationSeconds, CancellationToken token);

    Link<SceneObject> stage;
    Link<Camera> camera;
    Link<CharacterModel> model;
    Link<SpriteRenderer> picture;
    Ref<Texture> film;
    int32_t place = -1;  // of its stage
    CharacterDirection currentDirection = CharacterDirection::Right;
    float yaw = 0;
    float wantedYaw = 0;
    float turnSpeed = 0;  // degrees a second
    float sinceLastPicture = 1000;
    bool isInSight = true;
    RenewableSource currentFade;
};

}  // namespace engine_core::skeletons
