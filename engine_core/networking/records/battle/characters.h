/*
 * Holds a character as a battle receives it, with its place on the field, summons and gear nested
 * inside. BattleV2Chara refers to its owner by playerIndex and packs a unit and its role into
 * unitNumber, which GetUnitNumber and GetUnitRoleMId take apart. BattleV2BenchBundle instead lists
 * characters and gear as bare integers.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::common_data {
// Declared with its underlying type so that PositionType can return it without including the
// definition, which has to state int32_t as well.
enum class UnitCharacterPositionType : int32_t;
}

namespace engine_core::networking {

struct BattleV2CharaBattleWarField {
    int64_t mBattleWarFieldId = 0;
    int64_t appropriateType = 0;
};
RECORD(BattleV2CharaBattleWarField, mBattleWarFieldId, appropriateType)

struct BattleV2FbPosition {
    int64_t mBattleFbPositionType = 0;  // detailed position on the field
    int64_t slotPosX = 0;
    int64_t slotPosY = 0;
    float offsetX = 0;
    float offsetY = 0;
    int64_t defPosX1 = 0;
    int64_t defPosX2 = 0;
    int64_t defPosY1 = 0;
    int64_t defPosY2 = 0;
    int64_t positionAbilityInvokeRate = 0;
    int64_t positionRank = 0;
    int64_t categoryType = 0;  // position category
    bool isBattleStartPosition = false;
    bool isParticipateKickoff = false;
};
RECORD(BattleV2FbPosition, mBattleFbPositionType, slotPosX, slotPosY, offsetX, offsetY, defPosX1, defPosX2, defPosY1,
       defPosY2, positionAbilityInvokeRate, positionRank, categoryType, isBattleStartPosition, isParticipateKickoff)

struct BattleV2ArmamentInfo {
    int64_t mArmamentBoardId = 0;
    int64_t slotIndex = 0;
    int64_t mArmamentId = 0;
    // Ids alone, without the levels that abilityList of a character has.
    List<int64_t> mAbilityIdList;
};
RECORD(BattleV2ArmamentInfo, mArmamentBoardId, slotIndex, mArmamentId, mAbilityIdList)

struct BattleV2Chara {
    int64_t id = 0;  // the trained character's id, if a user owns it
    int64_t tableType = 0;  // the table in which the character is listed
    int64_t charaIndex = 0;
    // With 2 the owner is playerList[1]. The default of 0 names no place in the list, so this has
    // to be set before CreateBattleRoleList is called.
    int64_t playerIndex = 0;  // the place of the owner in playerList, beginning with 1
    int64_t mCharaId = 0;
    int64_t parentMCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    std::string visualKey;
    // Text, although mCharaId and parentMCharaId are numbers, so it can't be compared with them
    // directly.
    std::string standingImageMCharaId;
    std::string name;
    std::string nickname;
    int64_t rank = 0;
    int64_t roleNumber = 0;  // a UnitCharacterPositionType
    int64_t unitNumber = 0;  // the role of the unit, then three digits of its own
    int64_t actionPattern = 0;
    int64_t exParam1 = 0;
    int64_t exParam2 = 0;
    int64_t exParam3 = 0;
    int64_t mElementId = 0;
    List<BattleV2CharaBattleWarField> charaBattleWarFieldList;
    List<int64_t> mBattleTagIdList;
    std::string appearanceType;
    std::string appearanceType2;
    std::string motionType;
    // Contained by value, so it is there even if usesFbFormation of the client data is false. Its
    // values then aren't the places of the characters.
    BattleV2FbPosition fbPosition;
    int64_t dutyNumber = 0;
    int64_t permanentDamageBefore = 0;
    int64_t permanentDamageAfter = 0;
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    List<WrapperIntList> paramList;
    // An entry {301, 2} stands for ability 301 at level 2.
    List<WrapperIntList> abilityList;  // each: ability, level
    List<BattleV2AbilitySummon> summonList;
    List<BattleV2ArmamentInfo> armamentInfoList;
    int64_t combatPower = 0;

    // Only casts: a roleNumber outside of the enum isn't refused but gives a value without a name,
    // so a switch over the result has to expect that.
    common_data::UnitCharacterPositionType PositionType() const {
        return static_cast<common_data::UnitCharacterPositionType>(roleNumber);
    }
    // The unit of the character; -1 if the combined number is too short to contain one.
    int64_t GetUnitNumber() const;
    // The digits before the last three; -1 under the same condition as for GetUnitNumber.
    int64_t GetUnitRoleMId() const;
};
RECORD(BattleV2Chara, id, tableType, charaIndex, playerIndex, mCharaId, parentMCharaId, level, newLiberationLevel,
       visualKey, standingImageMCharaId, name, nickname, rank, roleNumber, unitNumber, actionPattern, exParam1,
       exParam2, exParam3, mElementId, charaBattleWarFieldList, mBattleTagIdList, appearanceType, appearanceType2,
       motionType, fbPosition, dutyNumber, permanentDamageBefore, permanentDamageAfter, hp, mp, atk, def, spd, tec,
       param1, param2, param3, param4, param5, paramList, abilityList, summonList, armamentInfoList, combatPower)

struct BattleV2BenchBundleVariableParam {
    std::string k;
    List<WrapperIntList> a;
    List<WrapperIntList> p;
};
RECORD(BattleV2BenchBundleVariableParam, k, a, p)

struct BattleV2BenchBundle {
    int64_t playerIndex = 0;
    // In bare integer lists the meaning of a number lies in its position, so a change of order
    // breaks readers without a compile error.
    List<WrapperIntList> charaList;
    List<WrapperIntList> armamentList;
    List<BattleV2BenchBundleVariableParam> variableParamList;
};
RECORD(BattleV2BenchBundle, playerIndex, charaList, armamentList, variableParamList)

}  // namespace engine_core::networking
