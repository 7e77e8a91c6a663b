/*
 * Holds two flat battle records: one for an armament, the other for a character's stats with the
 * abilities, summons and armaments that go with them. The character record embeds its lists
 * instead of naming other records by id. For armaments it uses BattleV2ArmamentInfo, a different
 * type from BattleV2Armament.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2Armament {
    int64_t mArmamentId = 0;
    std::string name;
    int64_t visualNumber = 0;
    int64_t mArmamentVisualAvatarId = 0;
    // The level limit and the current level are separate values, and the struct does not clamp one
    // to the other.
    int64_t levelMax = 0;
    int64_t mArmamentPartId = 0;
    int64_t mRarityId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    int64_t combatPower = 0;
};
RECORD(BattleV2Armament, mArmamentId, name, visualNumber, mArmamentVisualAvatarId, levelMax, mArmamentPartId, mRarityId,
       level, newLiberationLevel, combatPower)

struct CharaV2BattleCacheStatus {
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
    // Kept in addition to the fixed fields hp to param5. Each element is a list of integers, so
    // one entry can hold several values.
    List<WrapperIntList> paramList;
    List<WrapperIntList> abilityList;
    List<BattleV2AbilitySummon> summonList;
    List<BattleV2ArmamentInfo> armamentInfoList;
    int64_t combatPower = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
};
RECORD(CharaV2BattleCacheStatus, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5, paramList,
       abilityList, summonList, armamentInfoList, combatPower, mCharaId, level, newLiberationLevel)

}  // namespace engine_core::networking
