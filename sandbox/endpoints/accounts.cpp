#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/endpoints/version.h"
#include "platform/data/crypto.h"
#include "platform/device/device.h"
#include "platform/device/files.h"
#include "sandbox/call.h"

using namespace sandbox;

namespace {

struct Gift {
    LocalText message;
    List<networking::PrizeJsonWrap> prizeJson;
};
RECORD(Gift, message, prizeJson)

void AddWelcomeGifts(const Call& call, Player& player) {
    const char* file = "sandbox/world/welcome_gifts.json";
    for (const Gift& gift : platform::ReadJson<List<Gift>>(platform::Files::ReadText(file), file)) {
        networking::GiftUnreceived added;
        added.uGiftBoxId = player.user.uMasterId * 1000 + player.gifts.Count() + 1;
        added.expireAt = call.Date(call.now.AddDays(30));
        added.isReceivable = true;
        added.message = call.In(gift.message);
        added.prizeJson = gift.prizeJson;
        player.gifts.Add(std::move(added));
    }
}

// Begins a session of the player, who is told its id this once.
template <class Reply>
void LogIn(Call& call, Player& player, Reply& reply) {
    reply.sessionId = platform::NewGuid();
    player.sessionDigest = Players::DigestOf(reply.sessionId);
    player.lastLoginAt = call.Date(call.now);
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
    player.createdAt = call.Date(call.now);
    // Clients create users before anybody was asked for a name.
    player.user.name = call.In({"新人監督", "Rookie Coach"});
    player.user.gender = post.gender;
    player.user.friendCode = std::to_string(player.user.uMasterId * 7919 % 900'000'000 + 100'000'000);
    for (auto& energy : player.energies) energy.staminaCuredAt = player.createdAt;
    AddWelcomeGifts(call, player);
    LogIn(call, player, reply);
}

ANSWER_TO_ANYONE(UserLogin) {
    Player* player = call.players.FindByAppToken(post.appToken);
    if (!player) {
        throw Refusal{
            1006,
            call.In({"このプレイヤーは見つかりませんでした。\nメニューでアカウントを削除すると、最初から始められます。",
                     "This player is unknown here.\nDelete the account in the menu to start over."})};
    }
    reply.lastLoginAt = player->lastLoginAt;
    reply.createdAt = player->createdAt;
    LogIn(call, *player, reply);
}

ANSWER(UserGenerateOneTimeToken) {
    reply.oneTimeToken = platform::ToHex(platform::SecureBytes(16));
}

ANSWER(UserWithdraw) {
    call.players.Delete(*std::exchange(call.player, nullptr));
}
