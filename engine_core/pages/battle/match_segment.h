#pragma once

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/in_games/battle/recorded_battle.h"
#include "engine_core/in_games/battle/team_figures.h"
#include "engine_core/pages/battle/stage/battle_display_data.h"

namespace engine_core::pages {

// A part of a match between guilds, mostly a half. It is a battle of its own, whose data are the present ones while it
// is shown.
struct MatchSegment : Object {
    // Contains the final score of the segment, without the goals of earlier segments.
    Ref<in_games::BattleDataMediator> battle;
    in_games::BattleLogList logs;
    SegmentGoalList goals;
    // The figures of the player's team, then those of the enemy.
    std::array<in_games::TeamFigures, 2> figures;

    const in_games::BattleCharacters& TeamOf(bool isOfPlayer) const;
    // Whether he leads one of the teams.
    bool HasCaptain(int64_t uCharaId) const;
    // The substitutions before the segment began.
    List<networking::BattleReserveFormationSubstitutionPair> SubstitutionsOf(bool isOfPlayer) const;

    // A whole match in the order of play. Its great scenes can be watched again from now on.
    static List<Ref<MatchSegment>> ListOf(const List<in_games::RecordedBattle>& match, int64_t eventMasterId);
    // The player in the last segment in which he played, with his statistics of the whole match until then. Null if he
    // has never played.
    static in_games::BattleCharacterRef FindPlayer(const List<Ref<MatchSegment>>& match, int64_t uCharaId);
};

}  // namespace engine_core::pages
