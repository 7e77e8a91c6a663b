#include "engine_core/common_data/guilds/guild_data.h"

#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using Level = GuildAccessLevel;

GuildAccessLevel GuildAccessLevelOf(int64_t guildRoleMId) {
    auto role = master_data::GuildRoleMasterObject::FindRow(guildRoleMId);
    return role ? static_cast<Level>(role->accessLevel) : Level::None;
}

int64_t GuildRoleMIdOf(GuildAccessLevel level) {
    auto role = Tables()
                    .GuildRoleMaster()
                    .RowsBy(&master_data::GuildRoleMasterValueObject::accessLevel, static_cast<int64_t>(level))
                    .First();
    return role ? role->id : -1;
}

void GuildData::UpdateData(const networking::GuildGetGuildAPIResponse& response) {
    status = response.guild;
    battleStatus = response.guildBattleFlagDefenseStatus;
    combatPower = status.CombatPowerAsLong();
    members.Clear();
    for (const auto& member : status.guildMemberList) {
        const auto* battle = battleStatus.memberStatusList.Find(
            &networking::GuildBattleFlagDefenseMemberStatus::uMasterId, member.uMasterId);
        members.Add({member, battle ? battle->mGuildBattleRoleId : 0, battle && battle->position != 0});
    }
    SortMembers();
}

void GuildData::SortMembers() {
    members.Sort([](const GuildMemberData& a, const GuildMemberData& b) {
        auto place = [](const GuildMemberData& member) {
            Level level = GuildAccessLevelOf(member.status.mGuildRoleId);
            return IsGuildManager(level) ? level : Level::None;
        };
        return place(a) < place(b);
    });
}

GuildMemberData* GuildData::Find(int64_t uMasterId) {
    return members.Find([&](const GuildMemberData& member) { return member.status.uMasterId == uMasterId; });
}

GuildAccessLevel GuildData::AccessLevelOf(int64_t uMasterId) const {
    const auto* member = members.Find([&](const auto& each) { return each.status.uMasterId == uMasterId; });
    return member ? GuildAccessLevelOf(member->status.mGuildRoleId) : Level::NotAffiliation;
}

GuildSettings GuildData::Settings() const {
    return {.name = status.name,
            .introduction = status.introduction,
            .emblemMId = status.mGuildEmblemId,
            .activityPolicyMId = status.mGuildPlayStyleId,
            .recruitmentStatus = status.membersWantedFlg,
            .recruitmentComment = status.membersWantedComment,
            .isAutoEnrollment = status.autoEnrollmentFlg,
            .matchPolicy = static_cast<GuildMatchPolicy>(status.guildBattleStyleType),
            .commonLanguage = status.lang};
}

void GuildData::UpdateSettings(const GuildSettings& settings) {
    status.introduction = settings.introduction;
    status.mGuildEmblemId = settings.emblemMId;
    status.mGuildPlayStyleId = settings.activityPolicyMId;
    status.membersWantedFlg = settings.recruitmentStatus;
    status.membersWantedComment = settings.recruitmentComment;
    status.autoEnrollmentFlg = settings.isAutoEnrollment;
    status.guildBattleStyleType = static_cast<int64_t>(settings.matchPolicy);
    status.lang = settings.commonLanguage;
}

void GuildData::UpdateRole(int64_t uMasterId, int64_t guildRoleMId) {
    if (auto* member = Find(uMasterId)) member->status.mGuildRoleId = guildRoleMId;
    SortMembers();
}

void GuildData::UpdateBattleRole(int64_t uMasterId, int64_t battleRoleMId) {
    if (auto* member = Find(uMasterId)) member->battleRoleMId = battleRoleMId;
}

void GuildData::UpdateDefender(int64_t uMasterId, bool isDefenseMember) {
    if (auto* member = Find(uMasterId)) member->isDefenseMember = isDefenseMember;
}

void GuildData::RemoveMember(int64_t uMasterId) {
    members.RemoveAll([&](const GuildMemberData& member) { return member.status.uMasterId == uMasterId; });
    combatPower = 0;
    for (const GuildMemberData& member : members) combatPower += member.status.MaxCombatPowerAsLong();
}

}  // namespace engine_core::common_data
