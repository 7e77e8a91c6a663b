#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "platform/ui/dropdown.h"

namespace engine_core::pages {

// Makes all training decks better. What it will bring shows before anything is paid.
class DeckEnhancementPage : public PageBase<FunctionHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    // With the level that the player has now.
    void ShowLevel();
    void ShowEffects();
    Task<> Enhance(CancellationToken token);

    Link<OrnTextUI> levelText;
    // By level, or in all.
    Link<common_ui::CommonToggle> totalTab;
    Link<common_ui::CommonToggle> levelTab;
    // All places, or the one that the total is wanted for.
    Link<Dropdown> placeFilter;
    Link<common_ui::SkillGroupScroll> effects;
    Link<common_ui::GrowthPanelUI> growthPanel;
    Link<common_ui::GrowthEffectUI> levelUpEffect;
    // On the effect: what each level has brought.
    Link<common_ui::SkillGroupScroll> gains;
};

}  // namespace engine_core::pages
