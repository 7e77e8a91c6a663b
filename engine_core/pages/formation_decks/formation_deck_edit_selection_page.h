#pragma once

#include "engine_core/common_data/characters/trained_character_sorter.h"
#include "engine_core/common_ui/formations/deck_edit_character_information_ui.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"
#include "engine_core/pages/formation_decks/formation_deck_edit_top_page.h"

namespace engine_core::pages {

// One of the player's trained characters, as he would play in the place that is to be filled.
struct FormationCandidate : Object {
    FormationCandidate(common_data::FormationSlot slot, bool isThere, bool isInTeam)
        : slot(std::move(slot)), isThere(isThere), isInTeam(isInTeam) {}

    const common_data::FormationSlot slot;
    const bool isThere;  // in this place
    const bool isInTeam;  // or in another one
};
// As all trained characters, but their combat power is the one that they have there.
struct FormationCandidateSorter {
    using Usage = common_data::TrainedCharacterSorter::Usage;
    static int64_t IdOf(const FormationCandidate& candidate);
    static bool Passes(const FormationCandidate& candidate, const save_data::TrainedCharacterFilterData& filter);
    static common_data::SortKeys KeysOf(const FormationCandidate& candidate,
                                        const save_data::TrainedCharacterSortData& sort);
};
class FormationCandidateItem : public common_ui::ScrollItemBase<FormationCandidate> {
protected:
    void SetDataProtected(const Ref<FormationCandidate>& candidate, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> positionRankText;
    Link<SceneObject> currentBadge;
    Link<SceneObject> formedBadge;
};
class FormationCandidateScroll
    : public common_ui::SortFilterScrollBase<FormationCandidateItem, FormationCandidate, FormationCandidateSorter> {};

struct FormationDeckEditSelectionPageArgs {
    Ref<FormationDraft> draft;
    int32_t slot = 0;
};
PAGE(TrainedCharacterHubPageType::FormationDeckEditSelection, FormationDeckEditSelectionPageArgs)

// The choice of a player for one place of a team: the present one beside the one that is looked at.
class FormationDeckEditSelectionPage : public FormationPartPageBase<FormationDeckEditSelectionPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    const common_data::FormationSlot& Slot() const { return Arguments().draft->formation.Slots()[Arguments().slot]; }
    List<Ref<FormationCandidate>> FindCandidates() const;
    void Show(const Ref<FormationCandidate>& candidate);
    // The present player of the place, or the one who is focused.
    void ShowInformation(bool isBefore);
    Task<> ShowDetail(Ref<FormationCandidate> candidate, CancellationToken token);
    Task<> ShowDetailOfPresent(CancellationToken token);
    Task<> Choose(CancellationToken token);

    Link<OrnTextUI> positionText;
    Link<common_ui::FormationCharacterSlotUI> beforeUI;
    Link<common_ui::FormationCharacterSlotUI> afterUI;
    Link<OrnTextUI> changeText;
    Link<common_ui::DeckEditCharacterInformationUI> information;
    Link<FormationCandidateScroll> candidates;
    Link<common_ui::CommonButton> confirmButton;

    bool looksAtPresent = false;
};

}  // namespace engine_core::pages
