#pragma once

#include "sandbox/players.h"

namespace sandbox {

// The game's website, as far as the game leads there: it knows who comes with a token from the game, once. None where
// it has no page.
Optional<std::string> WebPage(Players& players, std::string_view path, std::string_view token,
                              std::string_view language);

}  // namespace sandbox
