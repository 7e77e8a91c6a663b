#pragma once

#include "engine_core/common_data/guilds/guild_data.h"

// What the player can do about guilds, from any screen. Each function asks him, sends the request, and tells him the
// result. If he has joined or left a guild, it then leads to his guild's page, or to the search for a new one. The
// answer is true if it has been done.
namespace engine_core::common_ui {

Task<bool> FoundGuild(common_data::GuildSettings settings, CancellationToken token);
// If the guild isn't open to everybody, this sends a request to join.
Task<bool> JoinGuild(Ref<common_data::GuildData> guild, CancellationToken token);
// Call this when a guild may have accepted the player: he is among its members, or has no requests to join and no
// invitations, since a guild that accepts him ends them all. It then tells him so, and leads him there.
Task<> EnterIfAccepted(CancellationToken token);
// Needs no further question: the invitation was one.
Task<bool> AcceptInvitation(Ref<common_data::GuildData> guild, CancellationToken token);
// Opens a window in which the player writes a line to go with the invitation.
Task<bool> InviteIntoGuild(int64_t uMasterId, std::string name, CancellationToken token);
// If the player is the guild's master, this dissolves it.
Task<bool> LeaveGuild(Ref<common_data::GuildData> guild, CancellationToken token);

// Call this when the server says that the player has no guild any more: he was expelled, or it was dissolved. It tells
// him so and leads to the search for a new one.
Task<> TellOfLostGuild();
// Loads the data of the player's guild again. False if he has lost it: then `TellOfLostGuild` runs.
Task<bool> RefreshGuild(Ref<common_data::GuildData> guild, CancellationToken token);

// Opens the window about a guild. If there is no such guild, a notice says that there is nothing to see.
Task<> OpenGuildInfo(int64_t guildId, CancellationToken token);
// For rows that can also stand for other groups than guilds.
Task<> OpenGuildInfo(int64_t groupType, int64_t groupId, CancellationToken token);

}  // namespace engine_core::common_ui
