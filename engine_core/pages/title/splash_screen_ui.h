#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/button.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

struct SplashScreenData {
    Link<Image> splashImage;
    float waitDuration = 0.5f;  // how long the logo is fully visible
};
RECORD(SplashScreenData, splashImage, waitDuration)

// Shows the logos before the title, one after the other. A tap shortens the time of the present logo, but not its
// transitions.
class SplashScreenUI : public Component {
public:
    using Data = SplashScreenData;

    // Shows the logos. If the game has just been started, the first one is already visible.
    Task<> PlayAsync(bool isWhenAppLaunch, CancellationToken token);
    // Shows the game's own colors behind the logos, for a question that comes before the title.
    Task<> ClearGroundAsync(CancellationToken token) { return HideSplashAsync(ground, token); }
    void Skip() { currentSplashRemainingTime = 0; }
    void Close();

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Task<> WaitAsync(float seconds, CancellationToken token);
    Task<> ShowSplashAsync(Link<Image> image, CancellationToken token);
    Task<> HideSplashAsync(Link<Image> image, CancellationToken token);

    float fadeDuration = 1;
    Link<Button> skipButton;
    Link<Image> ground;
    List<Data> jaDataList;
    float currentSplashRemainingTime = 0;
};

}  // namespace engine_core::pages
