#pragma once

#include "engine_core/common_data/users/point_amounts.h"
#include "framework/core/server_date.h"

namespace engine_core::common_data {

// How many of these points the player can pay with. Expired ones don't count.
int64_t Balance(int64_t pointMId);
//     CanPay({{pointMId, price}})
bool CanPay(const PointAmounts& price);

// How the player would pay a price now. In some lotteries another point can stand in for the usual one: it is used
// first, and the usual point pays the rest.
struct PointPayment {
    struct Share {
        int64_t pointMId = 0;
        int64_t before = 0;
        int64_t amount = 0;

        int64_t After() const { return before - amount; }
    };

    int64_t price = 0;
    Share main;
    Share alternative;  // its `pointMId` is 0 if no other point can stand in
    ServerDate alternativeEndAt;

    PointPayment(int64_t pointMId, int64_t price, bool canUseAlternative = true);

    int64_t Shortage() const { return price - main.amount - alternative.amount; }
    bool IsShort() const { return Shortage() > 0; }
    // The ids of the alternative points, as requests need them.
    List<int64_t> AlternativePointMIds() const;
};

// Whether the player has anything that can replace another point at the lotteries.
bool HasAlternativePoint();

}  // namespace engine_core::common_data
