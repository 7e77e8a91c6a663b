#pragma once

#include "sandbox/call.h"

// What answers do with the player's possessions. Whatever changes goes into the reply, too.
namespace sandbox {

// Refuses to take more than there is.
void AddPoints(Call& call, int64_t pointId, int64_t value);
void Give(Call& call, const List<networking::PrizeJsonWrap>& prizes);

// The entry with this value in one of its members, or none.
template <class List, class T, class Value>
auto FindBy(List& list, Value T::* member, const Value& value) -> decltype(&list[0]) {
    for (auto& entry : list) {
        if (entry.*member == value) return &entry;
    }
    return nullptr;
}

}  // namespace sandbox
