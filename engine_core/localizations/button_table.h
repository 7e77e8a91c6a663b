#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Labels of buttons, tabs and menu entries, and the lines of the Club Battle schedule.
class ButtonTable : public LocalizationTableBase {
public:
    ButtonTable() : LocalizationTableBase(LocalizationTableType::Button) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/button.inc"
};

}  // namespace engine_core::localizations
