#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// Belongs on the panel of a window. The panel shrinks to fit a short list or text, and is never higher than in its
// layout. While the list or text is hidden, the panel has its full height for what is shown instead.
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
