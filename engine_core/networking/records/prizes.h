/*
 * Describes rewards of many kinds in a single shape. PrizeJsonWrap holds a type string and a
 * PrizeJsonArgs whose many id fields are alternatives: the type picks the one that matters, and
 * the others can stay at their defaults. Two wrapper records then allow lists of prizes and lists
 * of such lists.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct CharaVariableTrainerLotteryProcess {
    // Nothing here ties the lengths of frameList and statusList to each other or to slotLength, so
    // check them before indexing both in step.
    int64_t slotLength = 0;
    List<int64_t> frameList;
    List<int64_t> statusList;
};
RECORD(CharaVariableTrainerLotteryProcess, slotLength, frameList, statusList)

struct PrizeJsonVariableStatus {
    int64_t lotteryIdAlt = 0;
    // A list of wrapped lists; PrizeJsonArgs has fields of the same names that are flat lists of
    // integers.
    List<WrapperIntList> paramList;
    List<WrapperIntList> abilityList;
    int64_t combatPower = 0;
    int64_t level = 0;
    std::string lotteryProcess;
};
RECORD(PrizeJsonVariableStatus, lotteryIdAlt, paramList, abilityList, combatPower, level, lotteryProcess)

struct PrizeJsonArgs {
    // An id is 0 by default, so 0 cannot be told apart from an id that was never set. Nothing
    // stops several ids from being non-zero, so read the one that the wrapper's type calls for
    // instead of searching for the first that is set.
    int64_t mPointId = 0;
    int64_t mAvatarId = 0;
    int64_t mCharaId = 0;
    int64_t pieceMCharaId = 0;
    int64_t mCharaSkinId = 0;
    int64_t mSkillPartId = 0;
    int64_t variableMCharaId = 0;
    int64_t variableTrainerMCharaId = 0;
    int64_t uniqueMArmamentId = 0;
    int64_t variableMArmamentId = 0;
    CharaVariableTrainerLotteryProcess lotteryProcessJson;
    int64_t mIconId = 0;
    int64_t mTitleId = 0;
    int64_t mChatStampId = 0;
    int64_t adminTagId = 0;
    int64_t mProfilePartId = 0;
    int64_t mCommonPrizePackId = 0;
    int64_t capacityMStaminaId = 0;
    int64_t cureType = 0;
    int64_t valueCap = 0;
    int64_t mCardAbilityId = 0;
    int64_t mSystemLockId = 0;
    int64_t permanentParamType = 0;
    int64_t charaVariableMAbilityId = 0;
    int64_t mTrainingCardId = 0;
    int64_t mGuildTitleId = 0;
    int64_t mGuildEmblemId = 0;
    int64_t mDeckSkinId = 0;
    int64_t value = 0;  // amount
    int64_t get = 0;
    int64_t correctRate = 0;
    int64_t valueOriginal = 0;
    int64_t lockId = 0;
    std::string message;
    int64_t canGrant = 0;
    int64_t rarity = 0;
    List<int64_t> additionLottery;
    PrizeJsonVariableStatus variable;
    // Text, stored apart from the structured lotteryProcessJson above; neither is built from the
    // other here.
    std::string lotteryProcess;
    List<int64_t> paramList;
    List<int64_t> abilityList;
    int64_t mSeasonId = 0;
    int64_t markerNumber = 0;
    std::string sourceUuid;
    std::string uuid;
};
RECORD(PrizeJsonArgs, mPointId, mAvatarId, mCharaId, pieceMCharaId, mCharaSkinId, mSkillPartId, variableMCharaId,
       variableTrainerMCharaId, uniqueMArmamentId, variableMArmamentId, lotteryProcessJson, mIconId, mTitleId,
       mChatStampId, adminTagId, mProfilePartId, mCommonPrizePackId, capacityMStaminaId, cureType, valueCap,
       mCardAbilityId, mSystemLockId, permanentParamType, charaVariableMAbilityId, mTrainingCardId, mGuildTitleId,
       mGuildEmblemId, mDeckSkinId, value, get, correctRate, valueOriginal, lockId, message, canGrant, rarity,
       additionLottery, variable, lotteryProcess, paramList, abilityList, mSeasonId, markerNumber, sourceUuid, uuid)

// One reward. `type` decides which id of `args` names its target: "point", "charaPiece", "chatStamp", "chara",
// "deckSkin", "title", "icon" or "charaVariableTrainer".
struct PrizeJsonWrap {
    std::string type;
    std::string description;
    PrizeJsonArgs args;
    // Separate from args.rarity; nothing here keeps the two equal.
    int64_t rarity = 0;
    bool isAutoAdded = false;
};
RECORD(PrizeJsonWrap, type, description, args, rarity, isAutoAdded)

struct WrapperPrizeList {
    // Wrapping the list in a record lets lists nest: WrapperPrizeListList holds these records, not
    // a List of List.
    List<PrizeJsonWrap> l;
};
RECORD(WrapperPrizeList, l)

struct WrapperPrizeListList {
    List<WrapperPrizeList> l;
};
RECORD(WrapperPrizeListList, l)

}  // namespace engine_core::networking
