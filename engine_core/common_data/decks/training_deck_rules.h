#pragma once

#include "engine_core/common_data/decks/deck_types.h"

namespace engine_core::common_data {

// The reasons why a training deck is invalid. Pages check a deck before they save it, and the server checks it again.
enum class TrainingDeckFault : uint8_t { None, WrongKind, Twice, EmptyPlace, LockedPlace };

// A place in such a deck.
struct TrainingDeckMember {
    ConditionCardType kind = ConditionCardType::None;  // None for an empty place
    // An id that can occur only once in the deck. All versions of a character share one. Scene cards and pieces of
    // equipment have their own.
    int64_t identity = 0;
};

// `slots` are the rows of the deck's format in their order, `isOpen` tells by the place whether its content has been
// unlocked. Places that open with the trainee's level may be filled before.
template <class Slots, class IsOpen>
TrainingDeckFault FindDeckFault(const Slots& slots, const List<TrainingDeckMember>& members, IsOpen isOpen) {
    std::set<std::pair<ConditionCardType, int64_t>> seen;
    for (int32_t place = 0; place < std::max(slots.Count(), members.Count()); ++place) {
        const TrainingDeckMember member = place < members.Count() ? members[place] : TrainingDeckMember();
        if (member.kind == ConditionCardType::None) {
            if (place < slots.Count() && slots[place]->conditionRequired) return TrainingDeckFault::EmptyPlace;
            continue;
        }
        if (place >= slots.Count() || slots[place]->conditionCardType != static_cast<int64_t>(member.kind))
            return TrainingDeckFault::WrongKind;
        if (!seen.insert({member.kind, member.identity}).second) return TrainingDeckFault::Twice;
        if (!isOpen(place)) return TrainingDeckFault::LockedPlace;
    }
    return TrainingDeckFault::None;
}

}  // namespace engine_core::common_data
