#pragma once

#include "platform/record.h"
#include "platform/text/string_tables.h"

namespace platform {

// An entry of a text table, as templates refer to it: `title=(ButtonTexts, close)`.
struct TextReference {
    std::string table;
    std::string key;

    bool IsEmpty() const { return key.empty(); }
    // The text in the present language. Empty for an empty reference. If the language may change later, use
    // `Label::Bind`.
    std::string Text() const { return IsEmpty() ? std::string() : StringTable::Named(table).Text(key); }
};
RECORD(TextReference, table, key)

}  // namespace platform
