#pragma once

#include "framework/master_data/master_container.h"
#include "framework/master_data/master_download.h"

namespace framework {

struct MasterManagerSetting {
    // Only their hashes show in the file system.
    std::string masterDataDirectory = "MasterData";
    std::string masterSaveDataFileName = "MasterSaveData";
    FileKey saveKey;
    int32_t runTaskLimit = 6;
};

struct MasterSaveData {
    int64_t masterVersion = 0;
};
RECORD(MasterSaveData, masterVersion)

// Keeps the server's tables on the device: one encrypted file each, and a record of their version.
//
// Tables are replaced as a whole: loading and downloading make new ones on worker threads, and the game sees them when
// all is complete. Whatever is damaged costs a download and nothing else.
class MasterManagerBase : public Object {
public:
    // Loads all tables at the start of the game. If that fails, all master data is deleted, and the next login
    // downloads it.
    Task<> PrepareAsync(CancellationToken token);
    // Asks the server whether its tables are others than ours, and fetches what has changed. The tables stay as they
    // were if that fails.
    Task<> DownloadMaster(CancellationToken token);
    void DeleteMaster();

    // Of the tables on the device; 0 before they are loaded.
    int64_t Version() const { return saveData.ValueOr({}).masterVersion; }

    // All tables, loaded or not.
    std::vector<const MasterTable*> Tables() const;

protected:
    using MakeContainer = Ref<MasterContainer> (*)();
    using Containers = std::vector<Ref<MasterContainer>>;

    MasterManagerBase(MasterManagerSetting setting, std::vector<MakeContainer> tables);

    // The table of that place in the list. One that isn't loaded yet is loaded now.
    MasterContainer& ContainerAt(size_t index) {
        return containers[index].get() ? *containers[index] : LoadContainer(index);
    }

private:
    MasterContainer& LoadContainer(size_t index);
    Task<Containers> LoadAll(CancellationToken token) const;
    Task<Containers> DownloadAll(MasterVersionInfo info, CancellationToken token);
    using Step = void (MasterContainer::*)(const std::string& directory, const FileKey& key);
    // Ends when all workers have ended, also after a failure or a cancellation.
    Task<> OnWorkers(Containers work, Step step, const char* failureText, CancellationToken token) const;
    MasterSaveData LoadMasterSaveData() const;
    std::string SaveDataPath() const;

    const MasterManagerSetting setting;
    const std::vector<MakeContainer> tables;
    const std::string directory;
    Containers containers;
    Optional<MasterSaveData> saveData;
};

}  // namespace framework
