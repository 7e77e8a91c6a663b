/*
 * Holds two records about rewards for advertisements, which have mAdRewardId in common. One
 * carries an event id and a one-time token, the other how often the reward was granted and when
 * last.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct AdRewardAdRewardInfo {
    int64_t mAdRewardId = 0;
    int64_t skipFlg = 0;  // not 0 if the advertisement is skipped
    std::string eventId;
    std::string oneTimeToken;
};
RECORD(AdRewardAdRewardInfo, mAdRewardId, skipFlg, eventId, oneTimeToken)

struct AdRewardUserStatus {
    int64_t mAdRewardId = 0;
    std::string date;
    int64_t grantedCount = 0;
    ServerDate lastGrantedAt;
    bool isEnabled = false;
};
RECORD(AdRewardUserStatus, mAdRewardId, date, grantedCount, lastGrantedAt, isEnabled)

}  // namespace engine_core::networking
