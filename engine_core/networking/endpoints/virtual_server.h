/*
 * Describes two requests of the app API, each as a record for the post, a record for the response
 * and an endpoint with its path. The posts add no fields to AppAPIPostBase, so a caller has
 * nothing special to fill in. Each response brings its answer as a single list.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/users/servers.h"

namespace engine_core::networking {

struct VirtualServerGetOtherServerUserAPIPost : AppAPIPostBase {};
RECORD_DERIVED(VirtualServerGetOtherServerUserAPIPost, AppAPIPostBase)
struct VirtualServerGetOtherServerUserAPIResponse : AppAPIResponseBase {
    List<VirtualServerUserOtherServer> userOtherServerList;
};
RECORD_DERIVED(VirtualServerGetOtherServerUserAPIResponse, AppAPIResponseBase, userOtherServerList)
ENDPOINT(VirtualServerGetOtherServerUser, "virtual-server/getOtherServerUser")

struct VirtualServerGetServerListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(VirtualServerGetServerListAPIPost, AppAPIPostBase)
struct VirtualServerGetServerListAPIResponse : AppAPIResponseBase {
    List<VirtualServerServer> serverList;
};
RECORD_DERIVED(VirtualServerGetServerListAPIResponse, AppAPIResponseBase, serverList)
ENDPOINT(VirtualServerGetServerList, "virtual-server/getServerList")

}  // namespace engine_core::networking
