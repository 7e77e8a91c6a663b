#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/pages/battle/battle_display_data.h"

namespace engine_core::common_data {
class TrainingProgressData;
}

namespace engine_core::pages {

struct GuildBattleInGameHighlightLogData;

// With what the result of a battle is opened. The battle keeps it, because the page comes back after each scene that
// the player watches again.
struct InGameBattleResultPageArgs {
    in_games::InGameSingleBattleCauseType causeType = in_games::InGameSingleBattleCauseType::DebugDummyDataTest;
    in_games::BattleResultType resultType = in_games::BattleResultType::Draw;
    // Absent after battles that earn nothing.
    List<common_data::RewardData> rewardDataList = {};
    // How the run goes on after a battle in training.
    Ref<common_data::TrainingProgressData> trainingProgressData = {};
};

// How pages get it: `Box(BattleResultArgs(...))`. Between guilds it is the record below.
using BattleResultArgs = std::shared_ptr<const InGameBattleResultPageArgs>;

struct GuildBattleInGameBattleResultPageArgs : InGameBattleResultPageArgs {
    int64_t playerTotalScore = 0;
    int64_t enemyTotalScore = 0;
    List<SegmentResultData> segments;
    std::shared_ptr<const List<SegmentMatchData>> segmentMatchDataList;
    InGameClubInfo playerTeam;
    InGameClubInfo enemyTeam;
    TeamSide playerSide = TeamSide::Left;
    std::shared_ptr<const GuildBattleInGameHighlightLogData> highlightLogData;

    // There is at least one segment.
    GuildBattleInGameBattleResultPageArgs(in_games::BattleResultType resultType,
                                          std::shared_ptr<const List<SegmentMatchData>> segmentMatchDataList,
                                          std::shared_ptr<const GuildBattleInGameHighlightLogData> highlightLogData);
};

}  // namespace engine_core::pages
