/*
 * Finds the enumerator for a text on behalf of the template TryParse.
 */
#include "engine_core/utilities/enum_parser.h"

#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::utilities {

Optional<int64_t> EnumParser::Find(const EnumNames& names, std::string_view value, bool ignoreCase) {
    // A text that is a number is compared only with the values, never with the names.
    Optional<int64_t> number = ParseInteger(value);
    for (const auto& [name, enumerator] : names.All()) {
        bool isMeant = number ? *number == enumerator : ignoreCase ? EqualsIgnoringCase(name, value) : name == value;
        if (isMeant) return enumerator;
    }
    return {};
}

}  // namespace engine_core::utilities
