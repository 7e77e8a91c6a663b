#include "framework/local_data/local_save_manager.h"

#include <fmt/format.h>

#include "platform/device/files.h"
#include "platform/device/json_files.h"

namespace framework {
namespace {

struct LocalSubSaveDataInfo {
    List<std::string> subSaveDataTypes = List<std::string>::Empty();
};
RECORD(LocalSubSaveDataInfo, subSaveDataTypes)

constexpr const char* IndexName = "LocalSubSaveDataInfo";

// The keys for saves, which are a part of the build's secrets.
struct DefaultSaveKeys {
    FileKey defaultSave;
    FileKey defaultImmutableSave;
};
RECORD(DefaultSaveKeys, defaultSave, defaultImmutableSave)

}  // namespace

LocalSaveSetting LocalSaveSetting::Default() {
    auto keys = ReadJsonFile<DefaultSaveKeys>("content/secrets.json");
    return {"saveData", "immutablesSveData", "Data", keys.defaultSave, keys.defaultImmutableSave};
}

void LocalSaveFiles::SetSetting(LocalSaveSetting value) {
    setting = std::move(value);
    subSaveTypes.Reset();
}

const List<std::string>& LocalSaveFiles::SubSaveTypes() {
    if (!subSaveTypes) subSaveTypes = ReadOrCreate<LocalSubSaveDataInfo>(SubSavePath(IndexName)).subSaveDataTypes;
    return *subSaveTypes;
}

void LocalSaveFiles::AddSubSaveType(const std::string& typeName) {
    if (SubSaveTypes().Contains(typeName)) return;
    subSaveTypes->Add(typeName);
    SaveSubSaveTypes();
}

void LocalSaveFiles::RemoveSubSaveType(const std::string& typeName) {
    if (!SubSaveTypes().Contains(typeName)) return;
    subSaveTypes->Remove(typeName);
    SaveSubSaveTypes();
}

void LocalSaveFiles::DeleteSubSaves() {
    for (const std::string& typeName : SubSaveTypes()) Delete(SubSavePath(typeName));
    Delete(SubSavePath(IndexName));
    subSaveTypes.Reset();
}

void LocalSaveFiles::SaveSubSaveTypes() {
    TryWrite(SubSavePath(IndexName), LocalSubSaveDataInfo{*subSaveTypes});
}

std::string LocalSaveFiles::PathOf(const std::string& name) const {
    return IO::AppendPersistentPath(IO::CreateHashFileNamePath(setting.saveDirectory, name));
}

bool LocalSaveFiles::Exists(const std::string& path) {
    return Files::Exists(path);
}

void LocalSaveFiles::Delete(const std::string& path) {
    Files::Delete(path);
}

void LocalSaveFiles::WarnOfUnreadable(const std::string& path, const Error& error) {
    Log::Warning(fmt::format("The save {} can't be read and begins anew: {}", path, error.Text()));
}

void LocalSaveFiles::WarnOfUnwritten(const std::string& path, const Error& error) {
    Log::Warning(fmt::format("The save {} couldn't be written: {}", path, error.Text()));
}

}  // namespace framework
