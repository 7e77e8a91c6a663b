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

void Rename(const std::string& from, const std::string& to) {
    std::filesystem::rename(from, to);
    Disk::Sync(std::filesystem::path(to).parent_path().string());
}

bool IsTaken(const std::string& path) {
    return std::filesystem::exists(std::filesystem::symlink_status(path));
}

// Whether this is a new folder that a killed server has left. Another program's folder can have the same name.
bool IsUnfinished(const std::string& folder) {
    static const std::set<std::string> own{"players.db", "players.db-journal", "players.db-shm", "players.db-wal",
                                           "players.db.new~"};
    if (!std::filesystem::is_directory(std::filesystem::symlink_status(folder))) return false;
    return std::ranges::all_of(std::filesystem::directory_iterator(folder), [](const auto& entry) {
        return entry.symlink_status().type() == std::filesystem::file_type::regular &&
               own.contains(entry.path().filename().string());
    });
}

// The folder in which a new database is made.
std::string NewOf(const std::string& folder) {
    std::string name = folder + ".new";
    for (int number = 2; IsTaken(name) && !IsUnfinished(name); ++number)
        name = folder + ".new" + std::to_string(number);
    return name;
}

// Replaces a folder by a new one, and keeps the old one under another name. If the server is killed meanwhile, the next
// start begins again or finishes it.
void Replace(const std::string& folder, const std::string& kept, const std::function<void(PartStore&)>& fill) {
    const std::string fresh = NewOf(folder);
    Files::DeleteFolder(fresh);
    {
        PartStore store(PathIn(fresh));
        store.Change([&] { fill(store); });
    }
    SetAside(folder, kept);
    Rename(fresh, folder);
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

void SetAside(const std::string& path, const std::string& kept) {
    std::string name = kept;
    for (int number = 2; IsTaken(name); ++number) name = kept + std::to_string(number);
    Log::Warning("Sandbox: " + path + " is damaged or old, and goes to " + name);
    Rename(path, name);
}

std::unique_ptr<PartStore> OpenStore(const std::string& folder) {
    if (folder.empty()) return std::make_unique<PartStore>("");
    const std::string damaged = folder + ".damaged";
    if (Files::Exists(folder)) SetAside(folder, damaged);
    if (!Files::FolderExists(folder)) {
        // Either a server was killed just before this step, or there has never been one here.
        const std::string fresh = NewOf(folder);
        Files::CreateFolder(fresh);
        Rename(fresh, folder);
    }
    // All folders with such a name are in the place of a file.
    for (const std::string& name : Files::FolderNames(folder)) {
        if (name.starts_with("players.")) SetAside(Files::Join(folder, name), damaged);
    }
    if (!Files::Exists(PathIn(folder)) && HasOldFolders(folder))
        Replace(folder, folder + ".old", [&](PartStore& store) { TakeOldFolders(store, folder); });
    if (auto store = OpenWhole(folder)) return store;
    Replace(folder, damaged, [&](PartStore& store) { Repair(store, PathIn(folder), CopyIn(folder)); });
    return std::make_unique<PartStore>(PathIn(folder));
}

void CopyStore(const PartStore& store, const std::string& folder) {
    try {
        if (!store.IsWhole()) throw DamageError(PathIn(folder) + " is damaged");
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
