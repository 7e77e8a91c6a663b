#include "sandbox/storage/repair.h"

#include "sandbox/account.h"
#include "sandbox/storage/register.h"

namespace sandbox {

using namespace platform;

namespace {

// Ids to leave out after a repair: players may have come and gone without a trace, and nobody may get their ids.
constexpr int64_t IdsToSkip = 1000;

// Whether a part of the world can be repaired by itself. Most parts are about clubs and name each other, so they must
// come from one source.
bool StandsAlone(std::string_view name) {
    return name == "clock" || name == "register" || name == "store" || name.starts_with("club_chat/");
}

}  // namespace

void Repair(PartStore& store, const std::string& damaged, const std::string& copy) {
    PartStore::Names copied;
    PartStore::ReadDamaged(copy, [&](int64_t owner, std::string_view name, std::string_view json) {
        store.Write(owner, name, json);
        copied[owner].emplace(name);
    });
    std::map<std::string, std::string> world;
    bool isReadable = false;
    PartStore::ReadDamaged(damaged, [&](int64_t owner, std::string_view name, std::string_view json) {
        isReadable = true;
        if (owner == WorldId) {
            world.emplace(name, json);
        } else {
            store.Write(owner, name, json);
            copied[owner].erase(std::string(name));
        }
    });
    const bool knowsClubs = std::ranges::all_of(
        copied[WorldId], [&](const std::string& name) { return StandsAlone(name) || world.contains(name); });
    for (const auto& [name, json] : world) {
        if (!knowsClubs && !StandsAlone(name)) continue;
        store.Write(WorldId, name, json);
        copied[WorldId].erase(name);
    }
    std::string names;
    for (const auto& [owner, parts] : copied) {
        for (const std::string& name : parts) names += " " + std::to_string(owner) + "/" + name;
    }
    if (!isReadable) names = " all";
    if (!names.empty()) Log::Warning("Sandbox: as they were at the last start:" + names);
    if (copied[WorldId].contains(RegisterPart.name)) {
        World known(&store);
        known.Edit<Register>().lastPlayerId += IdsToSkip;
        known.Store();
    }
    BeginLostParts(store);
}

void BeginLostParts(PartStore& store) {
    PartStore::Names stored = store.All();
    World world(&store);
    const std::set<std::string> parts = stored[WorldId];
    world.BeginMissing(parts, true);
    int64_t& lastId = world.Edit<Register>().lastPlayerId;
    const int64_t highestId = stored.rbegin()->first;
    if (!parts.contains(RegisterPart.name) || lastId < highestId) lastId = std::max(lastId, highestId) + IdsToSkip;
    world.Store();
    stored.erase(WorldId);
    for (const auto& [id, names] : stored) {
        if (names.contains(AccountPart.name)) {
            Player player(id, &store);
            player.BeginMissing(names, true);
            player.Store();
        } else {
            Log::Error("Sandbox: player " + std::to_string(id) + " is lost, with his account");
            store.Remove(id);
        }
    }
}

}  // namespace sandbox
