#pragma once

#include "engine_core/engine_core.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// What waits for the player: the home screen shows it as badges.

class UserMissionData {
public:
    int64_t finishedMissionCount = 0;  // with a reward to collect
};

class UserGiftData {
public:
    bool hasUnreceivedGift = false;
};

class UserCharacterTrustData {
public:
    bool hasTrustReward = false;
};

class UserGachaData {
public:
    Property<bool> hasFreeGacha;
    Property<bool> hasPendingGacha;
    Property<bool> hasAdGacha;
};

}  // namespace engine_core::common_data
