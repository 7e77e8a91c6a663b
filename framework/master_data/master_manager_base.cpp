#include "framework/master_data/master_manager_base.h"

#include "framework/api/api_manager.h"
#include "framework/api/json_api_request.h"
#include "framework/local_data/io.h"
#include "framework/master_data/master_exception.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"
#include "platform/tasks/thread_pool.h"

namespace framework {
namespace {

struct MasterDownloadCheckFileAPIPost {
    int64_t currentMasterVer = 0;
};
RECORD(MasterDownloadCheckFileAPIPost, currentMasterVer)

using MasterDownloadCheckFileAPIRequest = JsonAPIRequest<MasterDownloadCheckFileAPIPost, MasterVersionInfo>;

// Puts the rows of a downloaded file, a list for each table, into the tables.
void Apply(std::vector<MasterRows> changes, const std::vector<Ref<MasterContainer>>& containers) {
    for (size_t i = 0; i < containers.size(); i++) {
        for (Ref<MasterObject>& row : changes[i]) {
            if (!row) throw FormatError(containers[i]->MasterName() + " holds an empty row");
            if (row->IsKept()) {
                containers[i]->UpdateLocalData(std::move(row));
            } else {
                containers[i]->DeleteLocalData(row->Key());
            }
        }
    }
}

}  // namespace

MasterManagerBase::MasterManagerBase(MasterManagerSetting setting, std::vector<MakeContainer> tables)
    : setting(std::move(setting)),
      tables(std::move(tables)),
      directory(IO::AppendPersistentPath(IO::CreateHashFileName(this->setting.masterDataDirectory))),
      containers(this->tables.size()) {}

Task<> MasterManagerBase::PrepareAsync(CancellationToken token) {
    try {
        containers = co_await LoadAll(token);
        saveData = LoadMasterSaveData();
    } catch (const MasterException&) {
        DeleteMaster();
    }
}

Task<> MasterManagerBase::DownloadMaster(CancellationToken token) {
    if (!saveData || !Files::FolderExists(directory)) saveData = LoadMasterSaveData();

    // This isn't an AppAPIRequest, because the reply doesn't change the player's data or the game's time.
    auto request = New<MasterDownloadCheckFileAPIRequest>("master-download/checkFile");
    request->SetPostData({saveData->masterVersion});
    co_await APIManager::Instance().Connect(request);

    MasterVersionInfo& info = request->GetResponseData();
    int64_t newVersion = info.serverMasterVer;
    if (newVersion == saveData->masterVersion) co_return;
    // If there are files without a version, a first download was interrupted. Some of their rows may no longer exist,
    // so they are deleted.
    if (saveData->masterVersion == 0) IO::DeleteHashFiles(directory);
    Containers downloaded = co_await DownloadAll(std::move(info), token);
    try {
        co_await OnWorkers(downloaded, &MasterContainer::SaveMaster, "[Master] Failed SaveMaster", token);
        // A slow disk would need half a minute if each table waited for it. One wait for the names of the files is
        // enough: after a power cut, a damaged table is noticed, but an old or a missing one wouldn't be. There is no
        // folder yet if the server has no rows.
        if (Files::FolderExists(directory)) co_await RunOnPool([folder = directory] { Disk::Sync(folder); }, token);
        // The version is written last. If an update is interrupted, it is then repeated.
        IO::WriteEncrypt(SaveDataPath(), MasterSaveData{newVersion}, setting.saveKey);
    } catch (const CancelledError&) {
        throw;
    } catch (const DiskFullError&) {
        throw;
    } catch (const std::exception& failure) {
        throw MasterException("[Master] local save Error : " + std::string(failure.what()));
    }
    // The old tables are released on another thread, because that takes as long as several frames.
    ThreadPool::Run([replaced = std::exchange(containers, std::move(downloaded))] {});
    saveData = MasterSaveData{newVersion};
}

Task<MasterManagerBase::Containers> MasterManagerBase::DownloadAll(MasterVersionInfo info, CancellationToken token) {
    // The tables are read from the files and not taken from memory, because the server has been told the version of the
    // files.
    Containers loaded;
    try {
        loaded = co_await LoadAll(token);
    } catch (const MasterException&) {
        DeleteMaster();
        throw;
    }
    auto root = std::make_shared<MasterDeserializeRoot>(Tables());
    co_await DownloadMasterFiles(
        std::move(info),
        [root, loaded](const std::string& json, const std::string& name) { Apply(root->Read(json, name), loaded); },
        std::move(token));
    co_return loaded;
}

void MasterManagerBase::DeleteMaster() {
    containers.assign(tables.size(), {});
    saveData = MasterSaveData();
    IO::DeleteHashFiles(directory);
}

std::vector<const MasterTable*> MasterManagerBase::Tables() const {
    std::vector<const MasterTable*> all;
    for (MakeContainer make : tables) all.push_back(&make()->Table());
    return all;
}

MasterContainer& MasterManagerBase::LoadContainer(size_t index) {
    Ref<MasterContainer> container = tables[index]();
    container->LoadMaster(directory, setting.saveKey);
    containers[index] = container;
    return *container;
}

Task<MasterManagerBase::Containers> MasterManagerBase::LoadAll(CancellationToken token) const {
    Containers loaded;
    for (MakeContainer make : tables) loaded.push_back(make());
    co_await OnWorkers(loaded, &MasterContainer::LoadMaster, "[Master] Failed LoadMaster", std::move(token));
    co_return loaded;
}

Task<> MasterManagerBase::OnWorkers(Containers work, Step step, const char* failureText,
                                    CancellationToken token) const {
    // The workers share this object. When the application ends, they can live longer than this task.
    struct Queue {
        Containers work;
        std::atomic<size_t> next = 0;
        std::atomic<bool> hasFailed = false;
        std::atomic<bool> isDiskFull = false;
    };
    auto queue = std::make_shared<Queue>(std::move(work));
    co_await RunWorkers(setting.runTaskLimit, [=, directory = directory, key = setting.saveKey] {
        for (size_t i; (i = queue->next++) < queue->work.size() && !queue->hasFailed && !token.IsCancelled();) {
            MasterContainer& container = *queue->work[i];
            try {
                (container.*step)(directory, key);
            } catch (const std::exception& failure) {
                Log::Warning("[Master] " + container.MasterName() + ": " + failure.what());
                if (dynamic_cast<const DiskFullError*>(&failure)) queue->isDiskFull = true;
                queue->hasFailed = true;
            }
        }
    });
    token.ThrowIfCancelled();
    if (queue->isDiskFull) throw DiskFullError(failureText);
    if (queue->hasFailed) throw MasterException(failureText);
}

MasterSaveData MasterManagerBase::LoadMasterSaveData() const {
    try {
        if (Files::Exists(SaveDataPath())) return IO::ReadEncrypt<MasterSaveData>(SaveDataPath(), setting.saveKey);
    } catch (const Error& error) {
        Log::Warning("[Master] The version of the tables can't be read: " + error.Text());
    }
    return {};
}

std::string MasterManagerBase::SaveDataPath() const {
    return IO::CreateHashFileNamePath(directory, setting.masterSaveDataFileName);
}

}  // namespace framework
