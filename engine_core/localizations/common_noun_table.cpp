/*
 * Maps an energy type to its name in the selected language, and throws an error for a value that
 * no case handles.
 */
#include "engine_core/localizations/common_noun_table.h"

namespace engine_core::localizations {

using common_data::EnergyType;

std::string CommonNounTable::GetEnergyName(EnergyType energyType) const {
    switch (energyType) {
        case EnergyType::Training: return EnergyTraining();
        case EnergyType::VersusEnemyRegularMatch: return EnergyRegularMatch();
        case EnergyType::VersusEnemyEventMatch: return EnergyEventMatch();
    }
    ThrowOutOfRange("energyType", energyType);
}

}  // namespace engine_core::localizations
