#pragma once

#include "engine_core/sounds/voice_cues.h"

namespace engine_core::sounds {

// The line of a row of the tables. It is in the sheet of this character, who usually speaks it.
VoiceLine GetVoiceLine(const master_data::CharaLibraryVoiceMasterObject& voice, int64_t sheetCharacterMId,
                       CharaParentDigitType digitType);

}  // namespace engine_core::sounds
