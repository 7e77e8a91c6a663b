#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {

// Belongs on the content of a list. Its rows come in from below, one after the other.
class SlidingRows : public Component {
public:
    // The rows are hidden until the delay is over.
    void SlideIn(float delay = 0) { seconds = -delay; }

protected:
    void OnUpdate() override;

private:
    float seconds = 1e9f;
};

}  // namespace engine_core::common_ui
