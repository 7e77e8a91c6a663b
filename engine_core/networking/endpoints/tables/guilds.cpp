#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/guild_battle_flag_defense.h"
