/*
 * Describes a shooter area and its phases as nested plain data: levels, assists, enemies,
 * structures, temporary effects, drops and abilities. DTOAreaInfo gathers most of the pieces,
 * while DTOPhaseInfo adds the maps for one phase. Parts refer to each other by id or number rather
 * than by pointer, so a reader has to look up the target and handle the case where no entry
 * matches. The smaller structs are declared first because the larger ones hold them by value or in
 * lists.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DTOLevelInfoSub {
    List<int64_t> expList;
    List<WrapperIntList> paramListAdd;
    List<WrapperIntList> paramListMulti;
};
RECORD(DTOLevelInfoSub, expList, paramListAdd, paramListMulti)

struct DTOLevelInfo {
    // Both sides use the same type, so a swap of ally and enemy compiles without a warning.
    DTOLevelInfoSub ally;
    DTOLevelInfoSub enemy;
};
RECORD(DTOLevelInfo, ally, enemy)

struct DTOAssistChara {
    int64_t rate = 0;
    BattleV2Chara chara;
    int64_t mShooterSvTmpEffectGroupIdLeft = 0;
    // Separate from the duration in DTOAssistInfo; nothing in these structs ties the two values
    // together.
    int64_t duration = 0;
};
RECORD(DTOAssistChara, rate, chara, mShooterSvTmpEffectGroupIdLeft, duration)

struct DTOAssistInfo {
    int64_t assistType = 0;
    int64_t assistTargetType = 0;
    int64_t probabilityBase = 0;
    int64_t probabilityMax = 0;
    int64_t assistMaxCount = 0;
    int64_t duration = 0;
    int64_t coolTime = 0;
    List<DTOAssistChara> charaList;
};
RECORD(DTOAssistInfo, assistType, assistTargetType, probabilityBase, probabilityMax, assistMaxCount, duration, coolTime,
       charaList)

struct DTOEnemyMapping {
    BattleV2Chara chara;
    int64_t mappingNumber = 0;
    // Holds ids only; the items themselves are in the DTODropItemTable entries with the same
    // mShooterSvDropItemTableId.
    List<int64_t> mShooterSvDropItemTableIdList;
};
RECORD(DTOEnemyMapping, chara, mappingNumber, mShooterSvDropItemTableIdList)

struct DTOStructureMapping {
    int64_t mappingNumber = 0;
    int64_t visualNumber = 0;
    int64_t actionType = 0;
    // Lists of numbers here, whereas the abilityList of the area, character, phase and option
    // structs holds BattleV2Ability records.
    List<WrapperIntList> abilityList;
};
RECORD(DTOStructureMapping, mappingNumber, visualNumber, actionType, abilityList)

struct DTOTmpEffectTrigger {
    int64_t timing = 0;
    int64_t conditionValue = 0;
    // First link of a chain by id: a trigger names a slot group, a slot in it names effect groups,
    // and a DTOTmpEffectTable holds the effects of one group.
    int64_t mShooterSvTmpEffectSlotGroupId = 0;
};
RECORD(DTOTmpEffectTrigger, timing, conditionValue, mShooterSvTmpEffectSlotGroupId)

struct DTOTmpEffectSlot {
    int64_t id = 0;
    List<int64_t> mShooterSvTmpEffectGroupIdList;
    // A list of its own, not part of the group id list; nothing here keeps the two equally long,
    // so code that reads both with one index must check both sizes.
    List<int64_t> rateList;
    int64_t mShooterSvTmpEffectGroupIdFailsafe = 0;
    int64_t mShooterSvTmpEffectIdAdditional = 0;
};
RECORD(DTOTmpEffectSlot, id, mShooterSvTmpEffectGroupIdList, rateList, mShooterSvTmpEffectGroupIdFailsafe,
       mShooterSvTmpEffectIdAdditional)

struct DTOTmpEffectSlotGroup {
    int64_t id = 0;
    std::string description;
    List<DTOTmpEffectSlot> slotList;
};
RECORD(DTOTmpEffectSlotGroup, id, description, slotList)

struct DTOTmpEffect {
    int64_t id = 0;
    int64_t rarity = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    int64_t duration = 0;
    List<int64_t> needsMBattleTagIdList;
};
RECORD(DTOTmpEffect, id, rarity, effectType, effectValue, effectValueSub, duration, needsMBattleTagIdList)

struct DTOTmpEffectTable {
    int64_t mShooterSvTmpEffectGroupId = 0;
    List<DTOTmpEffect> tmpEffectList;
};
RECORD(DTOTmpEffectTable, mShooterSvTmpEffectGroupId, tmpEffectList)

struct DTOTmpEffectInfo {
    List<DTOTmpEffectTrigger> tmpEffectTriggerList;
    List<DTOTmpEffectSlotGroup> tmpEffectSlotGroupList;
    List<DTOTmpEffectTable> tmpEffectTableList;
};
RECORD(DTOTmpEffectInfo, tmpEffectTriggerList, tmpEffectSlotGroupList, tmpEffectTableList)

struct DTODropItem {
    int64_t visualNumber = 0;
    int64_t rate = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    int64_t duration = 0;
};
RECORD(DTODropItem, visualNumber, rate, effectType, effectValue, effectValueSub, duration)

struct DTODropItemTable {
    int64_t mShooterSvDropItemTableId = 0;
    List<DTODropItem> dropItemList;
};
RECORD(DTODropItemTable, mShooterSvDropItemTableId, dropItemList)

struct DTOEffect {
    int64_t id = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    int64_t timing = 0;
    int64_t conditionValue = 0;
    int64_t duration = 0;
    // Lists of numbers despite the name, so there is no string to display here.
    List<WrapperIntList> effectValueText;
    // These four are members of each record, not constants, and start at 0. In a DTOEffect that
    // has not been filled, timing is 0 as well and equals all four, so compare timing with them
    // only after the record has its values.
    int64_t TIMING_AREA_START = 0;
    int64_t TIMING_PHASE_START = 0;
    int64_t TIMING_PHASE_END = 0;
    int64_t TIMING_CHARA_LEVEL_UP = 0;
};
RECORD(DTOEffect, id, effectType, effectValue, effectValueSub, timing, conditionValue, duration, effectValueText,
       TIMING_AREA_START, TIMING_PHASE_START, TIMING_PHASE_END, TIMING_CHARA_LEVEL_UP)

struct DTOAreaInfo {
    int64_t areaType = 0;
    int64_t maxPhase = 0;
    DTOLevelInfo levelInfo;
    List<int64_t> optionNumberList;
    DTOAssistInfo assistInfo;
    List<DTOEnemyMapping> enemyMapping;
    List<DTOStructureMapping> structureMapping;
    DTOTmpEffectInfo tmpEffectInfo;
    List<DTODropItemTable> dropItemTableList;
    // The four buff lists share one type, so the compiler does not catch an Enemy list used in
    // place of its counterpart.
    List<WrapperIntList> paramListBuff;
    List<WrapperIntList> abilityListBuff;
    List<WrapperIntList> paramListBuffEnemy;
    List<WrapperIntList> abilityListBuffEnemy;
    List<BattleV2Ability> abilityList;
    List<DTOEffect> effectList;
    int64_t difficultyLevel = 0;
};
RECORD(DTOAreaInfo, areaType, maxPhase, levelInfo, optionNumberList, assistInfo, enemyMapping, structureMapping,
       tmpEffectInfo, dropItemTableList, paramListBuff, abilityListBuff, paramListBuffEnemy, abilityListBuffEnemy,
       abilityList, effectList, difficultyLevel)

struct DTOCharaInfo {
    DTOTmpEffectInfo tmpEffectInfo;
    List<DTOEffect> effectList;
    List<BattleV2Ability> abilityList;
};
RECORD(DTOCharaInfo, tmpEffectInfo, effectList, abilityList)

struct DTOPhaseInfo {
    int64_t phaseNumber = 0;
    int64_t phaseType = 0;
    int64_t duration = 0;
    int64_t floorLocationNumber = 0;
    List<WrapperIntList> structureMap;
    // Numbers only; the character data of an enemy is in DTOEnemyMapping, next to its
    // mappingNumber.
    List<WrapperIntList> enemyMap;
    int64_t enemyLevel = 0;
    List<DTOEffect> effectList;
    List<BattleV2Ability> abilityList;
};
RECORD(DTOPhaseInfo, phaseNumber, phaseType, duration, floorLocationNumber, structureMap, enemyMap, enemyLevel,
       effectList, abilityList)

struct DTOOptionExtraInfo {
    // Mixes parts that otherwise sit in two places: enemyMap as in DTOPhaseInfo, and enemyMapping,
    // drop tables and temporary effects as in DTOAreaInfo.
    List<DTOEnemyMapping> enemyMapping;
    List<WrapperIntList> enemyMap;
    List<DTODropItemTable> dropItemTableList;
    DTOTmpEffectInfo tmpEffectInfo;
    List<BattleV2Ability> abilityList;
    List<DTOEffect> effectList;
};
RECORD(DTOOptionExtraInfo, enemyMapping, enemyMap, dropItemTableList, tmpEffectInfo, abilityList, effectList)

}  // namespace engine_core::networking
