#include "engine_core/networking/endpoints/user.h"
#include "platform/data/crypto.h"
#include "platform/data/text.h"
#include "sandbox/call.h"

namespace sandbox {

namespace {

constexpr size_t ShortestPassword = 5;
constexpr size_t LongestPassword = 64;
constexpr int64_t MostWrongTries = 5;

// "K7QM-42XD": nothing that can be mistaken for something else.
std::string MakeTransferId() {
    constexpr std::string_view letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    std::string id;
    for (char byte : platform::SecureBytes(8)) {
        if (id.size() == 4) id += '-';
        id += letters[static_cast<uint8_t>(byte) % letters.size()];
    }
    return id;
}

std::string PasswordDigest(const Player& player, const std::string& password) {
    return Players::DigestOf(std::to_string(player.Id()) + ' ' + password);
}

}  // namespace

ANSWER(UserGetTransferSetting) {
    if (call.player->Get<Account>().transferId.empty()) call.player->Edit<Account>().transferId = MakeTransferId();
    const Account& account = call.player->Get<Account>();
    reply.loginId = account.transferId;
    reply.hasPassword = account.transferPasswordDigest.empty() ? "false" : "true";
}

ANSWER(UserChangeTransferPassword) {
    if (post.newPassword.size() < ShortestPassword || post.newPassword.size() > LongestPassword) {
        throw Refusal{2014, call.In({"このパスワードは使えません。", "This password can't be used."})};
    }
    auto& account = call.player->Edit<Account>();
    account.transferPasswordDigest = PasswordDigest(*call.player, post.newPassword);
    account.wrongTransferTries = 0;
}

// From then on the device that the player had before is logged out. After some wrong tries the password is void.
ANSWER_TO_ANYONE(UserTransfer) {
    Refusal refusal{2014,
                    call.In({"ログインIDまたはパスワードが違います。", "The login ID or the password is wrong."})};
    Player* player = call.players.FindByTransferId(post.loginId);
    if (!player || player->Get<Account>().transferPasswordDigest.empty()) throw refusal;
    auto& account = player->Edit<Account>();
    if (account.transferPasswordDigest != PasswordDigest(*player, post.password)) {
        if (++account.wrongTransferTries >= MostWrongTries) account.transferPasswordDigest.clear();
        player->Keep();
        throw refusal;
    }
    reply.appToken = platform::ToHex(platform::SecureBytes(32));
    account.appTokenDigest = Players::DigestOf(reply.appToken);
    account.sessionDigest.clear();
    account.transferPasswordDigest.clear();
    call.player = player;
}

}  // namespace sandbox
