#pragma once

#include "framework/master_data/master_container.h"
#include "framework/master_data/master_download.h"

namespace framework {

struct MasterManagerSetting {
    // The names of folder and file. The file system shows only their hashes.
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
// Tables are replaced together: loading and downloading make new ones on worker threads, and the game gets them when
// all are complete. Damaged files only cost a new download.
class MasterManagerBase : public Object {
public:
    // Loads all tables at the start of the game. If that fails, all master data is deleted, and the next login
    // downloads it.
    Task<> PrepareAsync(CancellationToken token);
    // Asks the server for new tables, and downloads what has changed. After a failure the old tables stay.
    Task<> DownloadMaster(CancellationToken token);
    void DeleteMaster();

    // The version of the tables on the device; 0 before they are loaded.
    int64_t Version() const { return saveData.ValueOr({}).masterVersion; }

    // All tables, loaded or not.
    std::vector<const MasterTable*> Tables() const;

protected:
    using MakeContainer = Ref<MasterContainer> (*)();
    using Containers = std::vector<Ref<MasterContainer>>;

    MasterManagerBase(MasterManagerSetting setting, std::vector<MakeContainer> tables);

    // The table at this index. If it isn't loaded yet, it is loaded now.
    MasterContainer& ContainerAt(size_t index) {
        return containers[index].get() ? *containers[index] : LoadContainer(index);
    }

private:
    MasterContainer& LoadContainer(size_t index);
    Task<Containers> LoadAll(CancellationToken token) const;
    Task<Containers> DownloadAll(MasterVersionInfo info, CancellationToken token);
    using Step = void (MasterContainer::*)(const std::string& directory, const FileKey& key);
    // Runs a step for all tables on worker threads. Returns when all workers have ended, also after a failure or a
    // cancellation.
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
