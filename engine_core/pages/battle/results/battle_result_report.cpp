#include "engine_core/pages/battle/results/battle_result_report.h"

#include "engine_core/networking/endpoints/hunt.h"

namespace engine_core::pages {

using in_games::BattleResultType;
using CauseType = in_games::InGameSingleBattleCauseType;

namespace {

Task<List<common_data::RewardData>> FinishHunt(BattleResultType resultType, CancellationToken token) {
    auto reply = co_await networking::HuntFinishAPI::ConnectAsync({.battleResult = int64_t(resultType)}, token);
    auto rewards = List<common_data::RewardData>::Empty();
    for (const auto& prizes : reply.prizeSetList) {
        rewards.AddRange(common_data::RewardData::ListOf(prizes.prizeJsonList));
    }
    co_return rewards;
}

}  // namespace

Task<BattleResultArgs> ReportBattleResultAsync(CauseType causeType, BattleResultType resultType,
                                               CancellationToken token) {
    // A recorded match of a training is only watched.
    if (causeType == CauseType::DebugInTrainingReplay) co_return nullptr;
    InGameBattleResultPageArgs result{.causeType = causeType, .resultType = resultType};
    if (causeType == CauseType::VersusEnemy) result.rewardDataList = co_await FinishHunt(resultType, token);
    co_return std::make_shared<const InGameBattleResultPageArgs>(std::move(result));
}

}  // namespace engine_core::pages
