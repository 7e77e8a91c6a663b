/*
 * Covers the life of a guild as seen by the client: creating and editing it, finding others,
 * joining, inviting, managing members and leaving. Membership runs in two directions, a guild
 * inviting a user or a user asking a guild, and each has its own calls to agree, disagree and
 * cancel. Guilds are named by GMaster ids and users by UMaster ids, all plain int64_t, so only the
 * field names guard against a mix-up. Many answers add no fields, so after such a call the caller
 * has to reload whatever it shows.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/guilds.h"
#include "engine_core/networking/records/flag_defense/battles.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct GuildAgreeInvitationAPIPost : AppAPIPostBase {
    // The invited user answers, so the inviting guild is named, as in the disagree call.
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(GuildAgreeInvitationAPIPost, AppAPIPostBase, targetGMasterId)
struct GuildAgreeInvitationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildAgreeInvitationAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildAgreeInvitation, "guild/agreeInvitation")

struct GuildAgreeJoinRequestAPIPost : AppAPIPostBase {
    // Agreeing takes the id of the request itself, while GuildDisagreeJoinRequestAPIPost takes the
    // id of the user who asked. A screen that offers both needs to hold both ids.
    int64_t gJoinRequestId = 0;
};
RECORD_DERIVED(GuildAgreeJoinRequestAPIPost, AppAPIPostBase, gJoinRequestId)
struct GuildAgreeJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildAgreeJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildAgreeJoinRequest, "guild/agreeJoinRequest")

struct GuildCancelInvitationAPIPost : AppAPIPostBase {
    // Withdrawn from the guild's side, so the user is named; cancelling a join request is the
    // reverse and names the guild.
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(GuildCancelInvitationAPIPost, AppAPIPostBase, targetUMasterId)
struct GuildCancelInvitationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildCancelInvitationAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildCancelInvitation, "guild/cancelInvitation")

struct GuildCancelJoinRequestAPIPost : AppAPIPostBase {
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(GuildCancelJoinRequestAPIPost, AppAPIPostBase, targetGMasterId)
struct GuildCancelJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildCancelJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildCancelJoinRequest, "guild/cancelJoinRequest")

struct GuildCreateAPIPost : AppAPIPostBase {
    // The name is set here at creation. GuildEditAPIPost has no name, and a later change goes
    // through GuildUpdateNameAPIPost.
    std::string name;
    int64_t mGuildEmblemId = 0;
    std::string introduction;
    int64_t mGuildPlayStyleId = 0;
    // The Flg members are int64_t, not bool, so compare them with 0 instead of testing them
    // against true.
    int64_t membersWantedFlg = 0;
    std::string membersWantedComment;
    int64_t autoEnrollmentFlg = 0;
    int64_t guildBattleStyleType = 0;
    int64_t participationPriorityType = 0;
    std::string lang;
};
// The macro knows only the members passed to it, so a new or renamed field has to be changed in
// this list as well as in the struct.
RECORD_DERIVED(GuildCreateAPIPost, AppAPIPostBase, name, mGuildEmblemId, introduction, mGuildPlayStyleId,
               membersWantedFlg, membersWantedComment, autoEnrollmentFlg, guildBattleStyleType,
               participationPriorityType, lang)
struct GuildCreateAPIResponse : AppAPIResponseBase {
    GuildGuildStatus guild;
};
RECORD_DERIVED(GuildCreateAPIResponse, AppAPIResponseBase, guild)
ENDPOINT(GuildCreate, "guild/create")

struct GuildDisagreeInvitationAPIPost : AppAPIPostBase {
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(GuildDisagreeInvitationAPIPost, AppAPIPostBase, targetGMasterId)
struct GuildDisagreeInvitationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildDisagreeInvitationAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildDisagreeInvitation, "guild/disagreeInvitation")

struct GuildDisagreeJoinRequestAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(GuildDisagreeJoinRequestAPIPost, AppAPIPostBase, targetUMasterId)
struct GuildDisagreeJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildDisagreeJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildDisagreeJoinRequest, "guild/disagreeJoinRequest")

struct GuildDissoluteAPIPost : AppAPIPostBase {};
// The post names no guild, so a caller should be sure of the current guild before sending it.
RECORD_DERIVED(GuildDissoluteAPIPost, AppAPIPostBase)
struct GuildDissoluteAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildDissoluteAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildDissolute, "guild/dissolute")

struct GuildEditAPIPost : AppAPIPostBase {
    // No member here marks a value as unchanged. Start from the current guild settings and alter
    // what is needed; otherwise an untouched member goes along as 0 or an empty string.
    int64_t mGuildEmblemId = 0;
    std::string introduction;
    int64_t mGuildPlayStyleId = 0;
    int64_t membersWantedFlg = 0;
    std::string membersWantedComment;
    int64_t autoEnrollmentFlg = 0;
    int64_t guildBattleStyleType = 0;
    // Found only in the edit post; the create post has no such field.
    std::string tactics;
    int64_t participationPriorityType = 0;
    std::string lang;
};
RECORD_DERIVED(GuildEditAPIPost, AppAPIPostBase, mGuildEmblemId, introduction, mGuildPlayStyleId, membersWantedFlg,
               membersWantedComment, autoEnrollmentFlg, guildBattleStyleType, tactics, participationPriorityType, lang)
struct GuildEditAPIResponse : AppAPIResponseBase {
    // The guild after the edit, in the type used by create and getGuild, so it can replace the
    // held copy.
    GuildGuildStatus guild;
};
RECORD_DERIVED(GuildEditAPIResponse, AppAPIResponseBase, guild)
ENDPOINT(GuildEdit, "guild/edit")

struct GuildEditBuildEmblemAPIPost : AppAPIPostBase {
    // Emblem layers are sent as one list, so pass the full set and not just the layer that
    // changed.
    List<BuildEmblemEmblemLayer> emblemLayerList;
};
RECORD_DERIVED(GuildEditBuildEmblemAPIPost, AppAPIPostBase, emblemLayerList)
struct GuildEditBuildEmblemAPIResponse : AppAPIResponseBase {};
// The answer does not return the guild, unlike GuildEditAPIResponse, so a held copy keeps its old
// emblem until it is updated.
RECORD_DERIVED(GuildEditBuildEmblemAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildEditBuildEmblem, "guild/editBuildEmblem")

struct GuildGetGuildAPIPost : AppAPIPostBase {
    int64_t gMasterId = 0;
};
RECORD_DERIVED(GuildGetGuildAPIPost, AppAPIPostBase, gMasterId)
struct GuildGetGuildAPIResponse : AppAPIResponseBase {
    GuildGuildStatus guild;
    // A list of matchings, while the flag defense state below is a single record; the two kinds of
    // guild battle are reported separately.
    List<GuildBattleMatchingMatchingStatus> guildBattleMatchingList;
    // The same element type as in getJoinRequest and searchGuild, so one list view can show all
    // three.
    List<GuildSearchGuildStatus> joinRequestGuildList;
    GuildBattleFlagDefenseGuildStatus guildBattleFlagDefenseStatus;
};
RECORD_DERIVED(GuildGetGuildAPIResponse, AppAPIResponseBase, guild, guildBattleMatchingList, joinRequestGuildList,
               guildBattleFlagDefenseStatus)
ENDPOINT(GuildGetGuild, "guild/getGuild")

struct GuildGetInvitationGuildListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GuildGetInvitationGuildListAPIPost, AppAPIPostBase)
struct GuildGetInvitationGuildListAPIResponse : AppAPIResponseBase {
    List<GuildInvitationInvitationStatus> invitationList;
    // An int64_t here but a bool in GuildUpdateUserInvitationAPIPost; convert with a comparison to
    // 0 when passing the setting on.
    int64_t allowsGuildInvitation = 0;
};
RECORD_DERIVED(GuildGetInvitationGuildListAPIResponse, AppAPIResponseBase, invitationList, allowsGuildInvitation)
ENDPOINT(GuildGetInvitationGuildList, "guild/getInvitationGuildList")

struct GuildGetInvitationUserListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GuildGetInvitationUserListAPIPost, AppAPIPostBase)
struct GuildGetInvitationUserListAPIResponse : AppAPIResponseBase {
    // Shares its element type with searchInvitationUser, so users already invited and users found
    // by a search can be shown alike.
    List<UserGuildInvitationUserStatus> userList;
};
RECORD_DERIVED(GuildGetInvitationUserListAPIResponse, AppAPIResponseBase, userList)
ENDPOINT(GuildGetInvitationUserList, "guild/getInvitationUserList")

struct GuildGetJoinRequestAPIPost : AppAPIPostBase {};
RECORD_DERIVED(GuildGetJoinRequestAPIPost, AppAPIPostBase)
struct GuildGetJoinRequestAPIResponse : AppAPIResponseBase {
    // Holds guilds, not users: this is the list of guilds tied to the player's requests, not the
    // applicants to a guild.
    List<GuildSearchGuildStatus> guildList;
};
RECORD_DERIVED(GuildGetJoinRequestAPIResponse, AppAPIResponseBase, guildList)
ENDPOINT(GuildGetJoinRequest, "guild/getJoinRequest")

struct GuildGetLogAPIPost : AppAPIPostBase {
    // The place in the log is given as a date, not a page number; take it from server data rather
    // than the device clock, which may differ.
    ServerDate lastLogCreatedAt;
};
RECORD_DERIVED(GuildGetLogAPIPost, AppAPIPostBase, lastLogCreatedAt)
struct GuildGetLogAPIResponse : AppAPIResponseBase {
    List<GuildLogGuildActionLog> gActionLogList;
};
RECORD_DERIVED(GuildGetLogAPIResponse, AppAPIResponseBase, gActionLogList)
ENDPOINT(GuildGetLog, "guild/getLog")

struct GuildJoinAPIPost : AppAPIPostBase {
    // The same shape as GuildJoinRequestAPIPost. Only the endpoint decides between joining and
    // asking to join, so choose it with care.
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(GuildJoinAPIPost, AppAPIPostBase, targetGMasterId)
struct GuildJoinAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildJoinAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildJoin, "guild/join")

struct GuildJoinRequestAPIPost : AppAPIPostBase {
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(GuildJoinRequestAPIPost, AppAPIPostBase, targetGMasterId)
struct GuildJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildJoinRequest, "guild/joinRequest")

struct GuildKickAPIPost : AppAPIPostBase {
    // Names the member to remove; the guild is not part of the post.
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(GuildKickAPIPost, AppAPIPostBase, targetUMasterId)
struct GuildKickAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildKickAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildKick, "guild/kick")

struct GuildSearchGuildAPIPost : AppAPIPostBase {
    std::string name;
    // The From and To members form ranges, and both ends start at 0. Setting only mGuildRankIdFrom
    // to 5 leaves the pair 5 and 0, so fill in both ends of a range together.
    int64_t mGuildRankIdFrom = 0;
    int64_t mGuildRankIdTo = 0;
    int64_t numberOfPeopleFrom = 0;
    int64_t numberOfPeopleTo = 0;
    // The filters from here on use the same names as the settings in the create and edit posts,
    // which makes it easy to see what a search matches against.
    int64_t mGuildPlayStyleId = 0;
    int64_t autoEnrollmentFlg = 0;
    int64_t membersWantedFlg = 0;
    int64_t guildBattleStyleType = 0;
    int64_t participationPriorityType = 0;
    std::string lang;
};
RECORD_DERIVED(GuildSearchGuildAPIPost, AppAPIPostBase, name, mGuildRankIdFrom, mGuildRankIdTo, numberOfPeopleFrom,
               numberOfPeopleTo, mGuildPlayStyleId, autoEnrollmentFlg, membersWantedFlg, guildBattleStyleType,
               participationPriorityType, lang)
struct GuildSearchGuildAPIResponse : AppAPIResponseBase {
    List<GuildSearchGuildStatus> guildList;
};
RECORD_DERIVED(GuildSearchGuildAPIResponse, AppAPIResponseBase, guildList)
ENDPOINT(GuildSearchGuild, "guild/searchGuild")

struct GuildSearchInvitationUserAPIPost : AppAPIPostBase {
    std::string name;
    // Combat power is held as text, unlike the other ranges. Comparing the strings directly goes
    // character by character and puts "9" after "10", so convert them to numbers before checking
    // that From is not above To.
    std::string combatPowerFrom;
    std::string combatPowerTo;
    // These filters correspond to the guildInvitation settings that a user stores through
    // GuildUpdateUserInvitationAPIPost, although the names are shorter here.
    int64_t guildRank = 0;
    int64_t playStyleType = 0;
    int64_t guildBattleType = 0;
    int64_t participationPriorityType = 0;
    std::string lang;
};
RECORD_DERIVED(GuildSearchInvitationUserAPIPost, AppAPIPostBase, name, combatPowerFrom, combatPowerTo, guildRank,
               playStyleType, guildBattleType, participationPriorityType, lang)
struct GuildSearchInvitationUserAPIResponse : AppAPIResponseBase {
    List<UserGuildInvitationUserStatus> userList;
};
RECORD_DERIVED(GuildSearchInvitationUserAPIResponse, AppAPIResponseBase, userList)
ENDPOINT(GuildSearchInvitationUser, "guild/searchInvitationUser")

struct GuildSendInvitationAPIPost : AppAPIPostBase {
    // Several user ids go into one string instead of a List<int64_t>, so the caller has to join
    // them before filling in the post.
    std::string targetUMasterIdListStr;
    std::string message;
};
RECORD_DERIVED(GuildSendInvitationAPIPost, AppAPIPostBase, targetUMasterIdListStr, message)
struct GuildSendInvitationAPIResponse : AppAPIResponseBase {
    // Only a total. If five users were addressed and this says 3, it does not tell which two were
    // left out; getInvitationUserList can show who is invited now.
    int64_t successCount = 0;
};
RECORD_DERIVED(GuildSendInvitationAPIResponse, AppAPIResponseBase, successCount)
ENDPOINT(GuildSendInvitation, "guild/sendInvitation")

struct GuildUpdateNameAPIPost : AppAPIPostBase {
    std::string name;
};
RECORD_DERIVED(GuildUpdateNameAPIPost, AppAPIPostBase, name)
struct GuildUpdateNameAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildUpdateNameAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildUpdateName, "guild/updateName")

struct GuildUpdateRoleAPIPost : AppAPIPostBase {
    // Two user ids of the same type stand side by side, so assign them by name. Swapping them
    // compiles and would give the role change to the wrong member.
    int64_t beforeUMasterId = 0;
    int64_t targetUMasterId = 0;
    int64_t mGuildRoleId = 0;
};
RECORD_DERIVED(GuildUpdateRoleAPIPost, AppAPIPostBase, beforeUMasterId, targetUMasterId, mGuildRoleId)
struct GuildUpdateRoleAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildUpdateRoleAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildUpdateRole, "guild/updateRole")

struct GuildUpdateUserInvitationAPIPost : AppAPIPostBase {
    // Starts as false, so a post built only to change the message would also turn invitations off
    // unless this is set again.
    bool allowsGuildInvitation = false;
    int64_t guildInvitationGuildRank = 0;
    int64_t guildInvitationPlayStyleType = 0;
    int64_t guildInvitationGuildBattleType = 0;
    std::string guildInvitationMessage;
    // The one preference here without guildInvitation in its name; it matches
    // participationPriorityType in the user search.
    int64_t participationPriorityType = 0;
    std::string guildInvitationLang;
};
RECORD_DERIVED(GuildUpdateUserInvitationAPIPost, AppAPIPostBase, allowsGuildInvitation, guildInvitationGuildRank,
               guildInvitationPlayStyleType, guildInvitationGuildBattleType, guildInvitationMessage,
               participationPriorityType, guildInvitationLang)
struct GuildUpdateUserInvitationAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildUpdateUserInvitationAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildUpdateUserInvitation, "guild/updateUserInvitation")

struct GuildWithdrawAPIPost : AppAPIPostBase {};
// Like dissolving, leaving takes no arguments, so the two differ only by endpoint; confirm the
// choice with the player before the call.
RECORD_DERIVED(GuildWithdrawAPIPost, AppAPIPostBase)
struct GuildWithdrawAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GuildWithdrawAPIResponse, AppAPIResponseBase)
ENDPOINT(GuildWithdraw, "guild/withdraw")

}  // namespace engine_core::networking
