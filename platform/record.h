#pragma once

#include <cstdint>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <typeinfo>
#include <utility>
#include <vector>

#include "platform/list.h"
#include "platform/optional.h"

// Records: plain structs whose members are known by name at run time.
//
//     struct Point { int64_t id = 0; std::string name; };
//     RECORD(Point, id, name)                    beside the struct, all members in order; checked by the compiler
//
//     struct Point3 : Point { int64_t depth = 0; };
//     RECORD_DERIVED(Point3, Point, depth)       the members of the base come first
//
//     FIELDS(HomePage, title, list)              in a class's .cpp: members that scene data may set, private ones too
//
//     ENUM(Side, Left, Right = 5)                an enumeration whose names are known: NameOf(Side::Left) is "Left"
//     CLASS_ENUM(Side, Left, Right)              the same inside of a class
//
// A trailing underscore isn't part of the stored name. JSON, MessagePack and templates each have one function that
// works for all types with these tables. No code is generated for a single type.

#define RECORD(Type, ...)                                                                 \
    struct Type##Members : Type {                                                         \
        void CheckThatAllAreListed() const {                                              \
            [[maybe_unused]] const auto& [__VA_ARGS__] = static_cast<const Type&>(*this); \
        }                                                                                 \
        template <class Info>                                                             \
        Info Describe() const {                                                           \
            return Info(#Type, nullptr, this, #__VA_ARGS__, {__VA_ARGS__});               \
        }                                                                                 \
    };                                                                                    \
    [[maybe_unused]] Type##Members MembersOf(const Type*);

#define RECORD_DERIVED(Type, Base, ...)                                                                   \
    struct Type##Members : Type {                                                                         \
        void CheckThatAllAreListed() const {                                                              \
            static_assert(decltype(::platform::detail::OwnMembers<Type, Base>(__VA_ARGS__))::areComplete, \
                          "RECORD_DERIVED must list every member of its own, in order");                  \
        }                                                                                                 \
        template <class Info>                                                                             \
        Info Describe() const {                                                                           \
            return Info(#Type, &::platform::RecordOf<Base>(), this, #__VA_ARGS__, {__VA_ARGS__});         \
        }                                                                                                 \
    };                                                                                                    \
    [[maybe_unused]] Type##Members MembersOf(const Type*);

// The compiler ignores access rights in an explicit instantiation, so this can also reach private members.
#define FIELDS(Class, ...)                                                                  \
    template <auto... members>                                                              \
    struct Class##Fields {                                                                  \
        static inline const ::platform::DescribedClass line{                                \
            typeid(Class), #__VA_ARGS__, {::platform::detail::FieldAt<Class>(members)...}}; \
    };                                                                                      \
    template struct Class##Fields<PLATFORM_EACH(&Class::, __VA_ARGS__)>;

// The values are numbers. An enumerator without one has the value after the previous one.
#define ENUM(Enum, ...) ENUM_OF(int32_t, Enum, __VA_ARGS__)
#define ENUM_OF(Number, Enum, ...)            \
    enum class Enum : Number { __VA_ARGS__ }; \
    [[maybe_unused]] inline NAMES_OF_ENUM(Enum, __VA_ARGS__)
#define CLASS_ENUM(Enum, ...)                  \
    enum class Enum : int32_t { __VA_ARGS__ }; \
    friend NAMES_OF_ENUM(Enum, __VA_ARGS__)
