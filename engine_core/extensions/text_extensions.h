#pragma once

#include "engine_core/engine_core.h"
#include "platform/text/text_mesh.h"

namespace engine_core::extensions {

// Hides everything after this number of letters, for texts that appear letter by letter in their final layout. The
// reading of a word appears with its first letter, and an accent with its letter.
void HideLettersBehind(int32_t letters, const TextLayout& layout, TextPicture& picture);

}  // namespace engine_core::extensions
