#pragma once

#include "engine_core/common_data/guilds/league_rules.h"
#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/networking/records/group_leagues.h"
#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::common_data {

// The season that the player's guild plays: the table, today's matches, and each match that somebody has looked at. The
// league's root page holds one, and gives it to its pages and windows.
class LeagueSeason : public Object {
public:
    using Match = std::shared_ptr<const networking::BattleReserveFormationMatchInfo>;  // large: shared, never changed

    VersusGuildMatchInfoData calendar{VersusGuildMatchInfoData::Schedule::MatchesOfServer};
    networking::GroupLeagueMatchBoardInfo board;
    List<Match> matchesOfToday = List<Match>::Empty();  // in playing order; those that couldn't be loaded are missing

    // The season's id; 0 without a season.
    int64_t Id() const { return calendar.SeasonData() ? calendar.SeasonData()->seasonId : 0; }

    // Loads the board, and each of today's matches that has no result yet.
    Task<> RefreshAsync(CancellationToken token);
    // Does the same without a loading sign, and only if something may have changed since the last time. Answers with
    // the time at which to call it again, as `KeepCurrent` wants it.
    Task<DateTime> KeepUpAsync(CancellationToken token);
    // The match with its newest state. If the server doesn't answer, the last known state, or null.
    Task<Match> FindMatchAsync(int64_t inGameMatchId, CancellationToken token);
    // All matches of the season that have a result, also one that ended a minute ago.
    Task<List<networking::GroupLeagueMatchMatchHistory>> HistoryAsync(CancellationToken token);
    // The same without a request, so a match that has just ended may be missing. `KeepUpAsync` keeps the list up to
    // date once somebody has asked for it.
    List<networking::GroupLeagueMatchMatchHistory> KnownHistory() const;
    // Takes over a match's newer state, for example from the reply to an edit of its team.
    void Take(networking::BattleReserveFormationMatchInfo match);
    // Rises with each change. A screen that remembers the number knows whether to redraw.
    int64_t Version() const { return version; }

    // Today's first match without a result; null if all have one.
    Match NextMatch() const;
    // The time until which the team for the next match can be changed. No value if that is over, or there is no such
    // match.
    Optional<DateTime> EntryEnd() const;
    // Whether playoffs are played today. They decide who changes the grade.
    bool IsPlayoffDay() const;

    // The guild's grade in this season; 0 without a season.
    int64_t OwnGrade() const;
    // The grade of the opponent in the playoff; 0 without a playoff.
    int64_t PlayoffGrade() const;
    // The grade in which the guild plays the next season, as far as that can be told yet.
    int64_t GradeAfter() const;
    bool IsDecided() const;
    // What the season's end brings, or has brought. No value as long as the table can change.
    Optional<PlayoffOutcome> Outcome() const;
    // Whether the team for the next match lacks a starter, and the player may still enter characters.
    bool LacksStarter() const;

private:
    List<networking::ColosseumShiftMatchInfo> Playoff() const;
    DateTime NextChange() const;
    Task<> LoadAsync(bool isQuiet, CancellationToken token);
    Task<> LoadMatchAsync(int64_t inGameMatchId, CancellationToken token);
    Task<> LoadCalendarAsync(CancellationToken token);
    Task<> LoadHistoryAsync(bool isQuiet, CancellationToken token);
    bool KnowsHistory() const;
    Match Known(int64_t inGameMatchId) const;
    void SortToday();

    std::map<int64_t, Match> matches;
    Optional<List<networking::GroupLeagueMatchMatchHistory>> history;
    DateTime historyDay;
    DateTime isCurrentUntil;
    int64_t version = 0;
};

// When a half of the match begins, the first one being 1. No value if the server hasn't told.
Optional<DateTime> StartOfHalf(const networking::BattleReserveFormationMatchInfo& match, int64_t half = 1);
bool HasRecording(const networking::BattleReserveFormationMatchInfo& match);
// A guild that hasn't played yet has no place in the table.
bool HasPlayed(const networking::GroupLeagueMatchGroupStatusDetail& guild);
// Today's matches, whether the board has them as a list or only a single one.
List<networking::GroupLeagueMatchTodayMatch> MatchesOfToday(const networking::GroupLeagueMatchBoardInfo& board);
// One of today's matches, counted from 0. No value if there aren't so many.
Optional<networking::GroupLeagueMatchTodayMatch> MatchOfToday(const networking::GroupLeagueMatchBoardInfo& board,
                                                              int32_t number);

}  // namespace engine_core::common_data
