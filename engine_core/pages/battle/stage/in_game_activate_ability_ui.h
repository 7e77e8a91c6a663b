#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/shown_while_held.h"
#include "platform/ui/slider.h"

namespace engine_core::pages {

// The panel of a character who is about to use an ability. For his own characters the player sets it free by pushing
// the handle across before the time runs out. For others the handle moves by itself.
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

    // Returns when the handle has been pushed across, or the time is up. The ability is used in both cases.
    Task<> OpenAsync(in_games::BattleDigestCharacterData user, bool isAutoSwipe, CancellationToken token);

private:
    Task<> PlayFilm(int64_t mCharaId, CancellationToken token);
    void ShowProgress(float remaining);

    ShownWhileHeld shown{*this};
};

}  // namespace engine_core::pages
