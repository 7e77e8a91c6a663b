#pragma once

#include <string_view>

#include "platform/objects/scene_object.h"

namespace platform {

// A number that can be animated, with a short name such as "position.x", "alpha" or "color.r". The .cpp file of a
// component registers its properties like this:
//
//     [[maybe_unused]] const int animated = AnimatedProperty::Add<CanvasGroup>(
//         "alpha", [](CanvasGroup& group) { return group.alpha; },
//         [](CanvasGroup& group, float value) { group.alpha = value; });
//
// Several classes can have properties with the same name. For an object, the one that belongs to its component is used.
// If there are several, that with the lowest `order` is.
struct AnimatedProperty {
    std::string_view name;
    int32_t order = 0;
    bool isSwitch = false;  // whether the property is on or off: a key is then valid until the next one
    Component* (*find)(const SceneObject& object) = nullptr;
    float (*get)(Component& component) = nullptr;
    void (*set)(Component& component, float value) = nullptr;

    template <class T, class Get, class Set>
    static int Add(std::string_view name, Get, Set, int32_t order = 0, bool isSwitch = false) {
        return Register({name, order, isSwitch,
                         [](const SceneObject& object) -> Component* { return object.Get<T>().get(); },
                         [](Component& component) { return static_cast<float>(Get()(static_cast<T&>(component))); },
                         [](Component& component, float value) { Set()(static_cast<T&>(component), value); }});
    }

    static bool IsKnown(std::string_view name);
    // The property with this name. Null if the object has none.
    static const AnimatedProperty* Find(const SceneObject& object, std::string_view name);
    // The property of exactly this component.
    static const AnimatedProperty* Find(const Component& component, std::string_view name);

private:
    static int Register(AnimatedProperty property);
};

}  // namespace platform
