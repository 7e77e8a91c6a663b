#pragma once

#include "framework/framework.h"

namespace framework {

// Lists hold entries of any class. They only show them, so constant ones will do.
template <class T>
Ref<Object> EntryOf(const Ref<T>& data) {
    return const_cast<std::remove_const_t<T>*>(data.get());
}

template <class T>
List<Ref<Object>> EntriesOf(const List<Ref<T>>& data) {
    List<Ref<Object>> entries = List<Ref<Object>>::Empty();
    entries.reserve(data.size());
    for (const Ref<T>& each : data) entries.Add(EntryOf(each));
    return entries;
}

}  // namespace framework
