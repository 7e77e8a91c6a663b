#pragma once

#include "engine_core/engine_core.h"
#include "platform/text/text_mesh.h"

namespace engine_core::extensions {

// For a text that appears letter by letter while it is laid out whole: hides all behind so many letters. Readings come
// with the first letter of their word, marks with their letter.
void HideLettersBehind(int32_t letters, const TextLayout& layout, TextPicture& picture);

}  // namespace engine_core::extensions
