/*
 * Records for matches between two groups, split into numbered rounds.
 * BattleReserveFormationMatchInfo is the root: it holds a header with times and status, both
 * groups, and a list of lineups. Each lineup describes both sides, as a field and its Opponent
 * twin. History rows stand apart from that tree and describe a battle from one side, with the
 * opponent given by ids.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/battle/players.h"
#include "engine_core/networking/records/battle/result_detail.h"
#include "engine_core/networking/records/battle/results.h"
#include "engine_core/networking/records/battle/substitutions.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/colosseum/decks.h"
#include "engine_core/networking/records/colosseum/opponents.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleReserveFormationMatchHeader {
    int64_t id = 0;
    int64_t mBattleReserveFormationId = 0;
    int64_t gradeNumber = 0;
    int64_t eventType = 0;
    int64_t eventId = 0;
    int64_t eventMasterId = 0;
    int64_t matchingType = 0;
    ServerDate startAt;
    ServerDate endAt;
    // Nothing here forces an order between this time and startAt or endAt, so compare them instead
    // of assuming one.
    ServerDate formationLockAt;
    int64_t status = 0;
    int64_t result = 0;
};
RECORD(BattleReserveFormationMatchHeader, id, mBattleReserveFormationId, gradeNumber, eventType, eventId, eventMasterId,
       matchingType, startAt, endAt, formationLockAt, status, result)

struct BattleReserveFormationGroupInfo {
    int64_t gradeNumber = 0;
    int64_t id = 0;
    int64_t groupType = 0;
    int64_t groupId = 0;
    int64_t ranking = 0;
    int64_t winCount = 0;
    int64_t loseCount = 0;
    int64_t drawCount = 0;
    // Stored beside the win, lose and draw counts, not computed from them.
    int64_t winningPoint = 0;
    int64_t mGuildEmblemId = 0;
    std::string name;
};
RECORD(BattleReserveFormationGroupInfo, gradeNumber, id, groupType, groupId, ranking, winCount, loseCount, drawCount,
       winningPoint, mGuildEmblemId, name)

struct BattleReserveFormationFieldOption {
    int64_t firstSide = 0;
    int64_t battleFbKeeperLevel = 0;
    // RECORD uses the same unusual spelling, so renaming the member means changing both places.
    List<std::string> KEY_ELEM_LIST;
};
RECORD(BattleReserveFormationFieldOption, firstSide, battleFbKeeperLevel, KEY_ELEM_LIST)

struct BattleReserveFormationPlayerInfo {
    int64_t partyNumber = 0;
    std::string groupName;
    int64_t rank = 0;
    std::string combatPower;
    BattleV2Player player;
    // Two lists with different element types for one player; nothing here ties their lengths or
    // their order.
    List<ColosseumDeckChara> charaList;
    List<BattleV2Chara> charaVariableList;
};
RECORD(BattleReserveFormationPlayerInfo, partyNumber, groupName, rank, combatPower, player, charaList,
       charaVariableList)

struct BattleReserveFormationMemberSlotInfo {
    int64_t slotIndex = 0;
    int64_t entryType = 0;
    int64_t roleNumber = 0;
    int64_t unitNumber = 0;
    // Check this before using uMasterId, userName or charaVariable: they are plain values, so they
    // exist in an unfilled slot too.
    bool isFilled = false;
    int64_t uMasterId = 0;
    std::string userName;
    BattleV2Chara charaVariable;
    // Damage is stored before and after: 30 here and 45 in permanentDamageAfter mean that 15 was
    // added.
    int64_t permanentDamage = 0;
    int64_t permanentDamageAfter = 0;
};
RECORD(BattleReserveFormationMemberSlotInfo, slotIndex, entryType, roleNumber, unitNumber, isFilled, uMasterId,
       userName, charaVariable, permanentDamage, permanentDamageAfter)

// The team of one side, whose places are filled by the members of the guild.
struct BattleReserveFormationMemberDeckInfo {
    // Side and ownership are independent flags: our team can be on the other side, with isLeft
    // false and isOurs true.
    bool isLeft = false;
    bool isOurs = false;
    int64_t optionValue = 0;
    // The record does not apply this rule itself, so code that reads the field has to map it: 0
    // becomes 1, while 3 stays 3.
    int64_t optionId = 0;  // formation; 0 means 1
    int64_t mDeckFormatId = 0;
    std::string combatPowerTotal;  // decimal text
    List<int64_t> mDeckSkinIdList;
    List<BattleReserveFormationMemberSlotInfo> slotList;
};
RECORD(BattleReserveFormationMemberDeckInfo, isLeft, isOurs, optionValue, optionId, mDeckFormatId, combatPowerTotal,
       mDeckSkinIdList, slotList)

struct BattleReserveFormationMatchLineup {
    int64_t roundNumber = 0;
    int64_t result = 0;
    ServerDate openAt;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    BattleReserveFormationFieldOption fieldOption;
    // A side can be described in two ways, as one player with charas or as a team whose slots name
    // their users. Both are held by value, so neither can be null, and their presence alone does
    // not tell which one was filled in.
    BattleReserveFormationPlayerInfo playerInfo;
    BattleReserveFormationPlayerInfo playerInfoOpponent;
    BattleReserveFormationMemberDeckInfo memberDeckInfo;
    BattleReserveFormationMemberDeckInfo memberDeckInfoOpponent;
    int64_t previewId = 0;
    // Substitutions are split by side like the fields above, while highlightLogList is a single
    // list for the round.
    List<BattleReserveFormationSubstitutionPair> substitutionPairList;
    List<BattleReserveFormationSubstitutionPair> substitutionPairListOpponent;
    List<BattleV2HighlightLog> highlightLogList;
};
RECORD(BattleReserveFormationMatchLineup, roundNumber, result, openAt, pointGet, pointLost, fieldOption, playerInfo,
       playerInfoOpponent, memberDeckInfo, memberDeckInfoOpponent, previewId, substitutionPairList,
       substitutionPairListOpponent, highlightLogList)

struct BattleReserveFormationMatchInfo {
    BattleReserveFormationMatchHeader matchHeader;
    BattleReserveFormationGroupInfo groupInfo;
    BattleReserveFormationGroupInfo groupInfoOpponent;
    List<BattleReserveFormationMatchLineup> matchLineupList;
    bool hasUnsetAuthority = false;
    // Decks at the level of the match, besides the two in each lineup; isLeft and isOurs in an
    // entry tell whose it is.
    List<BattleReserveFormationMemberDeckInfo> memberDeckList;
    int64_t progress = 0;
    bool isLeft = false;
};
RECORD(BattleReserveFormationMatchInfo, matchHeader, groupInfo, groupInfoOpponent, matchLineupList, hasUnsetAuthority,
       memberDeckList, progress, isLeft)

struct BattleReserveFormationHistoryOptionLabel {
    int64_t mBattleReserveFormationId = 0;
    int64_t matchType = 0;
    int64_t dayNumber = 0;
    int64_t roundNumber = 0;
};
RECORD(BattleReserveFormationHistoryOptionLabel, mBattleReserveFormationId, matchType, dayNumber, roundNumber)

struct BattleReserveFormationHistory {
    int64_t id = 0;
    int64_t opponentUserType = 0;
    int64_t opponentUserId = 0;
    int64_t opponentGroupId = 0;
    ColosseumGroupMinimum groupInfo;
    std::string name;
    int64_t mIconId = 0;
    int64_t result = 0;
    int64_t sBattleReserveFormationLogId = 0;
    CharaV2LeaderIcon leaderIconChara;
    ServerDate openAt;
    BattleV2ResultDetail resultDetail;
    BattleReserveFormationHistoryOptionLabel optionLabel;
    int64_t roundNumber = 0;
    int64_t winningPoint = 0;
    int64_t sBattleReserveFormationGroupId = 0;
    // An integer in spite of its name; the structured detail is in resultDetail.
    int64_t resultDetailBase = 0;
    // Also an integer; the structured option values are in optionLabel.
    int64_t optionJson = 0;
};
RECORD(BattleReserveFormationHistory, id, opponentUserType, opponentUserId, opponentGroupId, groupInfo, name, mIconId,
       result, sBattleReserveFormationLogId, leaderIconChara, openAt, resultDetail, optionLabel, roundNumber,
       winningPoint, sBattleReserveFormationGroupId, resultDetailBase, optionJson)

}  // namespace engine_core::networking
