#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/ad_reward.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/endpoints/gacha_grow_up.h"
#include "engine_core/networking/endpoints/prize_pack.h"
