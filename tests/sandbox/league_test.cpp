/*
 * Tests the league's calendar, fixtures, tables and playoffs, and then the matches themselves. The
 * first tests simulate nothing: MakeSeason builds rooms with known club ids, and a scoring
 * function handed to the fixtures decides each match from those ids, so tables, playoffs and the
 * next season can be worked out by hand. The last two tests build a Call, get the season from
 * BringLeagueUpToDate and look at matches as they are really played. They set the call's clock to
 * the start of season 300 first, so that the season doesn't depend on the day of the run.
 */
#include <gmock/gmock.h>

#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "sandbox/league/league.h"

using namespace sandbox;
using engine_core::common_data::ColosseumResultType;

namespace {

// The club with the higher id wins. At home, it wins by one more goal.
LeagueScore Score(const LeagueMatch& match) {
    // The home club wins 2:0 or the away club wins 1:2. The score depends on nothing but the ids,
    // so the fixtures get the same answer however often they ask.
    return {.home = {match.home > match.away, 1}, .away = {match.away > match.home ? 2 : 0, 0}};
}

// Three grades with one room each hold the clubs 1 to 8, 11 to 18 and 21 to 28. Clubs of a higher
// grade have higher ids and thus beat those of a lower one under Score.
LeagueFixtures MakeSeason() {
    LeagueFixtures season{.season = 300};
    for (int64_t grade = 0; grade < 3; ++grade) {
        auto& room = season.rooms.Add({});
        for (int64_t seat = 1; seat <= ClubsOfARoom; ++seat) room.Add({.holders = {{.clubId = grade * 10 + seat}}});
    }
    return season;
}

}  // namespace

TEST(SandboxLeague, ASeasonPassesAllItsPhases) {
    LeagueCalendar calendar = LeagueCalendar::Of(300);
    DateTime day = calendar.startAt.Date();
    ASSERT_EQ(calendar.slots.Count(), 24);
    EXPECT_EQ(LeagueCalendar::At(day).season, 300);
    // One second earlier is still season 299, so seasons follow each other without a gap. The end
    // checked below is the last second before the next one.
    EXPECT_EQ(LeagueCalendar::At(day.AddSeconds(-1)).season, 299);
    EXPECT_FALSE(calendar.IsOpen(day)) << "In the first hour it is being prepared";
    using enum LeagueProgress;
    struct Moment {
        double hours;
        int32_t decided;
        int64_t slot;
        LeagueProgress progress;
    };
    // Each row holds the hours since the first midnight, the number of slots decided by then and
    // the state of one slot. Slot 0 is locked shortly before noon, runs at 12:00 and is finished
    // at 12.17 hours, about 12:10, when the count goes from 0 to 1. Three slots a day make 21 by
    // the seventh evening. The playoffs fill slots 21 to 23 on the eighth day.
    for (auto [hours, decided, slot, progress] : std::initializer_list<Moment>{{1, 0, 0, Entry},
                                                                               {11.9, 0, 0, Locked},
                                                                               {12, 0, 0, InProgress},
                                                                               {12.17, 1, 0, Finished},
                                                                               {12.17, 1, 1, Entry},
                                                                               {17.2, 2, 2, Entry},
                                                                               {21.2, 3, 2, Finished},
                                                                               {24, 3, 3, Entry},
                                                                               {6 * 24 + 21.2, 21, 21, Entry},
                                                                               {7 * 24 + 21.2, 24, 23, Finished}}) {
        DateTime now = day.AddHours(hours);
        EXPECT_TRUE(calendar.IsOpen(now)) << hours;
        EXPECT_EQ(calendar.DecidedAt(now), decided) << hours;
        EXPECT_EQ(calendar.slots[static_cast<int32_t>(slot)].ProgressAt(now), progress) << hours;
    }
    EXPECT_EQ(calendar.AnnouncedAt(), day.AddDays(7));
    EXPECT_EQ(calendar.endAt, day.AddDays(8).AddSeconds(-1));
}

