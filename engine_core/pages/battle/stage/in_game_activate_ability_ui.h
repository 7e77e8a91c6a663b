#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/shown_while_held.h"
#include "platform/ui/slider.h"

namespace engine_core::pages {

// The panel of a player who is about to use an ability. The player sets his own free: he pushes the handle across
// before the time runs out. Other abilities set themselves free.
class InGameActivateAbilityUI : public Component {
public:
    Link<Image> card;
    Link<common_ui::CommonAddressableAssetImage> characterPicture;
    Link<MoviePlayer> film;
    Link<OrnTextUI> characterNameText;
    Link<OrnTextUI> abilityNameText;
    Link<OrnTextUI> timeLimitText;
    Link<SceneObject> instruction;
    Link<Slider> toActivateSlider;
    Link<RectTransform> handle;

    // Until the handle was pushed across, by the player or by itself, or the time is up. The ability is used either
    // way.
    Task<> OpenAsync(in_games::BattleDigestCharacterData user, bool isAutoSwipe, CancellationToken token);

private:
    Task<> PlayFilm(int64_t mCharaId, CancellationToken token);
    void ShowProgress(float remaining);

    ShownWhileHeld shown{*this};
};

}  // namespace engine_core::pages
