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

// The arguments of the page with the result of a battle. The battle keeps them, because the page is opened again after
// each scene that the player watches once more.
struct InGameBattleResultPageArgs {
    in_games::InGameSingleBattleCauseType causeType = in_games::InGameSingleBattleCauseType::DebugDummyDataTest;
    in_games::BattleResultType resultType = in_games::BattleResultType::Draw;
    // Absent after battles that earn nothing.
    List<common_data::RewardData> rewardDataList = {};
    // For matches in a training: the state after the match, and the one before it.
    Ref<common_data::TrainingProgressData> trainingProgressData = {};
    Ref<common_data::TrainingActionLogData> trainingActionLogData = {};
};

// Matches between guilds have other arguments: see below.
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
