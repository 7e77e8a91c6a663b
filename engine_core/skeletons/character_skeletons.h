#pragma once

#include "engine_core/skeletons/character.h"
#include "platform/skeleton/skeleton_view.h"

namespace engine_core::skeletons {

// The base of figures with a skeleton. A figure that looks left is mirrored. Characters with letters on their shirts
// have a second skeleton for that.
class CharacterSkeletonBase : public Component, public ICharacter {
public:
    // Whether the next character is shown from behind.
    bool isFromBehind = false;

    Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, CharacterDirection firstDirection,
                        int64_t mSkinId, CancellationToken token) final;
    // Loads only what one direction needs, as for a battle where asked.
    Task<> SetDataFixedDirectionAsync(const master_data::CharaMasterObject& characterData,
                                      CharacterDirection fixedDirection, bool isBattle, CancellationToken token);
    // A character looks to the right for every direction but left.
    void SetDirection(CharacterDirection direction) final;
    CharacterDirection CurrentDirection() const final { return currentDirection; }

    void PlayAnimation(SkeletonCharacterAnimationType type, bool isLoop) final { PlayAnimation(NameOf(type), isLoop); }
    // An unknown name changes nothing.
    void PlayAnimation(const std::string& animationName, bool isLoop, int32_t layer = 0);
    Task<> PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) final;
    void SetAnimationTimeScale(float timeScale) final;

    // An object that stays at a bone whichever way the figure looks: for balloons and effects.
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

    // The usual one, and the one for the mirrored figure.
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

// The figure in the world.
class CharacterSkeletonRenderer : public CharacterSkeletonBase {
public:
    void SetSortingOrder(int32_t sortingOrder) override;

protected:
    Views MakeViews() override;

private:
    List<Link<SkeletonRenderer>> renderers;
};

// The figure on a canvas, where the hierarchy decides the order.
class CharacterSkeletonGraphic : public CharacterSkeletonBase {
public:
    void SetSortingOrder(int32_t) override;

protected:
    Views MakeViews() override;
};

}  // namespace engine_core::skeletons
