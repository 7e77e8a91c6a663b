#pragma once

#include "engine_core/common_ui/default_screens/field_name.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

// A member of a component class that refers to something on the screen which nobody has put there yet.
class WantedPart {
public:
    static List<WantedPart> AllOf(Component& component);

    FieldName name;
    // How such a component behaves can be seen by one that lies nowhere; none where an object or a place is wanted.
    Ref<Component> probe;

    std::string ClassName() const { return ComponentClass::NameOf(*probe); }
    template <class T>
    bool Is() const {
        return probe && dynamic_cast<T*>(probe.get());
    }
    // Shows a picture, itself or one that it loads.
    bool IsPicture() const;
    // A text that speaks for itself, without a name beside it.
    bool IsProse() const;
    // Makes the member refer to it; false if it is of another class.
    bool Take(Object& object) const { return type->SetTarget(address, &object); }
    // To the component on this object or below it that suits best. One of a base class makes room for the wanted one;
    // without either, the object gets it. What that one wants in turn are the objects called like its members.
    void TakeFrom(SceneObject& object) const;
    Ref<Component> AddTo(SceneObject& object) const { return object.Add(type->TargetMaker()); }

private:
    // None for members of other kinds, and for those whose class can't be made.
    static Optional<WantedPart> Of(const ComponentClass::Field& field);
    WantedPart(const ComponentClass::Field& field, const FieldType& type)
        : name(field.name), type(&type), address(field.address) {}

    const FieldType* type;
    void* address;
};

// The finished controls of content/assets/Controls, named after their classes, and the frames of content/assets/Frames.
namespace control_shelf {

// None if there is no such file. A damaged one is logged and counts as missing.
Ref<SceneObject> Find(const std::string& folder, const std::string& name);
inline Ref<SceneObject> FindControl(const std::string& name) {
    return Find("Controls", name);
}
inline Ref<SceneObject> FindFrame(const std::string& name) {
    return Find("Frames", name);
}

// An object by its name, anywhere within; none, or a failure, without one.
Ref<SceneObject> FindPart(const SceneObject& object, std::string_view name);
Ref<SceneObject> PartOf(const SceneObject& object, std::string_view name);
// Gives a label the field's name in the player's language.
void Caption(SceneObject& label, const FieldName& name, List<std::string> tables);

}  // namespace control_shelf
}  // namespace engine_core::common_ui
