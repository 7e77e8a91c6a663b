/*
 * Describes tactics and unit roles as nested records that refer to each other by id. A tactic
 * embeds its details, and an operation embeds its actions. A detail names its role and operations
 * by id, and an operation names its role the same way. No id is resolved here, so the reader has
 * to do the lookups.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2TacticsDetail {
    int64_t id = 0;
    int64_t mDeckTacticsId = 0;
    int64_t unitNumber = 0;
    int64_t mDeckUnitRoleId = 0;
    // Stored apart from the list below, and the struct does not ensure that the default is also in
    // that list.
    int64_t mDeckUnitRoleOperationIdDefault = 0;
    List<int64_t> mDeckUnitRoleOperationIdList;
    int64_t positionX = 0;
    int64_t positionY = 0;
    int64_t militaryStrengthRate = 0;
    std::string displayName;
};
RECORD(BattleV2TacticsDetail, id, mDeckTacticsId, unitNumber, mDeckUnitRoleId, mDeckUnitRoleOperationIdDefault,
       mDeckUnitRoleOperationIdList, positionX, positionY, militaryStrengthRate, displayName)

struct BattleV2Tactics {
    int64_t id = 0;
    std::string name;
    bool isPlayable = false;
    bool isPrimary = false;
    List<BattleV2TacticsDetail> tacticsDetailList;
};
RECORD(BattleV2Tactics, id, name, isPlayable, isPrimary, tacticsDetailList)

struct BattleV2UnitRole {
    int64_t id = 0;
    std::string name;
};
RECORD(BattleV2UnitRole, id, name)

struct BattleV2UnitRoleAction {
    int64_t id = 0;
    int64_t mDeckUnitRoleOperationId = 0;
    int64_t actionType = 0;
    int64_t actionValue = 0;
    // Kept as text, so it has to be interpreted before it can decide anything.
    std::string invokeCondition;
    int64_t priority = 0;
};
RECORD(BattleV2UnitRoleAction, id, mDeckUnitRoleOperationId, actionType, actionValue, invokeCondition, priority)

struct BattleV2UnitRoleOperation {
    int64_t id = 0;
    int64_t mDeckUnitRoleId = 0;
    // A flag on the operation itself, set independently of mDeckUnitRoleOperationIdDefault in a
    // tactics detail, so the two can name different defaults.
    bool isDefault = false;
    std::string name;
    std::string description;
    List<BattleV2UnitRoleAction> unitRoleActionList;
};
RECORD(BattleV2UnitRoleOperation, id, mDeckUnitRoleId, isDefault, name, description, unitRoleActionList)

}  // namespace engine_core::networking
