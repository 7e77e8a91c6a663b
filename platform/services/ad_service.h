#pragma once

#include "platform/services/service.h"
#include "platform/streams/stream.h"

namespace platform {

struct AdInfo {
    std::string auctionId;
};
struct AdReward {
    std::string placement;
    AdInfo info;
};
struct AdFailure {
    int32_t code = 0;
    std::string text;
    AdInfo info;
};

// Rewarded videos of an advert network. One is shown at a time.
class AdService : public Service<AdService> {
public:
    // Starts the service, and returns when it is ready. Before that there are no adverts.
    virtual Task<> Initialize(std::string appKey, CancellationToken token = {}) = 0;
    virtual void TrackNetworkState(bool isOn) = 0;
    // Loads an advert. The service answers with `Available` or `Unavailable`.
    virtual void Load() = 0;
    virtual bool IsAvailable() const = 0;
    // Shows an advert. The service answers with `Opened` and later `Closed`, or with `ShowFailed`.
    virtual void Show() = 0;
    // Tells the service that the application pauses or resumes.
    virtual void SetPaused(bool isPaused) = 0;

    // The events of the service. Others can subscribe, but only the service sends.
    const Subject<AdInfo>& Available() const { return available; }
    const Subject<>& Unavailable() const { return unavailable; }
    const Subject<AdInfo>& Opened() const { return opened; }
    const Subject<AdInfo>& Closed() const { return closed; }
    const Subject<AdFailure>& ShowFailed() const { return showFailed; }
    // This may come up to 1.5 seconds after `Closed`.
    const Subject<AdReward>& Rewarded() const { return rewarded; }
    const Subject<AdReward>& Clicked() const { return clicked; }

    static Ref<AdService> MakeStandIn();

private:
    Subject<AdInfo> available;
    Subject<> unavailable;
    Subject<AdInfo> opened;
    Subject<AdInfo> closed;
    Subject<AdFailure> showFailed;
    Subject<AdReward> rewarded;
    Subject<AdReward> clicked;
};

// Always has a video, which ends at once and grants its reward.
class LocalAds final : public AdService {
public:
    int64_t answerDelay = 0;  // all delays are in milliseconds
    bool hasVideos = true;
    int64_t rewardDelay = 0;  // if above 0, the reward comes this long after the end

    Task<> Initialize(std::string appKey, CancellationToken token = {}) override;
    void TrackNetworkState(bool) override {}
    void Load() override;
    bool IsAvailable() const override { return isLoaded; }
    void Show() override;
    void SetPaused(bool) override {}

private:
    Task<> AnswerLoad();
    Task<> Play();

    bool isInitialized = false;
    bool isLoaded = false;
    int32_t videoCount = 0;
};

}  // namespace platform
