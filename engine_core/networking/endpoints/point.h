#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/points.h"

namespace engine_core::networking {

struct PointEditDebugAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
    int64_t value = 0;
};
RECORD_DERIVED(PointEditDebugAPIPost, AppAPIPostBase, mPointId, value)
struct PointEditDebugAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(PointEditDebugAPIResponse, AppAPIResponseBase)
ENDPOINT(PointEditDebug, "point/editDebug")

struct PointGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(PointGetListAPIPost, AppAPIPostBase)
struct PointGetListAPIResponse : AppAPIResponseBase {
    List<NativeApiPoint> pointList;
};
RECORD_DERIVED(PointGetListAPIResponse, AppAPIResponseBase, pointList)
ENDPOINT(PointGetList, "point/getList")

struct PointGetPointDetailAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(PointGetPointDetailAPIPost, AppAPIPostBase, mPointId)
struct PointGetPointDetailAPIResponse : AppAPIResponseBase {
    List<NativeApiPointHistory> pointHistoryList;
    List<NativeApiPointExpiry> pointExpiryList;
};
RECORD_DERIVED(PointGetPointDetailAPIResponse, AppAPIResponseBase, pointHistoryList, pointExpiryList)
ENDPOINT(PointGetPointDetail, "point/getPointDetail")

struct PointOpenRandomBoxAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
    int64_t count = 0;
};
RECORD_DERIVED(PointOpenRandomBoxAPIPost, AppAPIPostBase, mPointId, count)
struct PointOpenRandomBoxAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(PointOpenRandomBoxAPIResponse, AppAPIResponseBase)
ENDPOINT(PointOpenRandomBox, "point/openRandomBox")

struct PointReceiveOptionalPointAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
    int64_t value = 0;
};
RECORD_DERIVED(PointReceiveOptionalPointAPIPost, AppAPIPostBase, mPointId, value)
struct PointReceiveOptionalPointAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(PointReceiveOptionalPointAPIResponse, AppAPIResponseBase)
ENDPOINT(PointReceiveOptionalPoint, "point/receiveOptionalPoint")

struct PointReceiveProductionPointAPIPost : AppAPIPostBase {
    int64_t mPointEnhanceProductionId = 0;
};
RECORD_DERIVED(PointReceiveProductionPointAPIPost, AppAPIPostBase, mPointEnhanceProductionId)
struct PointReceiveProductionPointAPIResponse : AppAPIResponseBase {
    int64_t mPointId = 0;
    int64_t productionValue = 0;
};
RECORD_DERIVED(PointReceiveProductionPointAPIResponse, AppAPIResponseBase, mPointId, productionValue)
ENDPOINT(PointReceiveProductionPoint, "point/receiveProductionPoint")

}  // namespace engine_core::networking
