/*
 * Holds what one step of a training passes around: the trained character, friends, the current
 * event, a battle in progress, point status and the arguments of the player's action. The structs
 * are plain data with zero, false or empty defaults, and the RECORD line after each one names its
 * fields in the order they are declared. Kinds and states are kept as int64_t numbers; small const
 * methods turn them into enums or a yes-or-no answer without changing the stored value. Nothing is
 * validated here, so callers must be ready for unknown numbers.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/community/users.h"
#include "engine_core/networking/records/training/draft_status.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::common_data {
// Declared with a fixed underlying type so that the casts below compile without the enumerators.
// The int32_t must match the full definitions, or the compiler rejects a file that sees both.
enum class FriendFollowType : int32_t;
enum class TrainingBattleType : int32_t;
enum class TrainingEventType : int32_t;
}  // namespace engine_core::common_data

namespace engine_core::networking {

struct TrainingAbility {
    int64_t id = 0;
    int64_t level = 0;
};
RECORD(TrainingAbility, id, level)

struct TrainingCharaVariable {
    int64_t uCharaVariableId = 0;
    int64_t mCharaId = 0;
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
    int64_t combatPower = 0;
    std::string rank;
    List<TrainingAbility> abilityList;
};
RECORD(TrainingCharaVariable, uCharaVariableId, mCharaId, hp, mp, atk, def, spd, tec, param1, param2, param3, param4,
       param5, combatPower, rank, abilityList)

struct TrainingFriend {
    UserCommunityUserStatus communityUserStatus;
    int64_t relationType = 0;  // a FriendFollowType
    int64_t mCharaId = 0;
    int64_t mCharaSkinId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    int64_t combatPower = 0;
    int64_t uMasterId = 0;
    bool isFollowerLimitReached = false;

    common_data::FriendFollowType FollowType() const {
        // Narrows 64 bits to 32 with no check: 4294967297 would become 1, and a number without an
        // enumerator still comes back as an enum value, so a switch on the result needs a default.
        return static_cast<common_data::FriendFollowType>(relationType);
    }
};
RECORD(TrainingFriend, communityUserStatus, relationType, mCharaId, mCharaSkinId, level, newLiberationLevel,
       combatPower, uMasterId, isFollowerLimitReached)

struct TrainingTrainingEvent {
    int64_t mTrainingEventId = 0;
    std::string name;
    int64_t eventType = 0;  // a TrainingEventType
    std::string scenarioNumber;
    int64_t mTrainingBattleId = 0;
    List<int64_t> choiceList;
    int64_t priorityChoiceId = 0;
    // The inner lists are wrapped because the server's format has no lists directly inside lists.
    // Nothing here ties this length to that of choiceList, so check both before using one index
    // for the two.
    List<WrapperIntList> choicePrizeList;
    int64_t battleType = 0;  // a TrainingBattleType

    common_data::TrainingEventType EventType() const { return static_cast<common_data::TrainingEventType>(eventType); }
    common_data::TrainingBattleType BattleType() const {
        return static_cast<common_data::TrainingBattleType>(battleType);
    }
};
RECORD(TrainingTrainingEvent, mTrainingEventId, name, eventType, scenarioNumber, mTrainingBattleId, choiceList,
       priorityChoiceId, choicePrizeList, battleType)

struct TrainingBattlePending {
    int64_t state = 0;  // 2 during a battle
    int64_t mTrainingBattleId = 0;
    BattleV2ClientData clientData;

    // An exact match: the default 0, and also 1 or 3, count as not being in battle. clientData is
    // held by value and exists either way, so test this before reading it.
    bool IsInBattle() const { return state == 2; }
};
RECORD(TrainingBattlePending, state, mTrainingBattleId, clientData)

struct TrainingPointEffectCharaData {
    int64_t id = 0;
    List<int64_t> mTrainingPointStatusEffectIdList;
};
RECORD(TrainingPointEffectCharaData, id, mTrainingPointStatusEffectIdList)

struct TrainingPointStatus {
    int64_t value = 0;
    int64_t level = 0;
    int64_t handResetCount = 0;
    // Effect ids occur at two levels: this list belongs to the status itself, while
    // trainingPointStatusEffectCharaList holds further lists, each under its own id.
    List<int64_t> mTrainingPointStatusEffectIdList;
    bool enableLevelUp = false;
    bool enableHandReset = false;
    int64_t remainLevelUpEnableTurn = 0;
    int64_t remainHandResetEnableTurn = 0;
    int64_t levelUpCostValue = 0;
    int64_t handResetCostValue = 0;
    List<TrainingPointEffectCharaData> trainingPointStatusEffectCharaList;
};
RECORD(TrainingPointStatus, value, level, handResetCount, mTrainingPointStatusEffectIdList, enableLevelUp,
       enableHandReset, remainLevelUpEnableTurn, remainHandResetEnableTurn, levelUpCostValue, handResetCostValue,
       trainingPointStatusEffectCharaList)

// The details of a player's action in a training.
struct TrainingProgressArgs {
    int64_t mTrainingIntentionalEventId = 0;
    int64_t activityRank = 0;
    int64_t isScenarioSkip = 0;
    int64_t mTrainingSugorokuPieceId = 0;
    int64_t condition = 0;
    List<ProgressArgsDraftStatusChoice> draftStatusChoiceList;
    bool fixesDice = false;
    int64_t fixedDiceNumber = 0;
    List<int64_t> battleEffectSettingIdList;
    int64_t mTrainingSugorokuDiceId = 0;
    int64_t selectDiceNumber = 0;
    int64_t delTrainingCardIndex = 0;
    int64_t selectTrainingCardIndex = 0;
};
RECORD(TrainingProgressArgs, mTrainingIntentionalEventId, activityRank, isScenarioSkip, mTrainingSugorokuPieceId,
       condition, draftStatusChoiceList, fixesDice, fixedDiceNumber, battleEffectSettingIdList, mTrainingSugorokuDiceId,
       selectDiceNumber, delTrainingCardIndex, selectTrainingCardIndex)

}  // namespace engine_core::networking
