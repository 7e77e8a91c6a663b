#pragma once

#include <typeinfo>

#include "platform/objects/component.h"
#include "platform/record.h"

// Makes a component class known by its name, so that templates can use it, and lists the members that they may set.
// This needs one line in the class's own .cpp, inside its namespace:
//
//     COMPONENT(HomePage, title, newsList)
//
// With EXECUTION_ORDER(Class, -100) beside it, its callbacks run before those of others, whose order is 0.
#define COMPONENT(Class, ...)                \
    FIELDS(Class __VA_OPT__(, ) __VA_ARGS__) \
    static const ::platform::ComponentClass Class##IsAComponent = ::platform::ComponentClass::Of<Class>(#Class);
#define EXECUTION_ORDER(Class, order) \
    static const int Class##HasAnOrder = ::platform::ComponentClass::SetExecutionOrder(typeid(Class), order);

namespace platform {

// A kind of field that only scene objects have: a reference or a bound event.
class FieldType : public CustomType {
public:
    // The object that the field refers to. Null for other kinds of fields.
    virtual Object* Target(const void*) const { return nullptr; }
    // Sets the reference; null empties it. False if the object has another class.
    virtual bool SetTarget(void*, Object*) const { return false; }
    // Returns the function that creates a component of the field's class. Null if the field refers to something else or
    // to an interface.
    using Maker = Component* (*)();
    virtual Maker TargetMaker() const { return nullptr; }
    // Whether a template may leave the field empty.
    virtual bool MayBeMissing() const { return true; }
    // Called after a copy: references to objects within the copied tree then lead to their copies.
    virtual void Redirect(void* field, const std::function<Object*(Object*)>& copyOf) const {
        if (Object* target = Target(field)) {
            if (Object* copy = copyOf(target)) SetTarget(field, copy);
        }
    }
};

class ComponentClass {
public:
    template <class T>
    static ComponentClass Of(const char* name) {
        Component* (*make)() = nullptr;
        if constexpr (std::is_default_constructible_v<T>) {
            make = [] -> Component* { return new T(); };
        }
        return ComponentClass(typeid(T), name, make,
                              [](Component* component) -> void* { return dynamic_cast<T*>(component); });
    }
    static int SetExecutionOrder(const std::type_info& type, int32_t order);
    static int32_t ExecutionOrderOf(const Component& component);

    // The function that makes a component. Null for an unknown or abstract class.
    static Component* (*MakerOf(std::string_view name))();
    static Component* (*MakerOf(const std::type_info& type))();
    static List<std::string> Names();
    // The name of the component's class, or of its nearest registered base.
    static std::string NameOf(const Component& component);

    // Calls the function for each described class to which the component belongs, its own first, until one call returns
    // true.
    static bool FindClass(const Component& component, const std::function<bool(const std::type_info&)>& visitor);

    // Whether the class of the first is derived from that of the second.
    static bool IsDerived(const Component& component, const Component& base);

    // All described fields of a component, those of its bases first.
    struct Field {
        std::string_view name;
        const TypeInfo* type;
        void* address;
    };
    static void VisitFields(Component& component, const std::function<void(const Field&)>& visitor);
    static Optional<Field> FindField(Component& component, std::string_view name);

private:
    ComponentClass(const std::type_info& type, const char* name, Component* (*make)(), void* (*cast)(Component*));
};

// Clears the references that came from scene data. Otherwise objects that refer to each other would stay in memory
// after their screen is closed.
void ClearReferences(Component& component);
// Copies all described fields that both components have.
void CopyFields(Component& from, Component& to);
// Replaces a component of a template by another one on the same object. The new one gets the values of all fields that
// both have, and references within the template then lead to it.
void TakePlaceOf(Component& before, Component& successor);
// Copies a described value. Copied references lead to the same objects.
void CopyValue(const TypeInfo& type, const void* from, void* to);
// Calls the visitor for each reference or event in a value, also within lists and records.
void VisitFieldTypes(const TypeInfo& type, void* value, const std::function<void(const FieldType&, void*)>& visitor);

namespace detail {

template <class Reference>
class ReferenceField final : public FieldType {
    using T = typename Reference::element_type;
    void Copy(const void* from, void* to) const override {
        *static_cast<Reference*>(to) = *static_cast<const Reference*>(from);
    }
    Object* Target(const void* field) const override { return ObjectOf(static_cast<const Reference*>(field)->get()); }
    bool SetTarget(void* field, Object* object) const override {
        T* target = dynamic_cast<T*>(object);
        if (object && !target) return false;
        *static_cast<Reference*>(field) = Reference(target);
        return true;
    }
    Maker TargetMaker() const override { return ComponentClass::MakerOf(typeid(T)); }
    bool MayBeMissing() const override { return !std::same_as<Reference, Link<T>>; }
};

template <class Reference>
inline const ReferenceField<Reference> referenceField;

template <class Reference>
constexpr TypeInfo DescribeReference() {
    TypeInfo info;
    info.kind = Kind::Custom;
    info.custom = &referenceField<Reference>;
    return info;
}

}  // namespace detail

template <class T>
constexpr TypeInfo DescribeType(const Ref<T>*) {
    return detail::DescribeReference<Ref<T>>();
}
template <class T>
constexpr TypeInfo DescribeType(const Link<T>*) {
    return detail::DescribeReference<Link<T>>();
}
template <class T>
constexpr TypeInfo DescribeType(const Maybe<T>*) {
    return detail::DescribeReference<Maybe<T>>();
}

}  // namespace platform
