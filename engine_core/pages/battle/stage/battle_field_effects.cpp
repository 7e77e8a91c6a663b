/*
 * Shows two effects over the battlefield: a number for each hit and a dark overlay for skills. The
 * number gets its text, color and animator trigger from the kind of hit, and follows the speed of
 * BattleSpeedManager even while it plays. The overlay keeps its current tween in `fade`, and each
 * new fade or reset stops that one first, since two of them would write the same alpha.
 */
#include "engine_core/pages/battle/stage/battle_field_effects.h"

#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/pages/battle/battle_speed_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameDamageNumberEffect, effectAnimator, numberText)
COMPONENT(ActiveSkillDimOverlayEffect, overlay)

namespace {

Color ColorOf(BattleDamageEffectType type) {
    switch (type) {
        case BattleDamageEffectType::Critical: return Color::Hex(0xFF5A3C);
        case BattleDamageEffectType::Counter: return Color::Hex(0xC58CFF);
        case BattleDamageEffectType::Weak: return Color::Hex(0xFFD84D);
        case BattleDamageEffectType::Resist: return Color::Hex(0x9DB6FF);
        case BattleDamageEffectType::Healing: return Color::Hex(0x7CFFB2);
        default: return colors::White;
    }
}

// The number with a plus for healing and a minus for damage, whatever sign the value has.
std::string NumberOf(BattleDamageEffectType type, int64_t value) {
    if (type == BattleDamageEffectType::None || type == BattleDamageEffectType::Evade) return {};
    // The smallest `int64_t` has no positive counterpart, so the digits come from the negative number.
    std::string digits = Format("{0:N0}", value > 0 ? -value : value);
    if (digits.starts_with('-')) digits.erase(0, 1);
    return (type == BattleDamageEffectType::Healing ? "+" : "-") + digits;
}

}  // namespace

void InGameDamageNumberEffect::OnCreated() {
    if (auto speed = BattleSpeedManager::Instance()) {
        speed->OnSpeedRateChanged().Subscribe(*this, [this](Unit) { UpdateAnimatorSpeed(); });
    }
}

void InGameDamageNumberEffect::UpdateAnimatorSpeed() {
    // There may be no speed manager, in which case the animation plays at normal speed.
    auto speed = BattleSpeedManager::Instance();
    effectAnimator->speed = speed ? speed->CurrentSpeedRate() : 1;
}

Task<> InGameDamageNumberEffect::ShowAsync(BattleDamageEffectType type, int64_t value, CancellationToken) {
    Owner().SetActive(true);
    // Set again on each showing, as OnCreated subscribes only if there was a manager at that time.
    UpdateAnimatorSpeed();
    numberText->SetPlainText(NumberOf(type, value));
    numberText->SetColor(ColorOf(type));
    // The trigger has the name of the enumerator, so renaming one means renaming the trigger in
    // the animator too.
    Task<> shown = extensions::SetTriggerAsync(effectAnimator, NameOf(type), DestroyToken());
    if (type == BattleDamageEffectType::Evade) co_return;
    co_await std::move(shown);
    Owner().SetActive(false);
}

Task<> ActiveSkillDimOverlayEffect::FadeToAsync(float targetAlpha, float seconds, CancellationToken token) {
    StopFade();
    overlay->Owner().SetActive(true);
    // The local reference keeps hold of this fade, because a later call replaces the member while
    // this one is still waiting.
    Ref<Tween> own = fade = tweens::Fade(*overlay, std::clamp(targetAlpha, 0.0f, 1.0f), std::max(seconds, 0.0f));
    own->SetEase(Ease::Linear);
    co_await own->Wait(token);
}

void ActiveSkillDimOverlayEffect::ResetAlpha(float alpha) {
    StopFade();
    overlay->SetAlpha(std::clamp(alpha, 0.0f, 1.0f));
}

void ActiveSkillDimOverlayEffect::StopFade() {
    if (fade) fade->Kill();
}

}  // namespace engine_core::pages
