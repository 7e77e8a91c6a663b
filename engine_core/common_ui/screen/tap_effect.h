#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {

// Shows sparks where the player touches the screen. They are the particles of this object.
class TapEffect : public Component {
protected:
    void OnUpdate() override;
};

}  // namespace engine_core::common_ui