TEST(SandboxLeague, EverybodyMeetsEverybodyThreeTimes) {
    LeagueFixtures season = MakeSeason();
    std::map<std::pair<int64_t, int64_t>, int> meetings;
    std::set<int64_t> ids;
    for (int64_t slot = 0; slot < RegularSlots; ++slot) {
        std::set<int64_t> busy;
        for (const LeagueMatch& match : season.MatchesOf(2, slot)) {
            busy.insert({match.home, match.away});
            ids.insert(match.id);
            // The ids are sorted so that both directions of a meeting count for one pair. Eight
            // clubs form 8 * 7 / 2 = 28 pairs, and three meetings of each make the 84 matches
            // expected below.
            ++meetings[std::minmax(match.home, match.away)];
            EXPECT_EQ(season.FindMatch(match.id, Score)->home, match.home);
        }
        // Four matches with eight different clubs: nobody plays twice in a slot or sits out.
        EXPECT_EQ(busy.size(), 8);
    }
    EXPECT_EQ(ids.size(), 84);
    EXPECT_EQ(meetings.size(), 28);
    for (const auto& [pair, count] : meetings) EXPECT_EQ(count, 3);
    EXPECT_EQ(season.MatchesOfClub(13).Count(), 21);
    EXPECT_EQ(season.MatchesOfClub(99).Count(), 0);
}

TEST(SandboxLeague, TheBestAndTheLastPlayForAPlaceInTheNextGrade) {
    LeagueFixtures season = MakeSeason();
    EXPECT_EQ(season.TableOf(1, 0, Score).First().Played(), 0);
    auto table = season.TableOf(1, RegularSlots, Score);
    EXPECT_EQ(table.First().clubId, 8);
    EXPECT_EQ(table.First().Played(), 21);
    EXPECT_EQ(table.Last().ranking, 8);
    // With one regular slot to go there are no pairs yet, because the table can still change.
    EXPECT_TRUE(season.Playoffs(RegularSlots - 1, Score).IsEmpty());

    auto playoffs = season.Playoffs(RegularSlots, Score);
    ASSERT_EQ(playoffs.Count(), 4);
    EXPECT_EQ(playoffs[0].challenger, 8);
    EXPECT_EQ(playoffs[0].defender, 11) << "The first meets the last";
    EXPECT_FALSE(playoffs[0].isWonByChallenger);
    // The stronger clubs win the first two matches and keep their places.
    playoffs = season.Playoffs(RegularSlots + 2, Score);
    EXPECT_EQ(playoffs[0].isWonByChallenger, Optional(false));
    // Matches are counted from 0. After two wins for the defender, the third can't change
    // anything.
    EXPECT_FALSE(playoffs[0].IsNeeded(2));
    EXPECT_EQ(season.Next(Score).GradeOf(8), 1);

    // Regular matches keep their scores, so the same clubs reach the playoffs, but there the lower
    // id wins. Challengers come from the grade below and have the lower ids, so all four rise: 8
    // and 7 change places with 11 and 12, and 18 with 21. Clubs 28 and 1 are in no playoff and
    // stay.
    auto upset = [](const LeagueMatch& match) {
        if (!match.IsPlayoff()) return Score(match);
        return LeagueScore{.home = {match.home < match.away}, .away = {match.away < match.home}};
    };
    LeagueFixtures next = season.Next(upset);
    EXPECT_EQ(next.season, 301);
    for (auto [club, grade] : {std::pair(8, 2), {7, 2}, {11, 1}, {12, 1}, {18, 3}, {21, 2}, {28, 3}, {1, 1}})
        EXPECT_EQ(next.GradeOf(club), grade) << club;
}

TEST(SandboxLeague, ANewClubPlaysOnInPlaceOfAnother) {
    LeagueFixtures season = MakeSeason();
    // Club 77 takes over from slot 10 on, which leaves it 21 - 10 = 11 matches. Club 5 has no
    // place anymore, which GradeOf reports as 0.
    season.Replace(5, 77, 10);
    EXPECT_EQ(season.GradeOf(77), 1);
    EXPECT_EQ(season.GradeOf(5), 0);
    EXPECT_EQ(season.MatchesOfClub(77).Count(), 11);
    auto lineOf = [](const auto& table, int64_t club) { return *table.Find(&LeagueStanding::clubId, club); };
    EXPECT_EQ(lineOf(season.TableOf(1, 10, Score), 77).Played(), 0);
    auto table = season.TableOf(1, RegularSlots, Score);
    EXPECT_EQ(lineOf(table, 77).Played(), 11);
    EXPECT_EQ(lineOf(table, 1).Played(), 21) << "What others have done against its predecessor counts";
}

