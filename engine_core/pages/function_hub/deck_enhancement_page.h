#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "platform/ui/dropdown.h"

namespace engine_core::pages {

// The page on which the player enhances all of his training decks. It shows the effects before he pays.
class DeckEnhancementPage : public PageBase<FunctionHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    // Shows the player's present level.
    void ShowLevel();
    void ShowEffects(bool staysInPlace = false);
    Task<> Enhance(CancellationToken token);

    Link<OrnTextUI> levelText;
    // Switches between the effects of each level and the total.
    Link<common_ui::CommonToggle> totalTab;
    Link<common_ui::CommonToggle> levelTab;
    // Limits the total to one place of the deck.
    Link<Dropdown> placeFilter;
    Link<common_ui::SkillGroupScroll> effects;
    Link<common_ui::GrowthPanelUI> growthPanel;
    Link<common_ui::GrowthEffectUI> levelUpEffect;
    // The list of what each level has improved. It is shown after growing.
    Link<common_ui::SkillGroupScroll> gains;
};

}  // namespace engine_core::pages
