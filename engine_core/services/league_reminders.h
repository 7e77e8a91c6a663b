#pragma once

namespace engine_core::services {

// Notifications of the device that remind the player of his guild's league, also while the game is closed: of those
// kinds that he wants. They take the place of all earlier ones, once after a login and after each change of his wishes.
void PlanLeagueReminders();
// In their place, for a league whose matches everybody plays on a server: when it lets one in, and when they begin.
void PlanHostedMatchReminders();

}  // namespace engine_core::services
