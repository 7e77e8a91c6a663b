#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "sandbox/possessions.h"

namespace engine_core::master_data {
struct BattleFbDeckFormationSlotMasterValueObject;
struct CharaNpcMasterValueObject;
}  // namespace engine_core::master_data

namespace sandbox {

// One side of a match, with a member for each place of its formation, in their order.
struct BattleTeam {
    networking::BattleV2Player player;
    List<networking::BattleV2Chara> members;  // `playerIndex` counts the side's own players from 0

    // Only for a club's team: the club, and the other members who play in it.
    networking::BattleV2Group guild = {};
    List<networking::BattleV2Player> otherPlayers = {};

    bool raisesRanks = true;  // whether skills let the members play better at their positions
};

// Whether each place of the deck's formation is filled.
bool CanPlay(const networking::DeckBase& deck);
// The team of a player's deck. Refuses a deck that can't play.
BattleTeam TeamOf(const Call& call, const Player& player, const networking::DeckBase& deck);
// One of the game's own teams, with its name in the language of the call.
BattleTeam TeamOf(const Call& call, const engine_core::master_data::HuntEnemyMasterValueObject& enemy);

// Make a member of a trained character, or of one of the game's own. He has no place in the formation yet.
networking::BattleV2Chara MemberOf(const Call& call, const networking::CharaVariableBase& character);
networking::BattleV2Chara MemberOf(const Call& call, const engine_core::master_data::CharaNpcMasterValueObject& npc);
void Place(networking::BattleV2Chara& member,
           const engine_core::master_data::BattleFbDeckFormationSlotMasterValueObject& slot, bool raisesRank = true);

// Completes a team before a match: its members take their places, and get the bonuses for characters who belong
// together.
void MakeReady(BattleTeam& team, platform::DateTime now);

// Gives a member somebody else's face and name.
void Recast(const Call& call, networking::BattleV2Chara& member, int64_t mCharaId);

// The data from which clients play a match: the same teams and seed always give the same match. The left team is the
// caller's.
networking::BattleV2ClientData MakeBattleInput(BattleTeam left, BattleTeam right, int64_t seed);
int64_t NewSeed();
// Plays a match, and returns the goals of both sides.
std::pair<int64_t, int64_t> PlayToTheEnd(const networking::BattleV2ClientData& match);
// The best moments of a match, with the goals of both sides; those of the left side come first.
List<networking::BattleV2HighlightLog> HighlightsOf(const networking::BattleV2ClientData& match);
// The match as others can watch it.
engine_core::in_games::LogParse Record(const networking::BattleV2ClientData& match);

}  // namespace sandbox
