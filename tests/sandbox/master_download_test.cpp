#include <gmock/gmock.h>

#include "engine_core/apps/app_environment.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/languages/lang_master_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/api_setting.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "framework/api/api_manager.h"
#include "framework/local_data/io.h"
#include "framework/master_data/master_exception.h"
#include "platform/data/gzip.h"
#include "platform/device/files.h"
#include "sandbox/master_data.h"
#include "sandbox/server.h"
#include "sandbox/static_files.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

namespace engine_core::master_data {
namespace {

using localizations::LanguageDictionaryMasterManager;
using localizations::SupportedLanguage;
using networking::ApiSetting;
using save_data::LocalSaveManager;

// The client's part of a login that concerns tables and texts, with a real server.
class MasterDownloadTest : public testing::Test {
protected:
    MasterDownloadTest() {
        apps::AppEnvironment::UseServer(server.Address());
        Restart();
    }
    ~MasterDownloadTest() override {
        APIManager::ReleaseInstance();
        MasterManager::ReleaseInstance();
        LangMasterManager::ReleaseInstance();
        LanguageDictionaryMasterManager::ReleaseInstance();
        LocalSaveManager::ReleaseInstance();
    }

    static void Restart() {
        MasterManager::ReleaseInstance();
        LangMasterManager::ReleaseInstance();
        LanguageDictionaryMasterManager::ReleaseInstance();
        Finish(Tables().PrepareAsync({}));
        LangMasterManager::Instance().Prepare();
    }
    static void Choose(SupportedLanguage language) {
        LocalSaveManager::SaveData().SelectLanguage = language;
        auto setting = New<ApiSetting>();
        setting->baseURL = apps::AppEnvironment::ApiBaseUrl();
        setting->lang = utilities::LanguageUtility::GetCurrentLanguageCodeForAPI();
        APIManager::Instance().SetSetting(setting);
    }
    static void Login() {
        Finish(Tables().DownloadMaster({}));
        Finish(LangMasterManager::Instance().DownloadMasterAsync({}));
    }
    // The name of the first character, in the player's language.
    static std::string Name() {
        for (const CharaMasterObject& chara : Tables().CharaMaster().Values()) {
            return LanguageDictionaryMasterManager::Instance().GetValueOrDefault(chara.name);
        }
        return "";
    }

    OwnFolders folders;
    sandbox::Server server;
};

}  // namespace

TEST_F(MasterDownloadTest, ComesWithTheLoginAndStays) {
    EXPECT_EQ(Name(), "");
    Choose(SupportedLanguage::en);
    Login();
    std::string name = Name();
    EXPECT_THAT(name, testing::Not(testing::HasSubstr("_"))) << "A text, and no key";
    EXPECT_EQ(APIManager::Instance().Setting().MasterVersion(), sandbox::MasterData::Get().Version());
    Restart();
    EXPECT_EQ(Name(), name);
    // If the game requested these files again, it would now get invalid data.
    server.Add({.path = "/master/" + sandbox::StaticFiles::TablesFileName(), .body = "rubbish"});
    server.Add({.path = "/master/" + sandbox::StaticFiles::TextsFileName("en"), .body = "rubbish"});
    Login();
    EXPECT_EQ(Name(), name);
}

TEST_F(MasterDownloadTest, ReachesEveryTable) {
    std::vector<std::string> names = {
#define TABLE(Name) #Name,
#include "engine_core/master_data/master_tables.inc"
#undef TABLE
    };
    std::string json = "{";
    for (const std::string& name : names) {
        std::string key = name == "Config" ? "" : "m";
        for (char letter : name) {
            if (letter < 'a' && !key.empty()) key += '_';
            key += static_cast<char>(std::tolower(letter));
        }
        json += (json.size() > 1 ? ",\"" : "\"") + key + R"(":[{"id":7,"deleteFlg":true}])";
    }
    server.Add({.path = "/master/" + sandbox::StaticFiles::TablesFileName(), .body = CompressGzip(json + "}")});
    Choose(SupportedLanguage::ja);
    Login();
    std::string folder = IO::AppendPersistentPath(IO::CreateHashFileName("MasterData"));
    for (const std::string& name : names) {
        EXPECT_TRUE(Files::Exists(IO::CreateHashFileNamePath(folder, name))) << name;
    }
    Restart();
    EXPECT_TRUE(Tables().CharaMaster().Contains(7));
    EXPECT_TRUE(Tables().ConfigMaster().Contains(7));
}

TEST_F(MasterDownloadTest, TextsFollowTheLanguage) {
    Choose(SupportedLanguage::en);
    Login();
    std::string english = Name();

    // The new language was saved, but the game ended before it could delete the old texts.
    Choose(SupportedLanguage::ja);
    Restart();
    EXPECT_THAT(Name(), testing::HasSubstr("_")) << "No texts yet, so the keys";
    Login();
    std::string japanese = Name();
    EXPECT_NE(japanese, english);

    LangMasterManager::Instance().DeleteMaster();
    Choose(SupportedLanguage::en);
    Login();
    EXPECT_EQ(Name(), english);

    // The settings were lost, so the language is unknown until the player chooses one.
    Choose(SupportedLanguage::None);
    Restart();
    Choose(SupportedLanguage::en);
    Login();
    EXPECT_EQ(Name(), english);
}

TEST_F(MasterDownloadTest, DamagedTextsAreFetchedAnew) {
    Choose(SupportedLanguage::en);
    Login();
    std::string name = Name();
    std::string folder = IO::AppendPersistentPath("c38c85edaf774053");
    for (const char* file : {"7ff3d34f77e89661", "3ecdfd392b963330"}) {
        ASSERT_TRUE(Files::Exists(Files::Join(folder, file)));
        Files::Write(Files::Join(folder, file), "damaged");
        Restart();
        EXPECT_NE(Name(), name);
        Login();
        EXPECT_EQ(Name(), name);
    }
}

TEST_F(MasterDownloadTest, AFailedDownloadKeepsTheOldTexts) {
    Choose(SupportedLanguage::en);
    Login();
    std::string name = Name();
    // The server has other texts than the game.
    Files::Delete(IO::AppendPersistentPath("c38c85edaf774053/3ecdfd392b963330"));
    std::string path = "/master/" + sandbox::StaticFiles::TextsFileName("en");
    for (const char* body : {"rubbish", ""}) {
        server.Add({.path = path, .httpStatus = *body ? 0 : 404, .body = body});
        EXPECT_THROW(Login(), MasterException);
        EXPECT_EQ(Name(), name);
    }
    server.Add({.path = path, .body = CompressGzip(R"({"m_lang":[{"id":1,"lang":"en","deleteFlg":true}],
        "m_lang_dictionary_en":[{"key":"a","value":"old","deleteFlg":true},{"key":"b","value":"x","deleteFlg":true}],
        "m_lang_dictionary_ja":[{"key":"a","value":"new","deleteFlg":true},{"key":"b","deleteFlg":false}]})")});
    Login();
    auto& texts = LanguageDictionaryMasterManager::Instance();
    EXPECT_EQ(texts.GetValueOrDefault("a"), "new");
    EXPECT_FALSE(texts.HasKey("b"));
}

}  // namespace engine_core::master_data
