#pragma once

#include "engine_core/common_data/energy_type.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Lets the player choose how to restore an energy, and by how much. Closes when he has done so or changed his mind.
struct EnergyCureModalArgs {
    common_data::EnergyType energyType = common_data::EnergyType::Training;
};
WINDOW(EnergyCureItemTypeSelection, EnergyCureModalArgs)

struct EnergyCureItemAmountSelectionModalArgs {
    int64_t staminaCureMId = 0;
};
WINDOW(EnergyCureItemAmountSelection, EnergyCureItemAmountSelectionModalArgs, bool)

}  // namespace engine_core::common_ui
