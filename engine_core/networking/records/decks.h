#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::common_data {
enum class UnitCharacterPositionType : int32_t;
}

namespace engine_core::networking {

struct DeckTiredness {
    int64_t value = 0;
    ServerDate changeAt;
    ServerDate penaltyExpireAt;
    ServerDate expireAt;
    int64_t conditionBase = 0;
    int64_t conditionTableType = 0;
    int64_t valueCalc = 0;
};
RECORD(DeckTiredness, value, changeAt, penaltyExpireAt, expireAt, conditionBase, conditionTableType, valueCalc)

// A saved deck.
struct DeckBase {
    // The meaning of the numbers in a member's entry, by their positions. Formation decks use the positions from 2 on
    // for other data.
    enum class MemberIdListElementType {
        DataType,
        UId,
        UnitCharacterRoleType,
        DeckUnitRoleMIdAndUnitOperationAndUnitNumber,
    };
    enum class FormationMemberIdType { DataType, UId, Position, Hoge, Role };
    enum class MemberIdListDataType {
        Empty = 0,
        TrainingDeckSupportMember = 1,
        BattleDeckTrainedCharacter = 2,
        TrainingDeckSupportAssistEquipment = 4,
    };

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

    int64_t CombatPowerAsLong() const { return ParseInteger(combatPower).ValueOr(0); }

    // These functions read an entry of memberIdList. For an empty entry they return 0.
    static bool IsEmptyMemberIdElement(const WrapperIntList& element);
    static int64_t GetCharacterUId(const WrapperIntList& element);
    static int64_t GetSceneCardUId(const WrapperIntList& element) { return GetCharacterUId(element); }
    static int64_t GetAssistEquipmentUId(const WrapperIntList& element) { return GetCharacterUId(element); }
    static common_data::UnitCharacterPositionType GetVersusEnemyUnitCharacterPositionType(
        const WrapperIntList& element);
    static int64_t GetVersusEnemyUnitNumber(const WrapperIntList& element);
    static int64_t GetVersusEnemyDeckUnitRoleMId(const WrapperIntList& element);
    static int64_t GetVersusEnemyDeckUnitRoleOperationMId(const WrapperIntList& element);

    // The unit in the combined number of a versus deck's member. The number consists of the unit's role, three digits
    // for a unit operation if there is one, and three digits for the unit. Any other length throws an argument error.
    static int64_t GetVersusEnemyUnitNumber(int64_t combinedValue);
    static int64_t GetVersusEnemyDeckUnitRoleMId(int64_t combinedValue);
    static int64_t GetVersusEnemyDeckUnitRoleOperationMId(int64_t combinedValue);

    // The members of a versus deck by unit and position. If a position has no member, this contains null. In a home
    // deck each member is a unit of his own.
    using UnitMembers = OrderedMap<common_data::UnitCharacterPositionType, const WrapperIntList*>;
    OrderedMap<int64_t, UnitMembers> GetVersusEnemyDeckUnitObjectTable(bool isHomeDeck) const;
};
RECORD(DeckBase, partyNumber, name, memberIdList, armamentBoardUseList, combatPower, rank, optionValue, tiredness,
       optionId, mDeckSkinIdList)

struct DeckLocked {
    int64_t uMasterId = 0;
    int64_t partyNumber = 0;
    ServerDate expireAt;
};
RECORD(DeckLocked, uMasterId, partyNumber, expireAt)

struct CapacityUserDeckCapacity {
    int64_t costLimit = 0;
    int64_t slotCount = 0;
};
RECORD(CapacityUserDeckCapacity, costLimit, slotCount)

}  // namespace engine_core::networking
