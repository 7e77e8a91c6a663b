#pragma once

#include "engine_core/common_data/users/point_amounts.h"
#include "framework/core/server_date.h"

namespace engine_core::common_data {

// How many the player can pay with: what has expired doesn't count.
int64_t Balance(int64_t pointMId);
//     CanPay({{pointMId, price}})
bool CanPay(const PointAmounts& price);

// How he would pay at the lotteries now. For a time another point may stand in for the one that is asked: it goes
// first, and the other pays the rest.
struct PointPayment {
    struct Share {
        int64_t pointMId = 0;
        int64_t before = 0;
        int64_t amount = 0;

        int64_t After() const { return before - amount; }
    };

    int64_t price = 0;
    Share main;
    Share alternative;  // without a point if none can stand in
    ServerDate alternativeEndAt;

    PointPayment(int64_t pointMId, int64_t price, bool canUseAlternative = true);

    int64_t Shortage() const { return price - main.amount - alternative.amount; }
    bool IsShort() const { return Shortage() > 0; }
    // As requests name it.
    List<int64_t> AlternativePointMIds() const;
};

// Anything that stands in for another point at the lotteries.
bool HasAlternativePoint();

}  // namespace engine_core::common_data
