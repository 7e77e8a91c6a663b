#pragma once

#include <string>
#include <string_view>

#include "platform/list.h"
#include "platform/objects/component.h"
#include "platform/streams/stream.h"

namespace platform {

class Transform;

// An object of a scene or template. It has a name, a place in the hierarchy, and components.
class SceneObject final : public Object {
public:
    // Creates an object below the parent. Without a parent, it is at the top of the present scene. Below a rectangle it
    // has a rectangle, too.
    static Ref<SceneObject> Create(std::string name, SceneObject* parent = nullptr);
    // Creates an object that always has a rectangle, even without a parent. This is for the root of a canvas.
    static Ref<SceneObject> CreateRectangle(std::string name, SceneObject* parent = nullptr);
    // Creates a template, which is outside of all scenes. It has no callbacks, but its components can be called and
    // changed, and copies then have these changes.
    static Ref<SceneObject> CreateTemplate(std::string name, bool rectangle = true);
    ~SceneObject() override;

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }

    // The object's own active flag. When it changes, the callbacks run before `SetActive` returns.
    bool IsActiveSelf() const { return active; }
    bool IsActiveInHierarchy() const { return activeInHierarchy; }
    void SetActive(bool value);

    bool IsTemplate() const { return isTemplate; }
    // Keeps the object and everything below it when the scene changes.
    void SurviveSceneChanges();

    int32_t Layer() const { return layer; }
    void SetLayer(int32_t value, bool withChildren = false);

