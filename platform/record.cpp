/*
 * Builds the tables that let code find struct members and enumerators by name at run time. The
 * macros pass their argument text as one string, which NextName cuts up piece by piece, in step
 * with the member list. RecordInfo adds a hash index over its fields, while classes described by
 * FIELDS go into one map keyed by type. Names are views into the text passed in, so that text must
 * outlive the tables.
 */
#include "platform/record.h"

#include <charconv>
#include <mutex>
#include <typeindex>
#include <unordered_map>

#include "platform/error.h"

namespace platform {
namespace {

size_t HashOf(std::string_view name) {
    return std::hash<std::string_view>()(name);
}

// DescribedClass objects in different source files register during static initialization, whose
// order across files isn't fixed. A local static exists from the first call, whichever file comes
// first.
std::unordered_map<std::type_index, std::vector<FieldInfo>>& DescribedClasses() {
    static std::unordered_map<std::type_index, std::vector<FieldInfo>> classes;
    return classes;
}

}  // namespace

// The next of the names in a macro's argument text, "a, b_, c", without its trailing underscore.
std::string_view detail::NextName(std::string_view& names) {
    size_t start = names.find_first_not_of(" \t\n,");
    size_t end = std::min(names.find(',', start), names.size());
    std::string_view name = names.substr(start, end - start);
    // The comma stays at the front of the rest, and the next call skips it. After the last name
    // the rest is empty, which ends the loop in EnumNames.
    names.remove_prefix(end);
    name = name.substr(0, name.find_last_not_of(" \t\n") + 1);
    if (name.ends_with('_')) name.remove_suffix(1);
    return name;
}

RecordInfo::RecordInfo(const char* name, const RecordInfo* base, const void* sample, const char* names,
                       std::initializer_list<detail::Member> members)
    : name(name) {
    // The base's offsets are taken over unchanged, which requires the base to lie at the start of
    // the derived object.
    if (base) fields = base->fields;
    std::string_view rest = names;
    for (const detail::Member& member : members) {
        auto offset = static_cast<const char*>(member.address) - static_cast<const char*>(sample);
        std::string_view fieldName = detail::NextName(rest);
        // MessagePack only stores the order of the members, so two members in the wrong order would swap their stored
        // values.
        if (!fields.empty() && offset <= fields.back().offset) {
            throw InvalidOperationError("RECORD lists " + std::string(fieldName) + " of " + name + " out of order");
        }
        fields.push_back({fieldName, member.type, static_cast<uint32_t>(offset)});
    }
    IndexNames();
}

RecordInfo::RecordInfo(std::string_view name, std::vector<FieldInfo> fields) : name(name), fields(std::move(fields)) {
    IndexNames();
}

void RecordInfo::IndexNames() {
    // The size is a power of two, so that a mask can replace the modulo, and at least twice the
    // number of fields: 5 fields get 16 places. The free places are what ends the probing here and
    // in Search.
    size_t size = 4;
    while (size < fields.size() * 2) size *= 2;
    places.resize(size);
    for (size_t i = 0; i < fields.size(); i++) {
        size_t place = HashOf(fields[i].name) & (size - 1);
        while (places[place] != 0) place = (place + 1) & (size - 1);
        places[place] = static_cast<uint16_t>(i + 1);
    }
}

// Probes from the name's hash until a free place. Of two fields with the same name, the one listed
// first is found, since it was placed earlier on the same path.
const FieldInfo* RecordInfo::Search(std::string_view wanted) const {
    size_t mask = places.size() - 1;
    for (size_t place = HashOf(wanted) & mask; places[place] != 0; place = (place + 1) & mask) {
        const FieldInfo& field = fields[places[place] - 1u];
        if (field.name == wanted) return &field;
    }
    return nullptr;
}

DescribedClass::DescribedClass(const std::type_info& type, const char* names,
                               std::initializer_list<FieldInfo> described) {
    std::vector<FieldInfo> fields(described);
    std::string_view rest = names;
    // FieldAt leaves the names empty. They are filled in here, which works because the macro lists
    // members and names in the same order.
    for (FieldInfo& field : fields) field.name = detail::NextName(rest);
    DescribedClasses().emplace(type, std::move(fields));
}

const std::vector<FieldInfo>* FieldsOf(std::type_index type) {
    auto found = DescribedClasses().find(type);
    return found == DescribedClasses().end() ? nullptr : &found->second;
}

// "None = -1, Left, Right" gives None -1, Left 0 and Right 1.
EnumNames::EnumNames(std::string_view enumerators) {
    int64_t next = 0;
    while (!enumerators.empty()) {
        std::string_view name = detail::NextName(enumerators);
        if (size_t equals = name.find('='); equals != std::string_view::npos) {
            std::string_view digits = name.substr(name.find_first_not_of(' ', equals + 1));
            const char* end = digits.data() + digits.size();
            // The number must reach to the end of the text, so 0x10 or 1 << 2 throws.
            if (std::from_chars(digits.data(), end, next).ptr != end) {
                throw InvalidOperationError("An enumerator's value is no plain number: " + std::string(name));
            }
            name = name.substr(0, equals);
            // The second pass removes the space before the equals sign, and an underscore that the
            // value had hidden.
            name = detail::NextName(name);
        }
        all.emplace_back(name, next++);
    }
}

// If several enumerators share a value, the first one listed gives the name.
std::string EnumNames::NameOf(int64_t value) const {
    for (const auto& [name, known] : all) {
        if (known == value) return std::string(name);
    }
    return std::to_string(value);
}

const int64_t* EnumNames::ValueOf(std::string_view name) const {
    for (const auto& entry : all) {
        if (entry.first == name) return &entry.second;
    }
    return nullptr;
}

}  // namespace platform
