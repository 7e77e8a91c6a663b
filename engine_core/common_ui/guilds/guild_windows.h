#pragma once

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// A guild with its people and past seasons. The player's own can be changed and left there, others be joined.
struct GuildInfoModalArgs {
    Ref<common_data::GuildData> guild;
    // It has invited the player: he answers there.
    bool isInvitation = false;
};
WINDOW(GuildInfo, GuildInfoModalArgs)

// The last look before it is founded.
struct GuildCreateGuildConfirmModalArgs {
    common_data::GuildSettings settings;
};
WINDOW(GuildCreateGuildConfirm, GuildCreateGuildConfirmModalArgs, bool)

// The new one, or none if it keeps its own.
struct GuildSelectEmblemModalArgs {
    int64_t emblemMId = 0;
    List<int64_t> offered;
};
WINDOW(GuildSelectEmblem, GuildSelectEmblemModalArgs, Optional<int64_t>)

// Those of the player's own guild show him the same data as the page below, and change them. True if they have.
struct OwnGuildArgs {
    Ref<common_data::GuildData> guild;
};
WINDOW(GuildEditGuildTop, OwnGuildArgs, bool)
WINDOW(GuildInformationBoard, OwnGuildArgs)
WINDOW(GuildEditInformationBoard, OwnGuildArgs, bool)
struct GuildMemberPostManageModalArgs {
    Ref<common_data::GuildData> guild;
    int64_t uMasterId = 0;
};
WINDOW(GuildMemberPostManage, GuildMemberPostManageModalArgs, bool)

// Whether the player wants to be invited, and into which guilds. True if he has changed it.
WINDOW(GuildSolicitationSettings, NoArguments, bool)

// Whom a guild looks for; 0 and nothing stand for any.
struct GuildCandidateWishes {
    int64_t powerFrom = 0;
    int64_t powerTo = 0;
    int64_t guildRankMId = 0;
    int64_t activityPolicyMId = 0;
    int64_t matchPolicy = 0;
    std::string language;
};
WINDOW(GuildFindMemberSetting, GuildCandidateWishes, Optional<GuildCandidateWishes>)

// With some words to go with it. True if it has been sent.
struct GuildInvitationUserModalArgs {
    int64_t uMasterId = 0;
    std::string name;
};
WINDOW(GuildInvitationUser, GuildInvitationUserModalArgs, bool)

// How a guild prepares for a battle for flags: who defends, who has which role, and its symbol. Each change goes out at
// once, and into this data.
WINDOW(VersusGuildSetting, OwnGuildArgs)
struct VersusGuildBattleRoleDetailModalArgs {
    std::string description;
};
WINDOW(VersusGuildBattleRoleDetail, VersusGuildBattleRoleDetailModalArgs)
// Who shall have a role.
struct VersusGuildBattleRoleUserSettingModalArgs {
    Ref<common_data::GuildData> guild;
    int64_t battleRoleMId = 0;
};
WINDOW(VersusGuildBattleRoleUserSetting, VersusGuildBattleRoleUserSettingModalArgs)

}  // namespace engine_core::common_ui
