#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// Shows a copy of a template that is loaded while the screen is already open. A new template replaces the old one; the
// same one stays.
class PartHolder : public Component {
public:
    // Shows the part at this address, and returns it. Null if the address is empty, or if no catalog has it.
    Task<Ref<SceneObject>> ShowAsync(std::string address, CancellationToken token);

protected:
    void OnDestroyed() override { currentLoad.Cancel(); }

private:
    std::string shownAddress;
    Link<SceneObject> part;
    RenewableSource currentLoad;
};

}  // namespace engine_core::common_ui
