#include "engine_core/pages/battle/results/battle_result_args.h"

#include "engine_core/pages/battle/match_segment.h"

namespace engine_core::pages {

using in_games::BattleResultType;

GuildBattleInGameBattleResultPageArgs::GuildBattleInGameBattleResultPageArgs(List<Ref<MatchSegment>> played,
                                                                             scenes::RecordedMatch recorded)
    : InGameBattleResultPageArgs({.causeType = in_games::InGameSingleBattleCauseType::GuildBattle}),
      segments(std::move(played)),
      recorded(std::move(recorded)) {
    for (const auto& segment : segments) {
        playerTotalScore += segment->figures[0].goals;
        enemyTotalScore += segment->figures[1].goals;
    }
    resultType = playerTotalScore == enemyTotalScore  ? BattleResultType::Draw
                 : playerTotalScore > enemyTotalScore ? BattleResultType::Win
                                                      : BattleResultType::Lose;
}

}  // namespace engine_core::pages
