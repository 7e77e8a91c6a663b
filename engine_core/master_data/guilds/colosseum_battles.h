/*
 * Covers what a colosseum battle needs besides the event itself: corrections, prizes, NPC guilds
 * with their members, and the numbers for score battles. The prize and NPC tables share a pattern:
 * a group id, which the event row names, and a gradeNumber that narrows the group to one grade.
 * NPC members then point to their guild by mColosseumNpcGuildId. The score tables have no event or
 * group key, so their rows are not tied to one event.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct ColosseumBattleCorrectionMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t optionType = 0;
    // A threshold and a rate on one row allow a stepped scale, with several rows of the same type
    // as its steps.
    int64_t threshold = 0;
    int64_t rate = 0;
    int64_t labelNumber = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumBattleCorrectionMasterValueObject, id, type, optionType, threshold, rate, labelNumber, deleteFlg)
MASTER_TABLE(ColosseumBattleCorrection)

struct ColosseumBattlePrizeMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumBattlePrizeGroupId = 0;
    int64_t gradeNumber = 0;
    // Adds to the group and grade as a key, so one grade can reward different battle results
    // differently.
    int64_t battleResult = 0;
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(ColosseumBattlePrizeMasterValueObject, id, mColosseumBattlePrizeGroupId, gradeNumber, battleResult, prizeJson,
       deleteFlg)
MASTER_TABLE(ColosseumBattlePrize)

struct ColosseumNpcMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumNpcGroupId = 0;
    int64_t gradeNumber = 0;
    int64_t mColosseumNpcGuildId = 0;
    int64_t memberIndex = 0;
    int64_t deckIndex = 0;
    std::string name;
    // The sync factors are text and must be converted before comparing; as strings, 9 would sort
    // after 10.
    std::string minMatchingSyncFactor;
    std::string maxMatchingSyncFactor;
    std::string resultSyncFactor;
    int64_t mIconId = 0;
    List<int64_t> mCharaNpcIdList;
    // The role and unit lists sit beside mCharaNpcIdList as parallel lists, so add or remove an
    // entry in all three together.
    List<int64_t> roleNumberList;
    List<int64_t> unitNumberList;
    // Text can carry values above the int64_t limit, so a conversion to an integer has to allow
    // for overflow.
    std::string maxCombatPower;
    int64_t dummyRank = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumNpcMasterValueObject, id, mColosseumNpcGroupId, gradeNumber, mColosseumNpcGuildId, memberIndex,
       deckIndex, name, minMatchingSyncFactor, maxMatchingSyncFactor, resultSyncFactor, mIconId, mCharaNpcIdList,
       roleNumberList, unitNumberList, maxCombatPower, dummyRank, deleteFlg)
MASTER_TABLE(ColosseumNpc)

struct ColosseumNpcGuildMasterValueObject {
    int64_t id = 0;
    // The guild repeats the group id and grade that its members carry, so the copies have to agree
    // when a guild is moved.
    int64_t mColosseumNpcGroupId = 0;
    int64_t gradeNumber = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    std::string optionJson;
    int64_t guildCharaMCharaNpcId = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumNpcGuildMasterValueObject, id, mColosseumNpcGroupId, gradeNumber, name, mGuildEmblemId, optionJson,
       guildCharaMCharaNpcId, deleteFlg)
MASTER_TABLE(ColosseumNpcGuild)

struct ColosseumScoreBattleBonusTurnMasterValueObject {
    int64_t id = 0;
    // The top rank is the smaller number, as in the ranking prize table: places 1 to 3 are top 1
    // and bottom 3.
    int64_t rankTop = 0;
    int64_t rankBottom = 0;
    int64_t groupSelectRate = 0;
    int64_t bonusRateMin = 0;
    int64_t bonusRateMax = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumScoreBattleBonusTurnMasterValueObject, id, rankTop, rankBottom, groupSelectRate, bonusRateMin,
       bonusRateMax, deleteFlg)
MASTER_TABLE(ColosseumScoreBattleBonusTurn)

struct ColosseumScoreBattleScoreBaseMasterValueObject {
    int64_t id = 0;
    int64_t rankTop = 0;
    int64_t rankBottom = 0;
    // Separates values for the same range of ranks, so a lookup by rank alone may meet more than
    // one row.
    int64_t type = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumScoreBattleScoreBaseMasterValueObject, id, rankTop, rankBottom, type, value, deleteFlg)
MASTER_TABLE(ColosseumScoreBattleScoreBase)

struct ColosseumScoreBattleStayCorrectionMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t threshold = 0;
    int64_t additionRate = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumScoreBattleStayCorrectionMasterValueObject, id, type, threshold, additionRate, deleteFlg)
MASTER_TABLE(ColosseumScoreBattleStayCorrection)

}  // namespace engine_core::master_data
