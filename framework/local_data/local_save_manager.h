#pragma once

#include "framework/local_data/io.h"
#include "platform/objects/singleton.h"

namespace framework {

struct LocalSaveSetting {
    // The names of files. The file system shows only their hashes.
    std::string saveDataFileName;
    std::string immutableSaveDataFileName;
    std::string saveDirectory;  // below the persistent folder; empty for that folder itself
    FileKey saveKey;
    FileKey immutableDataKey;

    // The settings until the application sets its own.
    static LocalSaveSetting Default();
};

// The part of the save manager that doesn't depend on the records' types: the places of files, and a list of further
// records.
class LocalSaveFiles {
public:
    void SetSetting(LocalSaveSetting setting);
    const LocalSaveSetting& Setting() const { return setting; }

    std::string SavePath() const { return PathOf(setting.saveDataFileName); }
    // The account is stored in two files, so that one damaged file does no harm.
    std::string ImmutablePath() const { return PathOf(setting.immutableSaveDataFileName); }
    std::string ImmutableCopyPath() const { return PathOf(setting.immutableSaveDataFileName + "Copy"); }
    std::string SubSavePath(const std::string& typeName) const { return PathOf(setting.saveDataFileName + typeName); }

    const List<std::string>& SubSaveTypes();
    void AddSubSaveType(const std::string& typeName);
    void RemoveSubSaveType(const std::string& typeName);
    // Deletes the files of all further records, and their list.
    void DeleteSubSaves();

    // Reads a record. If there is none, or it can't be read, makes a new one.
    template <class T>
    T ReadOrCreate(const std::string& path) const {
        try {
            if (Exists(path)) return IO::ReadEncrypt<T>(path, setting.saveKey);
        } catch (const Error& error) {
            WarnOfUnreadable(path, error);
        }
        return T();
    }
    // Writes a record. A failure must not stop the game: the record stays in memory, and is written the next time.
    template <class T>
    bool TryWrite(const std::string& path, const T& data) const {
        try {
            IO::WriteEncrypt(path, data, setting.saveKey);
            return true;
        } catch (const Error& error) {
            WarnOfUnwritten(path, error);
            return false;
        }
    }

    // Reads the account, or makes a new one if there is none. Fails only if neither file can be read.
    template <class T>
    T ReadImmutable() const {
        try {
            if (!Exists(ImmutablePath()) && !Exists(ImmutableCopyPath())) return T();
            return IO::ReadEncrypt<T>(ImmutablePath(), setting.immutableDataKey);
        } catch (const Error& error) {
            WarnOfUnreadable(ImmutablePath(), error);
        }
        T copy = IO::ReadEncrypt<T>(ImmutableCopyPath(), setting.immutableDataKey);
        TryWriteImmutable(ImmutablePath(), copy);
        return copy;
    }
    template <class T>
    void WriteImmutable(const T& data) const {
        IO::WriteEncrypt(ImmutablePath(), data, setting.immutableDataKey);
        TryWriteImmutable(ImmutableCopyPath(), data);
    }
    void DeleteImmutable() const {
        Delete(ImmutablePath());
        Delete(ImmutableCopyPath());
    }

    static bool Exists(const std::string& path);
    static void Delete(const std::string& path);

private:
    // Writes the second of the two files, whose failure does no harm.
    template <class T>
    void TryWriteImmutable(const std::string& path, const T& data) const {
        try {
            IO::WriteEncrypt(path, data, setting.immutableDataKey);
        } catch (const Error& error) {
            WarnOfUnwritten(path, error);
        }
    }
    std::string PathOf(const std::string& name) const;
    static void WarnOfUnreadable(const std::string& path, const Error& error);
    static void WarnOfUnwritten(const std::string& path, const Error& error);
    void SaveSubSaveTypes();

