#pragma once

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/in_games/battle/recorded_battle.h"
#include "engine_core/in_games/battle/team_figures.h"
#include "engine_core/pages/battle/stage/battle_display_data.h"

namespace engine_core::pages {

// A segment of a match between guilds, usually a half. Each segment is a battle of its own. While it is shown, its data
// are the current ones.
struct MatchSegment : Object {
    // Contains the final score of the segment, without the goals of earlier segments.
    Ref<in_games::BattleDataMediator> battle;
    in_games::BattleLogList logs;
    SegmentGoalList goals;
    // The figures of the player's team, then those of the enemy.
    std::array<in_games::TeamFigures, 2> figures;

    const in_games::BattleCharacters& TeamOf(bool isOfPlayer) const;
    // Whether this character is the captain of his team.
    bool HasCaptain(int64_t uCharaId) const;
    // The substitutions before the segment began.
    List<networking::BattleReserveFormationSubstitutionPair> SubstitutionsOf(bool isOfPlayer) const;

    // All segments of a match in their order. From now on their most important scenes can be watched again.
    static List<Ref<MatchSegment>> ListOf(const List<in_games::RecordedBattle>& match, int64_t eventMasterId);
    // A player with his statistics of the whole match up to now. The character comes from the last segment in which he
    // played. Null if he hasn't played.
    static in_games::BattleCharacterRef FindPlayer(const List<Ref<MatchSegment>>& match, int64_t uCharaId);
};

}  // namespace engine_core::pages
