/*
 * Defines the six tables declared in the header, one DEFINE_MASTER_TABLE line for each.
 */
#include "engine_core/master_data/characters/appearances.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaLevelPrize)
DEFINE_MASTER_TABLE(CharaLibraryProfile)
DEFINE_MASTER_TABLE(CharaSeasonActive)
DEFINE_MASTER_TABLE(CharaSkin)
DEFINE_MASTER_TABLE(CharaSkinBind)
DEFINE_MASTER_TABLE(SkillChara)

}  // namespace engine_core::master_data
