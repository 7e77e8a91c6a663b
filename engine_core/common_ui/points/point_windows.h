#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// All that the player has of currencies, tickets and materials.
WINDOW(PointInventory)

// One of them, and what it is for.
struct PointDetailModalArgs {
    int64_t pointMId = 0;
};
WINDOW(PointDetail, PointDetailModalArgs)
// Of the point that is bought on the website: until when which part of it lasts, and what became of it.
struct ExternalPaymentPointBreakdownModalArgs {
    int64_t pointMId = 0;
};
WINDOW(ExternalPaymentPointBreakdown, ExternalPaymentPointBreakdownModalArgs)

}  // namespace engine_core::common_ui
