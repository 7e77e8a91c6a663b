#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/battle_chess.h"
#include "engine_core/networking/endpoints/battle_gamelift.h"
#include "engine_core/networking/endpoints/battle_gamelift_pvp.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/networking/endpoints/pvp_mimic.h"
