#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/objects/singleton.h"
#include "platform/record.h"

namespace engine_core::services {

// Events in a player's progress with which the success of advertising is measured.
ENUM(AdjustTokenType, None = -1, tutorial_finish = 0, usercreate = 1, join_guild = 2, login_1day = 3, login_3day = 4,
     login_7day = 5, login_14day = 6, login_30day = 7, first_purchase = 8, purchases = 9, purchases_1000Over = 10)

struct AdjustTokenData {
    AdjustTokenType tokenType = AdjustTokenType::None;
    std::string token;
};
RECORD(AdjustTokenData, tokenType, token)

struct AdjustTokenPurchaseData {
    std::string productId;
    int64_t amountOfJpy = 0;
};
RECORD(AdjustTokenPurchaseData, productId, amountOfJpy)

// The ids that the service for attribution has for these events.
class AdjustManifest : public Component {
public:
    std::string appToken;
    List<AdjustTokenData> adjustTokenDataList;
    List<AdjustTokenPurchaseData> adjustTokenPurchaseDataList;
};

// Reports events to the service for attribution. Does nothing before `InitializeAsync`, and for events that aren't in
// the manifest.
class AdjustManager : public Singleton<AdjustManager> {
public:
    Task<> InitializeAsync(CancellationToken token);

    void TrackEventWhenUserCreated(int64_t uMasterId) { TrackEvent(AdjustTokenType::usercreate, uMasterId); }
    // Reports the login, with the number of days since the account was made.
    void TrackEventWhenLogin(int64_t uMasterId, std::string_view createdDateString);
    void TrackEventWhenJoinedGuild() { TrackEvent(AdjustTokenType::join_guild); }
    void TrackEventWhenTutorialFinished() { TrackEvent(AdjustTokenType::tutorial_finish); }
    void TrackEventWhenPurchased(std::string_view productKey, bool firstPurchase);

    void TrackEvent(AdjustTokenType tokenType, int64_t uMasterId, int64_t revenueInYen = 0);
    // Reports an event of the player who is logged in.
    void TrackEvent(AdjustTokenType tokenType);

private:
    Ref<AdjustManifest> manifest;
};

}  // namespace engine_core::services
