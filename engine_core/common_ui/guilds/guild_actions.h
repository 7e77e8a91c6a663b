#pragma once

#include "engine_core/common_data/guilds/guild_data.h"

// What the player does about guilds, wherever he meets one. Each asks him, then the server, tells what has become of
// it, and ends where he belongs now: on his guild's page, or where he can search for another. True if it has been done.
namespace engine_core::common_ui {

Task<bool> FoundGuild(common_data::GuildSettings settings, CancellationToken token);
// Or asks to be let in, where somebody decides about it.
Task<bool> JoinGuild(Ref<common_data::GuildData> guild, CancellationToken token);
// Asks nothing: the invitation was the question.
Task<bool> AcceptInvitation(Ref<common_data::GuildData> guild, CancellationToken token);
// With a line that he is asked for. The player's own invitation is no news to him.
Task<bool> InviteIntoGuild(int64_t uMasterId, std::string name, CancellationToken token);
// Its master dissolves it.
Task<bool> LeaveGuild(Ref<common_data::GuildData> guild, CancellationToken token);

// He has been expelled, or his guild dissolved, since he last looked: he hears of it, and can search for another.
Task<> TellOfLostGuild();
// His guild as it is by now. False if he has lost it: then he hears of that.
Task<bool> RefreshGuild(Ref<common_data::GuildData> guild, CancellationToken token);

// For every row with a guild. Without one it says that there is nothing to see.
Task<> OpenGuildInfo(int64_t guildId, CancellationToken token);
// Where a row can stand for other groups, too.
Task<> OpenGuildInfo(int64_t groupType, int64_t groupId, CancellationToken token);

}  // namespace engine_core::common_ui
