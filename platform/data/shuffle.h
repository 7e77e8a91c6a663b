#pragma once

#include "platform/data/number.h"

namespace platform {

template <class T>
void Shuffle(List<T>& list) {
    for (int32_t i = list.Count() - 1; i > 0; --i) std::swap(list[i], list[Random::Range(0, i + 1)]);
}

}  // namespace platform
