/*
 * Describes the rows for recommended formations, tactics and unit roles, and declares their
 * tables. The tables are linked by plain integer ids: a detail row belongs to a tactic and names a
 * role, an operation belongs to a role, and an action belongs to an operation. Nothing here
 * follows these links by itself, so callers carry an id from one table to the next. RECORD repeats
 * the field names of each struct, so renaming or removing a field means changing that list as
 * well.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct DeckAutoFormationMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    List<WrapperIntList> formationList;
    // A higher value comes earlier in the result of FindByCharacter. Equal values are allowed and
    // keep their row order.
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(DeckAutoFormationMasterValueObject, id, mCharaId, formationList, priority, deleteFlg)
MASTER_TABLE_WITH(DeckAutoFormation) {
    // The formations that are recommended for this character's training, the best first.
    List<Ref<const DeckAutoFormationMasterObject>> FindByCharacter(int64_t mCharaId) const;
};

struct DeckTacticsMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool isPlayable = false;
    bool isPrimary = false;
    std::string description;
    std::string descriptionDetail;
    bool deleteFlg = false;
};
RECORD(DeckTacticsMasterValueObject, id, name, isPlayable, isPrimary, description, descriptionDetail, deleteFlg)
MASTER_TABLE(DeckTactics)

struct DeckTacticsDetailMasterValueObject {
    int64_t id = 0;
    int64_t mDeckTacticsId = 0;
    // FindByTactics sorts by this number, lowest first. Nothing here demands that numbers start at
    // zero or have no gaps, so it is not an index into that list: units 1, 2 and 4 are found at 0,
    // 1 and 2.
    int64_t unitNumber = 0;
    // This is the id to pass to FindDefault to get the unit's default operation.
    int64_t mDeckUnitRoleId = 0;
    int64_t positionX = 0;
    int64_t positionY = 0;
    int64_t militaryStrengthRate = 0;
    std::string displayName;
    bool deleteFlg = false;
};
RECORD(DeckTacticsDetailMasterValueObject, id, mDeckTacticsId, unitNumber, mDeckUnitRoleId, positionX, positionY,
       militaryStrengthRate, displayName, deleteFlg)
MASTER_TABLE_WITH(DeckTacticsDetail) {
    // The units of a tactic, by their number.
    List<Ref<const DeckTacticsDetailMasterObject>> FindByTactics(int64_t mDeckTacticsId) const;
};

struct DeckUnitRoleMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t imageId = 0;
    std::string colorCode;
    bool deleteFlg = false;
};
RECORD(DeckUnitRoleMasterValueObject, id, name, imageId, colorCode, deleteFlg)
MASTER_TABLE(DeckUnitRole)

struct DeckUnitRoleActionMasterValueObject {
    int64_t id = 0;
    // Ties the action to an operation rather than to a role, so the actions of a role are reached
    // through its operations.
    int64_t mDeckUnitRoleOperationId = 0;
    int64_t actionType = 0;
    int64_t actionValue = 0;
    // Kept as plain text; whoever evaluates the condition has to parse it.
    std::string invokeCondition;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(DeckUnitRoleActionMasterValueObject, id, mDeckUnitRoleOperationId, actionType, actionValue, invokeCondition,
       priority, deleteFlg)
MASTER_TABLE(DeckUnitRoleAction)

struct DeckUnitRoleOperationMasterValueObject {
    int64_t id = 0;
    int64_t mDeckUnitRoleId = 0;
    // FindDefault stops at the first row of the role that has this set, so a second one would be
    // ignored.
    bool isDefault = false;
    std::string name;
    std::string description;
    bool deleteFlg = false;
};
RECORD(DeckUnitRoleOperationMasterValueObject, id, mDeckUnitRoleId, isDefault, name, description, deleteFlg)
MASTER_TABLE_WITH(DeckUnitRoleOperation) {
    // Gives the operation of a role that is marked as its default; the role's other operations are
    // passed over.
    Ref<const DeckUnitRoleOperationMasterObject> FindDefault(int64_t mDeckUnitRoleId) const;
};

}  // namespace engine_core::master_data
