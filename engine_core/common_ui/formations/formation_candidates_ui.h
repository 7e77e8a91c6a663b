#pragma once

#include "engine_core/common_data/characters/trained_character_sorter.h"
#include "engine_core/common_ui/formations/deck_edit_character_information_ui.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// One of the player's trained characters, as he would play in the place that is to be filled.
struct FormationCandidate : Object {
    FormationCandidate(common_data::FormationSlot slot, bool isThere, bool isInTeam)
        : slot(std::move(slot)), isThere(isThere), isInTeam(isInTeam) {}

    const common_data::FormationSlot slot;
    const bool isThere;  // he plays in this place now
    const bool isInTeam;  // he plays in the team now, here or elsewhere
    // For teams whose matches tire characters: the health that is left in percent, and the statuses that go with it.
    int64_t health = 100;
    Optional<common_data::CharacterStatus> status = {};
};
// Sorts like `TrainedCharacterSorter`, but by the power that characters have in this place.
struct FormationCandidateSorter {
    using Usage = common_data::TrainedCharacterSorter::Usage;
    static int64_t IdOf(const FormationCandidate& candidate);
    static bool Passes(const FormationCandidate& candidate, const save_data::TrainedCharacterFilterData& filter);
    static common_data::SortKeys KeysOf(const FormationCandidate& candidate,
                                        const save_data::TrainedCharacterSortData& sort);
};
class FormationCandidateItem : public ScrollItemBase<FormationCandidate> {
protected:
    void SetDataProtected(const Ref<FormationCandidate>& candidate, CancellationToken rxToken) override;

private:
    Link<CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> positionRankText;
    Link<SceneObject> currentBadge;
    Link<SceneObject> formedBadge;
    Maybe<GuildBattleHealthUI> healthUI;
};
class FormationCandidateScroll
    : public SortFilterScrollBase<FormationCandidateItem, FormationCandidate, FormationCandidateSorter> {};

// Lists the characters who could play in a place, beside the present one, with details about the selected one.
class FormationCandidatesUI : public Component, public TapTarget {
public:
    // Whether characters can be protected, also in the window with their details.
    bool canLock = true;

    // How much a candidate would change the combat power of the whole team.
    using ChangeOf = std::function<int64_t(const FormationCandidate& candidate)>;
    // The list begins with whoever is there, or with the one whom the player has chosen before.
    void Show(Ref<FormationCandidate> newPresent, const List<Ref<FormationCandidate>>& all, ChangeOf newChangeOf,
              bool keepsChoice);
    // The selected character; null if nobody suits the place.
    const Ref<FormationCandidate>& Chosen() const { return candidates->FocusedItemData().Value(); }

private:
    void ShowChosen();
    // The present player of the place, or the chosen one.
    void ShowInformation(bool isBefore);
    Task<> ShowDetail(bool isOfPresent, CancellationToken token);
    Task<> ShowDetailOf(Ref<FormationCandidate> candidate, CancellationToken token);

    Link<OrnTextUI> positionText;
    Link<FormationCharacterSlotUI> beforeUI;
    Link<FormationCharacterSlotUI> afterUI;
    Maybe<GuildBattleHealthUI> beforeHealth;
    Maybe<GuildBattleHealthUI> afterHealth;
    Link<OrnTextUI> changeText;
    Link<DeckEditCharacterInformationUI> information;
    Link<FormationCandidateScroll> candidates;
    // Disabled while the choice would change nothing.
    Link<CommonButton> confirmButton;

    ChangeOf changeOf;
    Ref<FormationCandidate> present;  // its character is null while the place is empty
    bool looksAtPresent = false;
    RenewableSource showing;
};

}  // namespace engine_core::common_ui
