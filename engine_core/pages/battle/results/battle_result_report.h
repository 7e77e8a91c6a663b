#pragma once

#include "engine_core/pages/battle/results/battle_result_args.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Tells the server how a match ended, where something can be earned, and makes the arguments of the page that shows it.
// None where no such page follows. `training` is how the run stood whose match it was.
Task<BattleResultArgs> ReportBattleResultAsync(in_games::InGameSingleBattleCauseType causeType,
                                               in_games::BattleResultType resultType,
                                               Ref<common_data::TrainingProgressData> training,
                                               CancellationToken token);

}  // namespace engine_core::pages
