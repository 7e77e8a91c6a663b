#pragma once

#include "engine_core/engine_core.h"
#include "platform/text/text_mesh.h"

namespace engine_core::extensions {

// For texts that appear letter by letter but have their final layout from the start: hides everything behind so many
// letters. The reading of a word appears with its first letter, and a mark with its letter.
void HideLettersBehind(int32_t letters, const TextLayout& layout, TextPicture& picture);

}  // namespace engine_core::extensions
