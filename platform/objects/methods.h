#pragma once

#include <charconv>
#include <typeinfo>

#include "platform/objects/component.h"
#include "platform/record.h"

// The methods of a class that scene data, animation clips and timeline markers may call, including private ones.
// Nothing else can be called by name. This needs one line in the class's .cpp:
//
//     METHODS(HomePage, OnClickNews, OnClickTab)
#define METHODS(Class, ...)                                                                          \
    template <auto... methods>                                                                       \
    struct Class##Methods {                                                                          \
        static inline const ::platform::MethodTable line{                                            \
            typeid(Class), #__VA_ARGS__, {::platform::detail::MethodOf<Class, methods>::Info()...}}; \
    };                                                                                               \
    template struct Class##Methods<PLATFORM_EACH(&Class::, __VA_ARGS__)>;

namespace platform {

struct MethodInfo {
    std::string_view name;
    int32_t parameterCount = 0;
    // The arguments are texts, as in scene data: numbers, true or false, or names of enumerators.
    void (*call)(Component& receiver, std::span<const std::string> arguments) = nullptr;
    // Calls the method with one value. False if the method takes another type.
    bool (*callWith)(Component& receiver, const std::type_info& type, const void* value) = nullptr;
};

class MethodTable {
public:
    MethodTable(const std::type_info& type, const char* names, std::initializer_list<MethodInfo> methods);

    // Finds a method in the component's class, then in its bases. Null if none has it.
    static const MethodInfo* Find(const Component& receiver, std::string_view name);
    // Also searches the other components of the object, because scene data may name only the object. The component that
    // has the method becomes the receiver.
    static const MethodInfo* FindBeside(Ref<Component>& receiver, std::string_view name);
    // Calls a method on the first component of the object that has it, as animation clips and timelines do. A failure
    // is logged. If no component has it, nothing happens.
    static void CallOn(const SceneObject& object, std::string_view name, const List<std::string>& arguments);
};

namespace detail {

int64_t ParseInteger(const std::string& text, const EnumNames* names);
double ParseFloat(const std::string& text);
bool ParseBool(const std::string& text);

template <class T>
T ArgumentFrom(const std::string& text) {
    if constexpr (std::is_same_v<T, bool>) {
        return ParseBool(text);
    } else if constexpr (std::is_enum_v<T>) {
        const EnumNames* names = nullptr;
        if constexpr (requires { NamesOf(T()); }) names = &NamesOf(T());
        return static_cast<T>(ParseInteger(text, names));
    } else if constexpr (std::is_integral_v<T>) {
        return static_cast<T>(ParseInteger(text, nullptr));
    } else if constexpr (std::is_floating_point_v<T>) {
        return static_cast<T>(ParseFloat(text));
    } else {
        static_assert(std::is_same_v<T, std::string>, "Methods called by name take numbers, truth values and texts");
        return text;
    }
}

template <class Result>
void DropResult(Result&& result) {
    if constexpr (requires { Detach(std::forward<Result>(result)); }) Detach(std::forward<Result>(result));
}

template <class Class, auto method>
struct MethodOf {
    template <class Result, class Owner, class... Parameters>
    static MethodInfo Make(Result (Owner::*)(Parameters...)) {
        return {{},
                sizeof...(Parameters),
                [](Component& receiver, std::span<const std::string> arguments) {
                    if (arguments.size() != sizeof...(Parameters)) {
                        throw ArgumentError("arguments", "The method takes " + std::to_string(sizeof...(Parameters)) +
                                                             " arguments, not " + std::to_string(arguments.size()));
                    }
                    [&]<size_t... index>(std::index_sequence<index...>) {
                        Call<Result>(receiver, ArgumentFrom<std::remove_cvref_t<Parameters>>(arguments[index])...);
                    }(std::index_sequence_for<Parameters...>());
                },
                [](Component& receiver, const std::type_info& type, const void* value) {
                    if constexpr (sizeof...(Parameters) == 1) {
                        using Parameter = std::remove_cvref_t<std::tuple_element_t<0, std::tuple<Parameters...>>>;
                        if (type != typeid(Parameter)) return false;
                        Call<Result>(receiver, *static_cast<const Parameter*>(value));
                        return true;
                    }
                    return false;
                }};
    }
    template <class Result, class... Arguments>
    static void Call(Component& receiver, Arguments&&... arguments) {
        Class& self = dynamic_cast<Class&>(receiver);
        if constexpr (std::is_void_v<Result>) {
            (self.*method)(std::forward<Arguments>(arguments)...);
        } else {
            DropResult((self.*method)(std::forward<Arguments>(arguments)...));
        }
    }
    static MethodInfo Info() { return Make(method); }
};

}  // namespace detail
}  // namespace platform
