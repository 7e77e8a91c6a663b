/*
 * Declares the window that shows one character in full. The base class supplies the current
 * character, the arguments and the closing; this class adds the filling of the parts and the
 * actions behind the buttons.
 */
#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/modals/detail_modal_base.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/skills/skill_groups.h"

namespace engine_core::common_ui {

// All details about a character, also about one whom the player doesn't have yet.
class UserPlainCharacterDetailModal
    : public DetailModalBase<UserPlainCharacterDetailModal, common_data::UserPlainCharacterData> {
protected:
    Task<> OnPreOpen() override;
    // Sets the visibility of the optional buttons anew for `data`, so nothing is left over from a
    // character shown before. Ends when the portrayal has loaded.
    Task<> SetDataAsync(Ref<common_data::UserPlainCharacterData> data, CancellationToken token) override;

private:
    // Closes the window with the character's id if the confirmation succeeds; otherwise the window
    // stays open.
    Task<> Obtain(CancellationToken token);
    Task<> OpenGrowth();

    Link<CharacterPortrayalUI> characterPortrayalUI;
    Link<UserPlainCharacterNamePlateUI> namePlateUI;
    Link<CharacterStatusUI> statusUI;
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> descriptionButton;
    Link<SkillGroupScroll> trainingPowers;
    Link<ExerciseCardListUI> exerciseCards;
    // Shown and hidden together with liberateButton.
    Link<GrowthPriceList> liberatePrice;
    Link<CommonButton> closeButton;
    Link<CommonButton> aptitudeButton;
    Link<CommonButton> libraryButton;
    Link<CommonButton> growthButton;
    Link<CommonButton> liberateButton;
};

}  // namespace engine_core::common_ui
