/*
 * Holds the data of armaments and of the boards they are placed on. ArmamentUnique and
 * ArmamentVariable both belong to a user and list the boards that use them. The first has a piece
 * stack and no id of its own, while the second has an id, a season, a lock flag and its own
 * parameters and abilities. TargetArmament builds on the parameter block from enhancement.h.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/enhancement.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ArmamentBoardBase {
    int64_t id = 0;
    // Read targetType together with targetId, since the id alone does not tell what kind of target
    // it names.
    int64_t targetType = 0;
    int64_t targetId = 0;
    int64_t mArmamentBoardId = 0;
    std::string name;
    List<WrapperIntList> paramList;
    List<WrapperIntList> abilityList;
    int64_t combatPower = 0;
    List<WrapperIntList> armamentList;
    List<WrapperIntList> avatarSlotList;
};
RECORD(ArmamentBoardBase, id, targetType, targetId, mArmamentBoardId, name, paramList, abilityList, combatPower,
       armamentList, avatarSlotList)

struct ArmamentOpen {
    // The three lists hold ids of different kinds, and nothing here pairs their entries by
    // position.
    List<int64_t> mArmamentOpenIdList;
    List<int64_t> mArmamentBoardIdList;
    List<int64_t> mArmamentBoardFormatSlotIdList;
};
RECORD(ArmamentOpen, mArmamentOpenIdList, mArmamentBoardIdList, mArmamentBoardFormatSlotIdList)

struct ArmamentProfileArmament {
    int64_t mArmamentBoardFormatId = 0;
    int64_t slotIndex = 0;
    int64_t mArmamentId = 0;
    int64_t level = 0;
    int64_t combatPower = 0;
    // Parameters and abilities are present only as lists here, without the string forms that
    // ArmamentVariable has beside them.
    List<WrapperIntList> paramListVariable;
    List<WrapperIntList> abilityListVariable;
};
RECORD(ArmamentProfileArmament, mArmamentBoardFormatId, slotIndex, mArmamentId, level, combatPower, paramListVariable,
       abilityListVariable)

struct ArmamentUnique {
    int64_t uMasterId = 0;
    int64_t mArmamentId = 0;
    int64_t exp = 0;
    int64_t pieceStack = 0;
    int64_t level = 0;
    int64_t combatPower = 0;
    // The board ids have a list form and a string form. Nothing here keeps them in step, so code
    // that changes one has to update the other as well.
    List<int64_t> uArmamentBoardIdListUsing;
    std::string uArmamentBoardIdListUsingString;
};
RECORD(ArmamentUnique, uMasterId, mArmamentId, exp, pieceStack, level, combatPower, uArmamentBoardIdListUsing,
       uArmamentBoardIdListUsingString)

struct ArmamentVariable {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mSeasonId = 0;
    int64_t mArmamentId = 0;
    int64_t exp = 0;
    int64_t level = 0;
    // Parameters, abilities and board ids each have a string field and a list field in this
    // record. They are filled separately, so a filled string does not mean that the list is filled
    // too.
    std::string paramListVariableString;
    List<WrapperIntList> paramListVariable;
    std::string abilityListVariableString;
    List<WrapperIntList> abilityListVariable;
    List<int64_t> uArmamentBoardIdListUsing;
    std::string uArmamentBoardIdListUsingString;
    int64_t combatPower = 0;
    bool isLocked = false;
};
RECORD(ArmamentVariable, id, uMasterId, mSeasonId, mArmamentId, exp, level, paramListVariableString, paramListVariable,
       abilityListVariableString, abilityListVariable, uArmamentBoardIdListUsing, uArmamentBoardIdListUsingString,
       combatPower, isLocked)

struct TargetArmament {
    int64_t mArmamentId = 0;
    int64_t level = 0;
    int64_t combatPower = 0;
    // The equipped and the permanent block share one type, and each has a combatPower besides the
    // one above. Nothing here adds the three up.
    ParamParamBase paramEquipped;
    ParamParamBase paramPermanent;
};
RECORD(TargetArmament, mArmamentId, level, combatPower, paramEquipped, paramPermanent)

}  // namespace engine_core::networking
