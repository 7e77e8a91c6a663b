/*
 * Keeps a table of callable methods for each registered class, and finds and calls them by name.
 * Each METHODS line fills the table of its class through the constructor. Find looks a name up,
 * and FindBeside and CallOn build on it to choose a receiver among an object's components. The
 * parsers turn argument texts into values.
 */
#include "platform/objects/methods.h"

#include <charconv>
#include <typeindex>

#include "platform/guarded.h"
#include "platform/objects/component_class.h"

namespace platform {
namespace {

std::unordered_map<std::type_index, std::vector<MethodInfo>>& Tables() {
    // METHODS lines in different source files are initialized in no fixed order, so the map is
    // created by whichever needs it first.
    static std::unordered_map<std::type_index, std::vector<MethodInfo>> tables;
    return tables;
}

template <class Number>
Number Parse(const std::string& text) {
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12a" stops before the a and fails, as do an empty text and
    // a number out of range.
    if (error != std::errc() || end != text.data() + text.size()) throw FormatError("Not a number: \"" + text + "\"");
    return number;
}

}  // namespace

MethodTable::MethodTable(const std::type_info& type, const char* names, std::initializer_list<MethodInfo> methods) {
    std::vector<MethodInfo>& table = Tables()[type];
    std::string_view rest = names;
    for (MethodInfo method : methods) {
        // The names are the macro's argument text and follow the order of the methods, so the
        // first name goes to the first method.
        method.name = detail::NextName(rest);
        table.push_back(method);
    }
}

const MethodInfo* MethodTable::Find(const Component& receiver, std::string_view name) {
    const MethodInfo* found = nullptr;
    ComponentClass::FindClass(receiver, [&](const std::type_info& type) {
        auto table = Tables().find(type);
        if (table == Tables().end()) return false;
        for (const MethodInfo& method : table->second) {
            // The search goes on after a match, so the last of several methods with the same name
            // in one class wins.
            if (method.name == name) found = &method;
        }
        return found != nullptr;
    });
    return found;
}

const MethodInfo* MethodTable::FindBeside(Ref<Component>& receiver, std::string_view name) {
    if (const MethodInfo* own = Find(*receiver, name)) return own;
    for (const Ref<Component>& component : receiver->Owner().Components()) {
        const MethodInfo* method = component ? Find(*component, name) : nullptr;
        if (!method) continue;
        receiver = component;
        return method;
    }
    return nullptr;
}

void MethodTable::CallOn(const SceneObject& object, std::string_view name, const List<std::string>& arguments) {
    for (const Ref<Component>& component : object.Components()) {
        const MethodInfo* method = component ? Find(*component, name) : nullptr;
        if (!method) continue;
        // The method may remove its component from the list, so this keeps a reference.
        Ref<Component> receiver = component;
        return Guarded([&] { method->call(*receiver, {arguments.data(), arguments.size()}); });
    }
}

int64_t detail::ParseInteger(const std::string& text, const EnumNames* names) {
    // Names of enumerators come first. Other texts, and all texts when there is no name table,
    // must be numbers.
    if (const int64_t* value = names ? names->ValueOf(text) : nullptr) return *value;
    return Parse<int64_t>(text);
}

double detail::ParseFloat(const std::string& text) {
    return Parse<double>(text);
}

bool detail::ParseBool(const std::string& text) {
    if (text != "true" && text != "false") throw FormatError("Neither true nor false: \"" + text + "\"");
    return text == "true";
}

}  // namespace platform
