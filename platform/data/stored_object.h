#pragma once

#include <typeinfo>

#include "platform/data/json.h"

// Lists that mix objects of several classes, such as the commands of a story:
//
//     STORED_CLASS(JumpCommand, target, delay)       in the class's own .cpp: it may be made from stored data
//     List<Stored<Command>> commands;                a member of a record
//
// In JSON each element names its class: {"class":"JumpCommand","target":"end"}. Only classes with such a line can be
// created. An element with another class becomes null.
#define STORED_CLASS(Class, ...)             \
    FIELDS(Class __VA_OPT__(, ) __VA_ARGS__) \
    static const ::platform::StoredClass Class##IsStored = ::platform::StoredClass::Of<Class>(#Class);

namespace platform {

// A reference to an object that is stored together with its class. T may be an interface.
template <class T>
class Stored : public Ref<T> {
public:
    using Ref<T>::Ref;
    Stored(Ref<T> object) : Ref<T>(std::move(object)) {}
};

class StoredClass {
public:
    template <class Class>
    static StoredClass Of(const char* name) {
        return StoredClass(
            name, typeid(Class), [] { return Ref<Object>(New<Class>()); },
            [](const Object* object) {
                return const_cast<void*>(static_cast<const void*>(dynamic_cast<const Class*>(object)));
            });
    }

private:
    StoredClass(const char* name, const std::type_info& type, Ref<Object> (*make)(),
                void* (*asItsClass)(const Object*));
};

namespace detail {

Ref<Object> ReadStoredObject(std::string_view text);
void WriteStoredObject(const Object* object, std::string& text);

template <class T>
class StoredType final : public CustomType {
    void Copy(const void* from, void* to) const override {
        *static_cast<Stored<T>*>(to) = *static_cast<const Stored<T>*>(from);
    }
    bool HasJson() const override { return true; }
    void ReadJson(std::string_view text, void* value) const override {
        *static_cast<Stored<T>*>(value) = As<T>(ReadStoredObject(text));
    }
    void WriteJson(const void* value, std::string& text) const override {
        WriteStoredObject(ObjectOf(static_cast<const Stored<T>*>(value)->get()), text);
    }
};
template <class T>
inline const StoredType<T> storedType;

}  // namespace detail

template <class T>
constexpr TypeInfo DescribeType(const Stored<T>*) {
    TypeInfo info;
    info.custom = &detail::storedType<T>;
    return info;
}

}  // namespace platform
