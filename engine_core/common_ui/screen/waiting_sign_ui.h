#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/screen/loading_ui.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// The loading sign that all requests share. If the server doesn't answer for a long time, it says so and offers the way
// back to the title.
class WaitingSignUI : public LoadingUI, public TapTarget {
public:
    Link<UITransitionAnimator> longWait;
    Link<CommonButton> titleButton;

protected:
    void OnChanged(bool isHeld) override;
    CancellationToken TouchPeriod() const override { return DestroyToken(); }

private:
    Task<> OfferWayBack(CancellationToken token);

    RenewableSource wait;
};

}  // namespace engine_core::common_ui
