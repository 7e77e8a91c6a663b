/*
 * Names three ways to pay, numbered from 0 in order.
 */
#pragma once

namespace engine_core::services {

enum class PurchaseType { Price, ExternalPayment, Point };

}  // namespace engine_core::services
