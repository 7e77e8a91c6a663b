#pragma once

#include "engine_core/common_data/guilds/league_rules.h"
#include "engine_core/common_data/guilds/league_season.h"

// How the player reads what the league tells.
namespace engine_core::pages {

using MatchOfHistory = networking::GroupLeagueMatchMatchHistory;

// A match with its place among those of its day, from 0 on.
struct NumberedMatch {
    MatchOfHistory match;
    int32_t numberOfDay = 0;

    bool IsPlayoff() const;
    // "Matchday 3"
    std::string DayName() const;
    // "Matchday 3: Match 2"
    std::string Name() const;

    // In the order in which they were played.
    static List<NumberedMatch> ListOf(List<MatchOfHistory> matches);
};

// "Match 2" for 1.
std::string MatchName(int32_t numberOfDay);
// "2 - 1"
std::string ScoreText(int64_t own, int64_t opponent);
// "3W 1L 0D"
std::string RecordText(int64_t wins, int64_t losses, int64_t draws);
std::string ResultWord(in_games::BattleResultType result);
// A dash for none.
std::string PlaceText(int64_t ranking);
std::string GradeNameOf(const common_data::LeagueSeason& season, int64_t gradeNumber);

// What comes next, in the largest unit that is left: entry, playoff, result, the next season.
std::string NextEventText(const common_data::LeagueSeason& season);
// Where today's matches stand.
std::string MatchesOfTodayText(const common_data::LeagueSeason& season);

// How guilds are ordered in it.
std::string TableRules();
// What the table means for the guild; nothing as long as it can change, and once the playoff has begun.
std::string TableNotice(const common_data::LeagueSeason& season);
// In a word, and in a sentence.
std::string OutcomeWord(common_data::PlayoffOutcome outcome);
std::string OutcomeText(const common_data::LeagueSeason& season);

}  // namespace engine_core::pages
