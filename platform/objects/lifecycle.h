#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

// Runs the callbacks of components in the right order. Only the objects module and template loading use it.
class Lifecycle {
public:
    // Updates all objects below one whose active flag or parent has changed, and runs their callbacks.
    static void Refresh(SceneObject& object);
    // Runs the `OnCreated` callbacks of all components, and then the `OnEnabled` callbacks of those that are still
    // active.
    static void Start(List<Ref<Component>> components);
    static void TurnOn(Component& component);
    static void TurnOff(Component& component);

    static void RequestDestruction(Ref<Object> target);
    static void CarryOutDestructions();
    static void CarryOut(List<Ref<SceneObject>> trees);

    // Lets components set their own fields, once a template or scene has been loaded.
    static void Validate(SceneObject& tree);

    static void RunFirstFrames();
    static void RunUpdates();
    static void RunLateUpdates();

    // The future owner of a component under construction.
    static SceneObject* ownerOfNext;

private:
    static bool IsDue(const Component& component, uint64_t activation) {
        return component.activation == activation && !component.IsDestroyed();
    }
};

}  // namespace platform
