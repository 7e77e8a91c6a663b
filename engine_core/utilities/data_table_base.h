#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/type_name.h"
#include "platform/data/ordered_map.h"

namespace engine_core::utilities {

// The player's records of one kind by their id, as the server's replies told them. A derived table adds what fills it;
// everybody else reads it through a const reference.
template <class TKey, class T>
class DataTableBase {
public:
    virtual ~DataTableBase() = default;

    List<Ref<T>> DataList() const { return dataDictionary.Values(); }
    bool ExistsData(TKey key) const { return dataDictionary.Contains(key); }
    // None for a missing key.
    virtual Ref<T> GetValueOrDefault(TKey key) const { return dataDictionary.ValueOr(key, {}); }
    // For a key that must be there.
    virtual Ref<T> GetData(TKey key) const {
        const Ref<T>* data = dataDictionary.Find(key);
        if (!data) ThrowMissing("GetData", key);
        return *data;
    }
    void SetData(TKey key, Ref<T> value) { dataDictionary.Set(key, std::move(value)); }

protected:
    void Remove(TKey key) {
        if (!dataDictionary.Remove(key)) ThrowMissing("Remove", key);
    }
    void Clear() { dataDictionary.Clear(); }

private:
    [[noreturn]] void ThrowMissing(const char* operation, TKey key) const {
        std::string text;
        if constexpr (std::is_enum_v<TKey>) {
            text = NameOf(key);
        } else {
            text = std::to_string(key);
        }
        throw KeyNotFoundError("Failed " + TypeName(typeid(*this)) + "." + operation + "(key=" + text + ")");
    }

    OrderedMap<TKey, Ref<T>> dataDictionary;
};

}  // namespace engine_core::utilities
