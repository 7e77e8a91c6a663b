#include "engine_core/in_games/battle/team_figures.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

std::array<TeamFigures, 2> TeamFigures::OfMatch() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    std::array<TeamFigures, 2> figures;
    for (size_t side = 0; side < figures.size(); ++side) {
        TeamFigures& team = figures[side];
        team.goals = data.score[side];
        for (const auto& character : data.decks[side]) {
            const BattleCharacterStatModel& stats = character->stats;
            team.shots += stats.ShootSucceedCount + stats.ShootFailedCount;
            team.passes += stats.PassSucceedCount + stats.PassFailedCount;
            team.arrivedPasses += stats.PassSucceedCount;
            team.wonDuels += stats.ThroughSucceedCount + stats.ThroughBlockSucceedCount + stats.SecondBallSucceedCount;
        }
    }
    float time = 0;
    for (const auto& log : BattleLogMediator::Instance().battleLogs) {
        if (log->ElapsedTime <= time) continue;
        figures[static_cast<size_t>(log->OffenceSide)].seconds += log->ElapsedTime - time;
        time = log->ElapsedTime;
    }
    return figures;
}

}  // namespace engine_core::in_games
