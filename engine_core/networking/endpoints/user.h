#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/characters/enhancement.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/device.h"
#include "engine_core/networking/records/events/dungeons.h"
#include "engine_core/networking/records/events/hunts.h"
#include "engine_core/networking/records/events/idling.h"
#include "engine_core/networking/records/events/journeys.h"
#include "engine_core/networking/records/server_settings.h"
#include "engine_core/networking/records/training/festivals.h"
#include "engine_core/networking/records/users/custom_icons.h"
#include "engine_core/networking/records/users/factions.h"
#include "engine_core/networking/records/users/servers.h"
#include "engine_core/networking/records/users/users.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct UserAuthPlatformAPIPost : AppAPIPostBase {
    int64_t authType = 0;
    std::string token;
};
RECORD_DERIVED(UserAuthPlatformAPIPost, AppAPIPostBase, authType, token)
struct UserAuthPlatformAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserAuthPlatformAPIResponse, AppAPIResponseBase)
ENDPOINT(UserAuthPlatform, "user/authPlatform")

struct UserAuthTransferMailAPIPost : AppAPIPostBase {
    std::string authCode;
};
RECORD_DERIVED(UserAuthTransferMailAPIPost, AppAPIPostBase, authCode)
struct UserAuthTransferMailAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserAuthTransferMailAPIResponse, AppAPIResponseBase)
ENDPOINT(UserAuthTransferMail, "user/authTransferMail")

struct UserChangeTransferPasswordAPIPost : AppAPIPostBase {
    std::string newPassword;
};
RECORD_DERIVED(UserChangeTransferPasswordAPIPost, AppAPIPostBase, newPassword)
struct UserChangeTransferPasswordAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserChangeTransferPasswordAPIResponse, AppAPIResponseBase)
ENDPOINT(UserChangeTransferPassword, "user/changeTransferPassword")

struct UserCreateAPIPost : AppAPIPostBase {
    std::string name;
    int64_t gender = 0;
    int64_t ignoreLogin = 0;
    ServerDate lastTermsAgreementAt;
    DeviceDeviceInfo deviceInfo;
    std::string inflowRouteType;
};
RECORD_DERIVED(UserCreateAPIPost, AppAPIPostBase, name, gender, ignoreLogin, lastTermsAgreementAt, deviceInfo,
               inflowRouteType)
struct UserCreateAPIResponse : AppAPIResponseBase {
    std::string appToken;
    std::string sessionId;
    std::string loginId;
    int64_t uMasterId = 0;
};
RECORD_DERIVED(UserCreateAPIResponse, AppAPIResponseBase, appToken, sessionId, loginId, uMasterId)
ENDPOINT(UserCreate, "user/create")

struct UserCreateOtherServerUserAPIPost : AppAPIPostBase {
    std::string name;
    int64_t gender = 0;
    int64_t ignoreLogin = 0;
    ServerDate lastTermsAgreementAt;
    DeviceDeviceInfo deviceInfo;
    int64_t mServerId = 0;
    std::string inflowRouteType;
};
RECORD_DERIVED(UserCreateOtherServerUserAPIPost, AppAPIPostBase, name, gender, ignoreLogin, lastTermsAgreementAt,
               deviceInfo, mServerId, inflowRouteType)
struct UserCreateOtherServerUserAPIResponse : AppAPIResponseBase {
    std::string appToken;
    std::string sessionId;
    std::string loginId;
    int64_t uMasterId = 0;
};
RECORD_DERIVED(UserCreateOtherServerUserAPIResponse, AppAPIResponseBase, appToken, sessionId, loginId, uMasterId)
ENDPOINT(UserCreateOtherServerUser, "user/createOtherServerUser")

struct UserDeleteCustomIconAPIPost : AppAPIPostBase {
    int64_t idx = 0;
};
RECORD_DERIVED(UserDeleteCustomIconAPIPost, AppAPIPostBase, idx)
struct UserDeleteCustomIconAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserDeleteCustomIconAPIResponse, AppAPIResponseBase)
ENDPOINT(UserDeleteCustomIcon, "user/deleteCustomIcon")

