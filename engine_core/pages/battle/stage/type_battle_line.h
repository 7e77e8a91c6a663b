#pragma once

#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Writes a line letter by letter in time of the battle, laid out whole from the beginning. Whoever cancels it sees it
// all at once; it ends well in any case.
Task<> TypeBattleLineAsync(Ref<OrnTextUI> text, std::string line, float lettersPerSecond, CancellationToken token);

}  // namespace engine_core::pages
