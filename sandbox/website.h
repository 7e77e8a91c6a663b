#pragma once

#include "sandbox/players.h"

namespace sandbox {

// A page of the game's website, as far as the game leads there. A token from the game logs its player in, once. No
// value if there is no such page.
Optional<std::string> WebPage(Players& players, std::string_view path, std::string_view token,
                              std::string_view language);

}  // namespace sandbox
