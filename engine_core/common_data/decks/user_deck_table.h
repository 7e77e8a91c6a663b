#pragma once

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/networking/records/decks.h"

namespace engine_core::common_data {

// The player's decks of one kind, by their numbers. The server numbers decks of all kinds together, each kind from a
// number of its own.
template <class TDeck, DeckType Type, int64_t FirstNumber = static_cast<int64_t>(Type)>
class UserDeckTable {
public:
    static constexpr int64_t DeckCount = 5;
    static bool CanWrap(const networking::DeckBase& deck) {
        return deck.partyNumber >= FirstNumber && deck.partyNumber < FirstNumber + DeckCount;
    }

    void SetData(const List<networking::DeckBase>& all, const List<networking::WrapperIntList>& selected) {
        decks.RemoveAll(
            [&](const auto& held) { return !all.Any(&networking::DeckBase::partyNumber, held->DeckNumber()); });
        UpdateData(all);
        const auto* entry =
            selected.Find([](const auto& use) { return use.l.size() > 1 && use.l[0] == static_cast<int64_t>(Type); });
        selectedDeckNumber = entry ? entry->l[1] : 0;
    }
    // Replies name only decks that have changed.
    void UpdateData(const List<networking::DeckBase>& changed) {
        for (const networking::DeckBase& deck : changed) {
            if (!CanWrap(deck)) continue;
            int32_t place = Find(deck.partyNumber);
            if (place >= 0)
                decks[place]->UpdateData(deck);
            else
                decks.Add(New<TDeck>(deck));
        }
        decks.Sort([](const auto& a, const auto& b) { return a->DeckNumber() < b->DeckNumber(); });
    }

    const List<Ref<TDeck>>& Decks() const { return decks; }
    // The selected deck, or the first one if none is selected. Null before the first login.
    Ref<TDeck> SelectedDeck() const { return decks.IsEmpty() ? Ref<TDeck>() : decks[SelectedIndex()]; }
    int32_t SelectedIndex() const { return std::max(Find(selectedDeckNumber), 0); }
    void SelectDeck(int64_t deckNumber) { selectedDeckNumber = deckNumber; }

private:
    int32_t Find(int64_t deckNumber) const { return decks.FindIndex(&TDeck::DeckNumber, deckNumber); }

    List<Ref<TDeck>> decks = List<Ref<TDeck>>::Empty();
    int64_t selectedDeckNumber = 0;
};

// Renames a deck of any kind. If the server refuses the name, the player is told why, and the deck keeps its old name.
Task<> RenameDeck(int64_t deckNumber, std::string name, CancellationToken token);

}  // namespace engine_core::common_data
