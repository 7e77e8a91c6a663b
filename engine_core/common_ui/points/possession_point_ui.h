#pragma once

#include "engine_core/common_ui/points/point_icon_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// How much the player has of a currency, beside its picture.
class PossessionPointUI : public Component {
public:
    // From now on the player's own.
    void InitializeAutoUpdateUI(int64_t pointMId);
    void InitializeStaticUI(int64_t pointMId, int64_t count);

private:
    CancellationToken Show(int64_t pointMId);

    Link<OrnTextUI> possessionText;
    Link<PointIconUI> pointIcon;
    RenewableSource shown;
};

}  // namespace engine_core::common_ui
