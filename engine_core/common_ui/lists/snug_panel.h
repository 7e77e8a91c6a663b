#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// On a window's panel: it closes up around a short list or text, and is never higher than its layout says. While that
// is hidden, the panel has its full height for what shows in its place.
class SnugPanel : public Component {
public:
    Link<ScrollView> list;
    float minHeight = 700;

protected:
    void OnLateUpdate() override;

private:
    float fullHeight = 0;
};

}  // namespace engine_core::common_ui
