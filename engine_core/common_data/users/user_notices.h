#pragma once

#include "platform/streams/stream.h"

namespace engine_core::common_data {

// What waits for the player: the home screen shows it as badges.

struct UserMissionData {
    int64_t finishedMissionCount = 0;  // with a reward to collect
};

struct UserGiftData {
    bool hasUnreceivedGift = false;
};

struct UserCharacterTrustData {
    bool hasTrustReward = false;
};

struct UserGachaData {
    Property<bool> hasFreeGacha;
    Property<bool> hasPendingGacha;
    Property<bool> hasAdGacha;
};

}  // namespace engine_core::common_data
