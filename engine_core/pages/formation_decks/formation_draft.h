#pragma once

#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/navigation/page_types.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// One of the player's teams while he is changing it.
class FormationDraft : public Object {
public:
    explicit FormationDraft(const Ref<common_data::UserFormationDeckData>& deck)
        : deck(deck), formation(deck->Formation()), saved(formation) {}

    const Ref<common_data::UserFormationDeckData> deck;
    common_data::Formation formation;

    bool IsChanged() const { return formation != deck->Formation(); }
    void RollBack() { formation = saved = deck->Formation(); }
    // Takes over what was saved on other pages. If the player has unsaved changes here, only the kits are taken over.
    void Refresh() {
        if (formation == saved) return RollBack();
        saved = deck->Formation();
        formation.deckSkinMIds = saved.deckSkinMIds;
    }

private:
    common_data::Formation saved;
};

// Base of a page on which the player changes a part of his team. When he goes back, he takes the changes along; if he
// leaves in any other way, they are lost. `TArgs` needs a member `draft`.
template <class TArgs>
class FormationPartPageBase : public PageBase<ChildPageManagerBase<TrainedCharacterHubPageType>, TArgs> {
protected:
    bool WouldLoseTeam() const { return !ways.AreAny() && this->Arguments().draft->IsChanged(); }
    // Derived classes that override this have to include the result of the base class.
    bool HasChanges() const override { return WouldLoseTeam(); }
    Task<PageResult> OnPreClose() override {
        if (WouldLoseTeam()) this->Arguments().draft->RollBack();
        co_return PageResult::Success;
    }
    Task<> PrevPageAsync(CancellationToken token) override {
        ScopedHold way = ways.Take();
        co_await PageBase<>::PrevPageAsync(token);
    }
    // Opens a page for a detail of this part.
    Task<> OpenPart(Destination<TrainedCharacterHubPageType> page, CancellationToken token) {
        ScopedHold way = ways.Take();
        co_await this->Manager()->OpenPageAsync(page, token);
    }

private:
    // Held while a page opens that keeps the changes, so that the player isn't asked about them.
    Holds ways;
};

}  // namespace engine_core::pages