struct UserEmailPasswordResetFinishAPIPost : AppAPIPostBase {
    std::string mailAddress;
    std::string password;
    std::string authCode;
    DeviceDeviceInfo deviceInfo;
};
RECORD_DERIVED(UserEmailPasswordResetFinishAPIPost, AppAPIPostBase, mailAddress, password, authCode, deviceInfo)
struct UserEmailPasswordResetFinishAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserEmailPasswordResetFinishAPIResponse, AppAPIResponseBase)
ENDPOINT(UserEmailPasswordResetFinish, "user/emailPasswordResetFinish")

struct UserEmailPasswordResetStartAPIPost : AppAPIPostBase {
    std::string mailAddress;
};
RECORD_DERIVED(UserEmailPasswordResetStartAPIPost, AppAPIPostBase, mailAddress)
struct UserEmailPasswordResetStartAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserEmailPasswordResetStartAPIResponse, AppAPIResponseBase)
ENDPOINT(UserEmailPasswordResetStart, "user/emailPasswordResetStart")

struct UserGenerateNameAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGenerateNameAPIPost, AppAPIPostBase)
struct UserGenerateNameAPIResponse : AppAPIResponseBase {
    std::string generatedName;
};
RECORD_DERIVED(UserGenerateNameAPIResponse, AppAPIResponseBase, generatedName)
ENDPOINT(UserGenerateName, "user/generateName")

struct UserGenerateOneTimeTokenAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGenerateOneTimeTokenAPIPost, AppAPIPostBase)
struct UserGenerateOneTimeTokenAPIResponse : AppAPIResponseBase {
    std::string oneTimeToken;
};
RECORD_DERIVED(UserGenerateOneTimeTokenAPIResponse, AppAPIResponseBase, oneTimeToken)
ENDPOINT(UserGenerateOneTimeToken, "user/generateOneTimeToken")

struct UserGetCustomIconAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGetCustomIconAPIPost, AppAPIPostBase)
struct UserGetCustomIconAPIResponse : AppAPIResponseBase {
    List<UserResourceUserCustomIcon> customIconList;
};
RECORD_DERIVED(UserGetCustomIconAPIResponse, AppAPIResponseBase, customIconList)
ENDPOINT(UserGetCustomIcon, "user/getCustomIcon")

struct UserGetDataAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGetDataAPIPost, AppAPIPostBase)
struct UserGetDataAPIResponse : AppAPIResponseBase {
    UserLoggedIn user;
    NativeApiConf conf;
    List<int64_t> followUMasterIdList;
    List<int64_t> guildUMasterIdList;
    List<int64_t> todayYelledUMasterIdList;
    HuntUserPending huntPending;
    List<DeckBase> deckList;
    List<WrapperIntList> useTypePartyNumberList;
    List<FestivalEffectStatus> festivalEffectStatusList;
    List<WrapperIntList> pushSettingList;
    DataRegionRestrictionData regionRestrictionData;
    List<AdRewardUserStatus> uAdRewardList;
    List<PlayerEnhanceData> playerEnhanceList;
    UserFactionInfo factionInfo;
    ArmamentOpen armamentOpen;
    List<JourneyJourneyStatus> journeyStatusList;
    IdlingIdlingStatus idlingStatus;
    DungeonRestartPending dungeonPending;
};
RECORD_DERIVED(UserGetDataAPIResponse, AppAPIResponseBase, user, conf, followUMasterIdList, guildUMasterIdList,
               todayYelledUMasterIdList, huntPending, deckList, useTypePartyNumberList, festivalEffectStatusList,
               pushSettingList, regionRestrictionData, uAdRewardList, playerEnhanceList, factionInfo, armamentOpen,
               journeyStatusList, idlingStatus, dungeonPending)