#define NAMES_OF_ENUM(Enum, ...)                                \
    const ::platform::EnumNames& NamesOf(Enum) {                \
        static const ::platform::EnumNames names(#__VA_ARGS__); \
        return names;                                           \
    }

namespace platform {

class RecordInfo;
class EnumNames;
template <class Key, class Value>
class OrderedMap;

// The kinds of values that a member can have.
enum class Kind : uint8_t { Bool, Integer, Float, Text, Record, List, Map, Optional, Custom };

struct ListOperations {
    size_t (*count)(const void* list);
    bool (*isAbsent)(const void* list);
    const void* (*items)(const void* list);
    // Makes the list present, grows or shrinks it, and returns its first item. New items have their default values.
    void* (*resize)(void* list, size_t count);
};

struct MapOperations {
    // Calls the function for each key and value, in order.
    void (*visit)(const void* map, void* context, void (*entry)(void* context, const void* key, const void* value));
    // The value of the key, which is added if it is new. The key has the map's key type.
    void* (*add)(void* map, const void* key);
    size_t (*count)(const void* map);
};

struct OptionalOperations {
    const void* (*value)(const void* optional);  // null if absent
    void* (*emplace)(void* optional);
    void (*reset)(void* optional);
    const void* (*defaults)();
};

// A kind of value that only one module knows, such as references to scene objects. Beside the type, that module
// declares
//     constexpr TypeInfo DescribeType(const ItsType*);
// which returns Kind::Custom and an object of a class derived from this one.
class CustomType {
public:
    virtual ~CustomType() = default;
    virtual void Copy(const void* from, void* to) const = 0;

    // For types that have a JSON form. The text contains exactly one value.
    virtual bool HasJson() const { return false; }
    virtual void ReadJson(std::string_view, void*) const {}
    virtual void WriteJson(const void*, std::string&) const {}
};

struct TypeInfo {
    Kind kind = Kind::Custom;
    bool isSigned = false;
    uint32_t size = 0;
    // The type of the entries of a list, of the value in an optional, or of the values in a map.
    const TypeInfo* element = nullptr;
    const TypeInfo* key = nullptr;  // the type of the keys in a map
    union {
        const ListOperations* list = nullptr;
        const MapOperations* map;
        const OptionalOperations* optional;
        const RecordInfo& (*record)();  // called when it is first needed, so that records may refer to later ones
        const EnumNames& (*enumeration)();  // only for integers: the names of an enumeration, or null
        const CustomType* custom;
    };
};

struct FieldInfo {
    std::string_view name;
    const TypeInfo* type;
    uint32_t offset;
};

namespace detail {

// Takes the next name from a macro's argument text, "a, b_, c", without its trailing underscore.
std::string_view NextName(std::string_view& names);

// One member of a sample object.
struct Member {
    const void* address;
    const TypeInfo* type;

    template <class T>
    Member(const T& member);
};

}  // namespace detail

// The members of one record or described class, in order.
class RecordInfo {
public:
    RecordInfo(const char* name, const RecordInfo* base, const void* sample, const char* names,
               std::initializer_list<detail::Member> members);
    RecordInfo(std::string_view name, std::vector<FieldInfo> fields);
    RecordInfo(const RecordInfo&) = delete;

    std::string_view Name() const { return name; }
    const std::vector<FieldInfo>& Fields() const { return fields; }

    // The field with exactly this name, or null. If the members are read in order, pass the last index plus one, which
    // usually saves the search.
    const FieldInfo* Find(std::string_view name, size_t likely = 0) const {
        if (likely < fields.size() && fields[likely].name == name) return &fields[likely];
        return Search(name);
    }

private:
    const FieldInfo* Search(std::string_view name) const;
    void IndexNames();

    std::string_view name;
    std::vector<FieldInfo> fields;
    // The indexes of the fields plus one, hashed by name. 0 means free.
    std::vector<uint16_t> places;
};

template <class T>
const RecordInfo& RecordOf() {
    static_assert(requires(const T* type) { MembersOf(type); }, "A RECORD line is missing beside this type");
    static const RecordInfo info =
        decltype(MembersOf(static_cast<const T*>(nullptr))){}.template Describe<RecordInfo>();
    return info;
}

// A class described by FIELDS. These are created before main, and don't change afterward.
class DescribedClass {
public:
    DescribedClass(const std::type_info& type, const char* names, std::initializer_list<FieldInfo> fields);
};

// The fields that the class itself describes, without those of its bases. Null if it has no FIELDS line.
const std::vector<FieldInfo>* FieldsOf(std::type_index type);

class EnumNames {
public:
    // The enumerators as they are written in the code: "None = -1, Left, Right".
    explicit EnumNames(std::string_view enumerators);

    // The name of the value. If it has none, the number as text.
    std::string NameOf(int64_t value) const;
    // The value with this name, or null.
    const int64_t* ValueOf(std::string_view name) const;
    const std::vector<std::pair<std::string_view, int64_t>>& All() const { return all; }

private:
    std::vector<std::pair<std::string_view, int64_t>> all;
};

template <class Enum>
    requires std::is_enum_v<Enum>
std::string NameOf(Enum value) {
    return NamesOf(value).NameOf(static_cast<int64_t>(value));
}

// The enumerator with this name. No value if there is none.
template <class Enum>
    requires std::is_enum_v<Enum>
Optional<Enum> EnumOf(std::string_view name) {
    const int64_t* value = NamesOf(Enum()).ValueOf(name);
    return value ? Optional<Enum>(static_cast<Enum>(*value)) : Optional<Enum>();
}

namespace detail {

template <class T>
struct ListAccess {
    static size_t Count(const void* list) { return static_cast<const List<T>*>(list)->size(); }
    static bool IsAbsent(const void* list) { return static_cast<const List<T>*>(list)->IsAbsent(); }
    static const void* Items(const void* list) { return static_cast<const List<T>*>(list)->data(); }
    static void* Resize(void* list, size_t count) {
        auto& items = *static_cast<List<T>*>(list);
        items.resize(count);
        return items.data();
    }
    static constexpr ListOperations operations = {Count, IsAbsent, Items, Resize};
};

template <class K, class V>
struct MapAccess {
    static void Visit(const void* map, void* context, void (*entry)(void*, const void*, const void*)) {
        for (const auto& [key, value] : *static_cast<const OrderedMap<K, V>*>(map)) entry(context, &key, &value);
    }
    static void* Add(void* map, const void* key) {
        return &static_cast<OrderedMap<K, V>*>(map)->GetOrAdd(*static_cast<const K*>(key));
    }
    static size_t Count(const void* map) { return static_cast<const OrderedMap<K, V>*>(map)->size(); }
    static constexpr MapOperations operations = {Visit, Add, Count};
};

template <class T>
struct OptionalAccess {
    static const void* Value(const void* optional) {
        auto& held = *static_cast<const Optional<T>*>(optional);
        return held ? &held.Value() : nullptr;
    }
    static void* Emplace(void* optional) { return &static_cast<Optional<T>*>(optional)->Emplace(); }
    static void Reset(void* optional) { static_cast<Optional<T>*>(optional)->Reset(); }
    static const void* Defaults() {
        static const T defaults{};
        return &defaults;
    }
    static constexpr OptionalOperations operations = {Value, Emplace, Reset, Defaults};
};

template <class Enum>
const EnumNames& NamesOfType() {
    return NamesOf(Enum());
}

template <class T>
struct Shape {};
template <class T>
struct Shape<List<T>> {
    using Element = T;
    static constexpr Kind kind = Kind::List;
};
template <class T>
struct Shape<Optional<T>> {
    using Element = T;
    static constexpr Kind kind = Kind::Optional;
};
template <class K, class V>
struct Shape<OrderedMap<K, V>> {
    using Key = K;
    using Element = V;
    static constexpr Kind kind = Kind::Map;
};

template <class T>
constexpr TypeInfo Describe();

template <class T>
inline constexpr TypeInfo typeInfo = Describe<T>();

template <class T>
constexpr TypeInfo Describe() {
    TypeInfo info;
    info.size = sizeof(T);
    if constexpr (std::is_same_v<T, bool>) {
        info.kind = Kind::Bool;
    } else if constexpr (std::is_enum_v<T>) {
        info.kind = Kind::Integer;
        info.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        info.enumeration = nullptr;
        if constexpr (requires { NamesOf(T()); }) info.enumeration = NamesOfType<T>;
    } else if constexpr (std::is_integral_v<T>) {
        info.kind = Kind::Integer;
        info.isSigned = std::is_signed_v<T>;
        info.enumeration = nullptr;
    } else if constexpr (std::is_floating_point_v<T>) {
        info.kind = Kind::Float;
    } else if constexpr (std::is_base_of_v<std::string, T>) {
        info.kind = Kind::Text;
    } else if constexpr (requires { Shape<T>::kind; }) {
        info.kind = Shape<T>::kind;
        info.element = &typeInfo<typename Shape<T>::Element>;
        if constexpr (Shape<T>::kind == Kind::List) {
            info.list = &ListAccess<typename Shape<T>::Element>::operations;
        } else if constexpr (Shape<T>::kind == Kind::Optional) {
            info.optional = &OptionalAccess<typename Shape<T>::Element>::operations;
        } else {
            info.key = &typeInfo<typename Shape<T>::Key>;
            info.map = &MapAccess<typename Shape<T>::Key, typename Shape<T>::Element>::operations;
        }
    } else if constexpr (requires(const T* type) { DescribeType(type); }) {
        info = DescribeType(static_cast<const T*>(nullptr));
        info.size = sizeof(T);
    } else {
        info.kind = Kind::Record;
        info.record = RecordOf<T>;
    }
    return info;
}

template <class T>
Member::Member(const T& member) : address(&member), type(&typeInfo<T>) {}

template <class Class, class T, class Owner>
FieldInfo FieldAt(T Owner::* member) {
    // Only the address is needed, so the object itself is never constructed.
    alignas(Class) static char place[sizeof(Class)];
    auto* object = reinterpret_cast<Class*>(place);
    auto* field = reinterpret_cast<const char*>(std::addressof(object->*member));
    return {{}, &typeInfo<T>, static_cast<uint32_t>(field - place)};
}

// Whether a record can be created from its base and exactly these members.
template <class T, class Base, class... Members>
struct OwnMemberCheck {
    static constexpr bool areComplete = requires { T{std::declval<Base>(), std::declval<Members>()...}; } &&
                                        !requires { T{std::declval<Base>(), std::declval<Members>()..., {}}; };
};
template <class T, class Base, class... Members>
OwnMemberCheck<T, Base, Members...> OwnMembers(const Members&...);

}  // namespace detail
}  // namespace platform

// PLATFORM_EACH(p, a, b) is `pa, pb`, for up to 256 members.
#define PLATFORM_EACH(prefix, ...) __VA_OPT__(PLATFORM_EXPAND(PLATFORM_EACH_STEP(prefix, __VA_ARGS__)))
#define PLATFORM_EACH_STEP(prefix, first, ...) \
    prefix first __VA_OPT__(, PLATFORM_EACH_AGAIN PLATFORM_PARENTHESES(prefix, __VA_ARGS__))
#define PLATFORM_EACH_AGAIN() PLATFORM_EACH_STEP
#define PLATFORM_PARENTHESES ()
#define PLATFORM_EXPAND(...) PLATFORM_EXPAND3(PLATFORM_EXPAND3(PLATFORM_EXPAND3(PLATFORM_EXPAND3(__VA_ARGS__))))
#define PLATFORM_EXPAND3(...) PLATFORM_EXPAND2(PLATFORM_EXPAND2(PLATFORM_EXPAND2(PLATFORM_EXPAND2(__VA_ARGS__))))
#define PLATFORM_EXPAND2(...) PLATFORM_EXPAND1(PLATFORM_EXPAND1(PLATFORM_EXPAND1(PLATFORM_EXPAND1(__VA_ARGS__))))
#define PLATFORM_EXPAND1(...) __VA_ARGS__
