/*
 * Keeps the texts for the server's keys in two encrypted files, one for the texts and one for
 * their version and language, and hands them to LanguageDictionaryMasterManager. Prepare shows
 * what is saved. DownloadMasterAsync sends the saved version, applies the changed rows to a copy
 * of the texts in memory, writes both files and only then shows the result. Version 0 stands for
 * no usable texts and makes an update start from an empty dictionary. Texts that can't be read
 * raise MasterException, and DeleteMaster then clears them.
 */
#include "engine_core/master_data/languages/lang_master_manager.h"

#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/networking/endpoints/master_download.h"
#include "engine_core/secrets.h"
#include "engine_core/utilities/language_utility.h"
#include "framework/local_data/io.h"
#include "framework/master_data/master_download.h"
#include "framework/master_data/master_exception.h"
#include "platform/data/json_text.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"

namespace engine_core::master_data {
namespace {

using utilities::LanguageUtility;
using Entries = localizations::LanguageDictionary::Entries;

struct SaveClass {
    Entries LangDictionary;
};
RECORD(SaveClass, LangDictionary)

struct MasterSaveData {
    int64_t MasterVersion = 0;
    // The language of the texts. If it is empty, they count as texts in the player's language.
    std::string Language;
};
RECORD(MasterSaveData, MasterVersion, Language)

// A row of the tables of texts. There is one table for each language.
struct DictionaryRow {
    std::string key;
    std::string value;
    bool deleteFlg = false;
};
RECORD(DictionaryRow, key, value, deleteFlg)

constexpr std::string_view TableKeys[] = {"m_lang_dictionary_ar", "m_lang_dictionary_cn", "m_lang_dictionary_de",
                                          "m_lang_dictionary_en", "m_lang_dictionary_es", "m_lang_dictionary_fr",
                                          "m_lang_dictionary_it", "m_lang_dictionary_ja", "m_lang_dictionary_ko",
                                          "m_lang_dictionary_pt", "m_lang_dictionary_ru", "m_lang_dictionary_th",
                                          "m_lang_dictionary_tw"};
using Tables = std::array<List<DictionaryRow>, std::size(TableKeys)>;

// Reads one downloaded file, which may have rows for several languages. The record is built by
// hand so that its fields are the elements of the array, in the order of TableKeys.
Tables ReadTables(const std::string& json, const std::string& fileName) {
    static const RecordInfo root = [] {
        std::vector<FieldInfo> fields;
        for (std::string_view key : TableKeys) {
            // Computed before the push, so the size is the index of the table being added:
            // m_lang_dictionary_de is the third and lies at 2 * sizeof(List<DictionaryRow>). This
            // works because the elements of a std::array are contiguous.
            auto offset = static_cast<uint32_t>(fields.size() * sizeof(Tables::value_type));
            fields.push_back({key, &platform::detail::typeInfo<Tables::value_type>, offset});
        }
        return RecordInfo("MasterDeserializeRoot", std::move(fields));
    }();
    Tables tables;
    ReadJson(root, &tables, json, fileName);
    return tables;
}

// Merges changes into the texts that are already there; keys that don't occur in the rows stay as
// they are. Rows are applied in order, so the last one for a key decides.
void Apply(Tables tables, Entries& texts) {
    for (List<DictionaryRow>& rows : tables) {
        for (DictionaryRow& row : rows) {
            // If the flag is set, the row is kept.
            if (row.deleteFlg) {
                texts.Set(std::move(row.key), std::move(row.value));
            } else {
                texts.Remove(row.key);
            }
        }
    }
}

std::string Directory() {
    return IO::AppendPersistentPath(IO::CreateHashFileName("LangMasterData"));
}
std::string TextsPath() {
    return IO::CreateHashFileNamePath(Directory(), "LangMaster");
}
std::string VersionPath() {
    return IO::CreateHashFileNamePath(Directory(), "LangMasterSaveData");
}

// The version of the texts on this device; 0 if there are none in the player's language.
int64_t LoadVersion() {
    try {
        if (!Files::Exists(VersionPath())) return 0;
        auto saved = IO::ReadEncrypt<MasterSaveData>(VersionPath(), Secrets::Get().languageMaster);
        // The saved texts are in another language if the player changed it and the game ended before they were deleted.
        bool isCurrent = saved.Language.empty() || saved.Language == LanguageUtility::GetCurrentLanguageCodeForAPI();
        return isCurrent ? saved.MasterVersion : 0;
    } catch (const Error& error) {
        Log::Warning("[Master] The version of the texts can't be read: " + error.Text());
        return 0;
    }
}

// Logs the cause and throws MasterException in its place, the type that Prepare and
// DownloadMasterAsync catch to delete the files.
SaveClass LoadTexts() {
    try {
        return IO::ReadMessagePackDecrypt<SaveClass>(TextsPath(), Secrets::Get().languageMaster);
    } catch (const Error& error) {
        Log::Warning("[Master] The texts can't be read: " + error.Text());
        throw MasterException("[Master] Failed LoadMaster");
    }
}

void Save(const SaveClass& texts, int64_t version) {
    const FileKey& key = Secrets::Get().languageMaster;
    // If an update from 5 to 6 stops after this line, the version file still says 5, and applying
    // the same rows again gives the same texts.
    IO::WriteMessagePackEncrypt(TextsPath(), texts, key);
    // The version is written last. If an update is interrupted, it is then repeated.
    IO::WriteEncrypt(VersionPath(), MasterSaveData{version, LanguageUtility::GetCurrentLanguageCodeForAPI()}, key);
}

// The player may have chosen another language after the texts were loaded.
bool areShown = false;

void Show(Entries texts) {
    areShown = !texts.IsEmpty();
    localizations::LanguageDictionaryMasterManager::Instance().SetDictionary(
        localizations::LanguageDictionary(std::move(texts)));
}

}  // namespace

void LangMasterManager::Prepare() {
    try {
        Show(LoadVersion() == 0 ? Entries() : LoadTexts().LangDictionary);
    } catch (const MasterException&) {
        DeleteMaster();
    }
}

Task<> LangMasterManager::DownloadMasterAsync(CancellationToken token) {
    int64_t version = LoadVersion();
    auto reply =
        co_await networking::MasterDownloadCheckLangFileAPI::ConnectAsync({.currentMasterVer = version}, token);
    // Equal versions aren't enough to stop here. If no texts are shown, the saved ones are loaded
    // below without a download.
    if (reply.serverMasterVer == version && areShown) co_return;

    // Shared with the callback, which holds its own reference while the download runs.
    auto texts = std::make_shared<SaveClass>();
    try {
        // At version 0 the base stays empty, so saved texts in another language can't mix with the
        // new ones.
        if (version != 0) *texts = LoadTexts();
    } catch (const MasterException&) {
        DeleteMaster();
        throw;
    }
    if (reply.serverMasterVer != version) {
        co_await DownloadMasterFiles(
            {reply.serverMasterVer, reply.size, std::move(reply.cdnPath), std::move(reply.fileList)},
            [texts](const std::string& json, const std::string& fileName) {
                Apply(ReadTables(json, fileName), texts->LangDictionary);
            },
            token);
        try {
            // If this or the download fails, Show isn't reached and the texts shown before stay.
            Save(*texts, reply.serverMasterVer);
        } catch (const DiskFullError&) {
            // Passed on unchanged, so that callers can tell a full disk from other failures, which
            // become MasterException.
            throw;
        } catch (const std::exception& failure) {
            throw MasterException("[Master] local save Error : " + std::string(failure.what()));
        }
    }
    Show(std::move(texts->LangDictionary));
}

void LangMasterManager::DeleteMaster() {
    // This also resets `areShown`, so the next DownloadMasterAsync doesn't return early.
    Show({});
    IO::DeleteHashFiles(Directory());
}

}  // namespace engine_core::master_data
