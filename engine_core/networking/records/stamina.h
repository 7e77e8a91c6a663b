/*
 * Holds one stamina entry as plain numbers and dates, with an accessor that views the stored id as
 * an enum.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::common_data {
enum class EnergyType : int32_t;
}

namespace engine_core::networking {

struct StaminaBase {
    int64_t mStaminaId = 0;  // an EnergyType
    int64_t currentStamina = 0;
    ServerDate staminaCuredAt;
    int64_t additionStaminaUsed = 0;
    ServerDate additionUseDate;
    int64_t capacityExtra = 0;

    // The cast is unchecked: the enum has a fixed int32_t base, so an id without a matching
    // enumerator still comes back as an unnamed value, and callers need a default branch.
    common_data::EnergyType EnergyType() const { return static_cast<common_data::EnergyType>(mStaminaId); }
};
RECORD(StaminaBase, mStaminaId, currentStamina, staminaCuredAt, additionStaminaUsed, additionUseDate, capacityExtra)

}  // namespace engine_core::networking
