#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/ordered_map.h"
#include "platform/record.h"

namespace engine_core::utilities {

// The part of all tables that doesn't depend on the class of their records, so that it is compiled only once.
class UntypedDataTable {
public:
    virtual ~UntypedDataTable();

protected:
    using Entries = OrderedMap<int64_t, Ref<Object>>;

    UntypedDataTable();

    const Entries& All() const { return entries; }
    const Ref<Object>* Find(int64_t key) const;
    void Set(int64_t key, Ref<Object> value);
    bool RemoveKey(int64_t key);
    void Clear();
    [[noreturn]] void ThrowMissing(const char* operation, const std::string& key) const;

private:
    Entries entries;
};

// The player's records of one kind by their ids, as the server has sent them. Derived classes fill the table, and all
// others only read it.
//
// Keys are numbers or enumerations.
template <class TKey, class T>
class DataTableBase : public UntypedDataTable {
public:
    List<Ref<T>> DataList() const {
        auto list = List<Ref<T>>::Empty();
        for (const auto& [key, data] : All()) list.Add(Typed(data));
        return list;
    }
    bool ExistsData(TKey key) const { return Find(Number(key)) != nullptr; }
    // The record with this key; null if there is none.
    virtual Ref<T> GetValueOrDefault(TKey key) const {
        const Ref<Object>* data = Find(Number(key));
        return data ? Typed(*data) : Ref<T>();
    }
    // The record with this key, which has to exist.
    virtual Ref<T> GetData(TKey key) const {
        const Ref<Object>* data = Find(Number(key));
        if (!data) ThrowMissing("GetData", Text(key));
        return Typed(*data);
    }
    void SetData(TKey key, Ref<T> value) { Set(Number(key), std::move(value)); }

protected:
    void Remove(TKey key) {
        if (!RemoveKey(Number(key))) ThrowMissing("Remove", Text(key));
    }
    using UntypedDataTable::Clear;

private:
    static int64_t Number(TKey key) { return static_cast<int64_t>(key); }
    static std::string Text(TKey key) {
        if constexpr (std::is_enum_v<TKey>) return NameOf(key);
        return std::to_string(Number(key));
    }
    static Ref<T> Typed(const Ref<Object>& data) { return static_cast<T*>(data.get()); }
};

}  // namespace engine_core::utilities
