/*
 * Checks which phase of the league a guild is in at a given time, and what the home button, the
 * member list and the reminders make of it. The fixture fills the master tables with one event and
 * its timetable, and BeginSeason plays the part of the server that reports a season. Tests set the
 * clock and then build a new object, which reads tables, user data and time together. Clock, user
 * data, language and notification device are shared state, so the order of these steps matters.
 */
#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/battles/online_battles.h"
#include "engine_core/master_data/battles/reserve_formations.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/pages/main/home_league_button.h"
#include "engine_core/services/league_reminders.h"
#include "engine_core/services/push_notification_set_up.h"
#include "platform/services/notification_service.h"
#include "platform/text/string_tables.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using apps::AppTime;
using State = VersusGuildMatchState;

namespace {

constexpr int64_t OwnGuild = 7;

// A league with matches at noon and at 20:00 on five days.
struct TheGuildLeague : MadeUpData {
    // Puts the same timetable into the tables for each test and makes the user a member of
    // OwnGuild. No season is reported yet; tests that need one call BeginSeason.
    TheGuildLeague() {
        // A season takes the 14 days of the cycle less the margin of 2, so 12 days, and the next
        // one begins 14 days after the last.
        event = {.id = 1,
                 .startAt = "2025-01-01 00:00:00",
                 .endAt = "2026-01-01 00:00:00",
                 .cycleDays = 14,
                 .intervalMarginDays = 2,
                 .mColosseumGradeGroupId = 1,
                 .clientHandlingType = static_cast<int64_t>(ColosseumClientHandlingType::VersusGuild),
                 .inGameType = static_cast<int64_t>(ColosseumInGameType::BattleReserveFormation),
                 .inGameSystemId = 1,
                 .gradeShiftType = static_cast<int64_t>(ColosseumGradeShiftType::ShiftBattle),
                 .mColosseumEventTimetableGroupId = 1};
        Tables().ColosseumEventMaster().UpdateLocalData(New<ColosseumEventMasterObject>(event));
        Tables().ColosseumGradeMaster().UpdateLocalData(New<ColosseumGradeMasterObject>(
            ColosseumGradeMasterValueObject{.id = 1, .mColosseumGradeGroupId = 1, .roomCapacity = 6}));
        // Matches begin an hour after the offset in the timetable, from the two spans of 30
        // minutes, and a match lasts one round of 20 minutes.
        Tables().BattleReserveFormationMaster().UpdateLocalData(New<BattleReserveFormationMasterObject>(
            BattleReserveFormationMasterValueObject{.id = 1,
                                                    .battleStartIntervalMinutes = 30,
                                                    .roundIntervalMinutes = 20,
                                                    .formationLockMinuteOffset = 30}));
        // The timetable covers a whole week, more than the regular days, because the playoff on
        // the sixth day needs times too.
        for (int64_t day = 0; day < 7; ++day) {
            for (int64_t slot : {1, 2}) {
                // The offsets are 11:00 and 19:00, which give matches at 12:00 and 20:00. Ids are
                // made from day and slot, as in 21 and 22 for day 2, so no row replaces another.
                Tables().ColosseumEventTimetableMaster().UpdateLocalData(New<ColosseumEventTimetableMasterObject>(
                    ColosseumEventTimetableMasterValueObject{.id = day * 10 + slot,
                                                             .mColosseumEventTimetableGroupId = 1,
                                                             .dayOffset = day,
                                                             .slotNumber = slot,
                                                             .minuteOffset = slot == 1 ? 11 * 60 : 19 * 60}));
            }
        }
        User().ProfileData().UpdateGuildId(OwnGuild);
    }

