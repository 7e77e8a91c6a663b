/*
 * Keeps records of any class in one map with 64-bit keys, while the template DataTableBase
 * converts the keys and casts the records back to their class.
 */
#include "engine_core/utilities/data_table_base.h"

#include "framework/core/type_name.h"

namespace engine_core::utilities {

UntypedDataTable::UntypedDataTable() = default;
UntypedDataTable::~UntypedDataTable() = default;

const Ref<Object>* UntypedDataTable::Find(int64_t key) const {
    return entries.Find(key);
}

void UntypedDataTable::Set(int64_t key, Ref<Object> value) {
    entries.Set(key, std::move(value));
}

bool UntypedDataTable::RemoveKey(int64_t key) {
    return entries.Remove(key);
}

void UntypedDataTable::Clear() {
    entries.Clear();
}

// The class has virtual methods, so typeid names the derived table in the message.
void UntypedDataTable::ThrowMissing(const char* operation, const std::string& key) const {
    throw KeyNotFoundError("Failed " + TypeName(typeid(*this)) + "." + operation + "(key=" + key + ")");
}

}  // namespace engine_core::utilities
