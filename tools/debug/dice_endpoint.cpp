// The first header makes the second one define the endpoint and not just declare it.
#include "engine_core/networking/define_endpoints.h"
//
#include "tools/debug/dice_endpoint.h"