ENDPOINT(UserGetData, "user/getData")

struct UserGetDateChangeDataAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGetDateChangeDataAPIPost, AppAPIPostBase)
struct UserGetDateChangeDataAPIResponse : AppAPIResponseBase {
    List<int64_t> followUMasterIdList;
    List<int64_t> todayYelledUMasterIdList;
};
RECORD_DERIVED(UserGetDateChangeDataAPIResponse, AppAPIResponseBase, followUMasterIdList, todayYelledUMasterIdList)
ENDPOINT(UserGetDateChangeData, "user/getDateChangeData")

struct UserGetProfileAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(UserGetProfileAPIPost, AppAPIPostBase, targetUMasterId)
struct UserGetProfileAPIResponse : AppAPIResponseBase {
    UserProfileUserStatus user;
    int64_t allowsGuildInvitation = 0;
    List<ArmamentProfileArmament> armamentList;
    UserProfileBattleStatus battleStatus;
};
RECORD_DERIVED(UserGetProfileAPIResponse, AppAPIResponseBase, user, allowsGuildInvitation, armamentList, battleStatus)
ENDPOINT(UserGetProfile, "user/getProfile")

struct UserGetTransferSettingAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserGetTransferSettingAPIPost, AppAPIPostBase)
struct UserGetTransferSettingAPIResponse : AppAPIResponseBase {
    std::string loginId;
    std::string hasPassword;
    std::string mailAddress;
    List<PlatformAuthAccountLinkInfo> platformAuthList;
};
RECORD_DERIVED(UserGetTransferSettingAPIResponse, AppAPIResponseBase, loginId, hasPassword, mailAddress,
               platformAuthList)
ENDPOINT(UserGetTransferSetting, "user/getTransferSetting")

struct UserInitializeAPIPost : AppAPIPostBase {
    std::string name;
    int64_t gender = 0;
    int64_t mIconId = 0;
    std::string installUuid;
};
RECORD_DERIVED(UserInitializeAPIPost, AppAPIPostBase, name, gender, mIconId, installUuid)
struct UserInitializeAPIResponse : AppAPIResponseBase {
    std::string name;
    int64_t gender = 0;
    int64_t mIconId = 0;
};
RECORD_DERIVED(UserInitializeAPIResponse, AppAPIResponseBase, name, gender, mIconId)
ENDPOINT(UserInitialize, "user/initialize")

struct UserLoginAPIPost : AppAPIPostBase {
    std::string appToken;
};
RECORD_DERIVED(UserLoginAPIPost, AppAPIPostBase, appToken)
struct UserLoginAPIResponse : AppAPIResponseBase {
    int64_t uMasterId = 0;
    std::string sessionId;
    std::string loginId;
    ServerDate lastLoginAt;
    ServerDate createdAt;
};
RECORD_DERIVED(UserLoginAPIResponse, AppAPIResponseBase, uMasterId, sessionId, loginId, lastLoginAt, createdAt)
ENDPOINT(UserLogin, "user/login")

struct UserLoginServerShiftAPIPost : AppAPIPostBase {
    int64_t mServerId = 0;
};
RECORD_DERIVED(UserLoginServerShiftAPIPost, AppAPIPostBase, mServerId)
struct UserLoginServerShiftAPIResponse : AppAPIResponseBase {
    int64_t uMasterId = 0;
    std::string sessionId;
    std::string loginId;
    ServerDate lastLoginAt;
    ServerDate createdAt;
};
RECORD_DERIVED(UserLoginServerShiftAPIResponse, AppAPIResponseBase, uMasterId, sessionId, loginId, lastLoginAt,
               createdAt)
ENDPOINT(UserLoginServerShift, "user/loginServerShift")

