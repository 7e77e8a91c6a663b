#pragma once

#include "engine_core/pages/battle/results/battle_result_args.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Reports the result of a match to the server if the player can earn something. Returns the arguments for the page with
// the result, or null if there is no such page. `training` is the state of the training to which the match belongs.
Task<BattleResultArgs> ReportBattleResultAsync(in_games::InGameSingleBattleCauseType causeType,
                                               in_games::BattleResultType resultType,
                                               Ref<common_data::TrainingProgressData> training,
                                               CancellationToken token);

}  // namespace engine_core::pages
