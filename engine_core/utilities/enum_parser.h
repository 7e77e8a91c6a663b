#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::utilities {

struct EnumParser {
    // The enumerator with this name or number. No value if there is none.
    template <class Enum>
    static Optional<Enum> TryParse(std::string_view value, bool ignoreCase = false) {
        Optional<int64_t> found = Find(NamesOf(Enum()), value, ignoreCase);
        if (!found) return {};
        return static_cast<Enum>(*found);
    }

private:
    static Optional<int64_t> Find(const EnumNames& names, std::string_view value, bool ignoreCase);
};

}  // namespace engine_core::utilities
