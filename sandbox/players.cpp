#include "sandbox/players.h"

#include "platform/data/crypto.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "sandbox/decks.h"
#include "sandbox/veteran.h"

namespace sandbox {

using namespace platform;

namespace {

template <class Test>
Player* FindWhere(std::map<int64_t, Player>& players, Test test) {
    for (auto& [id, player] : players) {
        if (test(player.Get<Account>())) return &player;
    }
    return nullptr;
}

}  // namespace

Players::Players(std::string folder, bool beginWithVeterans)
    : folder(std::move(folder)), beginWithVeterans(beginWithVeterans) {
    if (this->folder.empty()) return;
    for (const std::string& name : Files::FileNames(this->folder)) {
        if (auto id = ParseInteger(WithoutSuffix(name, ".json"))) Add(*id);
    }
    for (const std::string& name : Files::FolderNames(this->folder)) {
        if (auto id = ParseInteger(name)) Add(*id);
    }
}

void Players::Add(int64_t id) {
    nextId = std::max(nextId, id + 1);
    try {
        Player player(id, FolderOf(id));
        // Players were once a file each.
        std::string file = FolderOf(id) + ".json";
        if (Files::Exists(file)) {
            player.Restore(Files::ReadText(file), file);
            player.Keep();
            Files::Delete(file);
        }
        player.Get<Account>();
        players.emplace(id, std::move(player));
    } catch (const Error& error) {
        // One file that is damaged or can't be written costs one player, and stays for whoever can mend it.
        Log::Error("Sandbox: " + error.Text());
    }
}

Player& Players::Create() {
    int64_t id = nextId++;
    Player& player = players.emplace(id, Player(id, FolderOf(id))).first->second;
    player.BeginWith("sandbox/world/starter.json");
    networking::DeckBase& team = player.Edit<Decks>().decks.First();
    RateFormation(player, team);
    TakeBest(player, team);
    if (beginWithVeterans) MakeVeteran(player);
    return player;
}

Player* Players::FindByAppToken(std::string_view appToken) {
    if (appToken.empty()) return nullptr;
    return FindWhere(
        players, [digest = DigestOf(appToken)](const Account& account) { return account.appTokenDigest == digest; });
}

Player* Players::Find(int64_t id) {
    auto found = players.find(id);
    return found == players.end() ? nullptr : &found->second;
}

Player* Players::FindByTransferId(std::string_view transferIdOrMail) {
    // People type "2qxpj75q" for "2QXP-J75Q".
    auto lettersOf = [](std::string id) {
        std::erase(id, '-');
        return id;
    };
    std::string letters = lettersOf(std::string(transferIdOrMail));
    if (letters.empty()) return nullptr;
    return FindWhere(players, [&](const Account& account) {
        return platform::EqualsIgnoringCase(lettersOf(account.transferId), letters) ||
               account.mailAddress == transferIdOrMail;
    });
}

Player* Players::FindByLink(const PlatformLink& link) {
    return FindWhere(players, [&](const Account& account) {
        return account.platformLinks.Any([&](const PlatformLink& own) {
            return own.authType == link.authType && own.tokenDigest == link.tokenDigest;
        });
    });
}

Player* Players::FindByWebsiteToken(std::string_view token) {
    if (token.empty()) return nullptr;
    return FindWhere(
        players, [digest = DigestOf(token)](const Account& account) { return account.websiteTokenDigest == digest; });
}

Player* Players::FindBySession(std::string_view loginId, std::string_view sessionId) {
    if (loginId.empty() || sessionId.empty()) return nullptr;
    return FindWhere(players, [&, digest = DigestOf(sessionId)](const Account& account) {
        return account.loginId == loginId && account.sessionDigest == digest;
    });
}

void Players::Delete(const Player& player) {
    if (!folder.empty()) Files::DeleteFolder(FolderOf(player.Id()));
    players.erase(player.Id());
}

std::string Players::DigestOf(std::string_view token) {
    return ToHex(Sha256(token));
}

std::string Players::FolderOf(int64_t id) const {
    return folder.empty() ? "" : Files::Join(folder, std::to_string(id));
}

}  // namespace sandbox
