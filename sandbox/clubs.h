#pragma once

#include "framework/core/server_date.h"
#include "sandbox/world.h"

namespace sandbox {

// The posts in a club, with their ids in the game's tables.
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
    int64_t autoEnrollmentFlg = 1;  // 1: everybody can join, 2: the club decides about each request
    int64_t membersWantedFlg = 1;
    int64_t guildBattleStyleType = 1;
    std::string lang;
    // The club's own texts. Until somebody changes them, a club of the town speaks every language.
    std::string introduction, membersWantedComment, tactics;
    bool speaksForItself = false;
    List<int64_t> wonEmblems;
    framework::ServerDate foundedAt;  // no date for clubs of the town
    int64_t interested = 0;  // how many people of the town have wanted to join it since then

    bool LooksForMembers() const { return membersWantedFlg == 1; }
    bool IsOpenToAll() const { return autoEnrollmentFlg == 1; }
    const ClubMember* Find(int64_t playerId) const { return members.Find(&ClubMember::playerId, playerId); }
};
RECORD(Club, id, name, mGuildEmblemId, members, mGuildPlayStyleId, autoEnrollmentFlg, membersWantedFlg,
       guildBattleStyleType, lang, introduction, membersWantedComment, tactics, speaksForItself, wonEmblems, foundedAt,
       interested)

// All clubs. Their lists of members are the only place that tells who is in which club.
struct Clubs {
    List<Club> clubs;
    int64_t lastId = 0;  // the highest id ever given to a club; ids are never used again

    void Begin();  // creates the clubs of the town
    void Mend();
    const Club* Find(int64_t id) const { return clubs.Find(&Club::id, id); }
};
RECORD(Clubs, clubs, lastId)
WORLD_PART(Clubs, "clubs")

}  // namespace sandbox
