/*
 * Plays an announcement's opening transition, and switches an image, a sprite renderer or both to
 * the sprite with a given number.
 */
#include "engine_core/pages/battle/stage/in_game_battle_announce_ui.h"

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleAnnounceUI)
COMPONENT(InGameToggleSprite, targetImage, targetSpriteRenderer, sprites, value, refreshOnAwake)

Task<> InGameBattleAnnounceUI::PlayAsync(CancellationToken token) {
    return Get<common_ui::UITransitionAnimator>()->OpenAsync(std::move(token));
}

void InGameToggleSprite::SetValue(int32_t newValue) {
    // The number is kept even if no sprite belongs to it; with three sprites only 0 to 2 change
    // the picture.
    value = newValue;
    if (value < 0 || value >= sprites.Count()) return;
    if (targetImage) targetImage->SetSprite(sprites[value]);
    if (targetSpriteRenderer) targetSpriteRenderer->SetSprite(sprites[value]);
}

}  // namespace engine_core::pages
