#pragma once

#include "tools/debug/widgets.h"

namespace tools::debug {

// The page, the length of a frame, and memory.
void DrawInformation();

// The innermost page that shows.
std::string CurrentPage();
// Draws, runs and matches leave the page that one is on, so they begin at home only.
bool IsAtHome();

// Of so many megabytes in use.
Tone ToneOfMemory(int64_t megabytes);

}  // namespace tools::debug
