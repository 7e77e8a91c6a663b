#include "engine_core/master_data/characters/voices.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaLibraryVoice)
DEFINE_MASTER_TABLE(CharaLibraryVoiceEffect)

}  // namespace engine_core::master_data
