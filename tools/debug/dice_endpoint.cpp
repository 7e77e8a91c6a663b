// The first of these defines what the second declares.
#include "engine_core/networking/define_endpoints.h"
//
#include "tools/debug/dice_endpoint.h"
