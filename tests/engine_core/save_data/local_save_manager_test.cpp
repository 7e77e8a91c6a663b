/*
 * Checks that the local save survives a restart, can read files of installed games and is emptied
 * when the account is deleted. Each test changes the shared LocalSaveManager, saves, and calls
 * Restart() to drop the instance, so that what it then reads comes from the files and not from
 * memory. The setting data has to be given to each new instance before it is used.
 */
#include "engine_core/save_data/local_save_manager.h"

#include <gmock/gmock.h>

#include "engine_core/save_data/install_uuid_store.h"
#include "platform/data/crypto.h"
#include "platform/device/preferences.h"
#include "tests/support/own_folders.h"

namespace engine_core::save_data {
namespace {

class GameSaveTest : public testing::Test {
protected:
    GameSaveTest() { Restart(); }
    ~GameSaveTest() override { LocalSaveManager::ReleaseInstance(); }

    static void Restart() {
        LocalSaveManager::ReleaseInstance();
        LocalSaveManager::Instance().SetSettingData(LocalSaveSetting());
    }

    // Members are built before the constructor's body runs and destroyed after the destructor's
    // body. The folders therefore exist before the first Restart() and until the manager is
    // released.
    OwnFolders folders;
};

// The manager already exists when these files are written, so the test also depends on the data
// being read at the first access and not at the creation.
TEST_F(GameSaveTest, LiesWhereInstalledGamesHaveIt) {
    // An installed game has written this account.
    Files::Write(Files::Join(Files::PersistentFolder(), "767ee92a954c3d48"),
                 platform::FromBase64("WG9yQ5PpzMboB9HNXNsyAqfU5kGs1Py2VO29GRgI+k8="));
    EXPECT_EQ(LocalSaveManager::ImmutableData().appToken, "token");
    // It has also written these settings and notes on a training, among many others.
    Files::Write(Files::Join(Files::PersistentFolder(), "62cbe86b69638bf1"),
                 platform::FromBase64("hMktX6OOY/F/jymvVLGAvTxSwuimU5NzffQ8roeoq+DBidFKBAhAK5sAECD89wOktsYK2DhAyV4B"
                                      "axro6O+bUPTDoeyc+o7d5WMxfjHHYg5pFr3ocOLijoaXJyuFKdOtQD0HRqtTjEG+2otkgDCSPw=="));
    EXPECT_EQ(LocalSaveManager::SaveData().LocalConfigData.commonData.musicVolume, 7);
    EXPECT_EQ(LocalSaveManager::SaveData().TrainingSaveData.interruptedScenarioId, 3);

    LocalSaveManager::Instance().Save();
    LocalSaveManager::Instance().SaveImmutableData({"token"});
    // The names begin with the SHA-256 of "saveData" and "immutableSveData".
    EXPECT_THAT(Files::FileNames(Files::PersistentFolder()),
                testing::IsSupersetOf({"62cbe86b69638bf1", "767ee92a954c3d48"}));
}

TEST_F(GameSaveTest, RemembersTheWholeRecord) {
    LocalSaveData& data = LocalSaveManager::SaveData();
    EXPECT_TRUE(TrainingLocalSaveData::IsAdviceCharacterOn());
    data.SelectLanguage = localizations::SupportedLanguage::ja;
    data.TrainingSaveData.SetAutoRollDiceOn(true);
    data.TutorialSaveData.ViewedIntroductionTypeList.Add(common_data::TutorialIntroductionType::Gacha);
    using Usage = SceneCardSortFilterUsageType;
    // What is stored under None is not kept. The filter is still empty when it is asked for again,
    // and the saved list below begins with the key 1 of the growth page.
    data.SortFilterSaveData.GetSortFilterData(Usage::None).FilterData.RarityList.Add(1);
    data.SortFilterSaveData.GetSortFilterData(Usage::SceneCardGrowthSelectionPage).FilterData.RarityList.Add(5);
    EXPECT_FALSE(data.SortFilterSaveData.GetSortFilterData(Usage::None).FilterData.IsFilter());
    data.GuildSaveData.GuildCheckNotificationData.RequestJoin.requestIdList.Add(12);
    // The date is kept as text with whole seconds, so the 999 milliseconds are gone after loading.
    data.SetWebTextureLastCheckDateTime(DateTime(2026, 5, 4, 3, 2, 1, 999));
    LocalSaveManager::Instance().Save();
    // Taken before the restart, because the reference to the data belongs to the instance that
    // Restart() releases.
    std::string saved = WriteJson(data);

    Restart();
    EXPECT_EQ(WriteJson(LocalSaveManager::SaveData()), saved);
    EXPECT_THAT(saved,
                testing::HasSubstr(R"("sceneCardSortFilterList":[{"Key":1,"Value":{"SortData":)"
                                   R"({"SortOrderType":1,"SortPriorityType":2},"FilterData":{"RarityList":[5])"));
    EXPECT_TRUE(TrainingLocalSaveData::IsAutoRollDiceOn());
    EXPECT_EQ(LocalSaveManager::SaveData().WebTextureLastCheckDateTime(), DateTime(2026, 5, 4, 3, 2, 1));
    // Text that can't be read as a date gives the earliest date instead of an error.
    LocalSaveManager::SaveData().webTextureLastCheckDateTimeString = "yesterday";
    EXPECT_EQ(LocalSaveManager::SaveData().WebTextureLastCheckDateTime(), DateTime::Min());
}

TEST_F(GameSaveTest, DeletingTheAccountLeavesDefaultOptionsAndTheInstallation) {
    std::string uuid = InstallUuidStore::GetOrCreate();
    Preferences::Set("Other", "value");
    // Everything set here differs from the defaults, otherwise the checks after the deletion would
    // prove nothing.
    LocalSaveManager::SaveData().IsTermsAgreed = true;
    LocalSaveManager::SaveData().LocalConfigData.commonData.SetVolume(sounds::SoundType::Music, 1);
    LocalSaveManager::Instance().Save();
    LocalSaveManager::Instance().SaveImmutableData({"token"});

    LocalSaveManager::DeleteAllSaveData();
    // The order matters: the identifier is put aside before the preferences are wiped and written
    // back afterwards. "Other" gets no such treatment and shows that the wipe took place.
    InstallUuidStore::CacheBeforeDeleteAll();
    Preferences::DeleteAll();
    InstallUuidStore::RestoreAfterDeleteAll();

    Restart();
    EXPECT_FALSE(LocalSaveManager::ImmutableData().HasAppToken());
    EXPECT_FALSE(LocalSaveManager::SaveData().IsTermsAgreed);
    EXPECT_EQ(LocalSaveManager::SaveData().LocalConfigData, LocalConfigData());
    EXPECT_EQ(InstallUuidStore::GetOrCreate(), uuid);
    EXPECT_FALSE(Preferences::Has("Other"));
}

}  // namespace
}  // namespace engine_core::save_data
