#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::networking {

// Two to four numbers, "1.2" to "1.2.3.4". A missing one is lower than any other, so 1.2 comes before 1.2.0.
class AppVersion {
public:
    // Throws a format error for anything else.
    explicit AppVersion(const std::string& text);

    friend auto operator<=>(const AppVersion&, const AppVersion&) = default;

private:
    std::array<int32_t, 4> parts{-1, -1, -1, -1};
};

// The title asks for the server's version once, unless somebody has done so before.
struct AppVersionCheck {
    static inline bool IsDoneRequest = false;
};

}  // namespace engine_core::networking
