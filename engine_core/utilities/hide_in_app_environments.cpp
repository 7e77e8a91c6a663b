/*
 * Deactivates the owner in the listed environments, on creation and again whenever the component
 * is enabled; nothing here reactivates it.
 */
#include "engine_core/utilities/hide_in_app_environments.h"

#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(HideInAppEnvironments, hideInEnvironments)

void HideInAppEnvironments::Hide() {
    if (hideInEnvironments.Contains(apps::AppEnvironment::EnvironmentType())) Owner().SetActive(false);
}

}  // namespace engine_core::utilities
