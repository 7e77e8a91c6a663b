/*
 * Lets the player pick one of his trained characters for one place of a team. OnPreOpen fills the
 * list with the candidates that fit the place, each with the change in team power he would bring.
 * Choose then puts the selected one into the draft and goes back. The draft is the same object
 * that the team page holds, so the change arrives there without being handed over.
 */
#include "engine_core/pages/formation_decks/formation_deck_edit_selection_page.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::Formation;
using common_data::FormationCharacterData;

COMPONENT(FormationDeckEditSelectionPage, choice, confirmButton)

Task<PageResult> FormationDeckEditSelectionPage::OnPreOpen() {
    // When the player comes back from the library, the character whom he last looked at there is selected.
    auto changeOf = [this](const FormationCandidate& candidate) {
        // The candidate is placed in a copy, so looking through the list leaves the draft alone.
        // Comparing whole teams also counts what the placing changes elsewhere in the team.
        const Formation& team = Arguments().draft->formation;
        Formation changed = team;
        changed.Place(Arguments().slot, candidate.slot.character);
        return changed.CalcTotalCombatPower() - team.CalcTotalCombatPower();
    };
    choice->Show(New<FormationCandidate>(Slot(), true, true), FindCandidates(), changeOf,
                 TransitionType() != PageTransitionType::OpenPage);
    OnTap(confirmButton, [this](CancellationToken token) { return Choose(token); });
    co_return PageResult::Success;
}

// Keepers are offered only for a keeper's place, and the others only for the other places.
List<Ref<FormationCandidate>> FormationDeckEditSelectionPage::FindCandidates() const {
    const auto& team = Arguments().draft->formation.Slots();
    auto found = List<Ref<FormationCandidate>>::Empty();
    auto& own = User().TrainedCharacterDataTable();
    for (const auto& trained : own.DataList()) {
        auto character = New<FormationCharacterData>(trained);
        if (character->IsKeeper() != Slot().IsKeeper()) continue;
        // Compares the trained character, not the person, so another version of a team member
        // counts as outside the team. The index is negative for someone who isn't in the team. The
        // two flags below then tell whether he stands on this very place and whether he is in the
        // team at all.
        int32_t place = team.FindIndex([&](const auto& each) {
            return each.character && each.character->TrainedCharacterUId() == character->TrainedCharacterUId();
        });
        found.Add(New<FormationCandidate>(common_data::FormationSlot{Slot().place, character},
                                          place == Arguments().slot, place >= 0));
    }
    return found;
}

Task<> FormationDeckEditSelectionPage::Choose(CancellationToken token) {
    Formation& team = Arguments().draft->formation;
    Ref<FormationCharacterData> chosen = choice->Chosen()->slot.character;
    int32_t other = team.IndexOf(*chosen);
    bool isOtherVersion =
        other >= 0 && team.Slots()[other].character->TrainedCharacterUId() != chosen->TrainedCharacterUId();
    // Asks only if a different version of the same character stands on another place, because he
    // would leave the team. A version on this place is replaced anyway, and the same trained
    // character may move without a question.
    if (isOtherVersion && other != Arguments().slot) {
        const auto& texts = Texts().ModalTitleAndMessage();
        std::string question = Format(texts.OtherVersionLeavesTeam(), chosen->PlainCharacterData().Name());
        if (!co_await Confirm({.title = texts.ConfirmTitle(), .content = question}, token)) co_return;
    }
    team.Place(Arguments().slot, chosen);
    // The base class holds the changes while it goes back. Leaving in another way would roll the
    // draft back and lose the character just placed.
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
