/*
 * Binds the base class to the table of help categories and declares an accessor for each row of
 * the included list.
 */
#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Names of the help categories.
class HelpCategoryTable : public LocalizationTableBase {
public:
    HelpCategoryTable() : LocalizationTableBase(LocalizationTableType::HelpCategory) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/help_category.inc"
};

}  // namespace engine_core::localizations
