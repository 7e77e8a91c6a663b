#include "sandbox/players.h"

#include "platform/data/crypto.h"
#include "platform/data/json.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

template <class Test>
Player* Find(std::map<int64_t, Player>& players, Test test) {
    for (auto& [id, player] : players) {
        if (test(player)) return &player;
    }
    return nullptr;
}

}  // namespace

Players::Players(std::string folder) : folder(std::move(folder)) {
    if (this->folder.empty()) return;
    for (const std::string& name : Files::FileNames(this->folder)) {
        auto id = ParseInteger(WithoutSuffix(name, ".json"));
        if (!id) continue;
        nextId = std::max(nextId, *id + 1);
        std::string path = Files::Join(this->folder, name);
        try {
            players[*id] = ReadJson<Player>(Files::ReadText(path), path);
        } catch (const FormatError& error) {
            // One damaged file costs one player, and stays for whoever can mend it.
            Log::Error("Sandbox: " + error.Text());
        }
    }
}

Player& Players::Create() {
    int64_t id = nextId++;
    const char* file = "sandbox/world/starter.json";
    auto player = ReadJson<Player>(Files::ReadText(file), file);
    player.user.uMasterId = id;
    // No two players have anything of the same id.
    int64_t firstId = id * 1000;
    for (auto& character : player.characters) {
        character.id += firstId;
        character.uMasterId = id;
    }
    for (auto& character : player.trainedCharacters) {
        character.id += firstId;
        character.uMasterId = id;
    }
    for (auto& deck : player.decks) {
        for (auto& member : deck.memberIdList) {
            if (!networking::DeckBase::IsEmptyMemberIdElement(member)) member.l[1] += firstId;
        }
    }
    return players[id] = std::move(player);
}

Player* Players::FindByAppToken(std::string_view appToken) {
    if (appToken.empty()) return nullptr;
    return Find(players,
                [digest = DigestOf(appToken)](const Player& player) { return player.appTokenDigest == digest; });
}

Player* Players::FindBySession(std::string_view loginId, std::string_view sessionId) {
    if (loginId.empty() || sessionId.empty()) return nullptr;
    return Find(players, [&, digest = DigestOf(sessionId)](const Player& player) {
        return player.loginId == loginId && player.sessionDigest == digest;
    });
}

void Players::Save(const Player& player) {
    if (folder.empty()) return;
    std::string text = WriteJson(player);
    std::string& last = saved[player.user.uMasterId];
    if (text == last) return;
    Files::Write(PathOf(player), text);
    last = std::move(text);
}

void Players::Delete(const Player& player) {
    if (!folder.empty()) Files::Delete(PathOf(player));
    players.erase(player.user.uMasterId);
}

std::string Players::DigestOf(std::string_view token) {
    return ToHex(Sha256(token));
}

std::string Players::PathOf(const Player& player) const {
    return Files::Join(folder, std::to_string(player.user.uMasterId) + ".json");
}

}  // namespace sandbox
