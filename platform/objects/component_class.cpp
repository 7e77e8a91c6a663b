#include "platform/objects/component_class.h"

#include <fmt/format.h>

#include <typeindex>

#include "platform/objects/transform.h"

namespace platform {
namespace {

struct Described {
    std::string_view name;
    const std::type_info* type;
    Component* (*make)();
    void* (*cast)(Component*);
};

struct Registry {
    // The order of registration differs between builds, so never use it where the order matters.
    std::vector<Described> classes;
    std::unordered_map<std::string_view, size_t> byName;
    std::unordered_map<std::type_index, size_t> byType;
    std::unordered_map<std::type_index, int32_t> executionOrders;
    // The described classes to which each component class can be converted, its own first.
    std::unordered_map<std::type_index, std::vector<size_t>> parts;
};

Registry& TheRegistry() {
    static Registry registry;
    return registry;
}

const std::vector<size_t>& PartsOf(Component& component) {
    Registry& registry = TheRegistry();
    auto [place, isNew] = registry.parts.try_emplace(typeid(component));
    if (!isNew) return place->second;
    std::vector<size_t> parts;
    for (size_t i = 0; i < registry.classes.size(); ++i) {
        if (registry.classes[i].cast(&component)) parts.push_back(i);
    }
    // A class may have a field with the same name as one in its base. Its own comes first.
    std::stable_partition(parts.begin(), parts.end(),
                          [&](size_t part) { return *registry.classes[part].type == typeid(component); });
    return place->second = std::move(parts);
}

}  // namespace

ComponentClass::ComponentClass(const std::type_info& type, const char* name, Component* (*make)(),
                               void* (*cast)(Component*)) {
    Registry& registry = TheRegistry();
    if (make && !registry.byName.emplace(name, registry.classes.size()).second) {
        Log::Error(fmt::format("Two component classes are named {}", name));
    }
    registry.byType.emplace(type, registry.classes.size());
    registry.classes.push_back({name, &type, make, cast});
}

int ComponentClass::SetExecutionOrder(const std::type_info& type, int32_t order) {
    TheRegistry().executionOrders[type] = order;
    return order;
}

int32_t ComponentClass::ExecutionOrderOf(const Component& component) {
    const auto& orders = TheRegistry().executionOrders;
    auto found = orders.find(typeid(component));
    return found == orders.end() ? 0 : found->second;
}

Component* (*ComponentClass::MakerOf(std::string_view name))() {
    const Registry& registry = TheRegistry();
    auto found = registry.byName.find(name);
    return found == registry.byName.end() ? nullptr : registry.classes[found->second].make;
}

Component* (*ComponentClass::MakerOf(const std::type_info& type))() {
    const Registry& registry = TheRegistry();
    auto found = registry.byType.find(type);
    return found == registry.byType.end() ? nullptr : registry.classes[found->second].make;
}

List<std::string> ComponentClass::Names() {
    List<std::string> names = List<std::string>::Empty();
    for (const auto& [name, index] : TheRegistry().byName) names.Add(std::string(name));
    names.Sort();
    return names;
}

std::string ComponentClass::NameOf(const Component& component) {
    const Registry& registry = TheRegistry();
    auto found = registry.byType.find(typeid(component));
    return found == registry.byType.end() ? std::string() : std::string(registry.classes[found->second].name);
}

bool ComponentClass::FindClass(const Component& component, const std::function<bool(const std::type_info&)>& visitor) {
    for (size_t part : PartsOf(const_cast<Component&>(component))) {
        if (visitor(*TheRegistry().classes[part].type)) return true;
    }
    return false;
}

bool ComponentClass::IsDerived(const Component& component, const Component& base) {
    return typeid(component) != typeid(base) &&
           FindClass(component, [&](const std::type_info& type) { return type == typeid(base); });
}

void ComponentClass::VisitFields(Component& component, const std::function<void(const Field&)>& visitor) {
    for (size_t part : PartsOf(component)) {
        const Described& described = TheRegistry().classes[part];
        const std::vector<FieldInfo>* fields = FieldsOf(*described.type);
        if (!fields) continue;
        char* object = static_cast<char*>(described.cast(&component));
        for (const FieldInfo& field : *fields) visitor({field.name, field.type, object + field.offset});
    }
}

Optional<ComponentClass::Field> ComponentClass::FindField(Component& component, std::string_view name) {
    for (size_t part : PartsOf(component)) {
        const Described& described = TheRegistry().classes[part];
        const std::vector<FieldInfo>* fields = FieldsOf(*described.type);
        if (!fields) continue;
        for (const FieldInfo& field : *fields) {
            if (field.name != name) continue;
            return Field{field.name, field.type, static_cast<char*>(described.cast(&component)) + field.offset};
        }
    }
    return {};
}

void ClearReferences(Component& component) {
    ComponentClass::VisitFields(component, [](const ComponentClass::Field& field) {
        VisitFieldTypes(*field.type, field.address,
                        [](const FieldType& type, void* reference) { type.SetTarget(reference, nullptr); });
    });
}

void CopyFields(Component& from, Component& to) {
    ComponentClass::VisitFields(from, [&](const ComponentClass::Field& field) {
        Optional<ComponentClass::Field> target = ComponentClass::FindField(to, field.name);
        if (target && target->type == field.type) CopyValue(*field.type, field.address, target->address);
    });
}

void TakePlaceOf(Component& before, Component& successor) {
    CopyFields(before, successor);
    const SceneObject* top = &before.Owner();
    while (top->Parent()) top = top->Parent();
    auto takeOver = [&](Object* target) -> Object* { return target == &before ? &successor : nullptr; };
    top->Visit(true, [&](const SceneObject& object) {
        for (const Ref<Component>& component : object.Components()) {
            ComponentClass::VisitFields(*component, [&](const ComponentClass::Field& field) {
                VisitFieldTypes(*field.type, field.address,
                                [&](const FieldType& type, void* value) { type.Redirect(value, takeOver); });
            });
        }
        return true;
    });
    Destroy(&before);
}

void CopyValue(const TypeInfo& type, const void* from, void* to) {
    switch (type.kind) {
        case Kind::Bool:
        case Kind::Integer:
        case Kind::Float: std::memcpy(to, from, type.size); break;
        case Kind::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
        case Kind::Record:
            for (const FieldInfo& field : type.record().Fields()) {
                CopyValue(*field.type, static_cast<const char*>(from) + field.offset,
                          static_cast<char*>(to) + field.offset);
            }
            break;
        case Kind::List: {
            if (type.list->isAbsent(from)) break;
            size_t count = type.list->count(from);
            auto* source = static_cast<const char*>(type.list->items(from));
            auto* target = static_cast<char*>(type.list->resize(to, count));
            for (size_t i = 0; i < count; ++i) {
                CopyValue(*type.element, source + i * type.element->size, target + i * type.element->size);
            }
            break;
        }
        case Kind::Map: {
            struct Target {
                const TypeInfo& type;
                void* map;
            } target{type, to};
            type.map->visit(from, &target, [](void* context, const void* key, const void* value) {
                auto& target = *static_cast<Target*>(context);
                CopyValue(*target.type.element, value, target.type.map->add(target.map, key));
            });
            break;
        }
        case Kind::Optional:
            if (const void* value = type.optional->value(from)) {
                CopyValue(*type.element, value, type.optional->emplace(to));
            } else {
                type.optional->reset(to);
            }
            break;
        case Kind::Custom: type.custom->Copy(from, to); break;
    }
}

void VisitFieldTypes(const TypeInfo& type, void* value, const std::function<void(const FieldType&, void*)>& visitor) {
    switch (type.kind) {
        case Kind::Custom:
            if (auto* fieldType = dynamic_cast<const FieldType*>(type.custom)) visitor(*fieldType, value);
            break;
        case Kind::Record:
            for (const FieldInfo& field : type.record().Fields()) {
                VisitFieldTypes(*field.type, static_cast<char*>(value) + field.offset, visitor);
            }
            break;
        case Kind::List: {
            // Lists of numbers and texts contain no references.
            if (type.element->kind < Kind::Record) break;
            auto* items = static_cast<char*>(const_cast<void*>(type.list->items(value)));
            for (size_t i = 0, count = type.list->count(value); i < count; ++i) {
                VisitFieldTypes(*type.element, items + i * type.element->size, visitor);
            }
            break;
        }
        default: break;
    }
}

}  // namespace platform
