#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

// Copies of one template that are used again: given back, they are hidden and wait for the next user.
template <class T>
class ObjectPool {
public:
    // The copies are made below `root`.
    ObjectPool(Ref<T> original, Ref<SceneObject> root) : original(std::move(original)), root(std::move(root)) {}

    // Shown, behind all its siblings in their order.
    Ref<T> Rent() {
        while (!free.IsEmpty()) {
            Ref<T> object = free.Last();
            free.RemoveAt(free.size() - 1);
            // Somebody may have destroyed it meanwhile.
            if (!object) continue;
            Show(object->Owner());
            return object;
        }
        Ref<T> object = Copy(original, root.get());
        Show(object->Owner());
        return object;
    }

    void Return(const Ref<T>& object) {
        if (free.Contains(Link<T>(object))) throw InvalidOperationError("The object was given back before");
        object->Owner().SetActive(false);
        free.Add(object);
    }

    // Destroys those that wait.
    void Clear() {
        for (const Link<T>& object : std::exchange(free, List<Link<T>>::Empty())) {
            if (object) Destroy(&object->Owner());
        }
    }

private:
    static void Show(SceneObject& object) {
        object.SetActive(true);
        object.SetAsLastSibling();
    }

    Ref<T> original;
    Ref<SceneObject> root;
    List<Link<T>> free = List<Link<T>>::Empty();
};

}  // namespace platform
