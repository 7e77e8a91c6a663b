/*
 * Keeps the table of numbers that clips can animate and registers those of transforms, rectangles
 * and renderers. The registrations run during static initialization, through Add and Register, and
 * the lookups read the same table later. One name can have entries for several classes, sorted by
 * order, and the first whose component fits is the answer. Names are stored as views, so their
 * text must last as long as the table, as string literals do.
 */
#include "platform/animation/animated_property.h"

#include "platform/objects/transform.h"
#include "platform/render/renderer.h"

namespace platform {
namespace {

// A static inside the function exists from the first call on, so other .cpp files can register
// properties whichever of them is initialized first.
std::unordered_map<std::string_view, std::vector<AnimatedProperty>>& Properties() {
    static std::unordered_map<std::string_view, std::vector<AnimatedProperty>> properties;
    return properties;
}

template <class Condition>
const AnimatedProperty* FindWhere(std::string_view name, Condition condition) {
    auto found = Properties().find(name);
    if (found == Properties().end()) return nullptr;
    // The entries are sorted, so the first match has the lowest order. The pointer leads into the
    // vector, and another registration under this name could invalidate it.
    auto property = std::ranges::find_if(found->second, condition);
    return property == found->second.end() ? nullptr : &*property;
}

// The accessors are template arguments and not captures, because Add creates the lambdas anew from
// their types, which works only without captures.
template <auto get, auto set, auto member>
int AddPart(std::string_view name) {
    return AnimatedProperty::Add<Transform>(
        name, [](Transform& transform) { return (transform.*get)().*member; },
        [](Transform& transform, float value) {
            Vector3 all = (transform.*get)();
            all.*member = value;
            (transform.*set)(all);
        });
}

// Adds the properties of a position. For rectangles this is the anchored position, and not that of the transform.
template <auto member, auto transformMember>
int AddPosition(std::string_view name) {
    // The order -1 puts this ahead of the transform's entry with 0, so the rectangle wins if an
    // object has both.
    AnimatedProperty::Add<RectTransform>(
        name, [](RectTransform& rectangle) { return rectangle.AnchoredPosition().*member; },
        [](RectTransform& rectangle, float value) {
            Vector2 all = rectangle.AnchoredPosition();
            all.*member = value;
            rectangle.SetAnchoredPosition(all);
        },
        -1);
    return AddPart<&Transform::LocalPosition, &Transform::SetLocalPosition, transformMember>(name);
}

template <auto member>
int AddSize(std::string_view name) {
    return AnimatedProperty::Add<RectTransform>(
        name, [](RectTransform& rectangle) { return rectangle.SizeDelta().*member; },
        [](RectTransform& rectangle, float value) {
            Vector2 all = rectangle.SizeDelta();
            all.*member = value;
            rectangle.SetSizeDelta(all);
        });
}

template <auto member>
int AddColor(std::string_view name) {
    return AnimatedProperty::Add<Renderer>(
        name, [](Renderer& renderer) { return renderer.color.*member; },
        [](Renderer& renderer, float value) { renderer.color.*member = value; });
}

// Initializing this array registers the properties; the zeros in it mean nothing. For "active",
// values from 0.5 up switch the object on. "scale" reads x, but writes x and y and keeps z.
[[maybe_unused]] const int properties[] = {
    AnimatedProperty::Add<Transform>(
        "active", [](Transform& transform) { return transform.Owner().IsActiveSelf() ? 1.0f : 0.0f; },
        [](Transform& transform, float value) { transform.Owner().SetActive(value >= 0.5f); }, 0, true),
    AddPosition<&Vector2::x, &Vector3::x>("position.x"),
    AddPosition<&Vector2::y, &Vector3::y>("position.y"),
    AddPart<&Transform::LocalPosition, &Transform::SetLocalPosition, &Vector3::z>("position.z"),
    AddPart<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, &Vector3::x>("rotation.x"),
    AddPart<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, &Vector3::y>("rotation.y"),
    AddPart<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles, &Vector3::z>("rotation.z"),
    AddPart<&Transform::LocalScale, &Transform::SetLocalScale, &Vector3::x>("scale.x"),
    AddPart<&Transform::LocalScale, &Transform::SetLocalScale, &Vector3::y>("scale.y"),
    AnimatedProperty::Add<Transform>(
        "scale", [](Transform& transform) { return transform.LocalScale().x; },
        [](Transform& transform, float value) { transform.SetLocalScale({value, value, transform.LocalScale().z}); }),
    AddSize<&Vector2::x>("size.x"),
    AddSize<&Vector2::y>("size.y"),
    AddColor<&Color::r>("color.r"),
    AddColor<&Color::g>("color.g"),
    AddColor<&Color::b>("color.b"),
    AddColor<&Color::a>("color.a"),
    AddColor<&Color::a>("alpha"),
};

}  // namespace

int AnimatedProperty::Register(AnimatedProperty property) {
    std::vector<AnimatedProperty>& all = Properties()[property.name];
    // An entry goes behind those of equal order, so among equals the one registered first wins.
    auto place = std::ranges::upper_bound(all, property.order, {}, &AnimatedProperty::order);
    all.insert(place, property);
    return 0;
}

bool AnimatedProperty::IsKnown(std::string_view name) {
    return Properties().contains(name);
}

const AnimatedProperty* AnimatedProperty::Find(const SceneObject& object, std::string_view name) {
    return FindWhere(name, [&](const AnimatedProperty& property) { return property.find(object) != nullptr; });
}

// Comparing addresses excludes a second component of the same class on the object: only the one
// that `find` returns counts.
const AnimatedProperty* AnimatedProperty::Find(const Component& component, std::string_view name) {
    return FindWhere(name,
                     [&](const AnimatedProperty& property) { return property.find(component.Owner()) == &component; });
}

}  // namespace platform
