#pragma once

#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Titles, messages and cautions of dialogs, and the texts of tutorials and introductions.
class ModalTitleAndMessageTable : public LocalizationTableBase {
public:
    ModalTitleAndMessageTable() : LocalizationTableBase(LocalizationTableType::ModalTitleAndMessage) {}

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/modal_title_and_message.inc"
};

}  // namespace engine_core::localizations
