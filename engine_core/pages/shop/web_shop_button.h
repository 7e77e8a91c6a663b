#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::pages {

// On a button: leads to the game's shop on the web. Where there is none for this version it is gone.
class WebShopButton : public Component, public common_ui::TapTarget {
protected:
    void OnCreated() override;
};

}  // namespace engine_core::pages
