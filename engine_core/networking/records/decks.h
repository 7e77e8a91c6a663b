#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DeckTiredness {
    int64_t value = 0;
    std::string changeAt;
    std::string penaltyExpireAt;
    std::string expireAt;
    int64_t conditionBase = 0;
    int64_t conditionTableType = 0;
    int64_t valueCalc = 0;
};
RECORD(DeckTiredness, value, changeAt, penaltyExpireAt, expireAt, conditionBase, conditionTableType, valueCalc)

// A saved deck.
struct DeckBase {
    int64_t partyNumber = 0;
    std::string name;
    List<WrapperIntList> memberIdList;  // one entry per slot, read by the functions below
    List<WrapperIntList> armamentBoardUseList;
    std::string combatPower;  // decimal text
    int64_t rank = 0;
    int64_t optionValue = 0;
    DeckTiredness tiredness;
    int64_t optionId = 0;  // formation; 0 means 1
    List<int64_t> mDeckSkinIdList;
};
RECORD(DeckBase, partyNumber, name, memberIdList, armamentBoardUseList, combatPower, rank, optionValue, tiredness,
       optionId, mDeckSkinIdList)

struct DeckLocked {
    int64_t uMasterId = 0;
    int64_t partyNumber = 0;
    std::string expireAt;
};
RECORD(DeckLocked, uMasterId, partyNumber, expireAt)

struct CapacityUserDeckCapacity {
    int64_t costLimit = 0;
    int64_t slotCount = 0;
};
RECORD(CapacityUserDeckCapacity, costLimit, slotCount)

}  // namespace engine_core::networking
