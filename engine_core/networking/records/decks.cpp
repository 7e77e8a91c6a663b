/*
 * Decodes the number lists that describe a deck's members. Entry reads one position of a member's
 * entry and turns an empty entry into 0; the combined number at position 3 is then split by its
 * digits into role, operation and unit. GetVersusEnemyDeckUnitObjectTable uses these readers to
 * group the members by unit.
 */
#include "engine_core/networking/records/decks.h"

#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/utilities/qnd5_param_parser.h"
#include "platform/data/ordered_map.h"

namespace engine_core::networking {

using common_data::UnitCharacterPositionType;
using utilities::Qnd5ParamParser;

namespace {

// The place is used directly as an index, so a non-empty entry must be long enough to hold it.
int64_t Entry(const WrapperIntList& element, DeckBase::MemberIdListElementType place) {
    return DeckBase::IsEmptyMemberIdElement(element) ? 0 : element.l[static_cast<size_t>(place)];
}

// Whether the combined number contains a unit operation. There are two possible lengths: with one, and without.
bool ExistsUnitOperationMId(int64_t combinedValue) {
    // Seven digits are role, operation and unit: 2101003 is role 2, operation 101, unit 3. Four
    // digits are role and unit: 2003. Both lengths imply a one-digit role from 1 to 9.
    if (combinedValue >= 1'000'000 && combinedValue < 10'000'000) return true;
    if (combinedValue >= 1'000 && combinedValue < 10'000) return false;
    throw ArgumentError("combinedValue", "Not a unit of a versus deck: " + std::to_string(combinedValue));
}

}  // namespace

bool DeckBase::IsEmptyMemberIdElement(const WrapperIntList& element) {
    auto type = static_cast<MemberIdListDataType>(element.l[static_cast<size_t>(MemberIdListElementType::DataType)]);
    return type == MemberIdListDataType::Empty;
}

int64_t DeckBase::GetCharacterUId(const WrapperIntList& element) {
    return Entry(element, MemberIdListElementType::UId);
}

UnitCharacterPositionType DeckBase::GetVersusEnemyUnitCharacterPositionType(const WrapperIntList& element) {
    return static_cast<UnitCharacterPositionType>(Entry(element, MemberIdListElementType::UnitCharacterRoleType));
}

int64_t DeckBase::GetVersusEnemyUnitNumber(const WrapperIntList& element) {
    if (IsEmptyMemberIdElement(element)) return 0;
    return GetVersusEnemyUnitNumber(
        Entry(element, MemberIdListElementType::DeckUnitRoleMIdAndUnitOperationAndUnitNumber));
}

int64_t DeckBase::GetVersusEnemyDeckUnitRoleMId(const WrapperIntList& element) {
    // Has to come first: Entry would give 0 for an empty entry, which has neither length, and
    // ExistsUnitOperationMId would throw.
    if (IsEmptyMemberIdElement(element)) return 0;
    return GetVersusEnemyDeckUnitRoleMId(
        Entry(element, MemberIdListElementType::DeckUnitRoleMIdAndUnitOperationAndUnitNumber));
}

int64_t DeckBase::GetVersusEnemyDeckUnitRoleOperationMId(const WrapperIntList& element) {
    if (IsEmptyMemberIdElement(element)) return 0;
    return GetVersusEnemyDeckUnitRoleOperationMId(
        Entry(element, MemberIdListElementType::DeckUnitRoleMIdAndUnitOperationAndUnitNumber));
}

int64_t DeckBase::GetVersusEnemyUnitNumber(int64_t combinedValue) {
    // The unit is the last three digits in both lengths, so no call to ExistsUnitOperationMId is
    // needed.
    return Qnd5ParamParser::GetEndParam(combinedValue, 3, 0);
}

int64_t DeckBase::GetVersusEnemyDeckUnitRoleMId(int64_t combinedValue) {
    return combinedValue / (ExistsUnitOperationMId(combinedValue) ? 1'000'000 : 1'000);
}

int64_t DeckBase::GetVersusEnemyDeckUnitRoleOperationMId(int64_t combinedValue) {
    return ExistsUnitOperationMId(combinedValue) ? Qnd5ParamParser::GetCenterParam(combinedValue, 1, 3, 0) : 0;
}

OrderedMap<int64_t, DeckBase::UnitMembers> DeckBase::GetVersusEnemyDeckUnitObjectTable(bool isHomeDeck) const {
    OrderedMap<int64_t, UnitMembers> units;
    int64_t memberCount = 0;
    for (const auto& element : memberIdList) {
        if (IsEmptyMemberIdElement(element)) continue;
        // Counted after the empty check, so home units have no gaps: slots filled, empty, filled
        // give units 1 and 2.
        memberCount++;
        int64_t unit = isHomeDeck ? memberCount : GetVersusEnemyUnitNumber(element);
        if (!units.Contains(unit)) {
            units.Add(unit, {{UnitCharacterPositionType::Captain, nullptr},
                             {UnitCharacterPositionType::SubCaptain, nullptr}});
        }
        // Stores a pointer into memberIdList, so the table must not be used once the deck is gone
        // or that list has changed.
        units[unit].Set(GetVersusEnemyUnitCharacterPositionType(element), &element);
    }
    return units;
}

}  // namespace engine_core::networking
