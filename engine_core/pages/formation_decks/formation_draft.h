#pragma once

#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/navigation/page_types.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// One of the player's teams, while he is changing it.
class FormationDraft : public Object {
public:
    explicit FormationDraft(const Ref<common_data::UserFormationDeckData>& deck)
        : deck(deck), formation(deck->Formation()), saved(formation) {}

    const Ref<common_data::UserFormationDeckData> deck;
    common_data::Formation formation;

    bool IsChanged() const { return formation != deck->Formation(); }
    void RollBack() { formation = saved = deck->Formation(); }
    // Takes over what has been saved elsewhere: all of it, or beside changes of its own only the uniforms.
    void Refresh() {
        if (formation == saved) return RollBack();
        saved = deck->Formation();
        formation.deckSkinMIds = saved.deckSkinMIds;
    }

private:
    common_data::Formation saved;
};

// A page that the editor opens for one part of its team. The changes go back with the player; anywhere else they would
// be lost. `TArgs` has the `draft`.
template <class TArgs>
class FormationPartPageBase : public PageBase<ChildPageManagerBase<TrainedCharacterHubPageType>, TArgs> {
protected:
    bool WouldLoseTeam() const { return !ways.AreAny() && this->Arguments().draft->IsChanged(); }
    // Derived classes that override these ask for the base's answer, too.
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
    // Held while a page opens that keeps the changes: then they can't get lost.
    Holds ways;
};

}  // namespace engine_core::pages
