#pragma once

#include "engine_core/common_ui/uniforms/uniform_choice_ui.h"
#include "engine_core/pages/formation_decks/formation_draft.h"

namespace engine_core::pages {

struct UniformSettingPageArgs {
    // The team for which the player chooses kits.
    Ref<FormationDraft> draft;
    common_data::UniformWearer wearer = common_data::UniformWearer::FieldPlayers;
    common_ui::UniformDisplayType displayType = {};
};
PAGE(TrainedCharacterHubPageType::UniformSetting, UniformSettingPageArgs)

// Lets the player choose the kits of one of his teams, for the field players and for the keeper.
class UniformSettingPage : public FormationPartPageBase<UniformSettingPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override { return HasNewChoice() || WouldLoseTeam(); }
    Task<bool> AskToDiscard(CancellationToken token) override;

private:
    const common_data::UserFormationDeckData& Team() const { return *Arguments().draft->deck; }
    // Whether there is a choice that isn't saved yet.
    bool HasNewChoice() const;
    Task<> Apply(CancellationToken token);

    Link<OrnTextUI> deckNameText;
    Link<common_ui::UniformChoiceUI> choice;
    Link<common_ui::CommonButton> applyButton;
};

}  // namespace engine_core::pages
