#pragma once

#include "engine_core/common_data/guilds/guild_match_policy.h"
#include "engine_core/networking/endpoints/guild.h"

namespace engine_core::common_data {

// What somebody may do in his guild. `NotAffiliation` is somebody outside of it, `None` an ordinary member.
enum class GuildAccessLevel : int64_t { NotAffiliation, Master, SubMaster, None };

GuildAccessLevel GuildAccessLevelOf(int64_t guildRoleMId);
// The id of the post with these rights; -1 if the tables have none.
int64_t GuildRoleMIdOf(GuildAccessLevel level);
inline bool IsGuildManager(GuildAccessLevel level) {
    return level == GuildAccessLevel::Master || level == GuildAccessLevel::SubMaster;
}

// What a manager can change of a guild. The values here are those that the form for a new guild begins with.
struct GuildSettings {
    std::string name;
    std::string introduction;
    int64_t emblemMId = 1;
    int64_t activityPolicyMId = 1;
    int64_t recruitmentStatus = 1;  // 1: looks for members
    std::string recruitmentComment;
    int64_t isAutoEnrollment = 1;  // 1: everybody may join, 2: a manager decides
    GuildMatchPolicy matchPolicy = GuildMatchPolicy::Positive;
    std::string commonLanguage;

    bool operator==(const GuildSettings&) const = default;
};

struct GuildMemberData {
    networking::GuildMemberMemberStatus status;
    // The member's role in the guild's battles; 0 without one.
    int64_t battleRoleMId = 0;
    bool isDefenseMember = false;
};

// A guild as its pages show it: what the server has told, and what the player has changed since.
class GuildData : public Object {
public:
    explicit GuildData(const networking::GuildGetGuildAPIResponse& response) { UpdateData(response); }
    void UpdateData(const networking::GuildGetGuildAPIResponse& response);

    const networking::GuildGuildStatus& Status() const { return status; }
    const networking::GuildBattleFlagDefenseGuildStatus& BattleStatus() const { return battleStatus; }
    int64_t CombatPower() const { return combatPower; }
    // The leader comes first.
    const List<GuildMemberData>& Members() const { return members; }
    // `NotAffiliation` for somebody who isn't a member.
    GuildAccessLevel AccessLevelOf(int64_t uMasterId) const;

    GuildSettings Settings() const;
    // The server's reply to a change says only that it worked, so the page enters the change here. The name has a
    // request of its own: `UpdateSettings` leaves it.
    void UpdateSettings(const GuildSettings& settings);
    void UpdateTactics(const std::string& tactics) { status.tactics = tactics; }
    void UpdateRole(int64_t uMasterId, int64_t guildRoleMId);
    void UpdateBattleRole(int64_t uMasterId, int64_t battleRoleMId);
    void UpdateDefender(int64_t uMasterId, bool isDefenseMember);
    void UpdateSymbol(const networking::GuildBattleFlagDefenseGuildChara& symbol) {
        battleStatus.selectedGChara = symbol;
    }
    void RemoveMember(int64_t uMasterId);

private:
    GuildMemberData* Find(int64_t uMasterId);
    void SortMembers();

    networking::GuildGuildStatus status;
    networking::GuildBattleFlagDefenseGuildStatus battleStatus;
    int64_t combatPower = 0;
    List<GuildMemberData> members = List<GuildMemberData>::Empty();
};

}  // namespace engine_core::common_data
