#pragma once

#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Writes a line letter by letter at the battle's speed. Its layout is that of the whole line from the beginning.
// Canceling the token shows the rest at once, and isn't an error.
Task<> TypeBattleLineAsync(Ref<OrnTextUI> text, std::string line, float lettersPerSecond, CancellationToken token);

}  // namespace engine_core::pages
