#pragma once

#include "platform/record.h"

namespace engine_core::sounds {

// The name is also the category that has its own volume.
ENUM(SoundType, Music, Sfx, Voice, Ambience)

// Sheets of cues by name.
ENUM(MusicCueSheetType, Splash, OP, Title, Home, Gacha, GvG, Battle, Training)
ENUM(SfxCueSheetType, None, Button, Battle, Gacha, Home, Training, Adv)
ENUM(AmbienceCueSheetType, None, Ambience)

}  // namespace engine_core::sounds