    Transform& GetTransform() const {
        if (!transform) ThrowMissingReference();
        return *transform;
    }
    SceneObject* Parent() const { return parent; }
    void SetParent(SceneObject* newParent, bool keepWorldPlacement = true);
    const List<Ref<SceneObject>>& Children() const { return children; }
    int32_t SiblingIndex() const;
    void SetSiblingIndex(int32_t index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsChildOf(const SceneObject& ancestor) const;

    // Components. The functions ignore those whose destruction has been requested.
    template <class T>
    Ref<T> Add() {
        return static_cast<T*>(Attach(&MakeComponent<T>).get());
    }
    Ref<Component> Add(std::string_view className);
    Ref<Component> Add(Component* (*make)()) { return Attach(make); }
    template <class T>
    Ref<T> Get() const {
        for (const Ref<Component>& component : components) {
            if (T* found = Matching<T>(component)) return found;
        }
        return {};
    }
    template <class T>
    Ref<T> GetOrAdd() {
        Ref<T> found = Get<T>();
        return found ? found : Add<T>();
    }
    template <class T>
    List<Ref<T>> GetAll() const {
        List<Ref<T>> all = List<Ref<T>>::Empty();
        Collect<T>(all);
        return all;
    }
    // The nearest ancestor that has one, this object included.
    template <class T>
    Ref<T> GetInParent(bool includeInactive = false) const {
        for (const SceneObject* at = this; at; at = at->parent) {
            if (!includeInactive && !at->activeInHierarchy) continue;
            if (Ref<T> found = at->Get<T>()) return found;
        }
        return {};
    }
    // Searches this object, then everything below it, depth first.
    template <class T>
    Ref<T> GetInChildren(bool includeInactive = false) const {
        Ref<T> found;
        Visit(includeInactive, [&](const SceneObject& object) { return !(found = object.Get<T>()); });
        return found;
    }
    template <class T>
    List<Ref<T>> GetAllInChildren(bool includeInactive = false) const {
        List<Ref<T>> all = List<Ref<T>>::Empty();
        Visit(includeInactive, [&](const SceneObject& object) {
            object.Collect<T>(all);
            return true;
        });
        return all;
    }
    const List<Ref<Component>>& Components() const { return components; }

    // Finds a child by its name. "Panel/Title" finds a child of a child.
    Ref<SceneObject> Find(std::string_view path) const;

    // Visits this object, then everything below it, depth first, until the visitor returns false. Returns false in that
    // case.
    bool Visit(bool includeInactive, const std::function<bool(const SceneObject&)>& visitor) const;

    // Adds a function that is called with each object whose children have been added, removed, reordered, activated or
    // deactivated. Layout and drawing are calculated from the hierarchy, and only when it has changed.
    static int WatchHierarchy(void (*watcher)(SceneObject& parent));

    // Events for other objects.
    Stream<> Enabled();
    Stream<> Disabled();
    Stream<> Destroyed();

private:
    friend class Component;
    friend class Lifecycle;
    friend class ObjectCopier;
    friend class World;
    friend void Destroy(SceneObject*);
    friend void DestroyNow(SceneObject*);

    struct Events {
        Subject<> enabled;
        Subject<> disabled;
        Subject<> destroyed;
    };

    explicit SceneObject(std::string name);
    static Ref<SceneObject> Make(std::string name, SceneObject* parent, bool rectangle, bool isTemplate);
    template <class T>
    static Component* MakeComponent() {
        return new T();
    }
    Ref<Component> Attach(Component* (*make)());
    void CheckInScene() const;
    // Tells the watchers of the hierarchy.
    void ReportChange() const;
    Events& GetEvents();
    void MarkAllDestroyed();
    // Adds the object to its parent or the scene, and runs the callbacks.
    void Enter(SceneObject* newParent);
    // Removes the object from its parent or the scene.
    void Detach();
    // Called when the destruction has been carried out. Functions that need the scene then raise a missing-reference
    // error.
    void LeaveScene();

    template <class T>
    static T* Matching(const Ref<Component>& component) {
        return component ? dynamic_cast<T*>(component.get()) : nullptr;
    }
    template <class T>
    void Collect(List<Ref<T>>& all) const {
        for (const Ref<Component>& component : components) {
            if (T* found = Matching<T>(component)) all.Add(found);
        }
    }

    std::string name;
    SceneObject* parent = nullptr;
    List<Ref<SceneObject>> children;
    List<Ref<Component>> components;
    Transform* transform = nullptr;
    std::unique_ptr<Events> events;
    int32_t layer = 0;
    bool active = true;
    bool activeInHierarchy = false;
    bool isTemplate = false;
    bool survives = false;
    bool isGone = false;  // its destruction has been carried out
};

// Requests the destruction of an object with everything below it, or of a single component. References to them are
// false from now on, and searches ignore them. The destruction is carried out in a later step of the frame. Until then,
// calls still work, and the destroy token isn't canceled. Null is allowed.
void Destroy(SceneObject* object);
void Destroy(Component* component);
template <class T>
void Destroy(const Ref<T>& ref) {
    Destroy(ref.get());
}
template <class T>
void Destroy(const Link<T>& link) {
    Destroy(link.get());
}
// Destroys an object immediately.
void DestroyNow(SceneObject* object);

// Copies an object with everything below it and all described fields. References to objects within the copied tree lead
// to the copies, and others stay. The copy has the same local placement and active flag. When this returns, its
// callbacks have run.
Ref<SceneObject> Copy(SceneObject* original, SceneObject* parent = nullptr);
template <class T>
    requires std::derived_from<T, Component>
Ref<T> Copy(const Ref<T>& original, SceneObject* parent = nullptr);
// A copy outside all scenes.
Ref<SceneObject> CopyAsTemplate(SceneObject* original);

// The loaded scenes.
class World {
public:
    // Finds the first object of this type or interface, in the order of the hierarchy. Objects that survive changes of
    // scenes are included.
    template <class T>
    static Ref<T> Find(bool includeInactive = false) {
        Ref<T> found;
        VisitRoots([&](const SceneObject& root) {
            found = root.GetInChildren<T>(includeInactive);
            return !found;
        });
        return found;
    }
    template <class T>
    static List<Ref<T>> FindAll(bool includeInactive = false) {
        List<Ref<T>> all = List<Ref<T>>::Empty();
        VisitRoots([&](const SceneObject& root) {
            all.AddRange(root.GetAllInChildren<T>(includeInactive));
            return true;
        });
        return all;
    }
    static const List<Ref<SceneObject>>& Roots();
    static void VisitRoots(const std::function<bool(const SceneObject&)>& visitor);

    // True while all objects of a scene, or of the application, are being destroyed.
    static bool IsTearingDown();
    // Disables and destroys everything that doesn't survive, with all callbacks, before it returns.
    static void DestroyScene(bool alsoSurvivors = false);
};

template <class T>
Ref<T> Component::Get() const {
    return Owner().Get<T>();
}
template <class T>
Ref<T> Component::GetInParent(bool includeInactive) const {
    return Owner().GetInParent<T>(includeInactive);
}
template <class T>
Ref<T> Component::GetInChildren(bool includeInactive) const {
    return Owner().GetInChildren<T>(includeInactive);
}

namespace detail {
int32_t IndexOfComponent(const Component& component);
}

template <class T>
    requires std::derived_from<T, Component>
Ref<T> Copy(const Ref<T>& original, SceneObject* parent) {
    if (!original.get()) throw ArgumentNullError("original");
    int32_t index = detail::IndexOfComponent(*original);
    return static_cast<T*>(Copy(&original->Owner(), parent)->Components()[index].get());
}

}  // namespace platform
