/*
 * Describes armament boards and the formats that shape them. The format is the centre: boards,
 * editable entries, overrides and slots each hold its id, while the format lists none of them. To
 * find the slots of a board, go from the board to its format id and then to the slot rows with
 * that id. The structs hold data only.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct ArmamentBoardMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mArmamentBoardFormatId = 0;
    int64_t boardNumber = 0;
    bool isPrimary = false;
    bool deleteFlg = false;
};
RECORD(ArmamentBoardMasterValueObject, id, name, mArmamentBoardFormatId, boardNumber, isPrimary, deleteFlg)
MASTER_TABLE(ArmamentBoard)

struct ArmamentBoardEditableMasterValueObject {
    int64_t id = 0;
    int64_t deckUseType = 0;
    int64_t mArmamentBoardFormatId = 0;
    int64_t priority = 0;
    int64_t layoutType = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentBoardEditableMasterValueObject, id, deckUseType, mArmamentBoardFormatId, priority, layoutType, deleteFlg)
MASTER_TABLE(ArmamentBoardEditable)

struct ArmamentBoardFormatMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t targetType = 0;
    // Read together with targetType; the id alone does not say what it refers to.
    int64_t targetId = 0;
    // A number and not a bool, unlike deleteFlg next to it.
    int64_t specialLoadingFlg = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentBoardFormatMasterValueObject, id, name, targetType, targetId, specialLoadingFlg, deleteFlg)
MASTER_TABLE(ArmamentBoardFormat)

struct ArmamentBoardFormatOverrideMasterValueObject {
    int64_t id = 0;
    int64_t mArmamentBoardFormatId = 0;
    int64_t targetType = 0;
    int64_t targetId = 0;
    // A second format id in the same row. A row with 3 in mArmamentBoardFormatId and 8 here pairs
    // format 3 with format 8 for the given target, so swapping the two fields reverses the
    // override.
    int64_t mArmamentBoardFormatIdOverride = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentBoardFormatOverrideMasterValueObject, id, mArmamentBoardFormatId, targetType, targetId,
       mArmamentBoardFormatIdOverride, deleteFlg)
MASTER_TABLE(ArmamentBoardFormatOverride)

struct ArmamentBoardFormatSlotMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mArmamentBoardFormatId = 0;
    int64_t index = 0;
    int64_t clientHandlingType = 0;
    int64_t clientHandlingTypeSub = 0;
    int64_t mArmamentPartId = 0;
    bool isPrimary = false;
    int64_t mArmamentVisualAvatarSlotId = 0;
    int64_t effectRange = 0;
    int64_t conditionTableType = 0;
    bool conditionRequired = false;
    // The condition is spread over this list and the two below. Nothing in the row forces them to
    // the same length, so code that walks them by a common index has to check the sizes first.
    List<int64_t> targetConditionTypeList;
    List<int64_t> targetConditionIdList;
    List<int64_t> targetConditionValueList;
    bool deleteFlg = false;
};
RECORD(ArmamentBoardFormatSlotMasterValueObject, id, name, mArmamentBoardFormatId, index, clientHandlingType,
       clientHandlingTypeSub, mArmamentPartId, isPrimary, mArmamentVisualAvatarSlotId, effectRange, conditionTableType,
       conditionRequired, targetConditionTypeList, targetConditionIdList, targetConditionValueList, deleteFlg)
MASTER_TABLE(ArmamentBoardFormatSlot)

}  // namespace engine_core::master_data
