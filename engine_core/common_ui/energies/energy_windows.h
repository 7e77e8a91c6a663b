#pragma once

#include "engine_core/common_data/energy_type.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// What restores an energy, and how much of it to use. Ends when the player has restored it, or thought better of it.
struct EnergyCureModalArgs {
    common_data::EnergyType energyType = common_data::EnergyType::Training;
};
WINDOW(EnergyCureItemTypeSelection, EnergyCureModalArgs)

struct EnergyCureItemAmountSelectionModalArgs {
    int64_t staminaCureMId = 0;
};
WINDOW(EnergyCureItemAmountSelection, EnergyCureItemAmountSelectionModalArgs, bool)

}  // namespace engine_core::common_ui