// Matches are played again to show them. They have to end as they did.
TEST(SandboxLeague, AnOldMatchIsPlayedByTheRulesOfItsTime) {
    constexpr int64_t Forward = 10018001, NoseForGoal = 402;
    constexpr int32_t Striker = 9;
    Players players("");
    framework::RootPostData header;
    Mails mails("");
    std::string address;
    Call call{header, players, mails, address, framework::ServerDate::Now()};
    call.now = LeagueCalendar::Of(300).startAt;
    const LeagueMatch match = BringLeagueUpToDate(call).season.MatchesOf(1, 0).First();
    LeagueRecord record{.matchId = match.id, .home = SidesOf(call, match).home, .away = SidesOf(call, match).away};
    record.home.optionId = 1;
    auto& striker = record.home.slotList[Striker].charaVariable;
    striker.mCharaId = Forward;
    striker.abilityList = {{{NoseForGoal, 1}}};
    // The record takes the way through JSON that a stored one takes, and it replaces all others,
    // so the half is played with the striker set up above.
    auto rankIn = [&](const std::string& stored) {
        call.world.Edit<LeagueRecords>().records = {platform::ReadJson<LeagueRecord>(stored)};
        return HalfOf(call, match, SidesOf(call, match), 1).charaList[Striker].fbPosition.positionRank;
    };
    record.raisesRanks = true;
    std::string stored = platform::WriteJson(record);
    EXPECT_EQ(rankIn(stored), 3);
    std::string mark = R"(,"raisesRanks":true)";
    // The mark includes its comma, so cutting it out leaves valid JSON without the flag. It must
    // be found first, since erase throws when it starts at npos.
    ASSERT_NE(stored.find(mark), std::string::npos);
    EXPECT_EQ(rankIn(stored.erase(stored.find(mark), mark.size())), 2);
}

// The people of the town are as strong as their grade. Matches are close, every club wins sometimes, and the results
// look like those of a real league.
TEST(SandboxLeague, IsWorthWatching) {
    Players players("");
    framework::RootPostData header;
    Mails mails("");
    std::string address;
    Call call{header, players, mails, address, framework::ServerDate::Now()};
    call.now = LeagueCalendar::Of(300).startAt;
    const LeagueFixtures& season = BringLeagueUpToDate(call).season;
    for (int64_t grade = 1; grade <= 3; ++grade) {
        int64_t matches = 0, goals = 0, routs = 0;
        for (int64_t slot = 0; slot < RegularSlots; ++slot) {
            for (const LeagueMatch& match : season.MatchesOf(grade, slot)) {
                LeagueScore score = ScoreOf(call, match);
                ++matches;
                goals += score.Home() + score.Away();
                routs += std::abs(score.Home() - score.Away()) >= 5;
            }
        }
        // For 84 matches, these limits mean 168 to 420 goals and at most 14 routs.
        EXPECT_GE(goals, 2 * matches) << grade;
        EXPECT_LE(goals, 5 * matches) << grade;
        EXPECT_LE(routs, matches / 6) << grade;
        int64_t difference = 0;
        for (const LeagueStanding& line : season.TableOf(grade, RegularSlots, Scores(call))) {
            // Each goal is scored by one club of the table and conceded by another, so the
            // differences must cancel out. A match counted for only one side would show here.
            difference += line.goals - line.conceded;
            EXPECT_GE(line.wins, 1) << grade << " " << ClubNameOf(call, line.clubId);
            EXPECT_LE(line.wins, 19) << grade << " " << ClubNameOf(call, line.clubId);
        }
        EXPECT_EQ(difference, 0) << grade;
    }
}
