#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Lists the player's currencies, tickets and materials.
WINDOW(PointInventory)

// Shows a point and its use.
struct PointDetailModalArgs {
    int64_t pointMId = 0;
};
WINDOW(PointDetail, PointDetailModalArgs)
// For the point that players buy on the website: shows when each part of it expires, and how it was used.
struct ExternalPaymentPointBreakdownModalArgs {
    int64_t pointMId = 0;
};
WINDOW(ExternalPaymentPointBreakdown, ExternalPaymentPointBreakdownModalArgs)

}  // namespace engine_core::common_ui