    // Reports a season from the server for the given guild. An opponent other than 0 stands for a
    // playoff, and a guild other than the user's stands for one that isn't taking part. The grade
    // before is fixed at 3, so gradeAfter decides between rising, staying and falling. Calling it
    // again replaces what was reported before.
    void BeginSeason(int64_t guild, int64_t shiftOpponent = 0, int64_t shiftResult = 0, int64_t gradeAfter = 3) {
        // The 5 has to agree with the id of the season below, which links the guild's status to
        // its dates.
        networking::ColosseumUserSeasonStatus status{.mColosseumEventId = 1, .sColosseumEventId = 5};
        status.groupSeasonStatus.groupId = guild;
        status.groupSeasonStatus.gradeBefore = 3;
        status.groupSeasonStatus.gradeAfter = gradeAfter;
        status.groupSeasonStatus.shiftMatchInfo.sColosseumGroupStatusId = shiftOpponent;
        status.groupSeasonStatus.shiftMatchInfo.result = shiftResult;
        User().ColosseumSeasonDataTable().SetData(
            {.seasonList =
                 {{.id = 5, .mColosseumEventId = 1, .startAt = "2025-01-06 01:00:00", .endAt = "2025-01-17 23:59:59"}},
             .userSeasonStatusList = {status}});
    }
    // Takes the day of January and the time. The clock stays there afterwards, and the state is
    // worked out by a new object, so changes to the season made before the call are seen.
    static State StateAt(const char* time) {
        AppTime::SyncTime(std::string("2025-01-") + time);
        return VersusGuildMatchInfoData().GetVersusGuildMatchState();
    }

    // Kept as a field so that a test can change one value and store the row again under the same
    // id. Changing the field alone has no effect on the tables.
    ColosseumEventMasterValueObject event;
};

}  // namespace

TEST_F(TheGuildLeague, GoesThroughItsDays) {
    struct Case {
        const char* time;
        State state;
        // The state at the same moment if the guild has an opponent for the playoff.
        State stateWithShiftBattle;
    };
    // The season runs from the 6th, with regular matches until the 10th and the playoff on the
    // 11th. After the evening match of the 10th, a guild without a playoff is done, while one with
    // a playoff goes back to entry. On the 18th the season has ended, and both wait for the next.
    const Case cases[] = {
        {"06 09:00:00", State::BattleEntry, State::ShiftBattleEntry},
        {"06 11:45:00", State::BattleEntranceCountdown, State::ShiftBattleEntranceCountdown},
        {"06 12:05:00", State::BattleStarted, State::ShiftBattleStarted},
        {"06 20:30:00", State::BattleEnded, State::ShiftBattleEntry},
        {"07 09:00:00", State::BattleEntry, State::ShiftBattleEntry},
        {"10 20:30:00", State::SeasonBattleEnded, State::ShiftBattleEntry},
        {"11 12:05:00", State::SeasonEnded, State::ShiftBattleStarted},
        {"11 20:30:00", State::SeasonEnded, State::ShiftBattleEnded},
        {"13 09:00:00", State::SeasonEnded, State::ShiftBattleSeasonEnded},
        {"18 09:00:00", State::BeforeSeason, State::BeforeSeason},
    };
    for (const Case& each : cases) {
        BeginSeason(OwnGuild);
        EXPECT_EQ(StateAt(each.time), each.state) << each.time;
        // The opponent's number is of no importance here as long as it isn't 0.
        BeginSeason(OwnGuild, 3);
        EXPECT_EQ(StateAt(each.time), each.stateWithShiftBattle) << each.time;
    }
    // The season names another guild, so the user's own didn't get in. On a regular day that is a
    // failed season, on the day of the playoff a failed playoff.
    BeginSeason(OwnGuild + 1);
    EXPECT_EQ(StateAt("06 09:00:00"), State::SeasonFailed);
    EXPECT_EQ(StateAt("11 09:00:00"), State::ShiftBattleFailed);
    // Having no guild comes before anything the season says.
    User().ProfileData().ClearGuildId();
    EXPECT_EQ(StateAt("06 09:00:00"), State::NoGuild);
}

// No season is reported here, so the dates come from the tables alone, counted in steps of 14 days
// from the start of the event.
TEST_F(TheGuildLeague, TellsWhenItPlaysNext) {
    struct Case {
        const char* now;
        DateTime start, end;
    };
    // On the 20th, the season from the 15th to the 26th is still running and is the one returned.
    // The 28th lies in the margin of two days between seasons, so the next one is given, from the
    // 29th.
    for (const Case& each : {Case{"2025-01-20 12:00:00", {2025, 1, 15, 1}, {2025, 1, 26, 23, 59, 59}},
                             {"2025-01-28 12:00:00", {2025, 1, 29, 1}, {2025, 2, 9, 23, 59, 59}}}) {
        AppTime::SyncTime(each.now);
        Period next = VersusGuildMatchInfoData().NextSeason();
        EXPECT_EQ(next.startAt, each.start);
        EXPECT_EQ(next.endAt, each.end);
    }
    // If the tables make no sense, there is no league.
    event.cycleDays = std::numeric_limits<int64_t>::max();
    // The row has the same id and replaces the first one. A cycle this long can't be counted in
    // dates, and the info stays empty.
    Tables().ColosseumEventMaster().UpdateLocalData(New<ColosseumEventMasterObject>(event));
    EXPECT_TRUE(VersusGuildMatchInfoData().IsEmpty());
}

