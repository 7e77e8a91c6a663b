#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// The kinds of lines in a chat, with the server's numbers. The text of a stamp is the stamp's id.
enum class MessageType : int64_t { None, Message, Stamp, System };
enum class ChatReadFlag : int64_t { Viewed = 1, NotViewed = 2 };

// The receivers of a cheer, with the server's numbers.
enum class CheerGroup : int64_t { OnePlayer = 0, Followed = 1, Guild = 3 };

}  // namespace engine_core::common_data
