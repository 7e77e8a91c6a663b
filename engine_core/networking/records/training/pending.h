/*
 * Describes a running training in one large record, TrainingPending, together with the smaller
 * records it is made of. The hand, goals, supports, boards, inspirations and pending prizes are
 * all members held by value, so one object contains the whole state. Raw numbers are stored as
 * received, and small accessors turn them into enums or answers. Goals work together with the
 * outer record: nextGoalIndex selects the current goal, and the caller passes that knowledge to
 * TrainingGoal::GetProgressStateType().
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/large_record.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/training/board.h"
#include "engine_core/networking/records/training/cards.h"
#include "engine_core/networking/records/training/draft_status.h"
#include "engine_core/networking/records/training/festivals.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::common_data {
// These enums are only declared here, which is enough for the casts below. A source file that
// names their enumerators includes the definitions itself, as pending.cpp does.
enum class SugorokuBoardMapChangeEffectType : int32_t;
enum class TrainingInTurnPhase : int32_t;
enum class TrainingSectionProgressStateType : int32_t;
}  // namespace engine_core::common_data

namespace engine_core::networking {

struct TrainingIntentionalEvent {
    int64_t mTrainingIntentionalEventId = 0;
    int64_t mTrainingEventId = 0;
    int64_t rarity = 0;
    int64_t eventType = 0;
    int64_t mTrainingBattleId = 0;
    int64_t expectedMTrainingEventRewardId = 0;
    // Held by value, so each event carries complete battle data, even one whose mTrainingBattleId
    // is 0.
    BattleV2ClientData clientData;
};
RECORD(TrainingIntentionalEvent, mTrainingIntentionalEventId, mTrainingEventId, rarity, eventType, mTrainingBattleId,
       expectedMTrainingEventRewardId, clientData)

struct TrainingPracticeProgress {
    int64_t practiceType = 0;
    int64_t exp = 0;
    int64_t level = 0;
    int64_t beforeLevel = 0;

    // Compares the two stored levels: 2 before and 3 now gives true, while equal levels give
    // false. A record left at its defaults has 0 in both and reports no level-up.
    bool IsLevelUpPreviousStep() const { return beforeLevel < level; }
};
RECORD(TrainingPracticeProgress, practiceType, exp, level, beforeLevel)

struct TrainingOverallProgress {
    int64_t currentLevel = 0;
    int64_t currentValue = 0;
    int64_t previousLevelValue = 0;
    int64_t beforePreviousLevelValue = 0;
    int64_t nextLevelValue = 0;
    // Stored like the one in TrainingPracticeProgress, but there is no helper here, so callers
    // compare it with currentLevel themselves.
    int64_t beforeLevel = 0;
};
RECORD(TrainingOverallProgress, currentLevel, currentValue, previousLevelValue, beforePreviousLevelValue,
       nextLevelValue, beforeLevel)

struct TrainingGoal {
    // The values are written out because they are compared with the stored state. They begin at 1,
    // so the default state 0 matches none of them and counts as not ended.
    enum class StateType { EndSuccess = 1, BeforeStartOrProgressing = 2, EndFail = 3 };

    int64_t goalTurnCount = 0;
    int64_t turnCountDiff = 0;
    int64_t timing = 0;  // the phase of the turn in which the goal is checked
    int64_t restTurnCount = 0;
    int64_t restFirstAddedTurnCount = 0;
    int64_t restAllAddedTurnCount = 0;
    int64_t addedTurn = 0;
    int64_t firstAddedTurn = 0;
    int64_t mTrainingEventId = 0;
    std::string goalDescription;
    int64_t mCharaVariableConditionId = 0;
    int64_t state = 0;  // a StateType
    std::string bgmCueName;

    bool IsEndSuccess() const { return static_cast<StateType>(state) == StateType::EndSuccess; }
    bool IsEndFail() const { return static_cast<StateType>(state) == StateType::EndFail; }
    // False covers both a goal that is running and one that has not started, since the stored
    // state has a single value for the two. Use GetProgressStateType() to tell them apart.
    bool IsEnd() const { return IsEndSuccess() || IsEndFail(); }
    // A goal does not know its place in goalList, so the caller has to say whether it is the
    // current one. With three goals and nextGoalIndex 1, goal 0 with state 1 gives EndSuccess,
    // goal 1 with state 2 gives Progressing, and goal 2 with state 2 gives BeforeStart.
    common_data::TrainingSectionProgressStateType GetProgressStateType(bool isCurrentSection) const;
};
RECORD(TrainingGoal, goalTurnCount, turnCountDiff, timing, restTurnCount, restFirstAddedTurnCount,
       restAllAddedTurnCount, addedTurn, firstAddedTurn, mTrainingEventId, goalDescription, mCharaVariableConditionId,
       state, bgmCueName)

struct TrainingInspire {
    int64_t id = 0;
    int64_t type = 0;
    int64_t mCharaId = 0;
    int64_t mTrainingCardId = 0;
    int64_t mTrainingCardCharaId = 0;
};
RECORD(TrainingInspire, id, type, mCharaId, mTrainingCardId, mTrainingCardCharaId)

struct TrainingActiveTrainingStatusType {
    int64_t cardIndex = 0;
    int64_t mCharaId = 0;  // -4 stands for the assist equipment
    int64_t type = 0;
    // The upper-case lists are members of each entry and not constants. They are empty until
    // filled, so a lookup in a default object finds nothing.
    List<int64_t> ABILITY_TYPE_LIST_ACTIVE_ON_JOIN;
    List<int64_t> ABILITY_TYPE_LIST_ACTIVE_ON_OWNER;
    List<int64_t> ABILITY_TYPE_LIST_ACTIVE_ON_SPECIAL;
    List<int64_t> ABILITY_TYPE_LIST_ACTIVE_ON_TYPE;
    List<int64_t> ABILITY_TYPE_LIST_ACTIVE_ALWAYS;
    int64_t CARD_INDEX_UNSELECTED = 0;

    // Check this before using mCharaId to look up a character, because the negative marker does
    // not identify one.
    bool IsAssistEquipmentOwner() const { return mCharaId == -4; }
};
RECORD(TrainingActiveTrainingStatusType, cardIndex, mCharaId, type, ABILITY_TYPE_LIST_ACTIVE_ON_JOIN,
       ABILITY_TYPE_LIST_ACTIVE_ON_OWNER, ABILITY_TYPE_LIST_ACTIVE_ON_SPECIAL, ABILITY_TYPE_LIST_ACTIVE_ON_TYPE,
       ABILITY_TYPE_LIST_ACTIVE_ALWAYS, CARD_INDEX_UNSELECTED)

struct TrainingPrizePreRolled {
    List<WrapperIntList> rarityCountList;
    // Each entry wraps a whole list of prizes, so reading them takes two nested loops.
    List<WrapperPrizeList> prizeListList;
    List<int64_t> markerNumberList;
};
RECORD(TrainingPrizePreRolled, rarityCountList, prizeListList, markerNumberList)

struct TrainingSubAction {
    int64_t actionType = 0;
    int64_t count = 0;
    // Separate from count; nothing here ties the length of this list to that number.
    List<int64_t> stackValueList;
};
RECORD(TrainingSubAction, actionType, count, stackValueList)

struct TrainingStatusBoostRandomInfo {
    int64_t totalRate = 0;
};
RECORD(TrainingStatusBoostRandomInfo, totalRate)

struct TrainingGaugeData {
    int64_t id = 0;
    int64_t value = 0;
    int64_t remainValue = 0;
    int64_t displayType = 0;
    int64_t effectNumber = 0;
};
RECORD(TrainingGaugeData, id, value, remainValue, displayType, effectNumber)

struct TrainingAdviceChara {
    int64_t mCharaId = 0;
    std::string scenarioNumber;
    std::string voiceCueName;
};
RECORD(TrainingAdviceChara, mCharaId, scenarioNumber, voiceCueName)

// A running training as the server keeps it.
struct TrainingPending {
    // The type is also named by DEFINE_LARGE_RECORD in pending.cpp and by LARGE_RECORD_TABLE at
    // the end of this header. Renaming the struct means changing all of these together with
    // RECORD.
    LARGE_RECORD(TrainingPending)

    int64_t uTrainingPendingId = 0;
    int64_t mCharaId = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t turn = 0;  // turns played so far
    int64_t turnAddEffectType = 0;
    bool occursNextAddedTurn = false;
    int64_t addedTurnMTrainingEventId = 0;
    int64_t timing = 0;  // a TrainingInTurnPhase
    int64_t condition = 0;
    // Kept next to condition so that a change can be told from one object: 50 here and 60 there
    // means a rise of 10.
    int64_t previousCondition = 0;
    int64_t maxCondition = 0;
    int64_t conditionType = 0;
    List<TrainingIntentionalEvent> intentionalEventList;
    List<TrainingPracticeProgress> practiceProgressList;
    TrainingOverallProgress overallProgress;
    List<WrapperIntList> supportMCharaIdList;
    // The hand is spread over this list, handSupportMCharaIdList and handRewardList. Their sizes
    // are not checked against each other here, so anything that adds or removes a card has to
    // consider all three.
    List<TrainingCard> handList;
    int64_t handReserveIndex = 0;
    List<WrapperIntList> handSupportMCharaIdList;
    List<TrainingCardReward> handRewardList;
    // A loop meant for supporters only has to leave out the trainee, who is in the same list.
    List<TrainingSupport> supportDetailList;  // the trainee and his supporters
    List<TrainingGoal> goalList;
    // The default is 0, not a negative value, so a fresh object claims to have a current goal
    // although goalList is still empty.
    int64_t nextGoalIndex = 0;  // the current entry of goalList; negative if there is none
    ServerDate createdAt;
    List<TrainingInspire> inspireList;
    int64_t inspireExp = 0;
    int64_t previousInspireExp = 0;
    int64_t mTrainingConcentrationId = 0;
    bool isFinishedConcentration = false;
    int64_t concentrationLevel = 0;
    int64_t concentrationExp = 0;
    List<TrainingActiveTrainingStatusType> activeTrainingStatusTypeList;
    List<TrainingBoardTurnConditionTier> boardTurnConditionTierList;
    List<TrainingBoardTurn> boardTurnList;
    List<TrainingBoardCondition> boardConditionList;
    List<TrainingActiveTrainingBoardEventStatus> activeTrainingBoardEventStatusList;
    List<int64_t> activatedBoardEventStatusIdList;
    List<FestivalPrizeStatus> festivalPrizeStatusList;
    // Prizes not yet handed out; festivalPrizeStatusList above describes the festivals' prize
    // contents instead.
    TrainingPrizePending prizePending;
    TrainingPrizePreRolled prizePreRolled;
    List<TrainingSubAction> subActionList;
    // The route follows from the nextIdList of each space, not from the order of the entries.
    List<TrainingSugorokuPiece> sugorokuList;
    int64_t currentMTrainingSugorokuPieceId = 0;
    int64_t mTrainingSugorokuId = 0;
    List<TrainingBoardItem> boardItemList;
    // Uses the same type as sugorokuList but is a list of its own; nothing here merges the two.
    List<TrainingSugorokuPiece> sugorokuChangeList;
    int64_t sugorokuPieceChangeRemainTurn = 0;
    int64_t sugorokuChangeEffectType = 0;  // a SugorokuBoardMapChangeEffectType
    int64_t sugorokuAdditionEffectInvokeCount = 0;
    int64_t restDiceFixCount = 0;
    TrainingStatusBoostRandomInfo statusBoostRandom;
    List<TrainingCardDice> cardDiceList;
    // Always present as an object. Without a selection it has its defaults, id 0 and an empty
    // valueList, so test for those and not for null.
    TrainingCardDice selectCardDice;
    List<TrainingBoardTrainingCard> boardTrainingCardList;
    List<WrapperIntList> outerOptionNumberValueList;
    DTODraftStatusInfo draftStatusInfo;
    List<TrainingGaugeData> gaugeList;
    TrainingAdviceChara adviceChara;
    int64_t difficultyLevel = 0;
    int64_t friendUCharaId = 0;
    List<TrainingCardRoleCombo> cardRoleComboList;

    // Tests only for the negative marker and does not compare the index with the size of goalList.
    // Code that goes on to read the entry also depends on the index being below that size.
    bool ExistsCurrentSection() const { return nextGoalIndex >= 0; }
    // Reads the timing of the training itself; TrainingGoal has a field of the same name that
    // belongs to a goal.
    common_data::TrainingInTurnPhase GetCurrentInTurnPhase() const {
        return static_cast<common_data::TrainingInTurnPhase>(timing);
    }
    // Returns the stored count unchanged. The added turns recorded in the goals are not included
    // by any calculation here.
    int64_t GetElapsedTurnCountInScenario() const { return turn; }
    // The result reflects the stored number even if sugorokuChangeList is empty, since the two are
    // not checked against each other.
    common_data::SugorokuBoardMapChangeEffectType GetTriggeredSugorokuBoardMapChangeEffectType() const {
        return static_cast<common_data::SugorokuBoardMapChangeEffectType>(sugorokuChangeEffectType);
    }
    // True as soon as one prize entry is pending. Extra festival points in
    // additionalFestivalPointList are ignored, so a training that earned only points gives false.
    bool HasPrizeContent() const { return !prizePending.festivalPrizeContentPendingList.IsEmpty(); }
};
// The fields are listed by hand, so a new member of the struct has to be added here too before the
// macro knows of it.
RECORD(TrainingPending, uTrainingPendingId, mCharaId, mTrainingScenarioId, turn, turnAddEffectType, occursNextAddedTurn,
       addedTurnMTrainingEventId, timing, condition, previousCondition, maxCondition, conditionType,
       intentionalEventList, practiceProgressList, overallProgress, supportMCharaIdList, handList, handReserveIndex,
       handSupportMCharaIdList, handRewardList, supportDetailList, goalList, nextGoalIndex, createdAt, inspireList,
       inspireExp, previousInspireExp, mTrainingConcentrationId, isFinishedConcentration, concentrationLevel,
       concentrationExp, activeTrainingStatusTypeList, boardTurnConditionTierList, boardTurnList, boardConditionList,
       activeTrainingBoardEventStatusList, activatedBoardEventStatusIdList, festivalPrizeStatusList, prizePending,
       prizePreRolled, subActionList, sugorokuList, currentMTrainingSugorokuPieceId, mTrainingSugorokuId, boardItemList,
       sugorokuChangeList, sugorokuPieceChangeRemainTurn, sugorokuChangeEffectType, sugorokuAdditionEffectInvokeCount,
       restDiceFixCount, statusBoostRandom, cardDiceList, selectCardDice, boardTrainingCardList,
       outerOptionNumberValueList, draftStatusInfo, gaugeList, adviceChara, difficultyLevel, friendUCharaId,
       cardRoleComboList)

}  // namespace engine_core::networking

// Placed after the namespace is closed, like DEFINE_LARGE_RECORD in pending.cpp, and given the
// type name without its namespace.
LARGE_RECORD_TABLE(TrainingPending)
