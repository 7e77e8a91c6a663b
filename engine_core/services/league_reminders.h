#pragma once

namespace engine_core::services {

// Plans notifications that remind the player of his guild's league, even while the game is closed. Only the kinds that
// he wants are used. They replace all earlier ones. Call this after each login and when he has changed his settings.
void PlanLeagueReminders();
// Plans reminders for leagues whose matches are played on a server: for the time when players can enter, and for the
// beginning of the match.
void PlanHostedMatchReminders();

}  // namespace engine_core::services
