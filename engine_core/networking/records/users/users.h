/*
 * Keeps two views of a user apart: UserLoggedIn, with private matters such as payments and
 * consent, and UserProfileUserStatus, with the guild, deck and characters of a profile. They are
 * separate structs with no conversion between them, so a change to a name or server id in one
 * doesn't reach the other. Nested parts are held by value, and the records compute and check
 * nothing.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/characters/trained_characters.h"
#include "engine_core/networking/records/community/guild_summary.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

// The player's own record.
struct UserLoggedIn {
    int64_t uMasterId = 0;
    std::string friendCode;
    int64_t userType = 0;
    std::string name;
    int64_t gender = 0;
    int64_t gMasterId = 0;
    int64_t mServerId = 0;
    int64_t mServerIdOriginal = 0;
    int64_t mIconId = 0;
    // Parse it before comparing or adding: as strings, "9" sorts after "10".
    // UserProfileBattleStatus keeps combatPower as int64_t, so the two can't be compared directly.
    std::string maxCombatPower;  // decimal text
    int64_t maxDeckRank = 0;
    List<int64_t> finishedTutorialNumberList;
    bool isTermsAgreed = false;
    bool hasRegisteredBirthday = false;
    bool hasParentalConsent = false;
    // Two plain numbers that nothing here compares. A limit of 0 can't be told from a limit that
    // was never filled in.
    int64_t monthPayment = 0;
    int64_t monthPaymentLimit = 0;
    bool isPaid = false;
    int64_t paymentPenaltyLevel = 0;
    bool allowsGuildInvitation = false;
    int64_t guildInvitationGuildRank = 0;
    int64_t guildInvitationPlayStyleType = 0;
    int64_t guildInvitationGuildBattleType = 0;
    std::string guildInvitationMessage;
    int64_t guildParticipationPriorityType = 0;
    int64_t gUnionId = 0;
    std::string guildInvitationLang;
    int64_t freeBattleInvitation = 0;
    int64_t freeBattleHomeNotification = 0;
    int64_t isContentRestrictions = 0;
    std::string customIconUrl;
};
RECORD(UserLoggedIn, uMasterId, friendCode, userType, name, gender, gMasterId, mServerId, mServerIdOriginal, mIconId,
       maxCombatPower, maxDeckRank, finishedTutorialNumberList, isTermsAgreed, hasRegisteredBirthday,
       hasParentalConsent, monthPayment, monthPaymentLimit, isPaid, paymentPenaltyLevel, allowsGuildInvitation,
       guildInvitationGuildRank, guildInvitationPlayStyleType, guildInvitationGuildBattleType, guildInvitationMessage,
       guildParticipationPriorityType, gUnionId, guildInvitationLang, freeBattleInvitation, freeBattleHomeNotification,
       isContentRestrictions, customIconUrl)

struct UserProfileUserStatusExtension {
    int64_t mUserProfileExtensionId = 0;
    std::string value;
    int64_t accessLevel = 0;
};
RECORD(UserProfileUserStatusExtension, mUserProfileExtensionId, value, accessLevel)

struct UserProfileCardData {
    int64_t mProfileFrameId = 0;
    int64_t mProfileCharaId = 0;
    int64_t mProfileBackgroundId = 0;
    List<int64_t> mCharaLibraryVoiceIdList;
    List<int64_t> mEmblemIdList;
    List<int64_t> mChatStampIdList;
};
RECORD(UserProfileCardData, mProfileFrameId, mProfileCharaId, mProfileBackgroundId, mCharaLibraryVoiceIdList,
       mEmblemIdList, mChatStampIdList)

// The part of a user that other players can see.
struct UserProfileUserStatus {
    int64_t uMasterId = 0;
    std::string name;
    int64_t gender = 0;
    int64_t mIconId = 0;
    // Text, not a date type, so it has to be parsed before it is compared with a time.
    std::string lastLogin;
    std::string friendCode;
    int64_t mServerId = 0;
    int64_t level = 0;
    int64_t mTitleId = 0;
    std::string wordIntroduction;
    // The object exists whether or not the user has a guild, so its contents have to tell the two
    // cases apart.
    GuildGuildSummary guild;
    DeckBase deck;
    List<CharaV2Base> friendDeckCharaList;
    List<CharaV2Base> charaList;
    List<CharaVariableProfileStatus> charaVariableList;
    List<UserProfileUserStatusExtension> profileExtensionList;
    // These five permissions start false, so an unfilled record allows none of the actions. They
    // are independent: canFollow says nothing about canLike.
    bool canYell = false;
    bool canBlock = false;
    bool canFollow = false;
    bool canInvitation = false;
    bool canLike = false;
    UserProfileCardData profileCardData;
    int64_t likeCount = 0;
    List<int64_t> mFactionTagAdminTagIdList;
    bool changedGender = false;
    bool changedName = false;
};
RECORD(UserProfileUserStatus, uMasterId, name, gender, mIconId, lastLogin, friendCode, mServerId, level, mTitleId,
       wordIntroduction, guild, deck, friendDeckCharaList, charaList, charaVariableList, profileExtensionList, canYell,
       canBlock, canFollow, canInvitation, canLike, profileCardData, likeCount, mFactionTagAdminTagIdList,
       changedGender, changedName)

struct UserProfileBattleStatus {
    int64_t combatPower = 0;
    // A list of number lists, wrapped because the server's format can't nest lists directly; the
    // numbers are in each element's l.
    List<WrapperIntList> paramList;
};
RECORD(UserProfileBattleStatus, combatPower, paramList)

}  // namespace engine_core::networking
