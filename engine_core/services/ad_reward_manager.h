#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/ad_rewards.h"
#include "platform/objects/component.h"
#include "platform/objects/singleton.h"
#include "platform/streams/subscription.h"

namespace engine_core::services {

// The advert network's keys for this game.
class AdRewardAppKeyAsset : public Component {
public:
    std::string androidAppKey;
};

// No video can be shown. The message is for the log.
class AdRewardException : public InvalidOperationError {
public:
    using InvalidOperationError::InvalidOperationError;
};

// Shows an advert and proves that the player has watched it, or may skip it. No value if he closes it early. Throws an
// `AdRewardException` if none can be shown, which the caller has to tell.
Task<Optional<networking::AdRewardAdRewardInfo>> ShowRewardVideoAsync(int64_t adRewardMId, CancellationToken token);

// The game's way to videos with a reward, and to the player's consent to them. A failure of either is logged and never
// keeps the player from the game.
class AdRewardManager : public Singleton<AdRewardManager> {
public:
    // The title's menu depends on it.
    Task<> UpdateConsentStatusAsync(CancellationToken token);
    // Asks for consent where it is required and missing.
    Task<> ConfirmGdprAsync(CancellationToken token);
    bool IsPrivacyOptionsRequired() const;
    void ResetConsent();
    // Asks again after a reset.
    Task<> OpenCheckConsentStateAsync(CancellationToken token);

    // Starts the service in the background. Call it only after the player was asked for his consent.
    void Initialize();
    bool IsInitialized() const { return isInitialized; }

    // Plays an advert, and answers with the network's name for it. No value if it was closed early.
    Task<Optional<std::string>> PlayAsync(CancellationToken token);

protected:
    void OnRelease() override { initialization.Cancel(); }

private:
    Task<> InitializeAsync(CancellationToken token);

    struct Video;

    RenewableSource initialization;
    bool isInitializing = false;
    bool isInitialized = false;
    SubscriptionBag events;
    // The advert that is playing. It ends with the code that waits for it.
    Link<Video> video;
};

}  // namespace engine_core::services
