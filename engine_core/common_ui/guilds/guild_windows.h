#pragma once

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// A guild with its people and past seasons. The player's own can be changed and left there, others be joined.
struct GuildInfoModalArgs {
    Ref<common_data::GuildData> guild;
};
WINDOW(GuildInfo, GuildInfoModalArgs)

// The last look before it is founded.
struct GuildCreateGuildConfirmModalArgs {
    common_data::GuildSettings settings;
};
WINDOW(GuildCreateGuildConfirm, GuildCreateGuildConfirmModalArgs, bool)

}  // namespace engine_core::common_ui
