/*
 * Carries user data in two sizes, a fuller status and a short form, along with records of yells
 * between users. The two user records share field names but not the type of maxCombatPower, which
 * is text in the first and a number in the second. Code that handles both has to go through
 * MaxCombatPowerAsLong for the first.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/points.h"
#include "framework/core/server_date.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::networking {

struct UserCommunityUserStatus {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    std::string maxCombatPower;  // decimal text
    std::string lastLogin;
    int64_t mTitleId = 0;
    int64_t maxDeckRank = 0;
    int64_t level = 0;
    int64_t mServerId = 0;
    int64_t mServerIdOriginal = 0;
    std::string customIconUrl;

    // Text that yields no integer gives 0 instead of an error, so 0 can mean either a real zero or
    // unreadable text; "12500" gives 12500.
    int64_t MaxCombatPowerAsLong() const { return ParseInteger(maxCombatPower).ValueOr(0); }
};
RECORD(UserCommunityUserStatus, uMasterId, name, mIconId, maxCombatPower, lastLogin, mTitleId, maxDeckRank, level,
       mServerId, mServerIdOriginal, customIconUrl)

struct UserMinimum {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    // Plain text, while ModelsUYell keeps its times as ServerDate.
    std::string lastLogin;
    int64_t maxCombatPower = 0;
    int64_t level = 0;
    std::string customIconUrl;
};
RECORD(UserMinimum, uMasterId, name, mIconId, lastLogin, maxCombatPower, level, customIconUrl)

struct ModelsUYell {
    int64_t id = 0;
    ServerDate createdAt;
    ServerDate updatedAt;
    int64_t uMasterId = 0;
    int64_t fromUMasterId = 0;
    int64_t cureStaminaValue = 0;
    int64_t fromCureStaminaValue = 0;
    int64_t curedFlg = 0;
};
RECORD(ModelsUYell, id, createdAt, updatedAt, uMasterId, fromUMasterId, cureStaminaValue, fromCureStaminaValue,
       curedFlg)

struct YellSendYellResult {
    int64_t successCount = 0;
    List<NativeApiPoint> yellPointList;
    List<NativeApiPoint> yelledPointList;
    List<int64_t> yelledUMasterIdList;
};
RECORD(YellSendYellResult, successCount, yellPointList, yelledPointList, yelledUMasterIdList)

}  // namespace engine_core::networking
