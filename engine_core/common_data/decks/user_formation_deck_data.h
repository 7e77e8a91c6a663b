#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/networking/endpoints/deck.h"

namespace engine_core::common_data {

// One of the player's teams for matches, as the server has it.
class UserFormationDeckData : public Object {
public:
    explicit UserFormationDeckData(const networking::DeckBase& apiObject) { UpdateData(apiObject); }
    void UpdateData(const networking::DeckBase& apiObject);

    int64_t DeckNumber() const { return deckNumber; }
    std::string DeckName() const;
    const common_data::Formation& Formation() const { return formation; }

private:
    int64_t deckNumber = 0;
    std::string name;
    common_data::Formation formation;
};

// All of them.
class UserFormationDeckEquipmentData {
public:
    static constexpr int64_t DeckCount = 5;
    // The server numbers decks of all kinds together.
    static bool CanWrap(const networking::DeckBase& deck) {
        return deck.partyNumber >= 1 && deck.partyNumber <= DeckCount;
    }

    void SetData(const List<networking::DeckBase>& decks, const List<networking::WrapperIntList>& selected);
    // Those that have changed.
    void UpdateData(const List<networking::DeckBase>& decks);

    const List<Ref<UserFormationDeckData>>& Decks() const { return decks; }
    // None before the first login.
    Ref<UserFormationDeckData> SelectedDeck() const;
    int32_t SelectedIndex() const;
    void SelectDeck(int64_t deckNumber) { selectedDeckNumber = deckNumber; }

private:
    Ref<UserFormationDeckData> Find(int64_t deckNumber) const;

    List<Ref<UserFormationDeckData>> decks = List<Ref<UserFormationDeckData>>::Empty();
    int64_t selectedDeckNumber = 0;
};

// Saves the team in the place of one of the player's, which becomes the one that plays.
Task<> SaveFormation(int64_t deckNumber, Formation formation, CancellationToken token);
// For the next match.
Task<> SelectFormationDeck(int64_t deckNumber, CancellationToken token);

}  // namespace engine_core::common_data
