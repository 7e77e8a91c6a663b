/*
 * Supplies the definitions for the chat tables that the header declares with MASTER_TABLE.
 */
#include "engine_core/master_data/account/chat.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ChatReaction)
DEFINE_MASTER_TABLE(ChatRoomTag)
DEFINE_MASTER_TABLE(ChatStamp)

}  // namespace engine_core::master_data