TEST_F(TheGuildLeague, NamesWholeMatchesOnButtons) {
    BeginSeason(OwnGuild);
    AppTime::SyncTime("2025-01-06 09:00:00");
    // Asks for whole matches as the server runs them, not for the times at which teams are
    // entered.
    auto matches = VersusGuildMatchInfoData(VersusGuildMatchInfoData::Schedule::MatchesOfServer).GetBattlesOfToday();
    EXPECT_EQ(matches->startAt, DateTime(2025, 1, 6, 12));
    // The span reaches from the start of the first match to the end of the last: 20:00 and a round
    // of 20 minutes.
    EXPECT_EQ(matches->endAt, DateTime(2025, 1, 6, 20, 20));
}

TEST_F(TheGuildLeague, TellsItsNewsAtHome) {
    // The expected texts are English. The language is global, so the end of this test sets it
    // back.
    StringTables::SelectLocale("en");
    struct Case {
        const char* time;
        const char* phase;
        const char* status;
        const char* colorKey;  // null if the guild can't take part
    };
    // The time left is cut down to whole units: at 11:44:30 there are fifteen and a half minutes
    // until noon, and the text says 15. The evening texts count in the same way.
    for (const Case& each :
         {Case{"06 09:00:00", "Regular Season", "Team entry open\n<size=150%>2</size>h left", "league.open"},
          {"06 11:44:30", "Regular Season", "Team entry closed\nMatch 1 starts in <size=150%>15</size>m",
           "league.soon"},
          {"06 12:05:00", "Regular Season", "Match 1 in progress", "league.open"},
          {"06 13:00:00", "Regular Season", "Match 1 finished\nTeam entry closes in <size=150%>6</size>h",
           "league.over"},
          {"06 20:29:30", "Regular Season", "Today's matches are over\nNext opponents in <size=150%>3</size>h",
           "league.over"},
          {"10 20:59:30", "Regular Season", "Season schedule complete\nResults in <size=150%>3</size>h", "league.over"},
          {"18 09:00:00", "Regular Season", "Finding opponents\n<size=150%>2</size>h left", ""}}) {
        BeginSeason(OwnGuild);
        // The clock has to be set before the news are built, because they take the time when they
        // are created.
        AppTime::SyncTime(std::string("2025-01-") + each.time);
        pages::LeagueNews news;
        EXPECT_EQ(news.phase, each.phase) << each.time;
        EXPECT_EQ(news.status, each.status) << each.time;
        // A guild that can't take part is written as an empty key, and the color in the news isn't
        // looked at then.
        EXPECT_EQ(news.CanTakePart() ? news.colorKey : "", each.colorKey) << each.time;
    }
    // After a playoff, the color of the bar depends on its result.
    struct Decision {
        const char* time;
        int64_t result, gradeAfter;
        const char* status;
        const char* colorKey;
    };
    // The grade before is 3. Result 1 with grade 4 is a promotion. Result 2 appears twice, and the
    // grade tells the two apart: 3 means that the guild stayed up, 2 that it went down. A result
    // of 0 isn't known yet and gets the neutral color.
    for (const Decision& each : {Decision{"11 20:30:00", 0, 3, "All matches finished", "league.over"},
                                 {"13 09:00:00", 0, 3, "Playoff over", "league.over"},
                                 {"13 09:00:00", 1, 4, "Promoted", "league.up"},
                                 {"13 09:00:00", 2, 3, "Stayed Up", "league.held"},
                                 {"13 09:00:00", 2, 2, "Relegated", "league.down"}}) {
        BeginSeason(OwnGuild, 3, each.result, each.gradeAfter);
        AppTime::SyncTime(std::string("2025-01-") + each.time);
        pages::LeagueNews news;
        // Compares the first line, since a second one may follow with the time left. If there is
        // no line break, the whole text is compared.
        EXPECT_EQ(news.status.substr(0, news.status.find('\n')), each.status);
        EXPECT_EQ(news.colorKey, each.colorKey) << each.status;
        // An opponent is set in each of these cases, which is what makes the match a deciding one.
        EXPECT_TRUE(news.IsDecidingMatch());
    }
    // Who has been at home since the last evening doesn't know his next grade yet.
    BeginSeason(OwnGuild, 0, 0, 0);
    // The morning after the last regular day. A grade of 0 stands for one that hasn't arrived, so
    // the news announce results without naming them, in the neutral color.
    AppTime::SyncTime("2025-01-11 09:00:00");
    EXPECT_THAT(pages::LeagueNews().status, testing::StartsWith("Results are out"));
    EXPECT_EQ(pages::LeagueNews().colorKey, "league.over");

    // The season is still reported at this point, but a user without a guild is asked to join one
    // instead.
    User().ProfileData().ClearGuildId();
    EXPECT_EQ(pages::LeagueNews().status, "Join a club to take part");

    // The server may name no season, although the tables have one. The next one may come again.
    User().ProfileData().UpdateGuildId(OwnGuild);
    AppTime::SyncTime("2025-01-18 09:00:00");
    // Takes the season away again. The tables have one running on the 18th, but without word from
    // the server it has no name and is only announced.
    User().ColosseumSeasonDataTable().SetData({});
    EXPECT_EQ(pages::LeagueNews().status, "Season coming soon");
    EXPECT_EQ(pages::LeagueNews().season, "");
    // By the tables, a season begins on the 29th at 01:00, so at 09:00 it counts as started
    // although the server hasn't reported it.
    AppTime::SyncTime("2025-01-29 09:00:00");
    EXPECT_EQ(pages::LeagueNews().state, State::SeasonStarted);
    // Without a guild, the started season doesn't matter either.
    User().ProfileData().ClearGuildId();
    User().ColosseumSeasonDataTable().SetData({});
    EXPECT_EQ(pages::LeagueNews().state, State::NoGuild);
    // Later tests in the same process would otherwise see English texts.
    StringTables::SelectLocale("ja");
}

