#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"

namespace engine_core::common_data {
class TrainingActionLogData;
class TrainingProgressData;
}  // namespace engine_core::common_data

namespace engine_core::pages {

struct MatchSegment;

// With what the result of a battle is opened. The battle keeps it, because the page comes back after each scene that
// the player watches again.
struct InGameBattleResultPageArgs {
    in_games::InGameSingleBattleCauseType causeType = in_games::InGameSingleBattleCauseType::DebugDummyDataTest;
    in_games::BattleResultType resultType = in_games::BattleResultType::Draw;
    // Absent after battles that earn nothing.
    List<common_data::RewardData> rewardDataList = {};
    // How the run goes on after a battle in training, and how it stood before.
    Ref<common_data::TrainingProgressData> trainingProgressData = {};
    Ref<common_data::TrainingActionLogData> trainingActionLogData = {};
};

// Between guilds it is the record below.
using BattleResultArgs = std::shared_ptr<const InGameBattleResultPageArgs>;
PAGE(InGameSingleBattlePageType::InGameBattleResult, BattleResultArgs)
PAGE(InGameSingleBattlePageType::GuildBattleInGameBattleResult, BattleResultArgs)

struct GuildBattleInGameBattleResultPageArgs : InGameBattleResultPageArgs {
    List<Ref<MatchSegment>> segments;
    scenes::RecordedMatch recorded;
    int64_t playerTotalScore = 0;
    int64_t enemyTotalScore = 0;

    // There is at least one segment.
    GuildBattleInGameBattleResultPageArgs(List<Ref<MatchSegment>> segments, scenes::RecordedMatch recorded);
};

}  // namespace engine_core::pages