    LocalSaveSetting setting = LocalSaveSetting::Default();
    Optional<List<std::string>> subSaveTypes;
};

// The client's own data, which it keeps between runs in encrypted files. One record has all settings and flags, and
// changes often. Another one has the account, which hardly ever changes. There can be further records, one of each
// type. Each record is read when it is first used, and written on request.
//
// If the settings can't be read, they start with their default values, since little is lost. But a lost account would
// cost the player everything. So its errors reach the caller, and its file is never replaced by an empty one.
template <class TSaveData, class TImmutableSaveData>
class LocalSaveManager : public Singleton<LocalSaveManager<TSaveData, TImmutableSaveData>> {
    using Base = Singleton<LocalSaveManager<TSaveData, TImmutableSaveData>>;

public:
    // The records. Change them in place and call `Save`.
    static TSaveData& SaveData() {
        LocalSaveManager& manager = Base::Instance();
        if (!manager.saveData) manager.LoadData();
        return *manager.saveData;
    }
    static const TImmutableSaveData& ImmutableData() {
        LocalSaveManager& manager = Base::Instance();
        if (!manager.immutableData) manager.LoadImmutableData();
        return *manager.immutableData;
    }
    static const LocalSaveSetting& Setting() { return Base::Instance().files.Setting(); }

    // Changes the settings. Records are then read from the new place.
    void SetSettingData(LocalSaveSetting setting) {
        files.SetSetting(std::move(setting));
        saveData.Reset();
        immutableData.Reset();
    }

    void Save();
    void LoadData();
    void DeleteData() {
        files.Delete(files.SavePath());
        saveData = TSaveData();
    }

    void SaveImmutableData(TImmutableSaveData data);
    void LoadImmutableData();
    void DeleteImmutableData() {
        files.DeleteImmutable();
        immutableData = TImmutableSaveData();
    }

    // Functions for further records, one of each type.
    template <class T>
    T& LoadData() {
        std::shared_ptr<void>& loaded = subSaves[NameOfType<T>()];
        if (!loaded) loaded = std::make_shared<T>(files.template ReadOrCreate<T>(files.SubSavePath(NameOfType<T>())));
        return *static_cast<T*>(loaded.get());
    }
    template <class T>
    void SaveData(const T& data) {
        std::string name = NameOfType<T>();
        if (!files.TryWrite(files.SubSavePath(name), data)) return;
        files.AddSubSaveType(name);
        auto& loaded = subSaves[name];
        if (!loaded) {
            loaded = std::make_shared<T>(data);
        } else if (loaded.get() != &data) {
            *static_cast<T*>(loaded.get()) = data;
        }
    }
    template <class T>
    void DeleteData() {
        files.Delete(files.SubSavePath(NameOfType<T>()));
        files.RemoveSubSaveType(NameOfType<T>());
        subSaves.erase(NameOfType<T>());
    }

    // Deletes everything except for the account.
    void DeleteDataAll() {
        DeleteData();
        files.DeleteSubSaves();
        subSaves.clear();
    }

private:
    template <class T>
    static std::string NameOfType() {
        return typeid(T).name();
    }

    LocalSaveFiles files;
    Optional<TSaveData> saveData;
    Optional<TImmutableSaveData> immutableData;
    std::unordered_map<std::string, std::shared_ptr<void>> subSaves;
};

// These functions are outside of the class, so that a game can use `extern template` and compile the records' readers
// and writers only once.
template <class TSaveData, class TImmutableSaveData>
void LocalSaveManager<TSaveData, TImmutableSaveData>::Save() {
    files.TryWrite(files.SavePath(), SaveData());
}

template <class TSaveData, class TImmutableSaveData>
void LocalSaveManager<TSaveData, TImmutableSaveData>::LoadData() {
    saveData = files.template ReadOrCreate<TSaveData>(files.SavePath());
}

template <class TSaveData, class TImmutableSaveData>
void LocalSaveManager<TSaveData, TImmutableSaveData>::SaveImmutableData(TImmutableSaveData data) {
    files.WriteImmutable(data);
    immutableData = std::move(data);
}

template <class TSaveData, class TImmutableSaveData>
void LocalSaveManager<TSaveData, TImmutableSaveData>::LoadImmutableData() {
    immutableData = files.template ReadImmutable<TImmutableSaveData>();
}

}  // namespace framework
