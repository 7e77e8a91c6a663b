// The first header makes the second one define the endpoints and not just declare them.
#include "engine_core/networking/define_endpoints.h"
//
#include "tools/debug/debug_endpoints.h"
