/*
 * Groups the numbers that tune a battle: effect conditions, military strength and revival, and
 * rates for damage, criticals, faints, evasion and counters. The numeric fields are integers, so
 * any fraction has to be expressed through a scale that writer and reader share.
 * DeckTirednessConditionDebug is of another kind: it keeps the values around one tiredness rate,
 * and BattleV2BattleLog embeds it.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2BattleEffectSettingCondition {
    // Names the effect setting by id, so conditions in one flat list can be grouped by it.
    int64_t mBattleEffectSettingId = 0;
    int64_t type = 0;
    int64_t rate = 0;
    List<int64_t> targetList;
};
RECORD(BattleV2BattleEffectSettingCondition, mBattleEffectSettingId, type, rate, targetList)

struct BattleV2BattleSetting {
    int64_t recoveryTurnCount = 0;
    int64_t recoveryMilitaryStrengthPerTurn = 0;
    int64_t maxMilitaryStrengthPerDeck = 0;
    int64_t defaultMilitaryStrength = 0;
    int64_t revivalTurn = 0;
    // Stored apart from revivalTurn, so the base and the penalty can be tuned independently.
    int64_t revivalTurnPenaltyPerBeaten = 0;
    int64_t itemRecoveryValue = 0;
    int64_t itemCoolTime = 0;
};
RECORD(BattleV2BattleSetting, recoveryTurnCount, recoveryMilitaryStrengthPerTurn, maxMilitaryStrengthPerDeck,
       defaultMilitaryStrength, revivalTurn, revivalTurnPenaltyPerBeaten, itemRecoveryValue, itemCoolTime)

struct BattleV2ConfBattleSetting {
    int64_t damageRate = 0;
    int64_t elementRate = 0;
    // Minimum and maximum both default to 0, so an unfilled record describes the single value 0,
    // not an open range.
    int64_t damageRandomMin = 0;
    int64_t damageRandomMax = 0;
    int64_t criticalRate = 0;
    // Critical, faint, evasion and counter each have a base rate and a maximum rate. Both default
    // to 0, so filling only the base leaves a maximum of 0 beside it.
    int64_t criticalInvokeBaseRate = 0;
    int64_t criticalInvokeMaxRate = 0;
    int64_t faintBaseRate = 0;
    int64_t faintMaxRate = 0;
    int64_t evasionBaseRate = 0;
    int64_t evasionMaxRate = 0;
    int64_t counterBaseRate = 0;
    int64_t counterMaxRate = 0;
    int64_t skillPointBase = 0;
    int64_t skillPointRandomMin = 0;
    int64_t skillPointRandomMax = 0;
};
RECORD(BattleV2ConfBattleSetting, damageRate, elementRate, damageRandomMin, damageRandomMax, criticalRate,
       criticalInvokeBaseRate, criticalInvokeMaxRate, faintBaseRate, faintMaxRate, evasionBaseRate, evasionMaxRate,
       counterBaseRate, counterMaxRate, skillPointBase, skillPointRandomMin, skillPointRandomMax)

struct BattleV2ConfReserveFormation {
    // A configured 0 cannot be told from a value that was never filled.
    int64_t highlightLogCountMax = 0;
};
RECORD(BattleV2ConfReserveFormation, highlightLogCountMax)

struct DeckTirednessConditionDebug {
    // False by default, so an unfilled record reads as enabled although its rates are 0.
    bool isDisabled = false;
    int64_t seedBase = 0;
    int64_t unitCountTotal = 0;
    int64_t unitCountTrimmed = 0;
    int64_t seed = 0;
    int64_t rate = 0;
    int64_t conditionTableType = 0;
    // Stored apart from rate, so both values can be compared within one record.
    int64_t finalRate = 0;
};
RECORD(DeckTirednessConditionDebug, isDisabled, seedBase, unitCountTotal, unitCountTrimmed, seed, rate,
       conditionTableType, finalRate)

}  // namespace engine_core::networking
