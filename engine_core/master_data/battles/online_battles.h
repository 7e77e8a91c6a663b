/*
 * Describes the rows of three groups of battle tables: chess merges, conquest fields and gamelift
 * battles. The structs hold data only, and rows refer to one another by numeric id: a merge extra
 * to its condition, a spot to its field, an item effect to its gamelift. Every struct is followed
 * by a RECORD that repeats its fields in declaration order, so adding, renaming or removing a
 * field means changing both.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct BattleChessMergeBuffMasterValueObject {
    int64_t id = 0;
    int64_t buffType = 0;
    std::string buffRange;
    bool deleteFlg = false;
};
RECORD(BattleChessMergeBuffMasterValueObject, id, buffType, buffRange, deleteFlg)
MASTER_TABLE(BattleChessMergeBuff)

struct BattleChessMergeExtraMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mCharaIdLower = 0;
    int64_t mCharaIdHigher = 0;
    std::string mergeKey;
    // Id of a BattleChessMergeExtraCondition row. The default 0 is what a row holds when no
    // condition was set.
    int64_t mBattleChessMergeExtraConditionId = 0;
    bool deleteFlg = false;
};
RECORD(BattleChessMergeExtraMasterValueObject, id, mCharaId, mCharaIdLower, mCharaIdHigher, mergeKey,
       mBattleChessMergeExtraConditionId, deleteFlg)
MASTER_TABLE(BattleChessMergeExtra)

struct BattleChessMergeExtraConditionMasterValueObject {
    int64_t id = 0;
    std::string conditionText;
    std::string conditionList;
    bool deleteFlg = false;
};
RECORD(BattleChessMergeExtraConditionMasterValueObject, id, conditionText, conditionList, deleteFlg)
MASTER_TABLE(BattleChessMergeExtraCondition)

struct BattleConquestFieldMasterValueObject {
    int64_t id = 0;
    int64_t sizeX = 0;
    int64_t sizeY = 0;
    int64_t additionalMilitaryStrengthPerSpotBroken = 0;
    int64_t winRecoveryMilitaryStrength = 0;
    // Held as text although it is named a rate, so it has to be parsed before any arithmetic.
    std::string attackBonusRate;
    bool deleteFlg = false;
};
RECORD(BattleConquestFieldMasterValueObject, id, sizeX, sizeY, additionalMilitaryStrengthPerSpotBroken,
       winRecoveryMilitaryStrength, attackBonusRate, deleteFlg)
MASTER_TABLE(BattleConquestField)

struct BattleConquestFieldSpotMasterValueObject {
    int64_t id = 0;
    // Id of the BattleConquestField row the spot lies on. Several spots can carry the same id,
    // which is how one field gets many spots.
    int64_t mBattleConquestFieldId = 0;
    int64_t positionX = 0;
    int64_t positionY = 0;
    bool isBase = false;
    int64_t occupyingSide = 0;
    int64_t index = 0;
    int64_t hp = 0;
    bool deleteFlg = false;
};
RECORD(BattleConquestFieldSpotMasterValueObject, id, mBattleConquestFieldId, positionX, positionY, isBase,
       occupyingSide, index, hp, deleteFlg)
MASTER_TABLE(BattleConquestFieldSpot)

struct BattleGameliftMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t eventType = 0;
    std::string name;
    ServerDate deckLockAt;
    ServerDate battleStartAt;
    std::string battleStartAtSub;
    ServerDate battleFinishAt;
    // Kept as raw text, like optionJson below. The row does not parse it, and an empty string is
    // the default.
    std::string availableItemJson;
    std::string optionJson;
    // Offsets are signed whole minutes stored beside the dates. The row does not combine the two,
    // so reading a date alone leaves its offset out.
    int64_t deckLockMinuteOffset = 0;
    int64_t battleStartMinuteOffset = 0;
    int64_t battleStartSubMinuteOffset = 0;
    int64_t battleFinishMinuteOffset = 0;
    bool deleteFlg = false;
};
RECORD(BattleGameliftMasterValueObject, id, type, eventType, name, deckLockAt, battleStartAt, battleStartAtSub,
       battleFinishAt, availableItemJson, optionJson, deckLockMinuteOffset, battleStartMinuteOffset,
       battleStartSubMinuteOffset, battleFinishMinuteOffset, deleteFlg)
MASTER_TABLE(BattleGamelift)

struct BattleGameliftItemEffectMasterValueObject {
    int64_t id = 0;
    int64_t mBattleGameliftId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t mAbilityId = 0;
    int64_t maxCount = 0;
    int64_t categoryNumber = 0;
    bool deleteFlg = false;
};
RECORD(BattleGameliftItemEffectMasterValueObject, id, mBattleGameliftId, mPointId, value, mAbilityId, maxCount,
       categoryNumber, deleteFlg)
MASTER_TABLE(BattleGameliftItemEffect)

}  // namespace engine_core::master_data
