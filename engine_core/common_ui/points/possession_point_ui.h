#pragma once

#include "engine_core/common_ui/points/point_icon_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The picture of a point, and how much the player has of it.
class PossessionPointUI : public Component {
public:
    // Shows the player's balance, and keeps it up to date.
    void InitializeAutoUpdateUI(int64_t pointMId);
    void InitializeStaticUI(int64_t pointMId, int64_t count);

private:
    CancellationToken Show(int64_t pointMId);

    Link<OrnTextUI> possessionText;
    Link<PointIconUI> pointIcon;
    RenewableSource shown;
};

}  // namespace engine_core::common_ui
