#pragma once

#include "engine_core/networking/records/community/guilds.h"
#include "sandbox/clubs.h"
#include "sandbox/people.h"

// Joining and leaving clubs, and the posts in them. Only these functions change the members of a club.
namespace sandbox {

// The club with this id. Refuses an id that no club has.
const Club& FindClub(const Call& call, int64_t id);
// The player's club. Refuses players without one.
const Club& OwnClub(const Call& call);
// The player's club, to be changed. `ManagedClub` is for its head and his deputies, `MasteredClub` for the head alone.
// Both refuse all others.
Club& ManagedClub(Call& call);
Club& MasteredClub(Call& call);

bool IsFull(const Club& club);
// The data that lists of clubs show.
networking::GuildSearchGuildStatus SummaryOf(const Call& call, const Club& club);
// The power of all members' best teams together, and their average rank.
int64_t PowerOf(const Call& call, const Club& club);
int64_t RankOf(const Call& call, const Club& club);
bool HasRealMembers(const Call& call, const Club& club);

// Adds a player to a club. Refuses players who have a club already, and clubs without room. His other requests and
// invitations end.
void Join(Call& call, int64_t playerId, int64_t clubId);
void Leave(Call& call, int64_t playerId);
// Founds a club, which comes with its first member.
const Club& Found(Call& call, Club club);
// Ends a club. This also happens when the last member leaves a club that a player has founded.
void Dissolve(Call& call, int64_t clubId);
// Corrects the clubs at each start: the world may come from an older version, or from a repair that has lost its clubs.
void TidyClubs(World& world);

// An event that a club's members read about in their chat. Its text is a row of sandbox/world/clubs.json.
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
void TellClub(Call& call, int64_t clubId, ClubEvent event, List<std::string> arguments,
              Optional<platform::DateTime> time = {});

}  // namespace sandbox
