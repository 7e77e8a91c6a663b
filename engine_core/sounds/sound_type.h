#pragma once

#include "platform/record.h"

namespace engine_core::sounds {

// The kinds of sounds. Each has a volume of its own.
ENUM(SoundType, Music, Sfx, Voice, Ambience)

// The names of the sheets of sounds.
ENUM(MusicCueSheetType, Splash, OP, Title, Home, Gacha, GvG, Battle, Training)
ENUM(SfxCueSheetType, None, Button, Battle, Gacha, Home, Training, Adv)
ENUM(AmbienceCueSheetType, None, Ambience)

}  // namespace engine_core::sounds
