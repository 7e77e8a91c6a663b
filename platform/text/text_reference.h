#pragma once

#include "platform/record.h"
#include "platform/text/string_tables.h"

namespace platform {

// An entry of a text table, chosen by a template: `title=(ButtonTexts, close)`.
struct TextReference {
    std::string table;
    std::string key;

    bool IsEmpty() const { return key.empty(); }
    // The text in the present language; empty for an empty reference. `Label::Bind` also follows later changes of the
    // language.
    std::string Text() const { return IsEmpty() ? std::string() : StringTable::Named(table).Text(key); }
};
RECORD(TextReference, table, key)

}  // namespace platform
