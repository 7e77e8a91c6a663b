#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/decks/user_deck_table.h"
#include "engine_core/networking/endpoints/deck.h"

namespace engine_core::common_data {

// One of the player's teams for matches, as the server has stored it.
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

class UserFormationDeckEquipmentData : public UserDeckTable<UserFormationDeckData, DeckType::VersusEnemy, 1> {};

// Saves the team under this deck's number, and selects it for matches.
Task<> SaveFormation(int64_t deckNumber, Formation formation, CancellationToken token);
// Selects the team for the next match.
Task<> SelectFormationDeck(int64_t deckNumber, CancellationToken token);

}  // namespace engine_core::common_data
