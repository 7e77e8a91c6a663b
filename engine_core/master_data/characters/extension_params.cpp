/*
 * Defines the tables that extension_params.h declares; the names in both files have to match.
 */
#include "engine_core/master_data/characters/extension_params.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaExtensionParam)
DEFINE_MASTER_TABLE(ExtensionParamDefinition)
DEFINE_MASTER_TABLE(FactionTag)
DEFINE_MASTER_TABLE(FactionTagSpeech)

}  // namespace engine_core::master_data
