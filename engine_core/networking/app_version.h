#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::networking {

// A version with two to four numbers, from "1.2" to "1.2.3.4". A missing number is lower than any other, so 1.2 comes
// before 1.2.0.
class AppVersion {
public:
    // Throws a format error if the text isn't a version.
    explicit AppVersion(const std::string& text);

    friend auto operator<=>(const AppVersion&, const AppVersion&) = default;

private:
    std::array<int32_t, 4> parts{-1, -1, -1, -1};
};

// Asks for the server's version. The title does this once, unless another part of the game has done so before.
struct AppVersionCheck {
    static inline bool IsDoneRequest = false;
};

}  // namespace engine_core::networking