TEST_F(TheGuildLeague, ShowsGuildsWithTheirManagersFirst) {
    // The access level equals the role id, and a lower one ranks higher. Role 99, used below, has
    // no row on purpose.
    for (int64_t role : {1, 2, 3}) {
        Tables().GuildRoleMaster().UpdateLocalData(
            New<GuildRoleMasterObject>(GuildRoleMasterValueObject{.id = role, .accessLevel = role}));
    }
    networking::GuildGetGuildAPIResponse reply;
    // Not a number, so the power reads as 0 instead of failing.
    reply.guild.combatPower = "many";
    // The members arrive out of order, so the sorted list can't come about by chance.
    for (auto [id, role] : {std::pair(11, 3), {12, 99}, {13, 1}, {14, 2}}) {
        reply.guild.guildMemberList.Add({.uMasterId = id, .maxCombatPower = "100", .mGuildRoleId = role});
    }
    auto guild = New<GuildData>(reply);
    // Reads the members anew on each call, so it shows the order after a change.
    auto ids = [&] {
        std::vector<int64_t> ids;
        for (const auto& member : guild->Members()) ids.push_back(member.status.uMasterId);
        return ids;
    };
    // Roles 1, 2 and 3 come in this order, and the member whose role isn't in the tables comes
    // last.
    EXPECT_THAT(ids(), testing::ElementsAre(13, 14, 11, 12));
    EXPECT_EQ(guild->CombatPower(), 0);
    // Role 2 is known, so 12 moves from the end to the place before 11.
    guild->UpdateRole(12, 2);
    guild->RemoveMember(14);
    EXPECT_THAT(ids(), testing::ElementsAre(13, 12, 11));
    // After a change, the power is added up from the members, 3 * 100, and no longer taken from
    // the reply.
    EXPECT_EQ(guild->CombatPower(), 300);
    EXPECT_TRUE(IsGuildManager(guild->AccessLevelOf(12)));
    EXPECT_EQ(guild->AccessLevelOf(14), GuildAccessLevel::NotAffiliation) << "Strangers can't leave it";
}

