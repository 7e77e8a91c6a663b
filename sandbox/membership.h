#pragma once

#include "engine_core/networking/records/community/guilds.h"
#include "sandbox/clubs.h"
#include "sandbox/people.h"

// Who joins, leaves and gets a post, whatever has led to it. Nobody else changes the members of a club.
namespace sandbox {

// Refuses an id that no club has.
const Club& FindClub(const Call& call, int64_t id);
// The one that the player is in; refuses who is in none.
const Club& OwnClub(const Call& call);
// Only for its head and who stands in for him; refuses all others.
Club& ManagedClub(Call& call);
Club& MasteredClub(Call& call);

bool IsFull(const Club& club);
// As lists of clubs show it.
networking::GuildSearchGuildStatus SummaryOf(const Call& call, const Club& club);
// Of all members' best teams, and the rank that they have on average.
int64_t PowerOf(const Call& call, const Club& club);
int64_t RankOf(const Call& call, const Club& club);
bool HasRealMembers(const Call& call, const Club& club);

// Refuses who is in one already, and a club without room. His requests and invitations end.
void Join(Call& call, int64_t playerId, int64_t clubId);
void Leave(Call& call, int64_t playerId);
// With its first member.
const Club& Found(Call& call, Club club);
// Its last member's going ends a founded club, too.
void Dissolve(Call& call, int64_t clubId);
// At each start: the world may come from an older version, or out of a repair that has lost its clubs.
void TidyClubs(World& world);

// Something that members read in their chat. Its text is a row of sandbox/world/clubs.json.
enum class ClubEvent : int64_t {
    Founded,
    Joined,
    Left,
    Expelled,
    NewMaster,
    NewSubMaster,
    Won,
    Drawn,
    Lost,
    BoardChanged
};
void Tell(Call& call, int64_t clubId, ClubEvent event, List<std::string> arguments,
          Optional<platform::DateTime> time = {});

}  // namespace sandbox
