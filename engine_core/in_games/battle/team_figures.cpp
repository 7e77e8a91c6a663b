/*
 * Adds up goals, shots, passes, won duels and ball time for both teams from the shared battle data
 * and the battle logs. OfMatch fills one entry per side, and OfPlayerAndEnemy reorders them so
 * that the player's team comes first. Both read singletons, so the figures are those of whatever
 * battle these hold at the time of the call.
 */
#include "engine_core/in_games/battle/team_figures.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

void TeamFigures::Add(const TeamFigures& other) {
    goals += other.goals;
    shots += other.shots;
    passes += other.passes;
    arrivedPasses += other.arrivedPasses;
    wonDuels += other.wonDuels;
    seconds += other.seconds;
}

std::array<TeamFigures, 2> TeamFigures::OfPlayerAndEnemy() {
    auto figures = OfMatch();
    if (BattleDataMediator::Instance().playerSide == TeamSide::Right) std::swap(figures[0], figures[1]);
    return figures;
}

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
    // The time since the last counted log goes to the offence side of the current one. Logs at 10,
    // 25, 25 and 40 seconds add 10, 15, nothing and 15, so no span counts twice.
    for (const auto& log : BattleLogMediator::Instance().battleLogs) {
        if (log->ElapsedTime <= time) continue;
        figures[static_cast<size_t>(log->OffenceSide)].seconds += log->ElapsedTime - time;
        time = log->ElapsedTime;
    }
    return figures;
}

}  // namespace engine_core::in_games
