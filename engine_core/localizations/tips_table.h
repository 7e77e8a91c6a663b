#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// The tips that the title shows while it loads. A new tip is a new row.
class TipsTable : public LocalizationTableBase {
public:
    TipsTable() : LocalizationTableBase(LocalizationTableType::Tips) {}

    // All tips, in the order of the rows.
    List<std::string> Texts() const {
        return {
#define TEXT(Accessor, key) Accessor(),
#include "engine_core/localizations/texts/tips.inc"
        };
    }

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/tips.inc"
};

}  // namespace engine_core::localizations
