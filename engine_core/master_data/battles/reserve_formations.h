/*
 * Describes reserve formation battles as four kinds of rows joined by id. A formation does not
 * list its rounds; it names a round group, and the rounds carry that same group id. Deck grades
 * and substitution rules point the other way, each holding the id of the formation it belongs to.
 * The structs have no logic, and their RECORD lists follow the declaration order of the fields.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct BattleReserveFormationMasterValueObject {
    int64_t id = 0;
    // Matches the field of the same name in the round rows. If formations 1 and 2 both hold group
    // 5, they share the rounds of group 5, and editing one of those rounds changes both.
    int64_t mBattleReserveFormationRoundGroupId = 0;
    int64_t deckUseType = 0;
    ServerDate formationLockAt;
    int64_t battleStartIntervalMinutes = 0;
    int64_t roundIntervalMinutes = 0;
    std::string optionJson;
    int64_t eventType = 0;
    int64_t needsUserCount = 0;
    int64_t oneUserReserveCount = 0;
    int64_t formationLockMinuteOffset = 0;
    int64_t formationType = 0;
    int64_t groupTypeReserve = 0;
    bool deleteFlg = false;
};
RECORD(BattleReserveFormationMasterValueObject, id, mBattleReserveFormationRoundGroupId, deckUseType, formationLockAt,
       battleStartIntervalMinutes, roundIntervalMinutes, optionJson, eventType, needsUserCount, oneUserReserveCount,
       formationLockMinuteOffset, formationType, groupTypeReserve, deleteFlg)
MASTER_TABLE(BattleReserveFormation)

struct BattleReserveFormationDeckColosseumGradeMasterValueObject {
    int64_t id = 0;
    int64_t mBattleReserveFormationId = 0;
    int64_t gradeNumber = 0;
    int64_t mDeckFormatId = 0;
    bool deleteFlg = false;
};
RECORD(BattleReserveFormationDeckColosseumGradeMasterValueObject, id, mBattleReserveFormationId, gradeNumber,
       mDeckFormatId, deleteFlg)
MASTER_TABLE(BattleReserveFormationDeckColosseumGrade)

struct BattleReserveFormationRoundMasterValueObject {
    int64_t id = 0;
    int64_t mBattleReserveFormationRoundGroupId = 0;
    int64_t roundNumber = 0;
    std::string nameLabel;
    int64_t importanceLabelNumber = 0;
    int64_t winningPoint = 0;
    bool deleteFlg = false;
};
RECORD(BattleReserveFormationRoundMasterValueObject, id, mBattleReserveFormationRoundGroupId, roundNumber, nameLabel,
       importanceLabelNumber, winningPoint, deleteFlg)
MASTER_TABLE(BattleReserveFormationRound)

struct BattleReserveFormationSubstitutionRuleMasterValueObject {
    int64_t id = 0;
    int64_t mBattleReserveFormationId = 0;
    // Names the round by its number and not by the id of a round row, so it has meaning only
    // together with the formation above.
    int64_t roundNumber = 0;
    bool consumesSubstitution = false;
    int64_t damageThresholdOut = 0;
    int64_t damageThresholdIn = 0;
    bool deleteFlg = false;
};
RECORD(BattleReserveFormationSubstitutionRuleMasterValueObject, id, mBattleReserveFormationId, roundNumber,
       consumesSubstitution, damageThresholdOut, damageThresholdIn, deleteFlg)
MASTER_TABLE(BattleReserveFormationSubstitutionRule)

}  // namespace engine_core::master_data
