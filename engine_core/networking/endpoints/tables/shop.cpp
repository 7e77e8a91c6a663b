#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/bazaar.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/networking/endpoints/gift_code.h"
#include "engine_core/networking/endpoints/mission.h"
#include "engine_core/networking/endpoints/point.h"
#include "engine_core/networking/endpoints/shop.h"
