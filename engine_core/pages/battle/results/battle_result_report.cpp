#include "engine_core/pages/battle/results/battle_result_report.h"

#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/training.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::BattleResultType;
using CauseType = in_games::InGameSingleBattleCauseType;

namespace {

Task<List<common_data::RewardData>> FinishHunt(BattleResultType resultType, CancellationToken token) {
    auto reply = co_await networking::HuntFinishAPI::ConnectAsync({.battleResult = int64_t(resultType)}, token);
    co_return common_data::RewardData::ListOf(reply.prizeSetList);
}

// The trainee's place in his team by activity, beginning with 1; 0 if he didn't play. In the server's data he is the
// first character.
int64_t ActivityRank() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    in_games::BattleCharacters team = data.GetTeamDeck(in_games::TeamSide::Left);
    std::ranges::stable_sort(team, std::greater(), [](const auto& player) { return player->stats.ActivityPoint; });
    int64_t trainee = data.originalBattleV2ClientData->charaList.First().mCharaId;
    return team.FindIndex(&in_games::BattleCharacterModel::mCharaId, trainee) + 1;
}

Task<Ref<common_data::TrainingProgressData>> FinishTrainingMatch(BattleResultType resultType, CancellationToken token) {
    auto post = networking::TrainingProgressAPIPost::CreateEndBattlePost(int64_t(resultType), ActivityRank());
    co_return New<common_data::TrainingProgressData>(
        co_await networking::TrainingProgressAPI::ConnectAsync(post, token));
}

}  // namespace

Task<BattleResultArgs> ReportBattleResultAsync(CauseType causeType, BattleResultType resultType,
                                               Ref<common_data::TrainingProgressData> training,
                                               CancellationToken token) {
    // A recorded match isn't reported.
    if (causeType == CauseType::DebugInTrainingReplay) co_return nullptr;
    InGameBattleResultPageArgs result{.causeType = causeType, .resultType = resultType};
    if (causeType == CauseType::InTraining) {
        result.trainingProgressData = co_await FinishTrainingMatch(resultType, token);
        result.trainingActionLogData = New<common_data::TrainingActionLogData>(training);
    }
    if (causeType == CauseType::VersusEnemy) result.rewardDataList = co_await FinishHunt(resultType, token);
    co_return std::make_shared<const InGameBattleResultPageArgs>(std::move(result));
}

}  // namespace engine_core::pages
