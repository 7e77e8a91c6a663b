#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"
#include "engine_core/pages/formation_decks/formation_draft.h"

namespace engine_core::pages {

struct UniformSettingPageArgs {
    // The team that shall wear them.
    Ref<FormationDraft> draft;
    common_data::UniformWearer wearer = common_data::UniformWearer::FieldPlayers;
    common_ui::UniformDisplayType displayType = {};
};
PAGE(TrainedCharacterHubPageType::UniformSetting, UniformSettingPageArgs)

// By wearer. Who has chosen nothing wears the usual.
List<int64_t> UniformsOf(const common_data::UserFormationDeckData& team);

// What one of the player's teams wears: the field players, and the keeper.
class UniformSettingPage : public FormationPartPageBase<UniformSettingPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override { return HasNewChoice() || WouldLoseTeam(); }
    Task<bool> AskToDiscard(CancellationToken token) override;

private:
    using Wearer = common_data::UniformWearer;
    using Uniform = common_data::DeckSkinMasterWrapData;

    const common_data::UserFormationDeckData& Team() const { return *Arguments().draft->deck; }
    // Not saved yet.
    bool HasNewChoice() const;
    void Show(common_ui::UniformDisplayType type);
    void ShowUniforms(Wearer newWearer);
    void EndNews();
    void Choose(const Ref<Uniform>& uniform);
    Task<> Apply(CancellationToken token);

    Link<OrnTextUI> deckNameText;
    Link<common_ui::UniformPreviewUI> previewUI;
    Link<common_ui::CommonButton> switchDisplayButton;
    Link<OrnTextUI> nameText;
    Link<common_ui::CommonToggle> fieldPlayersTab;
    Link<common_ui::CommonToggle> keeperTab;
    Link<SceneObject> fieldPlayersBadge;
    Link<SceneObject> keeperBadge;
    // Of all that there are.
    Link<OrnTextUI> possessionText;
    Link<common_ui::UniformScroll> uniforms;
    Link<common_ui::CommonButton> applyButton;

    Wearer wearer = Wearer::FieldPlayers;
    // By wearer.
    List<int64_t> chosen;
};

}  // namespace engine_core::pages
