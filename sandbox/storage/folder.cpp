#include "sandbox/storage/folder.h"

#include <filesystem>

#include "platform/device/disk.h"
#include "platform/device/files.h"
#include "sandbox/storage/old_folders.h"
#include "sandbox/storage/repair.h"

namespace sandbox {

using namespace platform;

namespace {

std::string PathIn(const std::string& folder) {
    return Files::Join(folder, "players.db");
}

std::string CopyIn(const std::string& folder) {
    return Files::Join(folder, "players.copy.db");
}

std::string NewOf(const std::string& folder) {
    return folder + ".new";
}

void Rename(const std::string& from, const std::string& to) {
    std::filesystem::rename(from, to);
    Disk::Sync(std::filesystem::path(to).parent_path().string());
}

// Replaces a folder by a new one, and renames the old one to `kept`. If the server is killed meanwhile, the next start
// begins again or finishes it.
void Replace(const std::string& folder, const std::string& kept, const std::function<void(PartStore&)>& fill) {
    Log::Warning("Sandbox: " + folder + " is made anew. What was there goes to " + kept);
    Files::DeleteFolder(NewOf(folder));
    {
        PartStore store(PathIn(NewOf(folder)));
        store.Change([&] { fill(store); });
    }
    Files::DeleteFolder(kept);
    Rename(folder, kept);
    Rename(NewOf(folder), folder);
}

// Opens the database. Null if it is damaged or missing.
std::unique_ptr<PartStore> OpenWhole(const std::string& folder) {
    try {
        auto store = std::make_unique<PartStore>(PathIn(folder));
        const bool isLost = store->All().empty() && Files::Exists(CopyIn(folder));
        if (!isLost && store->IsWhole()) return store;
    } catch (const DamageError& error) {
        Log::Warning("Sandbox: " + error.Text());
    }
    return nullptr;
}

}  // namespace

std::unique_ptr<PartStore> OpenStore(const std::string& folder) {
    if (folder.empty()) return std::make_unique<PartStore>("");
    if (!Files::FolderExists(folder)) {
        // Either a server was killed just before this step, or there has never been one here.
        Files::CreateFolder(NewOf(folder));
        Rename(NewOf(folder), folder);
    }
    if (!Files::Exists(PathIn(folder)) && HasOldFolders(folder))
        Replace(folder, folder + ".old", [&](PartStore& store) { TakeOldFolders(store, folder); });
    if (auto store = OpenWhole(folder)) return store;
    Replace(folder, folder + ".damaged", [&](PartStore& store) { Repair(store, PathIn(folder), CopyIn(folder)); });
    return std::make_unique<PartStore>(PathIn(folder));
}

void CopyStore(const PartStore& store, const std::string& folder) {
    try {
        store.CopyTo(CopyIn(folder));
    } catch (const std::exception& error) {
        // A failure does no harm: the last copy is still there.
        Log::Warning(std::string("Sandbox: no new copy: ") + error.what());
    }
}

void RemoveFromCopy(const std::string& folder, const std::set<int64_t>& owners) {
    if (owners.empty() || !Files::Exists(CopyIn(folder))) return;
    try {
        PartStore copy(CopyIn(folder));
        copy.Change([&] {
            for (int64_t owner : owners) copy.Remove(owner);
        });
    } catch (const std::exception& error) {
        // A failure does little harm: the next start makes a new copy.
        Log::Warning(std::string("Sandbox: the copy still has who has left: ") + error.what());
    }
}

}  // namespace sandbox
