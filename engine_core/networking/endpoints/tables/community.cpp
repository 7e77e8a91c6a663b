#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/chat.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/quick_assist.h"
#include "engine_core/networking/endpoints/union.h"
