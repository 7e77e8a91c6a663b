#pragma once

#include "engine_core/networking/records/users/users.h"
#include "sandbox/player.h"

namespace sandbox {

namespace networking = engine_core::networking;

// How a player is recognised. Tokens are kept as digests only.
struct Account {
    std::string appTokenDigest;
    std::string sessionDigest;
    std::string loginId;
    std::string createdAt;
    std::string lastLoginAt;
};
RECORD(Account, appTokenDigest, sessionDigest, loginId, createdAt, lastLoginAt)
PLAYER_PART(Account, "account")

struct Profile {
    networking::UserLoggedIn user;

    void Begin(int64_t playerId) { user.uMasterId = playerId; }
};
RECORD(Profile, user)
PLAYER_PART(Profile, "profile")

}  // namespace sandbox
