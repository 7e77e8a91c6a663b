#pragma once

#include "engine_core/common_ui/default_screens/field_name.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

// A member of a component class that refers to a part of the screen. That part doesn't exist yet.
class WantedPart {
public:
    static List<WantedPart> AllOf(Component& component);

    FieldName name;
    // An unused component of the wanted kind, from which its behavior can be read. Null if the member wants an object
    // or a transform.
    Ref<Component> probe;

    std::string ClassName() const { return ComponentClass::NameOf(*probe); }
    template <class T>
    bool Is() const {
        return probe && dynamic_cast<T*>(probe.get());
    }
    // Whether the part shows a picture, or loads one.
    bool IsPicture() const;
    // Whether the part is a text that needs no name beside it.
    bool IsProse() const;
    // Sets the member to this object. False if the object has another class.
    bool Take(Object& object) const { return type->SetTarget(address, &object); }
    // Sets the member to the most suitable component on this object or below it. If only one of a base class is found,
    // the wanted class takes its place. If there is none, the object gets one, whose own members are set to the objects
    // with their names.
    void TakeFrom(SceneObject& object) const;
    Ref<Component> AddTo(SceneObject& object) const { return object.Add(type->TargetMaker()); }

private:
    // No value for members of other kinds, and for classes that can't be made.
    static Optional<WantedPart> Of(const ComponentClass::Field& field);
    WantedPart(const ComponentClass::Field& field, const FieldType& type)
        : name(field.name), type(&type), address(field.address) {}

    const FieldType* type;
    void* address;
};

// The finished controls of content/assets/Controls, named after their classes, and the frames of content/assets/Frames.
namespace control_shelf {

// Loads a template. Null if there is no such file. A damaged one is logged, and counts as missing.
Ref<SceneObject> Find(const std::string& folder, const std::string& name);
inline Ref<SceneObject> FindControl(const std::string& name) {
    return Find("Controls", name);
}
inline Ref<SceneObject> FindFrame(const std::string& name) {
    return Find("Frames", name);
}

// Finds an object by its name, at any depth. The first function returns null without one, the second one throws an
// error.
Ref<SceneObject> FindPart(const SceneObject& object, std::string_view name);
Ref<SceneObject> PartOf(const SceneObject& object, std::string_view name);
// Gives a label the field's name in the player's language.
void Caption(SceneObject& label, const FieldName& name, List<std::string> tables);

}  // namespace control_shelf
}  // namespace engine_core::common_ui
