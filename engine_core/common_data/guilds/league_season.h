#pragma once

#include "engine_core/common_data/guilds/league_rules.h"
#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/networking/records/group_leagues.h"
#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::common_data {

// The season that the player's guild plays: its table, whatever is on today, and each match that somebody has looked
// at. The section of the league holds one, and gives it to its pages and windows.
class LeagueSeason : public Object {
public:
    using Match = std::shared_ptr<const networking::BattleReserveFormationMatchInfo>;  // large: shared, never changed

    VersusGuildMatchInfoData calendar{VersusGuildMatchInfoData::Schedule::MatchesOfServer};
    networking::GroupLeagueMatchBoardInfo board;
    List<Match> matchesOfToday = List<Match>::Empty();  // in playing order, those that are known

    // 0 without a season.
    int64_t Id() const { return calendar.SeasonData() ? calendar.SeasonData()->seasonId : 0; }

    // The board, and whatever of today isn't decided.
    Task<> RefreshAsync(CancellationToken token);
    // The same unnoticed, and only if something may have changed since. Answers when that is so again, as `KeepCurrent`
    // wants it.
    Task<DateTime> KeepUpAsync(CancellationToken token);
    // None if it can't be had.
    Task<Match> FindMatchAsync(int64_t inGameMatchId, CancellationToken token);
    // Each match that has a result, also that of a minute ago.
    Task<List<networking::GroupLeagueMatchMatchHistory>> HistoryAsync(CancellationToken token);
    // What of it is known; a look at what has changed brings it up to date.
    List<networking::GroupLeagueMatchMatchHistory> KnownHistory() const;
    // A newer state of a match, as the reply to an edit has it.
    void Take(networking::BattleReserveFormationMatchInfo match);
    // Counts on with each change: who shows the same one has nothing to do.
    int64_t Version() const { return version; }

    // The first of today that has no result yet; none once all have one.
    Match NextMatch() const;
    // Until then its team can be changed; none if nobody can change one.
    Optional<DateTime> EntryEnd() const;
    // The day on which places in other grades are played for.
    bool IsPlayoffDay() const;

    // 0 without a season.
    int64_t OwnGrade() const;
    // Of the guild that it plays for a place with; 0 without a playoff.
    int64_t PlayoffGrade() const;
    // Where the next season begins, as far as anybody knows.
    int64_t GradeAfter() const;
    bool IsDecided() const;
    // What the season's end brings, or has brought; none as long as the table can change.
    Optional<PlayoffOutcome> Outcome() const;
    // Somebody has to come into the team for the next match yet.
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

// None if the server hasn't told it: a match has two halves, from 1 on.
Optional<DateTime> StartOfHalf(const networking::BattleReserveFormationMatchInfo& match, int64_t half = 1);
bool HasRecording(const networking::BattleReserveFormationMatchInfo& match);
// Before its first match a guild has no place in the table.
bool HasPlayed(const networking::GroupLeagueMatchGroupStatusDetail& guild);
// The board names them all, or only one.
List<networking::GroupLeagueMatchTodayMatch> MatchesOfToday(const networking::GroupLeagueMatchBoardInfo& board);
// From 0 on; none where there is no such match.
Optional<networking::GroupLeagueMatchTodayMatch> MatchOfToday(const networking::GroupLeagueMatchBoardInfo& board,
                                                              int32_t number);

}  // namespace engine_core::common_data
