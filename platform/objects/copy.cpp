/*
 * Duplicates a tree of scene objects in two passes, then places the result in a scene or hands it
 * out as a template. Make builds the objects and components and copies their field values, while
 * two containers record which copy belongs to which original. CopyTree then walks the copied
 * fields and turns references within the tree towards the copies. Copy lets the tree enter the
 * scene only after both passes.
 */
#include "platform/objects/component_class.h"
#include "platform/objects/lifecycle.h"
#include "platform/objects/transform.h"

namespace platform {

class ObjectCopier {
public:
    // Builds the copy as a template outside of all scenes, so that callbacks run when the whole tree exists.
    Ref<SceneObject> CopyTree(SceneObject& original) {
        Ref<SceneObject> copy = Make(original, nullptr);
        // References can point forward in the tree, so they are redirected once Make has filled
        // the map. If A refers to its child B, the copied field still names B until this pass
        // finds the copy of B.
        for (auto& [component, made] : components) {
            ComponentClass::VisitFields(*made, [&](const ComponentClass::Field& field) {
                VisitFieldTypes(*field.type, field.address, [&](const FieldType& type, void* value) {
                    type.Redirect(value, [&](Object* target) -> Object* {
                        auto found = copies.find(target);
                        return found == copies.end() ? nullptr : found->second;
                    });
                });
            });
        }
        return copy;
    }

    static void EnterScene(SceneObject& copy, SceneObject* parent) {
        if (parent) parent->CheckInScene();
        copy.Visit(true, [&](const SceneObject& object) {
            const_cast<SceneObject&>(object).isTemplate = parent && parent->IsTemplate();
            // Lifecycle::Refresh skips an object whose flag already matches, so starting at false
            // lets an active copy count as newly activated.
            const_cast<SceneObject&>(object).activeInHierarchy = false;
            return true;
        });
        copy.Enter(parent);
    }

private:
    Ref<SceneObject> Make(SceneObject& original, SceneObject* parent) {
        Ref<SceneObject> copy(new SceneObject(original.name));
        // The constructor leaves a count of 1 and the Ref adds another, so this release makes the
        // Ref the one owner.
        copy->Release();
        copy->isTemplate = true;
        copy->active = original.active;
        copy->layer = original.layer;
        copy->parent = parent;
        if (parent) parent->children.Add(copy);
        copies[&original] = copy.get();
        for (const Ref<Component>& component : original.components) {
            if (component->IsDestroyed()) continue;
            Ref<Component> made = copy->Attach(component->make);
            made->enabled = component->enabled;
            copies[component.get()] = made.get();
            components.emplace_back(component, made);
            CopyFields(*component, *made);
        }
        for (const Ref<SceneObject>& child : original.children) {
            if (!child->IsDestroyed()) Make(*child, copy.get());
        }
        return copy;
    }

    static void CopyFields(Component& from, Component& to) {
        std::vector<void*> addresses;
        // Both visits meet the fields in the same order, because the copy is made from the same
        // class: its third field gets the value at addresses[2].
        ComponentClass::VisitFields(from,
                                    [&](const ComponentClass::Field& field) { addresses.push_back(field.address); });
        size_t index = 0;
        ComponentClass::VisitFields(
            to, [&](const ComponentClass::Field& field) { CopyValue(*field.type, addresses[index++], field.address); });
    }

    std::unordered_map<Object*, Object*> copies;
    std::vector<std::pair<Ref<Component>, Ref<Component>>> components;
};

Ref<SceneObject> Copy(SceneObject* original, SceneObject* parent) {
    if (!original || original->IsDestroyed()) throw ArgumentNullError("original");
    Ref<SceneObject> copy = ObjectCopier().CopyTree(*original);
    ObjectCopier::EnterScene(*copy, parent);
    return copy;
}

Ref<SceneObject> CopyAsTemplate(SceneObject* original) {
    if (!original || original->IsDestroyed()) throw ArgumentNullError("original");
    return ObjectCopier().CopyTree(*original);
}

}  // namespace platform
