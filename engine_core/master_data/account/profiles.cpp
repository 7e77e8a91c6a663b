/*
 * Supplies the definitions for the tables of profile decorations, one for each MASTER_TABLE line
 * in the header.
 */
#include "engine_core/master_data/account/profiles.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Emblem)
DEFINE_MASTER_TABLE(Icon)
DEFINE_MASTER_TABLE(ProfileBackground)
DEFINE_MASTER_TABLE(ProfileChara)
DEFINE_MASTER_TABLE(ProfileFrame)
DEFINE_MASTER_TABLE(ProfilePart)
DEFINE_MASTER_TABLE(Title)

}  // namespace engine_core::master_data
