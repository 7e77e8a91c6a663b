#pragma once

#include "engine_core/networking/records/users/users.h"

namespace sandbox {

namespace networking = engine_core::networking;
using platform::List;
using platform::Optional;

// What the server keeps of one player.
struct Player {
    // Tokens are kept as digests only.
    std::string appTokenDigest;
    std::string sessionDigest;
    std::string loginId;
    std::string createdAt;
    std::string lastLoginAt;
    networking::UserLoggedIn user;
};
RECORD(Player, appTokenDigest, sessionDigest, loginId, createdAt, lastLoginAt, user)

}  // namespace sandbox
