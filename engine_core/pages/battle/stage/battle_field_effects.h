#pragma once

#include "framework/ui/orn_text_ui.h"
#include "platform/animation/animator.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

ENUM(BattleDamageEffectType, None, Normal, Critical, Counter, Weak, Resist, Healing, Evade)

// A number that pops up over somebody who was hit, in the colour of how it hit him. The animator has a state for each
// kind and goes at the battle's speed.
class InGameDamageNumberEffect : public Component {
public:
    Link<Animator> effectAnimator;
    Link<OrnTextUI> numberText;

    // Ends when it has gone. Who evades has no number; that ends at once.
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

    // A newer fade ends the older one where it is.
    Task<> FadeToAsync(float targetAlpha, float seconds, CancellationToken token);
    void ResetAlpha(float alpha);

private:
    void StopFade();

    Ref<Tween> fade;
};

}  // namespace engine_core::pages
