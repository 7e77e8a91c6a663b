#pragma once

#include "platform/record.h"

namespace engine_core::sounds {

// The name is also the category that has its own volume.
enum class SoundType : int32_t { Music, Sfx, Voice, Ambience };
ENUM_NAMES(SoundType, Music, Sfx, Voice, Ambience)

// Sheets of cues by name.
enum class MusicCueSheetType : int32_t { Splash, OP, Title, Home, Gacha, GvG, Battle, Training };
ENUM_NAMES(MusicCueSheetType, Splash, OP, Title, Home, Gacha, GvG, Battle, Training)
enum class SfxCueSheetType : int32_t { None, Button, Battle, Gacha, Home, Training, Adv };
ENUM_NAMES(SfxCueSheetType, None, Button, Battle, Gacha, Home, Training, Adv)
enum class AmbienceCueSheetType : int32_t { None, Ambience };
ENUM_NAMES(AmbienceCueSheetType, None, Ambience)

}  // namespace engine_core::sounds
