/*
 * Declares the calls under "training/", for a training that the player steers and for automatic
 * ones that run in numbered slots. For the first kind, start, confirm and progress return the same
 * core of state (event, pending, character, battle and points), and progress sends the player's
 * next action. TrainingProgressAPIPost has factories, defined in training.cpp, that encode the
 * action as a number plus arguments. The automatic calls work with their own status records
 * instead, until finishAuto returns the pending and character records together with a result.
 * Small predicates on the replies interpret the code, so callers needn't compare numbers.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/training/automatic.h"
#include "engine_core/networking/records/training/automatic_pending.h"
#include "engine_core/networking/records/training/draft_status.h"
#include "engine_core/networking/records/training/festivals.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/progress.h"
#include "engine_core/networking/records/training/rewards.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

// Takes no id, in contrast to abortAuto, which has to say which slot it means.
struct TrainingAbortAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingAbortAPIPost, AppAPIPostBase)
struct TrainingAbortAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TrainingAbortAPIResponse, AppAPIResponseBase)
ENDPOINT(TrainingAbort, "training/abort")

struct TrainingAbortAutoAPIPost : AppAPIPostBase {
    // The slot is given by number here, in startAuto and in finishAuto. The default 0 is no marker
    // for "none", so the caller has to set it.
    int64_t slotNumber = 0;
};
RECORD_DERIVED(TrainingAbortAutoAPIPost, AppAPIPostBase, slotNumber)
struct TrainingAbortAutoAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TrainingAbortAutoAPIResponse, AppAPIResponseBase)
ENDPOINT(TrainingAbortAuto, "training/abortAuto")

struct TrainingApplyDraftStatusAPIPost : AppAPIPostBase {
    List<ProgressArgsDraftStatusChoice> draftStatusChoiceList;
};
RECORD_DERIVED(TrainingApplyDraftStatusAPIPost, AppAPIPostBase, draftStatusChoiceList)
struct TrainingApplyDraftStatusAPIResponse : AppAPIResponseBase {
    // drawDraftStatus returns the same record, so the display code can treat a draw and an applied
    // choice alike.
    DTODraftStatusInfo draftStatusInfo;
};
RECORD_DERIVED(TrainingApplyDraftStatusAPIResponse, AppAPIResponseBase, draftStatusInfo)
ENDPOINT(TrainingApplyDraftStatus, "training/applyDraftStatus")

struct TrainingBattleStartAPIPost : AppAPIPostBase {
    // A list of integer lists, with each inner list wrapped in a record. overwriteRole sends the
    // same field in the same shape, so code that builds it can be shared.
    List<WrapperIntList> idRoleList;
    int64_t deckOptionValue = 0;
};
RECORD_DERIVED(TrainingBattleStartAPIPost, AppAPIPostBase, idRoleList, deckOptionValue)
struct TrainingBattleStartAPIResponse : AppAPIResponseBase {
    // Just the battle part of the state comes back. A caller that keeps the whole state has to
    // replace this part and leave the rest as it was.
    TrainingBattlePending battlePending;
};
RECORD_DERIVED(TrainingBattleStartAPIResponse, AppAPIResponseBase, battlePending)
ENDPOINT(TrainingBattleStart, "training/battleStart")

struct TrainingConfirmAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingConfirmAPIPost, AppAPIPostBase)
struct TrainingConfirmAPIResponse : AppAPIResponseBase {
    // Read through HasInterruptedTrainingData below. A fresh record holds 0, the very value that
    // this test looks for.
    int64_t code = 0;
    TrainingTrainingEvent trainingEvent;
    TrainingPending pending;
    TrainingCharaVariable charaVariable;
    TrainingBattlePending battlePending;
    TrainingPointStatus pointStatus;
    // The underscore is needed because `friend` is a keyword in C++. RECORD_DERIVED lists the
    // field with the underscore too, as it has to name the member.
    TrainingFriend friend_;
    int64_t maxAddTurnValue = 0;

    // True for code 0 and false for any other, such as 1. A default-built reply also gives true,
    // so ask only after the reply has been read.
    bool HasInterruptedTrainingData() const { return code == 0; }
    // Passes the question on to the battle record and doesn't look at `code`, so the two
    // predicates are independent. Ask the one above first if the answer should concern a training
    // that can be resumed.
    bool IsInBattle() const { return battlePending.IsInBattle(); }
};
RECORD_DERIVED(TrainingConfirmAPIResponse, AppAPIResponseBase, code, trainingEvent, pending, charaVariable,
               battlePending, pointStatus, friend_, maxAddTurnValue)
ENDPOINT(TrainingConfirm, "training/confirm")

struct TrainingConfirmOnlyPendingAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingConfirmOnlyPendingAPIPost, AppAPIPostBase)
struct TrainingConfirmOnlyPendingAPIResponse : AppAPIResponseBase {
    // The reduced form of confirm: there is no code, so this reply can't tell whether a training
    // was interrupted, and no battle record either.
    TrainingPending pending;
};
RECORD_DERIVED(TrainingConfirmOnlyPendingAPIResponse, AppAPIResponseBase, pending)
ENDPOINT(TrainingConfirmOnlyPending, "training/confirmOnlyPending")

struct TrainingCureAutoStaminaAPIPost : AppAPIPostBase {
    int64_t id = 0;
};
RECORD_DERIVED(TrainingCureAutoStaminaAPIPost, AppAPIPostBase, id)
struct TrainingCureAutoStaminaAPIResponse : AppAPIResponseBase {
    // The user's status is returned, so it can replace the copy from getAutoStatus without another
    // request.
    TrainingAutoUserStatus userStatus;
};
RECORD_DERIVED(TrainingCureAutoStaminaAPIResponse, AppAPIResponseBase, userStatus)
ENDPOINT(TrainingCureAutoStamina, "training/cureAutoStamina")

struct TrainingDrawDraftStatusAPIPost : AppAPIPostBase {
    // Each entry is itself a list of integers, wrapped as in battleStart. The meaning of the
    // positions within an entry isn't expressed in the type.
    List<WrapperIntList> locationProgressList;
};
RECORD_DERIVED(TrainingDrawDraftStatusAPIPost, AppAPIPostBase, locationProgressList)
struct TrainingDrawDraftStatusAPIResponse : AppAPIResponseBase {
    DTODraftStatusInfo draftStatusInfo;
};
RECORD_DERIVED(TrainingDrawDraftStatusAPIResponse, AppAPIResponseBase, draftStatusInfo)
ENDPOINT(TrainingDrawDraftStatus, "training/drawDraftStatus")

struct TrainingExecuteAutoShortenAPIPost : AppAPIPostBase {
    // This field is called `number`, while the other automatic calls say `slotNumber`; the names
    // have to be kept apart when posts are filled.
    int64_t number = 0;
    int64_t id = 0;
};
RECORD_DERIVED(TrainingExecuteAutoShortenAPIPost, AppAPIPostBase, number, id)
struct TrainingExecuteAutoShortenAPIResponse : AppAPIResponseBase {
    // One entry, not a list as in getAutoStatus. A caller that holds that list has to replace the
    // matching entry, and the user status along with it.
    TrainingAutoPendingStatus pendingStatus;
    TrainingAutoUserStatus userStatus;
};
RECORD_DERIVED(TrainingExecuteAutoShortenAPIResponse, AppAPIResponseBase, pendingStatus, userStatus)
ENDPOINT(TrainingExecuteAutoShorten, "training/executeAutoShorten")

struct TrainingFinishAutoAPIPost : AppAPIPostBase {
    int64_t slotNumber = 0;
    int64_t id = 0;
};
RECORD_DERIVED(TrainingFinishAutoAPIPost, AppAPIPostBase, slotNumber, id)
struct TrainingFinishAutoAPIResponse : AppAPIResponseBase {
    // From here to the festival points these are record types that the progress reply has as well,
    // so the code that shows a finished training can be shared. There is no `code` here, so
    // IsEndTraining has no counterpart.
    TrainingPending pending;
    TrainingCharaVariable charaVariable;
    TrainingFriend friend_;
    List<EnhanceLevelProgress> levelProgressList;
    List<FestivalEffectStatus> festivalEffectStatusList;
    List<FestivalPointProgress> festivalPointProgressList;
    // The part that is particular to automatic training; the progress reply has nothing like it.
    TrainingAutoResultStatus result;
};
RECORD_DERIVED(TrainingFinishAutoAPIResponse, AppAPIResponseBase, pending, charaVariable, friend_, levelProgressList,
               festivalEffectStatusList, festivalPointProgressList, result)
ENDPOINT(TrainingFinishAuto, "training/finishAuto")

struct TrainingGetAutoStatusAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingGetAutoStatusAPIPost, AppAPIPostBase)
struct TrainingGetAutoStatusAPIResponse : AppAPIResponseBase {
    // One status per list entry, whereas the user status beside it is a single record for the
    // whole reply.
    List<TrainingAutoPendingStatus> pendingStatusList;
    TrainingAutoUserStatus userStatus;
    // A length in minutes, as the name has it, not a point in time. Convert it before adding it to
    // a value in seconds: 90 minutes are 5400 seconds.
    int64_t trainingAutoRequireMinute = 0;
};
RECORD_DERIVED(TrainingGetAutoStatusAPIResponse, AppAPIResponseBase, pendingStatusList, userStatus,
               trainingAutoRequireMinute)
ENDPOINT(TrainingGetAutoStatus, "training/getAutoStatus")

struct TrainingGetBattleDataSingleAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingGetBattleDataSingleAPIPost, AppAPIPostBase)
struct TrainingGetBattleDataSingleAPIResponse : AppAPIResponseBase {
    BattleV2ClientDataSingle clientDataSingle;
};
RECORD_DERIVED(TrainingGetBattleDataSingleAPIResponse, AppAPIResponseBase, clientDataSingle)
ENDPOINT(TrainingGetBattleDataSingle, "training/getBattleDataSingle")

struct TrainingGetDifficultyStatusAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingGetDifficultyStatusAPIPost, AppAPIPostBase)
struct TrainingGetDifficultyStatusAPIResponse : AppAPIResponseBase {
    // A map sent as a list of pairs of an integer and an integer list. A lookup has to search the
    // list, and the type excludes neither repeated keys nor a missing one.
    List<WrapperKeyValueIntIntList> mTrainingScenarioIdDifficultyListMap;
};
RECORD_DERIVED(TrainingGetDifficultyStatusAPIResponse, AppAPIResponseBase, mTrainingScenarioIdDifficultyListMap)
ENDPOINT(TrainingGetDifficultyStatus, "training/getDifficultyStatus")

struct TrainingGetEventStatusAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingGetEventStatusAPIPost, AppAPIPostBase)
struct TrainingGetEventStatusAPIResponse : AppAPIResponseBase {
    List<int64_t> eventIdList;
};
RECORD_DERIVED(TrainingGetEventStatusAPIResponse, AppAPIResponseBase, eventIdList)
ENDPOINT(TrainingGetEventStatus, "training/getEventStatus")

struct TrainingGetFriendListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingGetFriendListAPIPost, AppAPIPostBase)
struct TrainingGetFriendListAPIResponse : AppAPIResponseBase {
    List<CharaV2FriendLend> friendCharaList;
};
RECORD_DERIVED(TrainingGetFriendListAPIResponse, AppAPIResponseBase, friendCharaList)
ENDPOINT(TrainingGetFriendList, "training/getFriendList")

struct TrainingOverwriteRoleAPIPost : AppAPIPostBase {
    // The roles go out without the deck option that battleStart sends with them, and the reply
    // brings no new state back.
    List<WrapperIntList> idRoleList;
};
RECORD_DERIVED(TrainingOverwriteRoleAPIPost, AppAPIPostBase, idRoleList)
struct TrainingOverwriteRoleAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(TrainingOverwriteRoleAPIResponse, AppAPIResponseBase)
ENDPOINT(TrainingOverwriteRole, "training/overwriteRole")

struct TrainingProgressAPIPost : AppAPIPostBase {
    // What the number means depends on the action: a place, a choice, a result or a negative code.
    // A fresh post has 0, which differs from the -1 for "no number", so use the factories and
    // don't fill the post by hand.
    int64_t value = 0;
    TrainingProgressArgs args;

    // The factories return a complete post by value; the caller owns it and can still change it
    // before it is sent.
    static TrainingProgressAPIPost CreateMoveNextOneStepBoardPieceActionPost(int64_t pieceIndexInTurn);
    // `selectedNumber` is the number that the player has chosen, for a die that allows it. It is 0 for all others.
    static TrainingProgressAPIPost CreateRollDiceActionPost(int64_t diceMId, int64_t selectedNumber);
    // The place of the card in the hand that is given up, and that of the card that is taken. With -1 for both, the
    // hand stays as it is.
    static TrainingProgressAPIPost CreateCardSwapActionPost(int64_t goalPieceId, int64_t handPlace, int64_t boardPlace);
    static TrainingProgressAPIPost CreateLastSpurtEndActionPost();
    // Plays a card of the hand on the way to a space. If the number of steps is fixed, it is the one that the die
    // shows.
    static TrainingProgressAPIPost CreateExerciseActionPost(int64_t handPlace, int64_t goalPieceId,
                                                            int64_t fixedDiceNumber);
    static TrainingProgressAPIPost CreateRestActionPost();
    // Accepts a match that has been offered.
    static TrainingProgressAPIPost CreateBattleApplyActionPost(int64_t mTrainingIntentionalEventId);
    // The choice travels as the bare number. Choice 2 yields the same post as a move to piece
    // index 2, so the post alone doesn't show which of the two was meant.
    static TrainingProgressAPIPost CreateEndTalkPost(int64_t advChoiceId);
    // `activityRank` is the trainee's place in his team; 0 if he didn't play.
    static TrainingProgressAPIPost CreateEndBattlePost(int64_t resultType, int64_t activityRank);
};
// Just the data members are listed. The factories are static and carry no state, so adding one
// doesn't affect this list, but a new data member does.
RECORD_DERIVED(TrainingProgressAPIPost, AppAPIPostBase, value, args)
struct TrainingProgressAPIResponse : AppAPIResponseBase {
    // Tested by IsEndTraining. The confirm reply has a field of the same name with a different
    // test, so the two predicates aren't interchangeable.
    int64_t code = 0;
    // The three rewards are held by value and so exist in any reply. Whether one was really earned
    // has to be read from its contents.
    TrainingEventReward eventReward;
    TrainingCoachReward coachReward;
    TrainingGaugeReward gaugeReward;
    TrainingTrainingEvent trainingEvent;
    TrainingPending pending;
    TrainingCharaVariable charaVariable;
    TrainingBattlePending battlePending;
    TrainingFriend friend_;
    // Progress lists that are empty in a fresh record; loops over them need no special case when
    // nothing has changed.
    List<EnhanceLevelProgress> levelProgressList;
    List<FestivalEffectStatus> festivalEffectStatusList;
    List<FestivalPointProgress> festivalPointProgressList;
    List<FestivalPrizeContentPending> festivalPrizeContentList;
    TrainingPointStatus pointStatus;
    int64_t maxAddTurnValue = 0;
    // Prizes from the battle and from the scenario are kept in separate lists of the same type, so
    // code that shows all prizes has to go through both.
    List<PrizeJsonWrap> battlePrizeJsonList;
    List<PrizeJsonWrap> scenarioPrizeJsonList;

    // Two codes end the training: 98 and 99 give true, while 97 or the default 0 gives false.
    // Callers that must know which of the two it was have to read `code` itself.
    bool IsEndTraining() const { return code == 98 || code == 99; }
};
// This is the one call in the header declared with ENDPOINT_ONCE; progressTest, which has nearly
// the same records, uses ENDPOINT. Keep that in mind when copying a declaration from here.
RECORD_DERIVED(TrainingProgressAPIResponse, AppAPIResponseBase, code, eventReward, coachReward, gaugeReward,
               trainingEvent, pending, charaVariable, battlePending, friend_, levelProgressList,
               festivalEffectStatusList, festivalPointProgressList, festivalPrizeContentList, pointStatus,
               maxAddTurnValue, battlePrizeJsonList, scenarioPrizeJsonList)
ENDPOINT_ONCE(TrainingProgress, "training/progress")

struct TrainingProgressTestAPIPost : AppAPIPostBase {
    // Not derived from TrainingProgressAPIPost, so the factories can't build this post directly.
    // Take one of their results and copy `value` and `args` over.
    int64_t value = 0;
    TrainingProgressArgs args;
    // Off by default, so skipping has to be asked for explicitly.
    bool skipsSugorokuValidation = false;
};
RECORD_DERIVED(TrainingProgressTestAPIPost, AppAPIPostBase, value, args, skipsSugorokuValidation)
struct TrainingProgressTestAPIResponse : AppAPIResponseBase {
    // The fields repeat those of the progress reply except for gaugeReward, which is absent here.
    // The types are unrelated, so a field added there doesn't appear here by itself.
    int64_t code = 0;
    TrainingEventReward eventReward;
    TrainingCoachReward coachReward;
    TrainingTrainingEvent trainingEvent;
    TrainingPending pending;
    TrainingCharaVariable charaVariable;
    TrainingBattlePending battlePending;
    TrainingFriend friend_;
    List<EnhanceLevelProgress> levelProgressList;
    List<FestivalEffectStatus> festivalEffectStatusList;
    List<FestivalPointProgress> festivalPointProgressList;
    List<FestivalPrizeContentPending> festivalPrizeContentList;
    TrainingPointStatus pointStatus;
    int64_t maxAddTurnValue = 0;
    List<PrizeJsonWrap> battlePrizeJsonList;
    List<PrizeJsonWrap> scenarioPrizeJsonList;

    // A copy of the test in TrainingProgressAPIResponse. If another code comes to mean the end of
    // a training, both have to change.
    bool IsEndTraining() const { return code == 98 || code == 99; }
};
RECORD_DERIVED(TrainingProgressTestAPIResponse, AppAPIResponseBase, code, eventReward, coachReward, trainingEvent,
               pending, charaVariable, battlePending, friend_, levelProgressList, festivalEffectStatusList,
               festivalPointProgressList, festivalPrizeContentList, pointStatus, maxAddTurnValue, battlePrizeJsonList,
               scenarioPrizeJsonList)
ENDPOINT(TrainingProgressTest, "training/progressTest")

struct TrainingResetHandAPIPost : AppAPIPostBase {};
RECORD_DERIVED(TrainingResetHandAPIPost, AppAPIPostBase)
struct TrainingResetHandAPIResponse : AppAPIResponseBase {
    // A new hand changes the pending record and the points, so both are returned. The character
    // and battle records aren't, and the caller keeps those it has.
    TrainingPending pending;
    TrainingPointStatus pointStatus;
};
RECORD_DERIVED(TrainingResetHandAPIResponse, AppAPIResponseBase, pending, pointStatus)
ENDPOINT(TrainingResetHand, "training/resetHand")

struct TrainingSaveSubAPIPost : AppAPIPostBase {
    // This field and the two after it are repeated in saveSubAction, and the replies match too.
    // The calls differ in path and type, so a post built for one can't be passed as the other.
    int64_t uTrainingPendingId = 0;
    int64_t actionType = 0;
    int64_t stackValue = 0;
};
RECORD_DERIVED(TrainingSaveSubAPIPost, AppAPIPostBase, uTrainingPendingId, actionType, stackValue)
struct TrainingSaveSubAPIResponse : AppAPIResponseBase {
    // A plain number is all that comes back; the pending record that the id names isn't part of
    // the reply.
    int64_t count = 0;
};
RECORD_DERIVED(TrainingSaveSubAPIResponse, AppAPIResponseBase, count)
ENDPOINT(TrainingSaveSub, "training/saveSub")

struct TrainingSaveSubActionAPIPost : AppAPIPostBase {
    int64_t uTrainingPendingId = 0;
    int64_t actionType = 0;
    int64_t stackValue = 0;
};
RECORD_DERIVED(TrainingSaveSubActionAPIPost, AppAPIPostBase, uTrainingPendingId, actionType, stackValue)
struct TrainingSaveSubActionAPIResponse : AppAPIResponseBase {
    int64_t count = 0;
};
RECORD_DERIVED(TrainingSaveSubActionAPIResponse, AppAPIResponseBase, count)
ENDPOINT(TrainingSaveSubAction, "training/saveSubAction")

struct TrainingStartAPIPost : AppAPIPostBase {
    // The ids and party numbers all share one integer type, so the compiler won't notice if two of
    // them are swapped. Assign them by name rather than by position.
    int64_t trainingUCharaId = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t partyNumber = 0;
    int64_t trainerPartyNumber = 0;
    int64_t trainingCardPartyNumber = 0;
    int64_t friendUCharaId = 0;
    int64_t difficultyLevel = 0;
    // False for a first attempt, so a repeated start has to set it. startAuto has the same flag.
    bool isRetry = false;
};
RECORD_DERIVED(TrainingStartAPIPost, AppAPIPostBase, trainingUCharaId, mTrainingScenarioId, partyNumber,
               trainerPartyNumber, trainingCardPartyNumber, friendUCharaId, difficultyLevel, isRetry)
struct TrainingStartAPIResponse : AppAPIResponseBase {
    // The same state as in the confirm reply, less its code. Code that sets up a training can take
    // these records from either reply, but the predicates of confirm aren't available here.
    TrainingTrainingEvent trainingEvent;
    TrainingPending pending;
    TrainingCharaVariable charaVariable;
    TrainingBattlePending battlePending;
    TrainingPointStatus pointStatus;
    TrainingFriend friend_;
    int64_t maxAddTurnValue = 0;
};
RECORD_DERIVED(TrainingStartAPIResponse, AppAPIResponseBase, trainingEvent, pending, charaVariable, battlePending,
               pointStatus, friend_, maxAddTurnValue)
ENDPOINT(TrainingStart, "training/start")

struct TrainingStartAutoAPIPost : AppAPIPostBase {
    // Compared with start, this post adds the slot and a status type and leaves out the training
    // card party and the difficulty. The shared fields also stand in a different order, so
    // positional initialisation can't be carried over.
    int64_t slotNumber = 0;
    bool isRetry = false;
    int64_t statusType = 0;
    int64_t trainingUCharaId = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t partyNumber = 0;
    int64_t trainerPartyNumber = 0;
    int64_t friendUCharaId = 0;
};
RECORD_DERIVED(TrainingStartAutoAPIPost, AppAPIPostBase, slotNumber, isRetry, statusType, trainingUCharaId,
               mTrainingScenarioId, partyNumber, trainerPartyNumber, friendUCharaId)
struct TrainingStartAutoAPIResponse : AppAPIResponseBase {
    // Only the new entry is returned. The user status, which executeAutoShorten does return, has
    // to come from another call if it is needed.
    TrainingAutoPendingStatus pendingStatus;
};
RECORD_DERIVED(TrainingStartAutoAPIResponse, AppAPIResponseBase, pendingStatus)
ENDPOINT(TrainingStartAuto, "training/startAuto")

struct TrainingUpdatePointLevelAPIPost : AppAPIPostBase {};
// The post names no level or amount, so the caller can't choose one; what came of the call is read
// from the reply.
RECORD_DERIVED(TrainingUpdatePointLevelAPIPost, AppAPIPostBase)
struct TrainingUpdatePointLevelAPIResponse : AppAPIResponseBase {
    TrainingPending pending;
    // The effect ids are split over three lists, and a caller that wants all of them has to join
    // the lists itself. The type doesn't say whether an id can occur in more than one.
    List<int64_t> mTrainingPointStatusEffectIdList;
    List<int64_t> additionMTrainingPointStatusEffectIdList;
    List<int64_t> charaMTrainingPointStatusEffectIdList;
    // A single id beside the lists. It is 0 in a fresh record, so it should be read along with the
    // character's list and not alone.
    int64_t mTrainingPointStatusEffectCharaId = 0;
    // The points are returned with the pending record, as in resetHand. Replace both together, so
    // that the two copies come from the same reply.
    TrainingPointStatus pointStatus;
};
RECORD_DERIVED(TrainingUpdatePointLevelAPIResponse, AppAPIResponseBase, pending, mTrainingPointStatusEffectIdList,
               additionMTrainingPointStatusEffectIdList, charaMTrainingPointStatusEffectIdList,
               mTrainingPointStatusEffectCharaId, pointStatus)
ENDPOINT(TrainingUpdatePointLevel, "training/updatePointLevel")

}  // namespace engine_core::networking
