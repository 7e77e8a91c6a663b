#include "engine_core/common_data/training/training_progress_data.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/battles.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_data {

using namespace networking;

namespace {

TrainingSupportFriendData FriendOf(const TrainingFriend& lender) {
    // The result is empty if no character was borrowed, or if the tables don't have him.
    if (!UserPlainCharacterData::CanWrap(lender.mCharaId)) return {};
    CharaV2FriendLend lent;
    lent.uMasterId = lender.communityUserStatus.uMasterId;
    lent.mCharaId = lender.mCharaId;
    lent.level = lender.level;
    lent.newLiberationLevel = lender.newLiberationLevel;
    return {lender.communityUserStatus, lender.FollowType(), lender.isFollowerLimitReached,
            New<UserPlainCharacterData>(lent)};
}

Optional<TrainingBattleData> BattleOf(const TrainingBattlePending& battle) {
    if (!Tables().TrainingBattleMaster().Contains(battle.mTrainingBattleId)) return {};
    auto input = std::make_shared<const BattleV2ClientData>(battle.clientData);
    auto team = [&](in_games::BattleTeamSideType side) { return Formation(*input, static_cast<int64_t>(side)); };
    return {{input, team(in_games::BattleTeamSideType::Left), team(in_games::BattleTeamSideType::Right)}};
}

TrainingSubActionData SubActionsOf(const TrainingPending& pending) {
    constexpr auto Choices = static_cast<int64_t>(TrainingSubActionData::ActionType::Choices);
    const auto* action = pending.subActionList.Find(&TrainingSubAction::actionType, Choices);
    if (!action) return {.scenarioId = pending.mTrainingScenarioId};
    return {pending.mTrainingScenarioId, action->count, action->stackValueList};
}

}  // namespace

TrainingProgressData::~TrainingProgressData() = default;

template <class TReply>
void TrainingProgressData::Take(const TReply& reply, const TrainingEventReward& reward, bool isEndTraining,
                                bool isResume) {
    const TrainingPending& pending = reply.pending;
    const TrainingCharaVariable& trainee = reply.charaVariable;
    pendingUId = pending.uTrainingPendingId;
    friendUCharacterId = pending.friendUCharaId;
    scenarioData = New<TrainingScenarioMasterWrapData>(pending.mTrainingScenarioId);
    trainingDeckData = TrainingDeckOf(pending.supportDetailList);
    supportFriendData = FriendOf(reply.friend_);
    currentTrainingProcessCharacterData = New<UserTrainedCharacterData>(trainee, pending.supportDetailList);
    currentConditionData = TrainingConditionData::Of(pending.condition);
    turnData = TrainingProgressTurnData::Of(pending, reward.hasAchievedGoal, isEndTraining);
    eventData = TrainingProgressEventData::Of(reply.trainingEvent, pending, trainee, isResume);
    boardData = TrainingProgressBoardData::Of(pending, reply.trainingEvent.EventType(), reward, trainee.combatPower);
    exerciseData = {ExerciseActionHandData::Of(pending, trainingDeckData), ExerciseTrainingDiceHandData::Of(pending),
                    pending.restDiceFixCount};
    handUpgradeData = SugorokuBoardHandUpgradeData::Of(*boardData.sugorokuBoardData.mapData, pending.handList,
                                                       pending.mTrainingScenarioId);
    const TrainingOverallProgress& overall = pending.overallProgress;
    performanceData = {overall.currentLevel, overall.nextLevelValue < 1, overall.beforeLevel < overall.currentLevel};
    battleData = BattleOf(reply.battlePending);
    festivalData = {pending.festivalPrizeStatusList, pending.prizePending, pending.createdAt};
    subActionData = SubActionsOf(pending);
    if (reply.itemContainer) updatedMissionList = reply.itemContainer->updatedMissionList;
}

TrainingProgressData::TrainingProgressData(const TrainingStartAPIResponse& reply) {
    Take(reply, {}, false, false);
}

TrainingProgressData::TrainingProgressData(const TrainingConfirmAPIResponse& reply) {
    Take(reply, {}, false, true);
}

TrainingProgressData::TrainingProgressData(const TrainingProgressAPIResponse& reply)
    : pointProgressList(reply.festivalPointProgressList),
      contentPendingList(reply.festivalPrizeContentList),
      effectStatusList(reply.festivalEffectStatusList) {
    Take(reply, reply.eventReward, reply.IsEndTraining(), false);
    eventData.previousEventRewardData = TrainingEventRewardData::Of(reply.eventReward, reply.coachReward);
}

CharacterStatus TrainingProgressData::PreviousTurnTrainingCharacterStatus() const {
    const UserTrainedCharacterData& trainee = *currentTrainingProcessCharacterData;
    if (eventData.currentEventType == TrainingEventType::ResumeAtLastSpurt) {
        const auto& save = save_data::LocalSaveManager::SaveData().TrainingSaveData;
        if (auto before = save.FindStatusAtLastSpurt(trainee.PlainCharacterMId())) return *before;
    }
    return trainee.Status() - eventData.previousEventRewardData.Status();
}

}  // namespace engine_core::common_data
