#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/missions.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/streams/stream.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// What waits for the player: the home screen shows it as badges.

class UserMissionData {
public:
    // With a reward to collect: the one count behind all mission badges.
    Property<int64_t> finishedMissionCount;
};

class UserUpdateMissionData {
public:
    // Each mission that a reply has brought forward.
    Subject<networking::MissionUserAndGuild> progressed;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

class UserGiftData {
public:
    Property<bool> hasUnreceivedGift;
};

class UserNewsData {
public:
    // Since the login.
    bool hasOpened = false;
    // For "home/getData": whether its counters, banners and stamps needn't be renewed, since they are of this minute.
    bool IsHomeFresh() const;
    DateTime homeUpdatedAt;
};

// Reminders that he wants while the game is closed.
class UserPushNotificationData {
public:
    // Each a kind of message, and 1 for yes or 2 for no.
    List<networking::WrapperIntList> settings;
    // As these settings want them.
    bool areRemindersPlanned = false;

    bool AreWanted(int64_t kind) const;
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
