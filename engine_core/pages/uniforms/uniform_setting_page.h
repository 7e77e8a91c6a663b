#pragma once

#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

struct UniformSettingPageArgs {
    // The team that shall wear them.
    Ref<common_data::UserFormationDeckData> deck;
};
PAGE(TrainedCharacterHubPageType::UniformSetting, UniformSettingPageArgs)

// What one of the player's teams wears: the field players, and the keeper.
class UniformSettingPage : public PageBase<ChildPageManagerBase<TrainedCharacterHubPageType>, UniformSettingPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    bool HasChanges() const override;

private:
    using Wearer = common_data::UniformWearer;
    using Uniform = common_data::DeckSkinMasterWrapData;

    void ShowUniforms(Wearer newWearer);
    void Choose(const Ref<Uniform>& uniform);
    Task<> Apply(CancellationToken token);

    Link<OrnTextUI> deckNameText;
    Link<common_ui::UniformPreviewUI> previewUI;
    Link<OrnTextUI> nameText;
    Link<common_ui::CommonToggle> fieldPlayersTab;
    Link<common_ui::CommonToggle> keeperTab;
    Link<SceneObject> fieldPlayersBadge;
    Link<SceneObject> keeperBadge;
    Link<common_ui::UniformScroll> uniforms;
    Link<common_ui::CommonButton> applyButton;

    Wearer wearer = Wearer::FieldPlayers;
    // By wearer.
    List<int64_t> chosen;
};

}  // namespace engine_core::pages
