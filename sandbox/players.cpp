#include "sandbox/players.h"

#include "platform/data/crypto.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "sandbox/decks.h"
#include "sandbox/veteran.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* WorldFolder = "world";

// No id is given twice, even if its player has left.
struct Register {
    int64_t lastPlayerId = 100'000;
};
RECORD(Register, lastPlayerId)
WORLD_PART(Register, "register")

template <class Test>
Player* FindWhere(std::map<int64_t, Player>& players, Test test) {
    for (auto& [id, player] : players) {
        if (test(player.Get<Account>())) return &player;
    }
    return nullptr;
}

}  // namespace

Players::Players(std::string folder, Beginner beginner)
    : folder(std::move(folder)), beginner(beginner), journal(this->folder), world(FolderOf(WorldFolder)) {
    if (this->folder.empty()) return;
    List<std::string> outdated;
    for (const std::string& name : Files::FileNames(this->folder)) {
        if (auto id = ParseInteger(WithoutSuffix(name, ".json"))) Restore(*id, outdated);
    }
    for (const std::string& name : Files::FolderNames(this->folder)) {
        if (auto id = ParseInteger(name)) Restore(*id, outdated);
    }
    const Changes last = journal.Read();
    int64_t lastId = world.Get<Register>().lastPlayerId;
    for (int64_t id : last.deletedPlayers) {
        players.erase(id);
        gone.insert(id);
        lastId = std::max(lastId, id);
    }
    for (const auto& [owner, parts] : last.parts) {
        if (owner == WorldFolder)
            world.AddUnwritten(parts);
        else if (auto id = ParseInteger(owner))
            players.try_emplace(*id, *id, FolderOf(owner)).first->second.AddUnwritten(parts);
    }
    if (WriteParts()) {
        for (const std::string& path : outdated) Files::Delete(path);
    }
    std::erase_if(players, [&](const auto& entry) {
        lastId = std::max(lastId, entry.first);
        try {
            entry.second.template Get<Account>();
            return false;
        } catch (const Error& error) {
            // One file that is damaged or can't be read costs one player, and stays for whoever can mend it.
            Log::Error("Sandbox: " + error.Text());
            return true;
        }
    });
    world.Edit<Register>().lastPlayerId = std::max(lastId, world.Get<Register>().lastPlayerId);
    world.Accept(world.Edited());
}

Players::~Players() {
    Undo();
    WriteParts();
}

void Players::Restore(int64_t id, List<std::string>& outdated) {
    const std::string own = FolderOf(std::to_string(id));
    Player& player = players.try_emplace(id, id, own).first->second;
    // Players were once a file each, and then had a journal each.
    const std::string file = own + ".json", changes = Files::Join(own, "changes.json");
    for (const std::string& path : {file, changes}) {
        if (!Files::Exists(path)) continue;
        try {
            if (path == file) {
                player.Restore(Files::ReadText(path), path);
                player.Accept(player.Edited());
            } else {
                player.AddUnwritten(ReadJsonFile<PartTexts>(path));
            }
            outdated.Add(path);
        } catch (const Error& error) {
            Log::Error("Sandbox: " + error.Text());
            if (path == file) {
                players.erase(id);
                return;
            }
        }
    }
}

bool Players::IsEdited() const {
    return !deleted.empty() || world.IsEdited() ||
           std::ranges::any_of(players, [](const auto& entry) { return entry.second.IsEdited(); });
}

void Players::Keep() {
    Changes changes;
    if (world.IsEdited()) changes.parts.Set(WorldFolder, world.Edited());
    for (const auto& [id, player] : players) {
        if (player.IsEdited() && !deleted.contains(id)) changes.parts.Set(std::to_string(id), player.Edited());
    }
    for (int64_t id : deleted) changes.deletedPlayers.Add(id);
    if (changes.IsEmpty()) return;
    journal.Add(changes);

    for (const auto& [owner, parts] : changes.parts) {
        if (owner == WorldFolder)
            world.Accept(parts);
        else
            players.at(*ParseInteger(owner)).Accept(parts);
    }
    for (int64_t id : deleted) players.erase(id);
    gone.merge(deleted);
    deleted.clear();
    created.clear();
    if (journal.IsLong()) WriteParts();
}

void Players::Undo() {
    deleted.clear();
    for (int64_t id : created) players.erase(id);
    created.clear();
    world.Undo();
    for (auto& [id, player] : players) player.Undo();
}

bool Players::WriteParts() {
    if (folder.empty()) return true;
    try {
        List<std::string> written;
        for (int64_t id : gone) Files::DeleteFolder(FolderOf(std::to_string(id)));
        world.Write(written);
        for (const auto& [id, player] : players) player.Write(written);
        if (!written.IsEmpty() || !gone.empty()) written.Add(folder);
        for (const std::string& path : written) Disk::Sync(path);
        journal.End();
        gone.clear();
        world.SetWritten();
        for (auto& [id, player] : players) player.SetWritten();
        return true;
    } catch (const std::exception& error) {
        Log::Warning("Sandbox: still to be written: " + std::string(error.what()));
        return false;
    }
}

Player& Players::Create() {
    const int64_t id = ++world.Edit<Register>().lastPlayerId;
    Player& player = players.try_emplace(id, id, FolderOf(std::to_string(id))).first->second;
    created.insert(id);
    const bool isNew = beginner == Beginner::Newcomer || beginner == Beginner::Graduate;
    player.BeginWith(isNew ? "sandbox/world/newcomer.json" : "sandbox/world/starter.json");
    networking::DeckBase& team = player.Edit<Decks>().decks.First();
    RateFormation(player, team);
    TakeBest(player, team);
    if (beginner == Beginner::Veteran) MakeVeteran(player);
    return player;
}

Player* Players::FindByAppToken(std::string_view appToken) {
    if (appToken.empty()) return nullptr;
    return FindWhere(
        players, [digest = DigestOf(appToken)](const Account& account) { return account.appTokenDigest == digest; });
}

Player* Players::Find(int64_t id) {
    auto found = players.find(id);
    return found == players.end() || deleted.contains(id) ? nullptr : &found->second;
}

List<const Player*> Players::All() const {
    List<const Player*> all;
    for (const auto& [id, player] : players) {
        if (!deleted.contains(id)) all.Add(&player);
    }
    return all;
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
    deleted.insert(player.Id());
}

std::string Players::DigestOf(std::string_view token) {
    return ToHex(Sha256(token));
}

std::string Players::FolderOf(std::string_view owner) const {
    return folder.empty() ? "" : Files::Join(folder, owner);
}

}  // namespace sandbox
