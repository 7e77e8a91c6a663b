#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/colosseum.h"
