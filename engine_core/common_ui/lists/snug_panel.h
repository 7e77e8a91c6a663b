#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::common_ui {

// On a window's panel: it closes up around a short list, and is never higher than its layout says.
class SnugPanel : public Component {
public:
    Link<framework::ScrollGrid> list;
    float minHeight = 700;

protected:
    void OnLateUpdate() override;

private:
    float fullHeight = 0;
};

}  // namespace engine_core::common_ui
