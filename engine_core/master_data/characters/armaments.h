/*
 * Describes armaments and the rows that give them parts, looks, growth and value. Links run in two
 * directions. An armament holds the ids of its avatar, part, sell, enhance and convert rows, so
 * several armaments can share one of those. Attributes, extension parameters and exchange points
 * hold the armament's id instead, so one armament can have several of each. Nothing here resolves
 * an id; the structs only store it, and RECORD repeats the fields in the same order.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct ArmamentMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t visualNumber = 0;
    int64_t mArmamentVisualAvatarId = 0;
    int64_t levelMax = 0;
    int64_t mArmamentPartId = 0;
    int64_t mRarityId = 0;
    int64_t mBattleStatusLotteryId = 0;
    // This id and the two below may be shared with other armaments, so a change to the row behind
    // one of them affects every armament that names it.
    int64_t mArmamentSellId = 0;
    int64_t mArmamentEnhanceId = 0;
    int64_t mArmamentConvertId = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentMasterValueObject, id, name, visualNumber, mArmamentVisualAvatarId, levelMax, mArmamentPartId, mRarityId,
       mBattleStatusLotteryId, mArmamentSellId, mArmamentEnhanceId, mArmamentConvertId, deleteFlg)
MASTER_TABLE(Armament)

struct ArmamentAttributeMasterValueObject {
    int64_t id = 0;
    // Points back to the armament, which has no list of its attributes. Finding them means
    // searching these rows by this id.
    int64_t mArmamentId = 0;
    int64_t clientHandlingType = 0;
    std::string name;
    std::string description;
    int64_t visualNumber = 0;
    int64_t type1 = 0;
    int64_t type2 = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentAttributeMasterValueObject, id, mArmamentId, clientHandlingType, name, description, visualNumber, type1,
       type2, deleteFlg)
MASTER_TABLE(ArmamentAttribute)

struct ArmamentConvertMasterValueObject {
    int64_t id = 0;
    int64_t pieceCount = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentConvertMasterValueObject, id, pieceCount, deleteFlg)
MASTER_TABLE(ArmamentConvert)

struct ArmamentEnhanceMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    List<int64_t> typeList;
    List<int64_t> typeListCanBuy;
    // Ids of rows in this same table, not of armaments. Code that has an armament as material
    // compares its mArmamentEnhanceId with this list.
    List<int64_t> mArmamentEnhanceIdListMaterialCompatible;
    int64_t materialExp = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentEnhanceMasterValueObject, id, mEnhanceId, typeList, typeListCanBuy,
       mArmamentEnhanceIdListMaterialCompatible, materialExp, deleteFlg)
MASTER_TABLE(ArmamentEnhance)

struct ArmamentExtensionParamMasterValueObject {
    int64_t id = 0;
    int64_t mArmamentId = 0;
    // Stands third here and not last as in the other structs of this header. RECORD below keeps
    // the same place, so the two still agree.
    bool deleteFlg = false;
    int64_t type = 0;
    int64_t levelBase = 0;
    // The entries here and in the four lists below are WrapperIntList objects, not plain numbers,
    // so reading a value takes two steps: first the entry, then the number inside it.
    List<WrapperIntList> paramListBase;
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityListLevelAdd;
};
RECORD(ArmamentExtensionParamMasterValueObject, id, mArmamentId, deleteFlg, type, levelBase, paramListBase,
       paramListLevelAdd, paramListLevelMulti, abilityList, abilityListLevelAdd)
MASTER_TABLE(ArmamentExtensionParam)

struct ArmamentOpenMasterValueObject {
    int64_t id = 0;
    // Conditions are split by field over several lists in place of one list of objects. The type
    // does not tie their lengths together, so an edit that adds an entry to one list should be
    // checked against the others.
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    List<int64_t> masterTypeList;
    List<int64_t> masterIdList;
    // Refers to rows of this same table. Nothing in the type rules out a loop, for example row 1
    // naming 2 and row 2 naming 1, so code that follows the ids needs a way to stop.
    List<int64_t> mArmamentOpenIdList;
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(ArmamentOpenMasterValueObject, id, conditionTypeList, conditionTypeSubList, conditionValueList,
       conditionTextList, masterTypeList, masterIdList, mArmamentOpenIdList, prizeJson, deleteFlg)
MASTER_TABLE(ArmamentOpen)

struct ArmamentPartMasterValueObject {
    int64_t id = 0;
    int64_t mArmamentPartGroupId = 0;
    std::string name;
    // Ids of other rows in this table, so a part can name further parts. The list is empty by
    // default.
    List<int64_t> mArmamentPartIdSubList;
    bool deleteFlg = false;
};
RECORD(ArmamentPartMasterValueObject, id, mArmamentPartGroupId, name, mArmamentPartIdSubList, deleteFlg)
MASTER_TABLE(ArmamentPart)

struct ArmamentPartGroupMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t maxPossession = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentPartGroupMasterValueObject, id, name, maxPossession, deleteFlg)
MASTER_TABLE(ArmamentPartGroup)

struct ArmamentSellMasterValueObject {
    int64_t id = 0;
    List<WrapperIntList> pointList;
    // A point id, while valueRateRefundExp below is the rate that goes with it; the two are stored
    // apart from pointList.
    int64_t mPointIdRefundExp = 0;
    int64_t valueRateRefundExp = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentSellMasterValueObject, id, pointList, mPointIdRefundExp, valueRateRefundExp, deleteFlg)
MASTER_TABLE(ArmamentSell)

struct ArmamentVariableExchangePointMasterValueObject {
    int64_t id = 0;
    // Rates and base value belong to the pair of this armament and mPointExchangeId, so look a row
    // up by both ids.
    int64_t mArmamentId = 0;
    int64_t mPointExchangeId = 0;
    int64_t baseExp = 0;
    int64_t levelRate = 0;
    int64_t liberationExpRate = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentVariableExchangePointMasterValueObject, id, mArmamentId, mPointExchangeId, baseExp, levelRate,
       liberationExpRate, deleteFlg)
MASTER_TABLE(ArmamentVariableExchangePoint)

struct ArmamentVisualAvatarMasterValueObject {
    int64_t id = 0;
    std::string name;
    // Id of the slot the avatar belongs to. The slot in turn holds the id of a default avatar, so
    // the two tables refer to each other, and adding a new slot with a new default means filling
    // in both rows.
    int64_t mArmamentVisualAvatarSlotId = 0;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentVisualAvatarMasterValueObject, id, name, mArmamentVisualAvatarSlotId, visualNumber, deleteFlg)
MASTER_TABLE(ArmamentVisualAvatar)

struct ArmamentVisualAvatarSlotMasterValueObject {
    int64_t id = 0;
    std::string name;
    // Should name an avatar whose mArmamentVisualAvatarSlotId is this slot; the struct itself does
    // not check that.
    int64_t mArmamentVisualAvatarIdDefault = 0;
    bool deleteFlg = false;
};
RECORD(ArmamentVisualAvatarSlotMasterValueObject, id, name, mArmamentVisualAvatarIdDefault, deleteFlg)
MASTER_TABLE(ArmamentVisualAvatarSlot)

}  // namespace engine_core::master_data
