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

// Thrown if no video can be shown. The message is for the log.
class AdRewardException : public InvalidOperationError {
public:
    using InvalidOperationError::InvalidOperationError;
};

// Shows an advert and returns the proof that the player has watched it, or may skip it. No value if he closes it early.
// Throws an `AdRewardException` if none can be shown; the caller has to tell the player.
Task<Optional<networking::AdRewardAdRewardInfo>> ShowRewardVideoAsync(int64_t adRewardMId, CancellationToken token);

// Shows videos for which players get a reward, and asks for the consent that they require. Failures are logged and
// never stop the game.
class AdRewardManager : public Singleton<AdRewardManager> {
public:
    // Loads the state of the consent, which the title's menu needs.
    Task<> UpdateConsentStatusAsync(CancellationToken token);
    // Asks the player for his consent if it is required and he hasn't decided yet.
    Task<> ConfirmGdprAsync(CancellationToken token);
    bool IsPrivacyOptionsRequired() const;
    void ResetConsent();
    // Deletes the earlier decision and asks again.
    Task<> OpenCheckConsentStateAsync(CancellationToken token);

    // Starts the service in the background. Call it only after the player was asked for his consent.
    void Initialize();
    bool IsInitialized() const { return isInitialized; }

    // Plays an advert. Returns the name that the advert network has for it, or no value if it was closed early.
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
    // The advert that is playing. It ends if nobody waits for it any more.
    Link<Video> video;
};

}  // namespace engine_core::services
