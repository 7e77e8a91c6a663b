#pragma once

#include "framework/ui/orn_text_ui.h"
#include "platform/animation/animator.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

ENUM(BattleDamageEffectType, None, Normal, Critical, Counter, Weak, Resist, Healing, Evade)

// A number that pops up over a character who was hit. Its color tells the kind of hit, for which the animator has a
// state. It plays at the battle's speed.
class InGameDamageNumberEffect : public Component {
public:
    Link<Animator> effectAnimator;
    Link<OrnTextUI> numberText;

    // Returns when the number has disappeared. A hit that was evaded has no number, so this returns at once.
    Task<> ShowAsync(BattleDamageEffectType type, int64_t value, CancellationToken token);

protected:
    void OnCreated() override;

private:
    void UpdateAnimatorSpeed();
};

// Darkens the field while somebody uses a skill.
class ActiveSkillDimOverlayEffect : public Component {
public:
    Link<Image> overlay;

    // A new fade begins where the last one is now.
    Task<> FadeToAsync(float targetAlpha, float seconds, CancellationToken token);
    void ResetAlpha(float alpha);

private:
    void StopFade();

    Ref<Tween> fade;
};

}  // namespace engine_core::pages
