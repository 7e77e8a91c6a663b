#pragma once

#include "platform/services/ad_service.h"

namespace app {

// Shows adverts of a few seconds, for things that the harbor sells. The player can close them early, but then gets no
// reward.
class StandInAdverts final : public platform::AdService {
public:
    platform::Task<> Initialize(std::string appKey, platform::CancellationToken token = {}) override;
    void TrackNetworkState(bool) override {}
    void Load() override;
    bool IsAvailable() const override { return isLoaded; }
    void Show() override;
    void SetPaused(bool) override {}

private:
    platform::Task<> Play();

    bool isLoaded = false;
    int32_t shownCount = 0;
};

}  // namespace app
