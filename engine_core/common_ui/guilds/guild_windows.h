#pragma once

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// A guild with its members and past seasons. Members can manage or leave it there, and others can ask to join.
struct GuildInfoModalArgs {
    Ref<common_data::GuildData> guild;
    // The guild has invited the player: the window lets him accept or decline.
    bool isInvitation = false;
};
WINDOW(GuildInfo, GuildInfoModalArgs)

// Shows a new guild's settings once more before it is founded. True if the player agrees.
struct GuildCreateGuildConfirmModalArgs {
    common_data::GuildSettings settings;
};
WINDOW(GuildCreateGuildConfirm, GuildCreateGuildConfirmModalArgs, bool)

// Lets the player choose an emblem. No value if he keeps the old one.
struct GuildSelectEmblemModalArgs {
    int64_t emblemMId = 0;
    List<int64_t> offered;
};
WINDOW(GuildSelectEmblem, GuildSelectEmblemModalArgs, Optional<int64_t>)

// Windows for the player's own guild. They share its data with the page below and enter their changes there. True if
// something has changed.
struct OwnGuildArgs {
    Ref<common_data::GuildData> guild;
};
WINDOW(GuildEditGuildTop, OwnGuildArgs, bool)
WINDOW(GuildInformationBoard, OwnGuildArgs)
WINDOW(GuildEditInformationBoard, OwnGuildArgs)
struct GuildMemberPostManageModalArgs {
    Ref<common_data::GuildData> guild;
    int64_t uMasterId = 0;
};
WINDOW(GuildMemberPostManage, GuildMemberPostManageModalArgs, bool)

// Whether the player wants to be invited, and into which guilds. True if he has changed it.
WINDOW(GuildSolicitationSettings, NoArguments, bool)

// What a guild wants of new members. 0 and an empty text stand for "any".
struct GuildCandidateWishes {
    int64_t powerFrom = 0;
    int64_t powerTo = 0;
    int64_t guildRankMId = 0;
    int64_t activityPolicyMId = 0;
    int64_t matchPolicy = 0;
    std::string language;
};
WINDOW(GuildFindMemberSetting, GuildCandidateWishes, Optional<GuildCandidateWishes>)

// Asks for a few words to go with an invitation, and sends it. True if it has been sent.
struct GuildInvitationUserModalArgs {
    int64_t uMasterId = 0;
    std::string name;
};
WINDOW(GuildInvitationUser, GuildInvitationUserModalArgs, bool)

// How a guild prepares for a battle for flags: who defends, who has which role, and its symbol. Each change is sent at
// once, and entered into `guild`.
WINDOW(VersusGuildSetting, OwnGuildArgs)
struct VersusGuildBattleRoleDetailModalArgs {
    std::string description;
};
WINDOW(VersusGuildBattleRoleDetail, VersusGuildBattleRoleDetailModalArgs)
// Gives a role to members.
struct VersusGuildBattleRoleUserSettingModalArgs {
    Ref<common_data::GuildData> guild;
    int64_t battleRoleMId = 0;
};
WINDOW(VersusGuildBattleRoleUserSetting, VersusGuildBattleRoleUserSettingModalArgs)

}  // namespace engine_core::common_ui
