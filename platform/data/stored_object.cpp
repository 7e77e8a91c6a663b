#include "platform/data/stored_object.h"

#include <mutex>
#include <typeindex>

namespace platform {
namespace {

struct Entry {
    const char* name;
    std::type_index type;
    Ref<Object> (*make)();
    void* (*asItsClass)(const Object*);

    const RecordInfo& Fields() const {
        static std::mutex gate;
        static std::map<std::type_index, RecordInfo> known;
        std::lock_guard lock(gate);
        return known.try_emplace(type, name, *FieldsOf(type)).first->second;
    }
};

// This is filled before main runs, and doesn't change afterward.
std::vector<Entry>& Entries() {
    static std::vector<Entry> entries;
    return entries;
}

struct ClassName {
    std::string class_;
};
RECORD(ClassName, class_)

}  // namespace

StoredClass::StoredClass(const char* name, const std::type_info& type, Ref<Object> (*make)(),
                         void* (*asItsClass)(const Object*)) {
    Entries().push_back({name, type, make, asItsClass});
}

Ref<Object> detail::ReadStoredObject(std::string_view text) {
    std::string name = platform::ReadJson<ClassName>(text).class_;
    for (const Entry& entry : Entries()) {
        if (entry.name != name) continue;
        Ref<Object> object = entry.make();
        ReadJson(entry.Fields(), entry.asItsClass(object.get()), text, {});
        return object;
    }
    return {};
}

void detail::WriteStoredObject(const Object* object, std::string& text) {
    if (!object) {
        text += "null";
        return;
    }
    for (const Entry& entry : Entries()) {
        if (entry.type != typeid(*object)) continue;
        text += "{\"class\":\"";
        text += entry.name;
        text += '"';
        std::string fields;
        WriteJson(entry.Fields(), entry.asItsClass(object), fields);
        if (fields != "{}") text += ',';
        text.append(fields, 1);
        return;
    }
    throw InvalidOperationError(std::string("No STORED_CLASS line for ") + typeid(*object).name());
}

}  // namespace platform
