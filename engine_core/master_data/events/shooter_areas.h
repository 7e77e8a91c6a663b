/*
 * Describes shooter areas and what takes place in them. The area row is the hub: it stores level
 * setting ids for both sides and group ids for enemies, structures, options, effect triggers and
 * difficulty attributes. Phases point back to their area through mShooterSvAreaId, and relation
 * rows tie an area to a piece of battle content. Option and difficulty attribute rows carry the
 * group id that the area names, so they are found by group and not by their own id.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct ShooterSvAreaMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t areaType = 0;
    int64_t progressMax = 0;
    // Allies and enemies each name their own ShooterSvLevelSetting row, so a change to a setting
    // affects both sides only where the two ids are equal.
    int64_t mShooterSvLevelSettingIdAlly = 0;
    int64_t mShooterSvLevelSettingIdEnemy = 0;
    int64_t mShooterSvAreaAssistId = 0;
    // This and the structure group id match columns in shooter_characters.h, while the effect
    // trigger group id matches one in shooter_effects.h.
    int64_t mShooterSvEnemyGroupId = 0;
    int64_t mShooterSvStructureGroupId = 0;
    int64_t mShooterSvOptionGroupId = 0;
    int64_t mShooterSvOptionMarkerGroupId = 0;
    int64_t mShooterSvTmpEffectTriggerGroupId = 0;
    int64_t mShooterSvDifficultyAttributeGroupId = 0;
    List<WrapperIntList> paramListBuff;
    List<WrapperIntList> abilityListBuff;
    // The enemy lists have the same types as the two above, so swapping the pairs by mistake would
    // still compile.
    List<WrapperIntList> paramListBuffEnemy;
    List<WrapperIntList> abilityListBuffEnemy;
};
RECORD(ShooterSvAreaMasterValueObject, id, deleteFlg, areaType, progressMax, mShooterSvLevelSettingIdAlly,
       mShooterSvLevelSettingIdEnemy, mShooterSvAreaAssistId, mShooterSvEnemyGroupId, mShooterSvStructureGroupId,
       mShooterSvOptionGroupId, mShooterSvOptionMarkerGroupId, mShooterSvTmpEffectTriggerGroupId,
       mShooterSvDifficultyAttributeGroupId, paramListBuff, abilityListBuff, paramListBuffEnemy, abilityListBuffEnemy)
MASTER_TABLE(ShooterSvArea)

struct ShooterSvAreaPhaseMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mShooterSvAreaId = 0;
    // Numbers a phase within its area, so it identifies a phase only together with
    // mShooterSvAreaId.
    int64_t phaseNumber = 0;
    int64_t phaseType = 0;
    int64_t duration = 0;
    int64_t floorLocationNumber = 0;
    List<WrapperIntList> structureMap;
    List<WrapperIntList> enemyMap;
    // A full second map, not a set of changes to enemyMap, so an edit to one does not carry over
    // to the other.
    List<WrapperIntList> enemyMapDifficult;
    List<int64_t> mShooterSvEffectIdList;
    int64_t enemyLevel = 0;
};
RECORD(ShooterSvAreaPhaseMasterValueObject, id, deleteFlg, mShooterSvAreaId, phaseNumber, phaseType, duration,
       floorLocationNumber, structureMap, enemyMap, enemyMapDifficult, mShooterSvEffectIdList, enemyLevel)
MASTER_TABLE(ShooterSvAreaPhase)

struct ShooterSvAreaRelationMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t battleContentType = 0;
    // Needs battleContentType beside it, since the same id number can occur under different
    // content types.
    int64_t battleContentMasterId = 0;
    int64_t mShooterSvAreaId = 0;
};
RECORD(ShooterSvAreaRelationMasterValueObject, id, deleteFlg, battleContentType, battleContentMasterId,
       mShooterSvAreaId)
MASTER_TABLE(ShooterSvAreaRelation)

struct ShooterSvDifficultyAttributeMasterValueObject {
    int64_t id = 0;
    // The group row of this id holds just names; the levels and values are in the attribute rows.
    int64_t mShooterSvDifficultyAttributeGroupId = 0;
    int64_t difficultyLevel = 0;
    int64_t attributeType = 0;
    int64_t attributeTypeSub = 0;
    int64_t attributeValue = 0;
    bool deleteFlg = false;
};
RECORD(ShooterSvDifficultyAttributeMasterValueObject, id, mShooterSvDifficultyAttributeGroupId, difficultyLevel,
       attributeType, attributeTypeSub, attributeValue, deleteFlg)
MASTER_TABLE(ShooterSvDifficultyAttribute)

struct ShooterSvDifficultyAttributeGroupMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    bool deleteFlg = false;
};
RECORD(ShooterSvDifficultyAttributeGroupMasterValueObject, id, adminName, name, deleteFlg)
MASTER_TABLE(ShooterSvDifficultyAttributeGroup)

struct ShooterSvLevelSettingMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mEnhanceIdLevel = 0;
    // Kept apart from paramListLevelMulti because adding and multiplying give different results;
    // the two lists must not be merged.
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
};
RECORD(ShooterSvLevelSettingMasterValueObject, id, deleteFlg, mEnhanceIdLevel, paramListLevelAdd, paramListLevelMulti)
MASTER_TABLE(ShooterSvLevelSetting)

struct ShooterSvOptionMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mShooterSvOptionGroupId = 0;
    int64_t optionNumber = 0;
    // One option can bring several effects; the ids refer to ShooterSvEffect rows in
    // shooter_effects.h.
    List<int64_t> mShooterSvEffectIdList;
};
RECORD(ShooterSvOptionMasterValueObject, id, deleteFlg, mShooterSvOptionGroupId, optionNumber, mShooterSvEffectIdList)
MASTER_TABLE(ShooterSvOption)

}  // namespace engine_core::master_data
