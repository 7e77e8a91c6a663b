#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "sandbox/possessions.h"

namespace engine_core::common_data {
enum class DeckType : int64_t;
struct PositionTables;
}  // namespace engine_core::common_data
namespace engine_core::master_data {
class DeckFormatSlotMasterObject;
}

namespace sandbox {

// A character's power with these statuses and skills, as clients add it up.
int64_t CombatPowerOf(const engine_core::common_data::CharacterStatus& status,
                      const List<networking::WrapperIntList>& skills);
// The server's tables on how well characters play at each position.
engine_core::common_data::PositionTables Positions();
bool IsKeeper(int64_t mCharaId);
// Works out power and rank of a formation deck, by the same rules as clients.
void RateFormation(const Player& player, networking::DeckBase& deck);
// Does that with all of the player's teams: the rules may have changed since he last saved them.
void RateTeams(Player& player);
// Remembers the highest power and rank that the player's teams have ever had.
void TakeBest(Player& player, const networking::DeckBase& deck);
// Whether a deck is of this type. Types have ranges of numbers, which begin with their use type.
bool IsOfType(int64_t partyNumber, engine_core::common_data::DeckType type);
// The places that decks of this type have, in order.
List<const engine_core::master_data::DeckFormatSlotMasterObject*> SlotsOf(engine_core::common_data::DeckType type);
// Whether these are kits that a team can wear: one for the field players and one for the keeper.
bool AreKits(const List<int64_t>& ids);
// Whether this is a strategy that clients offer. 0 leaves the choice to the players.
bool IsStrategy(int64_t optionValue);
// Whether the player can use this kit. Some kits belong to everybody.
bool HasKit(const Player& player, int64_t id);
// The team that the player has selected for his matches.
const networking::DeckBase& SelectedTeam(const Player& player);
// Selects the deck for this use from now on.
void SelectDeck(Call& call, int64_t useType, int64_t partyNumber);

}  // namespace sandbox
