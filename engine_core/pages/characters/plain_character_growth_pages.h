#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/common_toggle.h"
#include "engine_core/common_ui/flipper_ui.h"
#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/pages/characters/plain_character_hub_pages.h"
#include "engine_core/utilities/focusable_data_list.h"

namespace engine_core::pages {

ENUM(PlainCharacterGrowthPageType, PlainCharacterGrowthSelection, PlainCharacterGrowthDetail)

// Knows through whom the arrows lead.
class PlainCharacterGrowthPageManager
    : public ChildPageManagerBase<PlainCharacterHubPageManager, PlainCharacterGrowthPageManagerArgs,
                                  PlainCharacterGrowthPageType> {
public:
    using Characters = utilities::FocusableLoopDataList<Ref<common_data::UserPlainCharacterData>>;

    Characters characters;

protected:
    SectionArgs<PlainCharacterGrowthPageType> FirstPage() const override;
    Task<PageResult> OnPreOpen() override;
};

class PlainCharacterGrowthSelectionPage : public PageBase<PlainCharacterGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::UserPlainCharacterScroll> characters;
};

// Where one character grows, by levels or by liberation. What he will be shows before anything is paid.
class PlainCharacterGrowthDetailPage : public PageBase<PlainCharacterGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    void Turn(bool isForwards);
    void SetData(Ref<common_data::UserPlainCharacterData> data);
    void ShowGrowth();
    void ShowPreview(bool isRunning);
    Task<> Grow(CancellationToken token);
    Task<> OpenDetail(CancellationToken token);

    Link<common_ui::FlipperUI> flipperUI;
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> targetNamePlateUI;
    Link<common_ui::CharacterStatusUI> statusUI;
    Link<common_ui::CommonToggle> levelUpTab;
    Link<common_ui::CommonToggle> liberationTab;
    Link<SceneObject> levelUpBadge;
    Link<SceneObject> liberationBadge;
    Link<common_ui::GrowthPanelUI> growthPanel;
    Link<common_ui::GrowthEffectUI> levelUpEffect;

    Ref<common_data::UserPlainCharacterData> character;
    bool isLiberating = false;
    RenewableSource watch;
};

}  // namespace engine_core::pages
