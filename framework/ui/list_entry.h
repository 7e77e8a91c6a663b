#pragma once

#include "framework/core/boxed.h"

// Lists hold entries of any class: objects, which are shared, and plain records, which are boxed.
namespace framework {

template <class T>
inline constexpr bool IsSharedEntry = std::is_base_of_v<Object, T>;
// The type in which screens get an entry.
template <class T>
using EntryData = std::conditional_t<IsSharedEntry<T>, Ref<T>, T>;

// Wraps an object as an entry of a list. It can be constant, since lists only show it.
template <class T>
Ref<Object> EntryOf(const Ref<T>& data) {
    return const_cast<std::remove_const_t<T>*>(data.get());
}
template <class T>
Ref<Object> EntryOf(const T& record) {
    return Box(record);
}

template <class Data>
List<Ref<Object>> EntriesOf(const List<Data>& data) {
    List<Ref<Object>> entries = List<Ref<Object>>::Empty();
    entries.reserve(data.size());
    for (const Data& each : data) entries.Add(EntryOf(each));
    return entries;
}

// The data of an entry. If the entry has another class, the result is null or a record with default values.
template <class T>
EntryData<T> DataOf(const Ref<Object>& entry) {
    if constexpr (IsSharedEntry<T>) {
        return As<T>(entry);
    } else {
        return UnboxOrDefault<T>(entry);
    }
}

}  // namespace framework
