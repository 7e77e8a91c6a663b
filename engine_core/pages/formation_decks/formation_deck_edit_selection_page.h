#pragma once

#include "engine_core/common_ui/formations/formation_candidates_ui.h"
#include "engine_core/pages/formation_decks/formation_deck_edit_top_page.h"

namespace engine_core::pages {

struct FormationDeckEditSelectionPageArgs {
    Ref<FormationDraft> draft;
    int32_t slot = 0;
};
PAGE(TrainedCharacterHubPageType::FormationDeckEditSelection, FormationDeckEditSelectionPageArgs)

// The player chooses a character for a place of the team. The page compares him with the present one.
class FormationDeckEditSelectionPage : public FormationPartPageBase<FormationDeckEditSelectionPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    const common_data::FormationSlot& Slot() const { return Arguments().draft->formation.Slots()[Arguments().slot]; }
    List<Ref<common_ui::FormationCandidate>> FindCandidates() const;
    Task<> Choose(CancellationToken token);

    Link<common_ui::FormationCandidatesUI> choice;
    Link<common_ui::CommonButton> confirmButton;
};

}  // namespace engine_core::pages
