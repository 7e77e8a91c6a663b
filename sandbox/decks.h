#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "sandbox/possessions.h"

namespace engine_core::common_data {
enum class DeckType : int64_t;
}
namespace engine_core::master_data {
class DeckFormatSlotMasterObject;
}

namespace sandbox {

// A character's power with these statuses and skills, as clients add it up.
int64_t CombatPowerOf(const engine_core::common_data::CharacterStatus& status,
                      const List<networking::WrapperIntList>& skills);
// Power and rank of a formation deck, by the rules that clients show them by.
void RateFormation(const Player& player, networking::DeckBase& deck);
// A player is as strong as the best team that he ever had.
void TakeBest(Player& player, const networking::DeckBase& deck);
// Decks of a kind are numbered from its use type on.
bool IsOfType(int64_t partyNumber, engine_core::common_data::DeckType type);
// The places of such decks, in their order.
List<const engine_core::master_data::DeckFormatSlotMasterObject*> SlotsOf(engine_core::common_data::DeckType type);
// One for the field and one for the goal.
bool AreKits(const List<int64_t>& ids);
// How a team can play, as its form offers it. 0 leaves it to the players.
bool IsStrategy(int64_t optionValue);
// Some belong to everybody.
bool HasKit(const Player& player, int64_t id);
// The team with which he plays.
const networking::DeckBase& SelectedTeam(const Player& player);
// For this kind of thing he uses this deck from now on.
void SelectDeck(Call& call, int64_t useType, int64_t partyNumber);

}  // namespace sandbox