struct UserRegisterPushUserIdAPIPost : AppAPIPostBase {
    std::string pushUserId;
    int64_t pushType = 0;
};
RECORD_DERIVED(UserRegisterPushUserIdAPIPost, AppAPIPostBase, pushUserId, pushType)
struct UserRegisterPushUserIdAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserRegisterPushUserIdAPIResponse, AppAPIResponseBase)
ENDPOINT(UserRegisterPushUserId, "user/registerPushUserId")

struct UserRegisterTransferMailTmpAPIPost : AppAPIPostBase {
    std::string mailAddress;
};
RECORD_DERIVED(UserRegisterTransferMailTmpAPIPost, AppAPIPostBase, mailAddress)
struct UserRegisterTransferMailTmpAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserRegisterTransferMailTmpAPIResponse, AppAPIResponseBase)
ENDPOINT(UserRegisterTransferMailTmp, "user/registerTransferMailTmp")

struct UserSaveFinishedTutorialAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UserSaveFinishedTutorialAPIPost, AppAPIPostBase)
struct UserSaveFinishedTutorialAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserSaveFinishedTutorialAPIResponse, AppAPIResponseBase)
ENDPOINT(UserSaveFinishedTutorial, "user/saveFinishedTutorial")

struct UserSendProfileLikeAPIPost : AppAPIPostBase {
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(UserSendProfileLikeAPIPost, AppAPIPostBase, targetUMasterId)
struct UserSendProfileLikeAPIResponse : AppAPIResponseBase {
    int64_t likeCount = 0;
};
RECORD_DERIVED(UserSendProfileLikeAPIResponse, AppAPIResponseBase, likeCount)
ENDPOINT(UserSendProfileLike, "user/sendProfileLike")

struct UserSetCustomIconAPIPost : AppAPIPostBase {
    int64_t idx = 0;
};
RECORD_DERIVED(UserSetCustomIconAPIPost, AppAPIPostBase, idx)
struct UserSetCustomIconAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserSetCustomIconAPIResponse, AppAPIResponseBase)
ENDPOINT(UserSetCustomIcon, "user/setCustomIcon")

struct UserTransferAPIPost : AppAPIPostBase {
    std::string loginId;
    std::string password;
    DeviceDeviceInfo deviceInfo;
    std::string inflowRouteType;
};
RECORD_DERIVED(UserTransferAPIPost, AppAPIPostBase, loginId, password, deviceInfo, inflowRouteType)
struct UserTransferAPIResponse : AppAPIResponseBase {
    std::string appToken;
};
RECORD_DERIVED(UserTransferAPIResponse, AppAPIResponseBase, appToken)
ENDPOINT(UserTransfer, "user/transfer")

struct UserTransferPlatformAPIPost : AppAPIPostBase {
    int64_t authType = 0;
    std::string token;
    DeviceDeviceInfo deviceInfo;
    std::string inflowRouteType;
};
RECORD_DERIVED(UserTransferPlatformAPIPost, AppAPIPostBase, authType, token, deviceInfo, inflowRouteType)
struct UserTransferPlatformAPIResponse : AppAPIResponseBase {
    std::string appToken;
};
RECORD_DERIVED(UserTransferPlatformAPIResponse, AppAPIResponseBase, appToken)
ENDPOINT(UserTransferPlatform, "user/transferPlatform")

struct UserUnlinkPlatformAPIPost : AppAPIPostBase {
    int64_t authType = 0;
};
RECORD_DERIVED(UserUnlinkPlatformAPIPost, AppAPIPostBase, authType)
struct UserUnlinkPlatformAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUnlinkPlatformAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUnlinkPlatform, "user/unlinkPlatform")

struct UserUpdateGenderAPIPost : AppAPIPostBase {
    int64_t gender = 0;
};
RECORD_DERIVED(UserUpdateGenderAPIPost, AppAPIPostBase, gender)
struct UserUpdateGenderAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUpdateGenderAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUpdateGender, "user/updateGender")

