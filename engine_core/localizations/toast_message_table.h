#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Short notices that come and go by themselves.
class ToastMessageTable : public LocalizationTableBase {
public:
    ToastMessageTable() : LocalizationTableBase(LocalizationTableType::ToastMessage) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/toast_message.inc"
};

}  // namespace engine_core::localizations
