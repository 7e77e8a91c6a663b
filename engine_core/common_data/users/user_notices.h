#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/missions.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/streams/stream.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// Notices for the player, which the home page shows as badges.

class UserMissionData {
public:
    // The number of missions with a reward to collect. All badges for missions use it.
    Property<int64_t> finishedMissionCount;
};

class UserUpdateMissionData {
public:
    // Sent for each mission that a reply has brought forward.
    Subject<networking::MissionUserAndGuild> progressed;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

class UserGiftData {
public:
    Property<bool> hasUnreceivedGift;
};

class UserNewsData {
public:
    // Whether the news have been opened since the login.
    bool hasOpened = false;
    // Whether the last reply of "home/getData" is from this minute. Then counters, banners and stamps needn't be loaded
    // again.
    bool IsHomeFresh() const;
    DateTime homeUpdatedAt;
};

// The player's settings for reminders that he gets while the game is closed.
class UserPushNotificationData {
public:
    // Each entry has a kind of message, and 1 if the player wants it or 2 if not.
    List<networking::WrapperIntList> settings;
    // Whether reminders have been planned according to these settings.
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
