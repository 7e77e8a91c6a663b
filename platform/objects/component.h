#pragma once

#include "platform/objects/ref.h"
#include "platform/tasks/cancellation.h"

namespace platform {

class SceneObject;
class Transform;

// The base of everything that gives scene objects their behavior. A component has to work as soon as it is constructed:
// other code may call it while it is inactive, and before any callback.
//
// Each class that templates use needs one line in its own .cpp: COMPONENT(HomePage, title, list). See
// component_class.h.
class Component : public Object {
public:
    // The object to which it belongs. Raises a missing-reference error once its destruction has been carried out.
    SceneObject& Owner() const;
    // The object to which it belongs, or null after its destruction.
    SceneObject* OwnerOrNone() const { return owner; }
    Transform& GetTransform() const;
    const std::string& Name() const;

    // Whether this component itself is enabled.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    // Whether it is enabled and its object is active in the hierarchy.
    bool IsActiveAndEnabled() const;

    // A token that is canceled in the destruction step, after the `OnDestroyed` callbacks. Later calls return a
    // canceled token.
    CancellationToken DestroyToken() const;

    // Find components on the same object, its ancestors or descendants: see SceneObject.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetInParent(bool includeInactive = false) const;
    template <class T>
    Ref<T> GetInChildren(bool includeInactive = false) const;

protected:
    Component();
    ~Component() override;

    // Callbacks. If one raises an error, it is logged. Neither the code that caused the callback nor other callbacks
    // notice it.
    virtual void OnCreated() {}  // once, when its object is first active, even if the component is disabled
    virtual void OnEnabled() {}  // each time it becomes active and enabled
    virtual void OnFirstFrame() {}  // once, before its first update
    virtual void OnUpdate();
    virtual void OnLateUpdate();
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}  // only if `OnCreated` has been called
    // Sets fields from its own object. This is called once, when its template or scene has been loaded, before any
    // other callback.
    virtual void OnValidate() {}

private:
    friend class SceneObject;
    friend class Lifecycle;
    friend class ObjectCopier;
    friend void Destroy(Component*);

    SceneObject* owner = nullptr;
    Component* (*make)() = nullptr;  // creates another component of its class
    mutable std::optional<CancellationSource> destroySource;
    int32_t executionOrder = 0;
    uint64_t activation = 0;  // identifies the last time it was enabled; 0 while it is disabled
    bool enabled = true;
    bool isCreated = false;
    bool isOn = false;
    bool hasStarted = false;
    // The default callbacks set these to false, so that a class without its own costs nothing per frame.
    bool updates = true;
    bool updatesLate = true;
};

}  // namespace platform

#include "platform/objects/scene_object.h"
