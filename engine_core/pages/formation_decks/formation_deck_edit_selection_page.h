#pragma once

#include "engine_core/pages/formation_decks/formation_deck_edit_top_page.h"

namespace engine_core::pages {

// One of the player's trained characters, as he would play in the place that is to be filled.
struct FormationCandidate {
    common_data::FormationSlot slot;
    bool isThere = false;  // in this place
    bool isInTeam = false;  // or in another one
};
class FormationCandidateItem : public common_ui::ScrollItemBase<FormationCandidate> {
protected:
    void SetDataProtected(const FormationCandidate& candidate, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> positionRankText;
    Link<SceneObject> currentBadge;
    Link<SceneObject> formedBadge;
};
class FormationCandidateScroll
    : public common_ui::SelectablePoolScrollGridBase<FormationCandidateItem, FormationCandidate> {};

struct FormationDeckEditSelectionPageArgs {
    Ref<FormationDraft> draft;
    int32_t slot = 0;
};

// Who is to play in one place of a team. The best there come first.
class FormationDeckEditSelectionPage
    : public PageBase<ChildPageManagerBase<TrainedCharacterHubPageType>, FormationDeckEditSelectionPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<> Choose(FormationCandidate candidate, CancellationToken token);

    Link<OrnTextUI> positionText;
    Link<FormationCandidateScroll> candidates;
};

}  // namespace engine_core::pages
