#pragma once

#include "engine_core/common_data/guilds/league_rules.h"
#include "engine_core/common_data/guilds/league_season.h"

// Words for what the server tells about the league.
namespace engine_core::pages {

using MatchOfHistory = networking::GroupLeagueMatchMatchHistory;

// A match, and which one of its day it is, counted from 0.
struct NumberedMatch {
    MatchOfHistory match;
    int32_t numberOfDay = 0;

    bool IsPlayoff() const;
    // "Matchday 3"
    std::string DayName() const;
    // "Matchday 3: Match 2"
    std::string Name() const;

    // The matches in the order in which they were played.
    static List<NumberedMatch> ListOf(List<MatchOfHistory> matches);
};

// "Match 2" if `numberOfDay` is 1.
std::string MatchName(int32_t numberOfDay);
// "2 - 1"
std::string ScoreText(int64_t own, int64_t opponent);
// "17:00 (UTC+9)". Japanese and Korean leave out the time zone, because it is their own.
std::string KickoffText(DateTime time, const std::string& format = "HH:mm");
// "3W 1L 0D"
std::string RecordText(int64_t wins, int64_t losses, int64_t draws);
std::string ResultWord(in_games::BattleResultType result);
// "-" without a place.
std::string PlaceText(int64_t ranking);
std::string GradeNameOf(const common_data::LeagueSeason& season, int64_t gradeNumber);

// How long it is until the next event: the end of entry, the playoff, the result, or the next season.
std::string NextEventText(const common_data::LeagueSeason& season);
// Whether today's matches are still to come, running, or over.
std::string MatchesOfTodayText(const common_data::LeagueSeason& season);

// The rules by which the table is ordered.
std::string TableRules();
// What the table means for the guild. Empty as long as it can change, and again on the day of the playoff.
std::string TableNotice(const common_data::LeagueSeason& season);
// The season's outcome, in a word and in a sentence.
std::string OutcomeWord(common_data::PlayoffOutcome outcome);
std::string OutcomeText(const common_data::LeagueSeason& season);

}  // namespace engine_core::pages
