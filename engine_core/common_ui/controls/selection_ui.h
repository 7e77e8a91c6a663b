#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/scene_object.h"

namespace engine_core::common_ui {

// A mark that shows whether something is selected.
class SelectionUI : public Component {
public:
    void SetState(bool isSelected) { Owner().SetActive(isSelected); }
};

// Switches an object on or off, for example the dot that stands for the present page.
class ObjectActivator : public Component {
public:
    Link<SceneObject> targetObject;

    void SetActivate(bool isActive) {
        if (targetObject) targetObject->SetActive(isActive);
    }
};

}  // namespace engine_core::common_ui
