/*
 * Binds the base class to the table of page titles and declares an accessor for each row of the
 * included list.
 */
#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Titles of the pages.
class MainPageHeaderTable : public LocalizationTableBase {
public:
    MainPageHeaderTable() : LocalizationTableBase(LocalizationTableType::MainPageHeader) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/main_page_header.inc"
};

}  // namespace engine_core::localizations
