#pragma once

#include "engine_core/apps/app_environment.h"
#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::utilities {

// Deactivates its object in some environments, for example buttons for debugging in the released game.
class HideInAppEnvironments : public Component {
public:
    List<apps::AppEnvironmentType> hideInEnvironments;

protected:
    void OnCreated() override { Hide(); }
    void OnEnabled() override { Hide(); }

private:
    void Hide();
};

}  // namespace engine_core::utilities
