#include "engine_core/networking/define_endpoints.h"

#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/endpoints/user_resource.h"
#include "engine_core/networking/endpoints/user_underage.h"
#include "engine_core/networking/endpoints/virtual_server.h"
#include "engine_core/networking/endpoints/web_account.h"
