#pragma once

#include "tools/debug/widgets.h"

namespace tools::debug {

// Shows the present page, the time for a frame, and the memory in use.
void DrawInformation();

// The name of the innermost open page.
std::string CurrentPage();
// Whether the home page is open. Draws, trainings and matches begin only there, since they leave the present page.
bool IsAtHome();

// The color for this many megabytes in use.
Tone ToneOfMemory(int64_t megabytes);

}  // namespace tools::debug
