/*
 * Schedules notifications on the device for coming entries in the calendar of the guild's league.
 * Both public functions run Plan with a table of their own, which maps keys of the push master to
 * the type of entry they announce. Plan clears the device's notifications, selects the kinds that
 * the player wants and walks through the calendar once for each kind. Both share the flag
 * areRemindersPlanned, so after one has run, the other does nothing until the flag is reset.
 */
#include "engine_core/services/league_reminders.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/services/push_notification_set_up.h"
#include "platform/services/notification_service.h"

namespace engine_core::services {

using common_data::VersusGuildMatchInfoData;
using common_data::VersusGuildMatchScheduleType;

namespace {

constexpr int32_t MostOfAll = 64;  // the most notifications that phones accept

struct Reminders {
    std::map<std::string, VersusGuildMatchScheduleType> kinds;
    int32_t mostOfAKind = 0;
    // If this is set, all matches in the calendar count, not only those that the player is reminded of.
    bool areAllCounted = false;
};

const Reminders ofMatches = {.kinds = {{"leagueMatchTeamEntryEnd", VersusGuildMatchScheduleType::FormationLock},
                                       {"leagueMatchBattleStart", VersusGuildMatchScheduleType::Battle}},
                             .mostOfAKind = 30};
const Reminders ofHostedMatches = {
    .kinds = {{"battleGameliftAccessStart", VersusGuildMatchScheduleType::EntranceCountdown},
              {"battleGameliftBattleStart", VersusGuildMatchScheduleType::Battle}},
    .mostOfAKind = 4,
    .areAllCounted = true};

void Plan(const Reminders& reminders) {
    auto& wishes = User().PushNotificationData();
    // The flag is set before the season is checked, so a call that finds no league also counts as
    // planned.
    if (std::exchange(wishes.areRemindersPlanned, true)) return;
    NotificationService& device = NotificationService::Instance();
    device.CancelAll();
    VersusGuildMatchInfoData league(VersusGuildMatchInfoData::Schedule::Matches);
    const auto& season = league.SeasonData();
    if (!season || season->IsMatchingFailed() || !season->status || season->status->groupSeasonStatus.groupId == 0)
        return;

    auto kinds = Tables().PushMaster().FindAll([&](const auto& push) {
        return push.priority > 0 && reminders.kinds.contains(push.keyName) && wishes.AreWanted(push.id);
    });
    // Lower numbers come first, so they get their places before the shared limit MostOfAll is
    // reached.
    kinds.Sort([](const auto& a, const auto& b) { return a->priority < b->priority; });
    int32_t planned = 0;
    for (const auto& kind : kinds) {
        int32_t ofKind = 0;
        for (const auto& entry : league.TimeSchedule()) {
            TimeSpan left = entry.startAt - apps::AppTime::Now();
            bool isMeant = entry.type == reminders.kinds.at(kind->keyName);
            if (left.TotalSeconds() <= 0 || (!isMeant && !reminders.areAllCounted)) continue;
            // The option shifts the reminder from the start of the entry: with 600 seconds left,
            // -5 minutes give a delay of 300 seconds, while -10 give 0, which is too late to be
            // scheduled.
            TimeSpan delay = left + TimeSpan::FromMinutes(static_cast<double>(kind->optionJson.delayMinutes));
            if (isMeant && delay.TotalSeconds() >= 1 && planned < MostOfAll) {
                device.Schedule({.title = common_data::ServerText(kind->titleText),
                                 .text = common_data::ServerText(kind->bodyBaseText),
                                 .smallIcon = "icon_0",
                                 .largeIcon = "icon_1",
                                 .badge = 1,
                                 .delay = delay},
                                PushNotificationSetUp::ChannelId);
                ++planned;
            }
            // Coming entries count here even if nothing was scheduled for them. If areAllCounted
            // is set and the calendar alternates between the two hosted types, four entries give
            // two reminders of each kind.
            if (++ofKind == reminders.mostOfAKind) break;
        }
    }
}

}  // namespace

void PlanLeagueReminders() {
    Plan(ofMatches);
}

void PlanHostedMatchReminders() {
    Plan(ofHostedMatches);
}

}  // namespace engine_core::services
