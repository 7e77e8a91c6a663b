#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/shown_while_held.h"
#include "platform/ui/slider.h"

namespace engine_core::pages {

// The moment in which a player can set an ability free: he pushes the handle across before the time runs out.
class InGameActivateAbilityUI : public Component {
public:
    Link<common_ui::CommonAddressableAssetImage> characterPicture;
    Link<OrnTextUI> characterNameText;
    Link<OrnTextUI> abilityNameText;
    Link<OrnTextUI> timeLimitText;
    Link<Slider> toActivateSlider;

    // Until it was pushed across, by him or by itself, or the time is up. The ability is used either way.
    Task<> OpenAsync(in_games::BattleDigestCharacterData user, CancellationToken token);

private:
    ShownWhileHeld shown{*this};
};

}  // namespace engine_core::pages
