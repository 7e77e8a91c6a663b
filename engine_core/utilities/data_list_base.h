#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/type_name.h"

namespace engine_core::utilities {

// A list of values that the player has: ids, or records of the server. Each value is contained once, in the order in
// which it was received. Derived classes fill the list, and all others only read it.
template <class T>
class DataListBase {
public:
    using value_type = T;
    using const_iterator = List<T>::const_iterator;

    virtual ~DataListBase() = default;

    int32_t Count() const { return list.Count(); }
    const T& operator[](size_t index) const { return list[index]; }
    const_iterator begin() const { return list.begin(); }
    const_iterator end() const { return list.end(); }

    bool ExistsData(const T& value) const { return IndexOf(value) >= 0; }
    // The index of a value; -1 if it isn't in the list.
    int32_t FindIndex(const T& value) const {
        if (IsNone(value)) throw ArgumentNullError("value");
        return IndexOf(value);
    }

    // Whether the list already has a value with the same key. Override this for values with a key of their own.
    virtual bool ContainsSpecifiedItem(const T&) const { return false; }

protected:
    DataListBase() = default;
    // Takes the entries without removing duplicates.
    explicit DataListBase(List<T> list) : list(std::move(list)) {
        if (this->list.IsAbsent()) throw ArgumentNullError("list");
    }

    // Adds values that aren't in the list yet. With `isSpecifiedData` values with an existing key are left out, too.
    void AddData(const List<T>& valueArray, bool isSpecifiedData) {
        if (valueArray.IsAbsent()) throw ArgumentNullError("Failed AddData : " + TypeName(typeid(*this)));
        for (const T& value : valueArray) {
            if (!ExistsData(value) && !(isSpecifiedData && ContainsSpecifiedItem(value))) list.Add(value);
        }
    }
    void RemoveData(const List<T>& valueArray, bool isSpecifiedData) {
        if (valueArray.IsAbsent()) throw ArgumentNullError("Failed RemoveData : " + TypeName(typeid(*this)));
        for (const T& value : valueArray) {
            int32_t index = IndexOf(value);
            if (index < 0 || (isSpecifiedData && !ContainsSpecifiedItem(value))) continue;
            list.RemoveAt(static_cast<size_t>(index));
        }
    }
    template <class Predicate>
    void RemoveWhere(Predicate predicate) {
        list.RemoveAll(predicate);
    }
    // Replaces a value. Does nothing if the index is invalid.
    void UpdateData(int32_t index, T value) {
        if (index >= 0 && index < Count()) list[index] = std::move(value);
    }

    static bool IsNone(const T& value) {
        if constexpr (requires { value.get(); }) return value.get() == nullptr;
        return false;
    }

private:
    // Records that can't be compared are never equal, so each one is added.
    int32_t IndexOf(const T& value) const {
        if constexpr (std::equality_comparable<T>) return list.IndexOf(value);
        return -1;
    }

    List<T> list = List<T>::Empty();
};

}  // namespace engine_core::utilities
