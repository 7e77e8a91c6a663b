#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {

// Sparks wherever a finger touches the screen: starts the particles of its object there.
class TapEffect : public Component {
protected:
    void OnUpdate() override;
};

}  // namespace engine_core::common_ui
