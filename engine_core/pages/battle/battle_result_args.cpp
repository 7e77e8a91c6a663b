/*
 * Turns the segments of a match between guilds into the totals and rows of its result. Each
 * segment stores its score by side, and its own playerSide decides which number counts for the
 * player. The names and emblems of both clubs come from the first segment alone.
 */
#include "engine_core/pages/battle/battle_result_args.h"

namespace engine_core::pages {

GuildBattleInGameBattleResultPageArgs::GuildBattleInGameBattleResultPageArgs(
    in_games::BattleResultType resultType, std::shared_ptr<const List<SegmentMatchData>> segmentMatchDataList,
    std::shared_ptr<const GuildBattleInGameHighlightLogData> highlightLogData)
    : InGameBattleResultPageArgs(
          {.causeType = in_games::InGameSingleBattleCauseType::GuildBattle, .resultType = resultType}),
      segmentMatchDataList(std::move(segmentMatchDataList)),
      highlightLogData(std::move(highlightLogData)) {
    // The parameter of the same name has already been moved into the member and is null here,
    // hence `this->`.
    for (const SegmentMatchData& segment : *this->segmentMatchDataList) {
        // The side serves as an index into the score, and 1 minus it is the opponent. With a score
        // of {2, 3} and a side of value 1, the player gets 3 and the enemy 2.
        auto player = static_cast<int64_t>(segment.playerSide);
        segments.Add({.playerScore = segment.score[player],
                      .enemyScore = segment.score[1 - player],
                      .goals = segment.segmentGoalLists});
        playerTotalScore += segment.score[player];
        enemyTotalScore += segment.score[1 - player];
    }
    const SegmentMatchData& first = this->segmentMatchDataList->First();
    InGameMatchTeamInfo teams = segment_display::CreateTeamInfo(*first.battleData, first.playerSide);
    playerTeam = teams.playerTeam;
    enemyTeam = teams.enemyTeam;
}

}  // namespace engine_core::pages
