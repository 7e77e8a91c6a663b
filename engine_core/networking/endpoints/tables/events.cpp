#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/battle_shooter_sv.h"
#include "engine_core/networking/endpoints/dungeon.h"
#include "engine_core/networking/endpoints/exploration.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/idling.h"
#include "engine_core/networking/endpoints/journey.h"
#include "engine_core/networking/endpoints/mine_puzzle.h"
