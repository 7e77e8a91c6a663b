/*
 * Binds the base class to the table of shared words, declares an accessor for each row of the
 * included list, and adds a lookup of names by energy type.
 */
#pragma once

#include "engine_core/common_data/energy_type.h"
#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Words and short labels that many screens share.
class CommonNounTable : public LocalizationTableBase {
public:
    CommonNounTable() : LocalizationTableBase(LocalizationTableType::CommonNoun) {}

    std::string GetEnergyName(common_data::EnergyType energyType) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/common_noun.inc"
};

}  // namespace engine_core::localizations
