#include "sandbox/storage/repair.h"

#include "sandbox/account.h"
#include "sandbox/storage/register.h"

namespace sandbox {

using namespace platform;

namespace {

// Ids to leave out after a repair: players may have come and gone without a trace, and nobody may get their ids.
constexpr int64_t IdsToSkip = 1000;

// Whether other parts of the world have to come from the same source. Parts with an id aren't listed.
bool HasTies(std::string_view name) {
    return std::ranges::any_of(WorldPart::All(),
                               [&](const WorldPart* part) { return part->name == name && !part->standsAlone; });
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
        copied[WorldId], [&](const std::string& name) { return !HasTies(name) || world.contains(name); });
    for (const auto& [name, json] : world) {
        if (!knowsClubs && HasTies(name)) continue;
        store.Write(WorldId, name, json);
        copied[WorldId].erase(name);
    }
    std::string names;
    for (const auto& [owner, parts] : copied) {
        for (const std::string& name : parts) names += " " + std::to_string(owner) + "/" + name;
    }
    if (!isReadable) names = " all";
    if (!names.empty()) Log::Warning("Sandbox: as they were at the last start or end:" + names);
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
