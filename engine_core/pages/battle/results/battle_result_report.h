#pragma once

#include "engine_core/pages/battle/results/battle_result_args.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Reports the result of a match to the server, if the player can earn something, and makes the arguments of the page
// that shows it. Null if no such page follows. `training` is the state of the training to which the match belongs.
Task<BattleResultArgs> ReportBattleResultAsync(in_games::InGameSingleBattleCauseType causeType,
                                               in_games::BattleResultType resultType,
                                               Ref<common_data::TrainingProgressData> training,
                                               CancellationToken token);

}  // namespace engine_core::pages
