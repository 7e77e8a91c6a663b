#pragma once

#include "sandbox/world.h"

namespace sandbox {

struct ClubMember {
    int64_t playerId = 0;
    int64_t mGuildRoleId = 3;  // 1 for the head, 2 for who stands in for him
};
RECORD(ClubMember, playerId, mGuildRoleId)

struct Club {
    int64_t id = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    List<ClubMember> members;
};
RECORD(Club, id, name, mGuildEmblemId, members)

// All clubs. Nothing else tells who is in which.
struct Clubs {
    List<Club> clubs;

    void Begin();  // those of the town
};
RECORD(Clubs, clubs)
WORLD_PART(Clubs, "clubs")

}  // namespace sandbox
