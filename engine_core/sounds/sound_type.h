#pragma once

#include "platform/record.h"

namespace engine_core::sounds {

// Also the names of the mixer's categories and of the folders of cue sheets.
enum class SoundType : int32_t { Music, Sfx, Voice, Ambience };
ENUM_NAMES(SoundType, Music, Sfx, Voice, Ambience)

}  // namespace engine_core::sounds
