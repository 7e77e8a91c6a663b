#include "engine_core/common_ui/default_screens/control_shelf.h"

#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"

namespace engine_core::common_ui {

List<WantedPart> WantedPart::AllOf(Component& component) {
    List<WantedPart> parts = List<WantedPart>::Empty();
    ComponentClass::VisitFields(component, [&](const ComponentClass::Field& field) {
        if (Optional<WantedPart> wanted = Of(field)) parts.Add(*wanted);
    });
    return parts;
}

Optional<WantedPart> WantedPart::Of(const ComponentClass::Field& field) {
    if (field.type->kind != Kind::Custom) return {};
    auto* type = dynamic_cast<const FieldType*>(field.type->custom);
    if (!type || type->Target(field.address)) return {};
    WantedPart wanted(field, *type);
    Ref<SceneObject> object = SceneObject::CreateTemplate("Probe");
    if (!type->TargetMaker()) {
        // The member refers to an object, or to an interface. No part can be made for an interface.
        bool isObject = wanted.Take(*object);
        type->SetTarget(field.address, nullptr);
        return isObject ? wanted : Optional<WantedPart>();
    }
    try {
        wanted.probe = object->Add(type->TargetMaker());
    } catch (const InvalidOperationError&) {
        // The member refers to a transform, which every object has.
    }
    return wanted;
}

bool WantedPart::IsPicture() const {
    return Is<CancellableImageBase>() || (Is<Graphic>() && !Is<Label>());
}

bool WantedPart::IsProse() const {
    return Is<Label>() &&
           name.HasAny({"annotation", "announce", "body", "caution", "content", "description", "explanation",
                        "headline", "information", "message", "notice", "precaution", "title", "warning"});
}

void WantedPart::TakeFrom(SceneObject& object) const {
    Ref<Component> base;
    bool isTaken = !object.Visit(true, [&](const SceneObject& part) {
        for (const Ref<Component>& component : part.Components()) {
            if (!component) continue;
            if (Take(*component)) return false;
            if (!base && probe && ComponentClass::IsDerived(*probe, *component)) base = component;
        }
        return true;
    });
    if (isTaken) return;
    Ref<Component> made = AddTo(base ? base->Owner() : object);
    if (base) TakePlaceOf(*base, *made);
    Take(*made);
    for (const WantedPart& inner : AllOf(*made)) {
        if (Ref<SceneObject> part = control_shelf::FindPart(object, inner.name.Identifier())) inner.TakeFrom(*part);
    }
}

namespace control_shelf {

Ref<SceneObject> Find(const std::string& folder, const std::string& name) {
    std::string address = folder + "/" + name + ".prefab";
    if (!BuiltInContent::HasFile(address)) return {};
    try {
        AssetResult<Ref<SceneObject>> handle = Assets::Load<SceneObject>(address);
        handle.WaitInPlace();
        return handle.Result();
    } catch (const Error& error) {
        Log::Error(error.what());
        return {};
    }
}

Ref<SceneObject> FindPart(const SceneObject& object, std::string_view name) {
    Ref<SceneObject> found;
    object.Visit(true, [&](const SceneObject& part) {
        if (part.Name() == name) found = const_cast<SceneObject*>(&part);
        return !found;
    });
    return found;
}

Ref<SceneObject> PartOf(const SceneObject& object, std::string_view name) {
    Ref<SceneObject> found = FindPart(object, name);
    if (!found) throw KeyNotFoundError(object.Name() + " has no " + std::string(name));
    return found;
}

void Caption(SceneObject& label, const FieldName& name, List<std::string> tables) {
    Ref<FieldCaption> caption = label.GetOrAdd<FieldCaption>();
    caption->field = name.Identifier();
    caption->tables = std::move(tables);
}

}  // namespace control_shelf
}  // namespace engine_core::common_ui