struct UserUpdateNameAPIPost : AppAPIPostBase {
    std::string name;
};
RECORD_DERIVED(UserUpdateNameAPIPost, AppAPIPostBase, name)
struct UserUpdateNameAPIResponse : AppAPIResponseBase {
    std::string name;
};
RECORD_DERIVED(UserUpdateNameAPIResponse, AppAPIResponseBase, name)
ENDPOINT_ONCE(UserUpdateName, "user/updateName")

struct UserUpdateProfileAPIPost : AppAPIPostBase {
    int64_t mIconId = 0;
    std::string wordIntroduction;
    UserProfileCardData profileData;
};
RECORD_DERIVED(UserUpdateProfileAPIPost, AppAPIPostBase, mIconId, wordIntroduction, profileData)
struct UserUpdateProfileAPIResponse : AppAPIResponseBase {
    UserProfileUserStatus user;
};
RECORD_DERIVED(UserUpdateProfileAPIResponse, AppAPIResponseBase, user)
ENDPOINT(UserUpdateProfile, "user/updateProfile")

struct UserUpdateProfileExtensionAPIPost : AppAPIPostBase {
    int64_t mUserProfileExtensionId = 0;
    std::string value;
    int64_t accessLevel = 0;
};
RECORD_DERIVED(UserUpdateProfileExtensionAPIPost, AppAPIPostBase, mUserProfileExtensionId, value, accessLevel)
struct UserUpdateProfileExtensionAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUpdateProfileExtensionAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUpdateProfileExtension, "user/updateProfileExtension")

struct UserUpdateTitleAPIPost : AppAPIPostBase {
    int64_t mTitleId = 0;
};
RECORD_DERIVED(UserUpdateTitleAPIPost, AppAPIPostBase, mTitleId)
struct UserUpdateTitleAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUpdateTitleAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUpdateTitle, "user/updateTitle")

struct UserUpdateViewedSystemEffectAPIPost : AppAPIPostBase {
    int64_t systemNumber = 0;
};
RECORD_DERIVED(UserUpdateViewedSystemEffectAPIPost, AppAPIPostBase, systemNumber)
struct UserUpdateViewedSystemEffectAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserUpdateViewedSystemEffectAPIResponse, AppAPIResponseBase)
ENDPOINT(UserUpdateViewedSystemEffect, "user/updateViewedSystemEffect")

struct UserUploadCustomIconAPIPost : AppAPIPostBase {
    List<int64_t> idxList;
};
RECORD_DERIVED(UserUploadCustomIconAPIPost, AppAPIPostBase, idxList)
struct UserUploadCustomIconAPIResponse : AppAPIResponseBase {
    List<UserResourceUserCustomIconUploadInfo> userCustomIconUploadInfoList;
};
RECORD_DERIVED(UserUploadCustomIconAPIResponse, AppAPIResponseBase, userCustomIconUploadInfoList)
ENDPOINT(UserUploadCustomIcon, "user/uploadCustomIcon")

struct UserValidateNameAPIPost : AppAPIPostBase {
    std::string name;
};
RECORD_DERIVED(UserValidateNameAPIPost, AppAPIPostBase, name)
struct UserValidateNameAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserValidateNameAPIResponse, AppAPIResponseBase)
ENDPOINT(UserValidateName, "user/validateName")

struct UserWithdrawAPIPost : AppAPIPostBase {
    std::string appToken;
};
RECORD_DERIVED(UserWithdrawAPIPost, AppAPIPostBase, appToken)
struct UserWithdrawAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserWithdrawAPIResponse, AppAPIResponseBase)
ENDPOINT(UserWithdraw, "user/withdraw")

struct UserWithdrawSingleAPIPost : AppAPIPostBase {
    int64_t mServerId = 0;
};
RECORD_DERIVED(UserWithdrawSingleAPIPost, AppAPIPostBase, mServerId)
struct UserWithdrawSingleAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UserWithdrawSingleAPIResponse, AppAPIResponseBase)
ENDPOINT(UserWithdrawSingle, "user/withdrawSingle")

}  // namespace engine_core::networking
