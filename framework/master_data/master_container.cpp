#include "framework/master_data/master_container.h"

#include "framework/local_data/io.h"
#include "platform/device/files.h"

namespace framework {

std::string MasterContainer::PathIn(const std::string& directory) const {
    return IO::CreateHashFileNamePath(directory, MasterName());
}

void MasterContainer::LoadMaster(const std::string& directory, const FileKey& key) {
    std::string path = PathIn(directory);
    if (!Files::Exists(path)) return;
    bool wasEmpty = rows.IsEmpty();
    for (Ref<MasterObject>& row : table.ReadRows(IO::ReadBytesEncrypt(path, key), MasterName())) {
        if (!row) throw FormatError(MasterName() + " holds an empty row");
        UpdateLocalData(std::move(row));
    }
    isSaved = wasEmpty;
}

void MasterContainer::SaveMaster(const std::string& directory, const FileKey& key) {
    if (isSaved) return;
    IO::WriteBytesEncrypt(PathIn(directory), table.WriteRows(rows.Values()), key);
    isSaved = true;
}

void MasterContainer::UpdateLocalData(Ref<MasterObject> row) {
    int64_t id = row->Key();
    rows.Set(id, std::move(row));
    isSaved = false;
}

void MasterContainer::DeleteLocalData(int64_t id) {
    if (rows.Remove(id)) isSaved = false;
}

}  // namespace framework
