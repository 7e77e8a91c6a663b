#pragma once

#include "engine_core/networking/records/points.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/streams/stream.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// The player's balance of one point. Currencies, tickets and materials are all points.
class UserPointData : public Object {
public:
    explicit UserPointData(const networking::NativeApiPoint& point)
        : pointMId(point.mPointId), possessionCount(point.value) {}

    int64_t PointMId() const { return pointMId; }
    const Property<int64_t>& PossessionCount() const { return possessionCount; }
    void UpdateDataFromApiResponse(const networking::NativeApiPoint& point);

private:
    int64_t pointMId;
    Property<int64_t> possessionCount;
};

// The player's balances, by the id of the point. Replies carry new balances, never differences.
class UserPointDataTable : public utilities::DataTableBase<int64_t, UserPointData> {
public:
    // Never null: a point that the server hasn't mentioned has a balance of 0, and can be watched.
    Ref<UserPointData> GetData(int64_t pointMId) const override;
    int64_t CountOf(int64_t pointMId) const { return GetData(pointMId)->PossessionCount().Value(); }
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
