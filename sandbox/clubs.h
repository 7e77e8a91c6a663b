#pragma once

#include "framework/core/server_date.h"
#include "sandbox/world.h"

namespace sandbox {

// What members may do, as the table of posts has it.
enum GuildRole : int64_t { MasterRole = 1, SubMasterRole = 2, MemberRole = 3 };

struct ClubMember {
    int64_t playerId = 0;
    int64_t mGuildRoleId = MemberRole;
    framework::ServerDate joinedAt;
};
RECORD(ClubMember, playerId, mGuildRoleId, joinedAt)

struct Club {
    int64_t id = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    List<ClubMember> members;

    int64_t mGuildPlayStyleId = 1;
    int64_t autoEnrollmentFlg = 1;  // 1: whoever wants to, 2: who is let in
    int64_t membersWantedFlg = 1;
    int64_t guildBattleStyleType = 1;
    std::string lang;
    // What it says of itself. As long as nobody has changed it, a club of the town speaks every language.
    std::string introduction, membersWantedComment, tactics;
    bool speaksForItself = false;
    List<int64_t> wonEmblems;
    framework::ServerDate foundedAt;  // none of a club of the town
    int64_t interested = 0;  // people of the town who have wanted to join it since

    const ClubMember* Find(int64_t playerId) const {
        return members.Find([&](const ClubMember& member) { return member.playerId == playerId; });
    }
};
RECORD(Club, id, name, mGuildEmblemId, members, mGuildPlayStyleId, autoEnrollmentFlg, membersWantedFlg,
       guildBattleStyleType, lang, introduction, membersWantedComment, tactics, speaksForItself, wonEmblems, foundedAt,
       interested)

// All clubs. Nothing else tells who is in which.
struct Clubs {
    List<Club> clubs;
    int64_t lastId = 0;  // that a club has got: no other one ever gets it

    void Begin();  // those of the town
    const Club* Find(int64_t id) const {
        return clubs.Find([&](const Club& club) { return club.id == id; });
    }
};
RECORD(Clubs, clubs, lastId)
WORLD_PART(Clubs, "clubs")

}  // namespace sandbox
