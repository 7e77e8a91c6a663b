#pragma once

#include "engine_core/skeletons/character.h"
#include "platform/skeleton/skeleton_view.h"

namespace engine_core::skeletons {

// Base of drawn figures. If a figure looks to the left, it is mirrored. Characters with letters on their shirts have a
// second skeleton for that.
class CharacterSkeletonBase : public Component, public ICharacter {
public:
    // Whether the next character is shown from behind.
    bool isFromBehind = false;

    Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, CharacterDirection firstDirection,
                        int64_t mSkinId, CancellationToken token) final;
    // Loads only the skeleton for one direction. With `isBattle` it is the one for battles.
    Task<> SetDataFixedDirectionAsync(const master_data::CharaMasterObject& characterData,
                                      CharacterDirection fixedDirection, bool isBattle, CancellationToken token);
    // Turns the character. He looks to the right for all directions except left.
    void SetDirection(CharacterDirection direction) final;
    CharacterDirection CurrentDirection() const final { return currentDirection; }

    void PlayAnimation(SkeletonCharacterAnimationType type, bool isLoop) final { PlayAnimation(NameOf(type), isLoop); }
    // Plays an animation. Does nothing if the name is unknown.
    void PlayAnimation(const std::string& animationName, bool isLoop, int32_t layer = 0);
    Task<> PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) final;
    void SetAnimationTimeScale(float timeScale) final;

    // Returns an object that stays at a bone, whichever way the figure looks. Use it for balloons and effects.
    Transform& MakeBoneFollowable(const std::string& boneName);
    Vector3 HeadPosition() const final { return ShownView().BonePosition("Head"); }

    Task<> FadeInAsync(float durationSeconds, CancellationToken token) final { return Fade(1, durationSeconds, token); }
    Task<> FadeOutAsync(float durationSeconds, CancellationToken token) final {
        return Fade(0, durationSeconds, token);
    }
    void FadeInSoon() final { SetAlpha(1); }
    void FadeOutSoon() final { SetAlpha(0); }
    void SetGrayColor(bool isGray) { SetBrightness(isGray ? 0.5f : 1); }
    void SetBrightness(float brightness);

protected:
    void OnCreated() override;
    void OnDisabled() override { currentFade.Cancel(); }
    void OnDestroyed() override { currentLoad.Cancel(); }

    // The normal view, and the one for the mirrored figure.
    struct Views {
        Link<SkeletonView> main;
        Link<SkeletonView> flip;
    };
    virtual Views MakeViews() = 0;

private:
    SkeletonView& ShownView() const;
    void FollowShownView();
    template <class Action>
    void ForBoth(Action action) const;
    void Show(Ref<SkeletonData> main, Ref<SkeletonData> flip, CharacterDirection direction);
    CancellationToken BeginLoad(const CancellationToken& token);
    Task<> Fade(float alpha, float durationSeconds, CancellationToken token);
    void SetAlpha(float alpha);

    Views views;
    CharacterDirection currentDirection = CharacterDirection::Right;
    Link<BoneFollower> boneFollower;
    RenewableSource currentLoad;
    RenewableSource currentFade;
};

// A drawn figure in the world.
class CharacterSkeletonRenderer : public CharacterSkeletonBase {
public:
    void SetSortingOrder(int32_t sortingOrder) override;

protected:
    Views MakeViews() override;

private:
    List<Link<SkeletonRenderer>> renderers;
};

// A drawn figure on a canvas, where the order of the objects decides the order of drawing.
class CharacterSkeletonGraphic : public CharacterSkeletonBase {
public:
    void SetSortingOrder(int32_t) override;

protected:
    Views MakeViews() override;
};

}  // namespace engine_core::skeletons
