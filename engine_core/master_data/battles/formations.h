#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct BattleContributionPointMasterValueObject {
    int64_t id = 0;
    int64_t rank = 0;
    int64_t pointCount = 0;
    bool deleteFlg = false;
};
RECORD(BattleContributionPointMasterValueObject, id, rank, pointCount, deleteFlg)
MASTER_TABLE(BattleContributionPoint)

struct BattleFbCharaPositionMatchingMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mBattleFbPositionId = 0;
    int64_t mBattleFbPositionRankId = 0;
    bool deleteFlg = false;
};
RECORD(BattleFbCharaPositionMatchingMasterValueObject, id, mCharaId, mBattleFbPositionId, mBattleFbPositionRankId,
       deleteFlg)
MASTER_TABLE_WITH(BattleFbCharaPositionMatching) {
    // The id of the row of `BattleFbPositionRank` that tells how good the character is at this position; -1 if he has
    // never learned it.
    int64_t FindPositionRankId(int64_t mCharaId, int64_t positionId) const;
};

struct BattleFbDeckFormationMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mDeckFormatId = 0;
    int64_t playerCount = 0;
    bool allowDuplicationChara = false;
    std::string description;
    int64_t displayPriority = 0;
    bool deleteFlg = false;
};
RECORD(BattleFbDeckFormationMasterValueObject, id, name, mDeckFormatId, playerCount, allowDuplicationChara, description,
       displayPriority, deleteFlg)
MASTER_TABLE(BattleFbDeckFormation)

struct BattleFbDeckFormationSlotMasterValueObject {
    int64_t id = 0;
    int64_t mBattleFbDeckFormationId = 0;
    int64_t mBattleFbPositionId = 0;
    int64_t index = 0;
    int64_t posX = 0;
    int64_t posY = 0;
    int64_t mBattleFbPositionDefenceAreaId = 0;
    bool isBattleStartPosition = false;
    double offsetX = 0;
    double offsetY = 0;
    bool isParticipateKickoff = false;
    bool deleteFlg = false;
};
RECORD(BattleFbDeckFormationSlotMasterValueObject, id, mBattleFbDeckFormationId, mBattleFbPositionId, index, posX, posY,
       mBattleFbPositionDefenceAreaId, isBattleStartPosition, offsetX, offsetY, isParticipateKickoff, deleteFlg)
MASTER_TABLE_WITH(BattleFbDeckFormationSlot) {
    // The places in the order of their indexes. Decks list their members in the same order.
    List<Ref<const BattleFbDeckFormationSlotMasterObject>> FindSlots(int64_t formationId) const;
};

struct BattleFbPositionMasterValueObject {
    int64_t id = 0;
    int64_t categoryType = 0;
    int64_t type = 0;
    std::string name;
    int64_t placementPriority = 0;
    int64_t displayPriority = 0;
    List<int64_t> allowFallbackPositionList;
    bool deleteFlg = false;
};
RECORD(BattleFbPositionMasterValueObject, id, categoryType, type, name, placementPriority, displayPriority,
       allowFallbackPositionList, deleteFlg)
MASTER_TABLE(BattleFbPosition)

struct BattleFbPositionDefenceAreaMasterValueObject {
    int64_t id = 0;
    int64_t posX1 = 0;
    int64_t posX2 = 0;
    int64_t posY1 = 0;
    int64_t posY2 = 0;
    bool deleteFlg = false;
};
RECORD(BattleFbPositionDefenceAreaMasterValueObject, id, posX1, posX2, posY1, posY2, deleteFlg)
MASTER_TABLE(BattleFbPositionDefenceArea)

struct BattleFbPositionRankMasterValueObject {
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    int64_t statusRate = 0;
    int64_t abilityInvokeRate = 0;
    bool deleteFlg = false;
};
RECORD(BattleFbPositionRankMasterValueObject, id, rank, name, statusRate, abilityInvokeRate, deleteFlg)
MASTER_TABLE_WITH(BattleFbPositionRank) {
    // The rank with this id. If a character has no rank for a position (-1), the lowest one is used.
    Ref<const BattleFbPositionRankMasterObject> FindRankOrLowest(int64_t rankId) const;
    // The rank with this number; the best one if the number is higher.
    Ref<const BattleFbPositionRankMasterObject> FindByNumber(int64_t number) const;
    // The factor for the statuses of a character with this rank; 1 means that nothing is lost.
    float FindStatusRate(int64_t rankId) const;
    // The character's power with this rank. The server gets the same number.
    int64_t CalcPowerAtPosition(int64_t combatPower, int64_t rankId) const;
};

struct BattleTagMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    int64_t mBattleTagCategoryId = 0;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(BattleTagMasterValueObject, id, name, adminName, mBattleTagCategoryId, sortNumber, deleteFlg)
MASTER_TABLE(BattleTag)

struct BattleTagCategoryMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    bool deleteFlg = false;
};
RECORD(BattleTagCategoryMasterValueObject, id, name, adminName, deleteFlg)
MASTER_TABLE(BattleTagCategory)

struct BattleWarFieldMasterValueObject {
    int64_t id = 0;
    int64_t sizeX = 0;
    int64_t sizeY = 0;
    int64_t marginY = 0;
    int64_t allyRegularMilitaryStrength = 0;
    int64_t enemyRegularMilitaryStrength = 0;
    bool deleteFlg = false;
};
RECORD(BattleWarFieldMasterValueObject, id, sizeX, sizeY, marginY, allyRegularMilitaryStrength,
       enemyRegularMilitaryStrength, deleteFlg)
MASTER_TABLE(BattleWarField)

}  // namespace engine_core::master_data
