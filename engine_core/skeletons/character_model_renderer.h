#pragma once

#include "engine_core/skeletons/character.h"
#include "engine_core/skeletons/model_renderer_base.h"

namespace engine_core::skeletons {

// A character as a 3D figure on a board, on a canvas, or in a story.
class CharacterModelRenderer : public ModelRendererBase, public ICharacter {
public:
    // The time for changing to an animation that is repeated.
    float loopAnimationCrossFadeSeconds = 0.12f;
    // An object that stays above the character's head.
    Maybe<SceneObject> playerMarkerTransform;
    float playerMarkerHeightAboveHead = 0;

    Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, CharacterDirection firstDirection,
                        int64_t mSkinId, CancellationToken token) final;
    Task<> SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData,
                                   CharacterDirection firstDirection, CancellationToken token);
    // Shows a character of a story, by the id in his pictures: "10018001", "57_tracksuit". He looks at the player.
    Task<> SetDataForAdvIdAsync(std::string characterId, CancellationToken token);

    // Turns the character halfway toward the viewer, or halfway away from him.
    void SetDirection(CharacterDirection direction) final;
    CharacterDirection CurrentDirection() const final { return currentDirection; }
    // Turns the character to the direction in which he walks, on ground that is seen from above at an angle.
    void LookAlong(Vector2 way, float turnSeconds);
    // Sets the order in which the figure is drawn among its siblings.
    void SetSortingOrder(int32_t sortingOrder) final;

    void PlayAnimation(SkeletonCharacterAnimationType type, bool isLoop) final { PlayAnimation(NameOf(type), isLoop); }
    void PlayAnimation(const std::string& stateName, bool isLoop);
    Task<> PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) final;
    void SetAnimationTimeScale(float timeScale) final;

    Vector3 HeadPosition() const final;

    Task<> FadeInAsync(float durationSeconds, CancellationToken token) final { return Fade(1, durationSeconds, token); }
    Task<> FadeOutAsync(float durationSeconds, CancellationToken token) final {
        return Fade(0, durationSeconds, token);
    }
    void FadeInSoon() final { SetAlpha(1); }
    void FadeOutSoon() final { SetAlpha(0); }

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    Task<> Arrange(Task<> placing);
    void SetYaw(float degrees);
    Task<> Fade(float alpha, float durationSeconds, CancellationToken token);

    CharacterDirection currentDirection = CharacterDirection::Right;
    float yaw = 0;
    float wantedYaw = 0;
    float turnSpeed = 0;  // degrees a second
    RenewableSource currentFade;
};

}  // namespace engine_core::skeletons
