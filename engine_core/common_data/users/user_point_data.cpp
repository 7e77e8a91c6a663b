#include "engine_core/common_data/users/user_point_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(PointDataTable, UserPointDataTable)

void UserPointData::UpdateDataFromApiResponse(const NativeApiPoint& point) {
    if (point.mPointId != pointMId) {
        throw InvalidOperationError("Point " + std::to_string(pointMId) + " got the balance of " +
                                    std::to_string(point.mPointId));
    }
    possessionCount.Set(point.value);
}

Ref<UserPointData> UserPointDataTable::GetData(int64_t pointMId) const {
    if (Ref<UserPointData> data = GetValueOrDefault(pointMId)) return data;
    auto data = New<UserPointData>(NativeApiPoint{pointMId, 0});
    const_cast<UserPointDataTable*>(this)->SetData(pointMId, data);
    return data;
}

void UserPointDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const NativeApiPoint& point : response.itemContainer->point) {
        GetData(point.mPointId)->UpdateDataFromApiResponse(point);
    }
}

}  // namespace engine_core::common_data
