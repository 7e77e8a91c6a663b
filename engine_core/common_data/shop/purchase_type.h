#pragma once

namespace engine_core::common_data {

enum class PurchaseType { Price, ExternalPayment, Point };

}  // namespace engine_core::common_data
