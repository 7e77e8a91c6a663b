#pragma once

#include <string>

namespace app::with_tools {

// All lines that characters speak, as a table (CSV): the sheet and the cue of each, its speaker, when he speaks it, and
// his words in Japanese and English.
std::string VoiceList();

}  // namespace app::with_tools
