#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::pages {

// Makes the button on its object lead to the game's shop on the web. The button is hidden if this version has none.
class WebShopButton : public Component, public common_ui::TapTarget {
protected:
    void OnCreated() override;
};

}  // namespace engine_core::pages
