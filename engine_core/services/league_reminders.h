#pragma once

namespace engine_core::services {

// Notifications of the device that remind the player of his guild's league, also while the game is closed: of those
// kinds that he wants. They take the place of all earlier ones, once after a login and after each change of his wishes.
void PlanLeagueReminders();
// Plans other reminders for a league whose matches are played on a server: when players can enter, and when the match
// begins.
void PlanHostedMatchReminders();

}  // namespace engine_core::services
