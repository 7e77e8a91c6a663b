#pragma once

#include "engine_core/common_ui/common_toggle.h"
#include "engine_core/common_ui/flipper_ui.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/common_ui/scene_cards/user_scene_card_scroll.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "engine_core/utilities/focusable_data_list.h"

namespace engine_core::pages {

ENUM(SceneCardGrowthPageType, SceneCardGrowthSelection, SceneCardGrowthDetail)

// Knows through which cards the arrows lead.
class SceneCardGrowthPageManager
    : public ChildPageManagerBase<FunctionHubPageManager, SceneCardGrowthPageManagerArgs, SceneCardGrowthPageType> {
public:
    using Cards = utilities::FocusableLoopDataList<Ref<common_data::UserSceneCardData>>;

    Cards cards;

protected:
    SectionArgs<SceneCardGrowthPageType> FirstPage() const override;
    Task<PageResult> OnPreOpen() override;
};

class SceneCardGrowthSelectionPage : public PageBase<SceneCardGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::UserSceneCardScroll> cards;
};

// Where one card grows, by levels or by liberation. What it will do shows before anything is paid.
class SceneCardGrowthDetailPage : public PageBase<SceneCardGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    void Turn(bool isForwards);
    void SetData(Ref<common_data::UserSceneCardData> data);
    void ShowGrowth();
    void ShowPreview();
    Task<> Grow(CancellationToken token);

    Link<common_ui::FlipperUI> flipperUI;
    Link<common_ui::SceneCardLargeImageUI> cardImage;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<OrnTextUI> maxLevelText;
    Link<common_ui::CommonButton> detailButton;
    Link<common_ui::SkillScroll> skills;
    Link<common_ui::CommonToggle> levelUpTab;
    Link<common_ui::CommonToggle> liberationTab;
    Link<SceneObject> levelUpBadge;
    Link<SceneObject> liberationBadge;
    Link<common_ui::GrowthPanelUI> growthPanel;
    Link<common_ui::GrowthEffectUI> levelUpEffect;

    Ref<common_data::UserSceneCardData> card;
    bool isLiberating = false;
    RenewableSource watch;
};

}  // namespace engine_core::pages
