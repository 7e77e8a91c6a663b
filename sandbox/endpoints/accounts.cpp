#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/endpoints/version.h"
#include "platform/data/crypto.h"
#include "platform/device/device.h"
#include "sandbox/call.h"

using namespace sandbox;

namespace {

// Begins a session of the player, who is told its id this once.
template <class Reply>
void LogIn(Call& call, Player& player, Reply& reply) {
    reply.sessionId = platform::NewGuid();
    player.sessionDigest = Players::DigestOf(reply.sessionId);
    reply.loginId = player.loginId;
    reply.uMasterId = player.user.uMasterId;
    call.player = &player;
}

}  // namespace

ANSWER_TO_ANYONE(VersionGetAppVer) {
    reply.minimum = "1.0.0";
    reply.latest = platform::Device::Info().applicationVersion;
    reply.preview = "0.0.0";
}

ANSWER_TO_ANYONE(UserCreate) {
    Player& player = call.players.Create();
    reply.appToken = platform::ToHex(platform::SecureBytes(32));
    player.appTokenDigest = Players::DigestOf(reply.appToken);
    player.loginId = platform::NewGuid();
    player.createdAt = player.lastLoginAt = call.Now();
    player.user.name = post.name;
    player.user.gender = post.gender;
    LogIn(call, player, reply);
}

ANSWER_TO_ANYONE(UserLogin) {
    Player* player = call.players.FindByAppToken(post.appToken);
    if (!player) throw Refusal{1006, "This player is unknown here."};
    reply.lastLoginAt = player->lastLoginAt;
    reply.createdAt = player->createdAt;
    player->lastLoginAt = call.Now();
    LogIn(call, *player, reply);
}

ANSWER(UserGetData) {
    reply.user = call.player->user;
}