TEST_F(TheGuildLeague, IsAnnouncedToWhoWantsThat) {
    // Stands in for the system's notifications and keeps what was scheduled, so the test can read
    // it. The reminders' channel is registered before the first plan is made.
    auto device = New<LocalNotifications>();
    device->RegisterChannel({.id = services::PushNotificationSetUp::ChannelId});
    // This replaces the service for the whole process until the last line of the test takes it out
    // again.
    NotificationService::Use(device);
    for (int64_t id : {1, 2}) {
        // A delay of -10 puts the notice ten minutes before the event. The key name says which
        // event that is.
        Tables().PushMaster().UpdateLocalData(New<PushMasterObject>(
            PushMasterValueObject{.id = id,
                                  .keyName = id == 1 ? "leagueMatchTeamEntryEnd" : "leagueMatchBattleStart",
                                  .priority = 1,
                                  .optionJson = {.delayMinutes = -10}}));
    }
    BeginSeason(OwnGuild);
    AppTime::SyncTime(std::string("2025-01-06 11:55:00"));
    // The first number is the id of the notice and the second the user's choice: 1 is on and 2 is
    // off. Here the start of a match is announced and the end of entry isn't.
    User().PushNotificationData() = {{{{1, 2}}, {{2, 1}}}};
    services::PlanLeagueReminders();
    // The match at noon begins soon, so there is no notice ten minutes before it.
    ASSERT_FALSE(device->Scheduled().IsEmpty());
    int32_t count = device->Scheduled().Count();
    // It is 11:55, and the notice for the match at 20:00 comes at 19:50. That is 7 hours and 55
    // minutes away, about 7.9 hours.
    EXPECT_NEAR(device->Scheduled().First().delay.TotalHours(), 7.9, 0.1);

    // Planning again replaces the earlier notices, so their number stays the same and nobody is
    // told twice.
    services::PlanLeagueReminders();
    EXPECT_EQ(device->Scheduled().Count(), count);
    // With both switched off, planning also has to remove what was scheduled before.
    User().PushNotificationData() = {{{{1, 2}}, {{2, 2}}}};
    services::PlanLeagueReminders();
    EXPECT_TRUE(device->Scheduled().IsEmpty());

    // On this kind of server, players enter at 19:00 and play from 20:00 on. There are notices for two of the first
    // four times.
    Tables().BattleGameliftMaster().UpdateLocalData(
        New<BattleGameliftMasterObject>(BattleGameliftMasterValueObject{.id = 1,
                                                                        .deckLockAt = "2025-01-01 18:00:00",
                                                                        .battleStartAt = "2025-01-01 19:00:00",
                                                                        .battleStartAtSub = "2025-01-01 20:00:00",
                                                                        .battleFinishAt = "2025-01-01 21:00:00"}));
    // The event changes to the other kind of match, and storing it again makes the tables follow.
    // Its system id of 1 leads to the row above.
    event.inGameType = static_cast<int64_t>(ColosseumInGameType::BattleGameLift);
    Tables().ColosseumEventMaster().UpdateLocalData(New<ColosseumEventMasterObject>(event));
    BeginSeason(OwnGuild);
    for (int64_t id : {1, 2}) {
        // The ids are the same as before, so these rows replace the two earlier notices and the
        // settings below apply to the new ones.
        Tables().PushMaster().UpdateLocalData(New<PushMasterObject>(
            PushMasterValueObject{.id = id,
                                  .keyName = id == 1 ? "battleGameliftAccessStart" : "battleGameliftBattleStart",
                                  .priority = 1,
                                  .optionJson = {.delayMinutes = -10}}));
    }
    User().PushNotificationData() = {{{{1, 1}}, {{2, 1}}}};
    services::PlanHostedMatchReminders();
    // Stops here if the number is wrong, because the next lines read both entries.
    ASSERT_EQ(device->Scheduled().Count(), 2);
    // Entry opens at 19:00, so its notice comes at 18:50, which is 6 hours and 55 minutes after
    // 11:55. The notice for the match at 20:00 follows an hour later. The row gives the time of
    // day, and the day comes from the season.
    EXPECT_NEAR(device->Scheduled()[0].delay.TotalHours(), 6.9, 0.1);
    EXPECT_NEAR(device->Scheduled()[1].delay.TotalHours(), 7.9, 0.1);
    // Takes the device out again, so that later tests don't schedule anything on it.
    NotificationService::Use({});
}
