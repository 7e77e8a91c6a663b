/*
 * Checks how master tables are kept in memory, saved to encrypted files and updated by downloads.
 * The container tests work on rows directly or on a file that the test has written. The manager
 * tests go the whole way: a connector answers with a version and a list of files, a local web
 * server delivers them, and the manager merges them into its tables and saves the result.
 * Replacing the manager with a new one separates what was saved from what was just in memory. The
 * version request goes through the APIManager singleton, so the connector must be set before a
 * download.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "framework/api/api_manager.h"
#include "framework/local_data/io.h"
#include "framework/master_data/master_exception.h"
#include "framework/master_data/master_manager_base.h"
#include "platform/data/gzip.h"
#include "platform/device/files.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

#include "tests/support/local_server.h"

namespace framework {

// A row in a table file is an array without member names, so a member is found by its position.
// Downloads name the members instead, as JSON keys.
struct ItemMasterValueObject {
    int64_t id = 0;
    std::string name;
    // In a download, true means that the row is stored and false that the row with this id is
    // removed. The test data below depend on this sense of the flag.
    bool deleteFlg = false;
    List<int64_t> prices;
    std::string icon;
};
// The order given here is the order in the row arrays: id comes first and icon fifth. Moving a
// name would make existing files load into the wrong members.
RECORD(ItemMasterValueObject, id, name, deleteFlg, prices, icon)

struct BigShopMasterValueObject {
    int64_t id = 0;
    int64_t town = 0;
    bool deleteFlg = false;
};
RECORD(BigShopMasterValueObject, id, town, deleteFlg)

class ItemMasterObject final : public MasterObjectBase<ItemMasterValueObject> {
    using MasterObjectBase::MasterObjectBase;
};
class BigShopMasterObject final : public MasterObjectBase<BigShopMasterValueObject> {
public:
    using MasterObjectBase::MasterObjectBase;
};
using ItemMasterContainer = MasterContainerBase<ItemMasterObject>;
using BigShopMasterContainer = MasterContainerBase<BigShopMasterObject>;

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The tests write files with this key and the manager reads them with it, so both sides must use
// the same value.
const FileKey Key = {"0123456789abcdef0123456789abcdef", "0123456789abcdef"};

// Returns the base type, which is what UpdateLocalData takes from tables of different row types.
Ref<MasterObject> Item(int64_t id, std::string name) {
    return New<ItemMasterObject>(ItemMasterValueObject{.id = id, .name = std::move(name)});
}

// Joins id and name, so that row 3 called "new" becomes "3new". One comparison then covers the
// ids, the names and the order.
std::vector<std::string> NamesIn(const ItemMasterContainer& items) {
    std::vector<std::string> names;
    for (const ItemMasterObject& item : items.Values()) names.push_back(std::to_string(item.id) + item.name);
    return names;
}

// Writes the file of a table. Its content is an array with one element, which is the array of rows.
void WriteFile(const std::string& folder, std::string_view table, std::string_view bytes, const FileKey& key = Key) {
    // The path is derived from the name of the table, so the text must be exactly the table's
    // name, such as "Item", for a loader to find the file.
    IO::WriteBytesEncrypt(IO::CreateHashFileNamePath(folder, table), bytes, key);
}

}  // namespace

// The rows come out by place and not sorted by id. They are added as 3, 1, 2, the update of 3
// leaves it in the first place, and without 1 the result is 3, 2.
TEST(MasterContainerTest, KeepsRowsInTheOrderOfTheirIds) {
    ItemMasterContainer items;
    for (int64_t id : {3, 1, 2}) items.UpdateLocalData(Item(id, "old"));
    // Taken before the update, to show that an update puts a new object into the table instead of
    // writing into the one that callers may still hold.
    Ref<const ItemMasterObject> shown = items.FindData(3);
    items.UpdateLocalData(Item(3, "new"));
    items.DeleteLocalData(1);
    // Deleting an id that the table doesn't have changes nothing and isn't an error.
    items.DeleteLocalData(99);
    EXPECT_THAT(NamesIn(items), ElementsAre("3new", "2old"));
    EXPECT_EQ(shown->name, "old") << "A row that is still shown stays as it is";
    EXPECT_FALSE(items.FindData(1));
    EXPECT_EQ(items.FindFirst([](const auto& item) { return item.name == "old"; })->id, 2);
}

// The first lookup happens before the changes. If the container remembered its result without
// updating it, row 3 would still turn up under town 7 after it has moved to town 8.
TEST(MasterContainerTest, FindsRowsByAMemberAlsoAfterAChange) {
    BigShopMasterContainer shops;
    auto add = [&](int64_t id, int64_t town) {
        shops.UpdateLocalData(New<BigShopMasterObject>(BigShopMasterValueObject{.id = id, .town = town}));
    };
    auto in = [&](int64_t town) {
        std::vector<int64_t> ids;
        for (const BigShopMasterObject& shop : shops.RowsBy(&BigShopMasterValueObject::town, town))
            ids.push_back(shop.id);
        return ids;
    };
    add(3, 7);
    add(1, 8);
    add(2, 7);
    // Rows with the same town keep their order in the table, so 3 comes before 2.
    EXPECT_THAT(in(7), ElementsAre(3, 2));
    add(3, 8);
    shops.DeleteLocalData(1);
    EXPECT_THAT(in(7), ElementsAre(2));
    EXPECT_THAT(in(8), ElementsAre(3));
    // A value that no row has gives an empty range rather than an error.
    EXPECT_THAT(in(9), IsEmpty());
}

TEST(MasterContainerTest, ReadsShorterAndLongerRows) {
    OwnFolders folders;
    // Goes through a real encrypted file, and takes a new container each time so that no rows of
    // an earlier call remain.
    auto read = [&](std::string_view bytes) {
        WriteFile(folders.Path("tables"), "Item", bytes);
        auto items = New<ItemMasterContainer>();
        items->LoadMaster(folders.Path("tables"), Key);
        return items;
    };
    // One row has two members, and another has seven, including an array and a map. After the rows, there is a second
    // element.
    auto items = read("\x92\x92\x92\x01\xa1x\x97\x02\xa1y\xc3\x92\x05\x06\xa1z\x92\x01\x91\x02\x81\x01\x02\x07");
    EXPECT_THAT(NamesIn(*items), ElementsAre("1x", "2y"));
    // A row that ends early leaves its other members at their defaults. For a list this is the
    // absent state, which the code can ask for with IsAbsent.
    EXPECT_TRUE(items->FindData(1)->prices.IsAbsent());
    EXPECT_THAT(items->FindData(2)->prices, ElementsAre(5, 6));
    // The members after the fifth have no counterpart in the record. They have to be skipped as
    // whole values, arrays and maps included, or the reader would lose its place.
    EXPECT_EQ(items->FindData(2)->icon, "z");
    EXPECT_TRUE(items->FindData(2)->deleteFlg);

    EXPECT_THAT(NamesIn(*read("\x91\x92\x92\x01\xa1x\x92\x01\xa1y")), ElementsAre("1y")) << "The later row wins";
    // An empty array of rows is valid, unlike the first of the contents below, which has no array
    // of rows at all.
    EXPECT_THAT(NamesIn(*read("\x91\x90")), IsEmpty());
    // Content of the wrong shape has to end in FormatError, and not in a container that is partly
    // filled. The manager relies on such a failure to notice a damaged file.
    for (std::string_view wrong : {"\x90", "\x91\xc0", "\x91\x91\xc0", "\x91\x91\x92\x01", "\x91\x91\x92\xa1x\x01",
                                   "\x91\xdd\x7f\xff\xff\xff\x92\x01\xa1x"}) {
        EXPECT_THROW(read(wrong), FormatError);
    }
}

// The class name loses its ending MasterObject, which leaves BigShop. The key in downloads is the
// same name in lower case, with underscores between the words and m_ in front.
TEST(MasterTableTest, NamesItsRowsInDownloadsAfterTheTable) {
    EXPECT_EQ(MasterTable::Of<BigShopMasterObject>().Name(), "BigShop");
    EXPECT_EQ(MasterTable::Of<BigShopMasterObject>().JsonKey(), "m_big_shop");
}

namespace {

// The position of a factory in the list is the index for ContainerAt. The casts in Items and Shops
// are unchecked, so a change of the order here must be made there too.
class TestManager final : public MasterManagerBase {
public:
    TestManager()
        : MasterManagerBase({.saveKey = Key, .runTaskLimit = 2},
                            {[] { return Ref<MasterContainer>(New<ItemMasterContainer>()); },
                             [] { return Ref<MasterContainer>(New<BigShopMasterContainer>()); }}) {}

    ItemMasterContainer& Items() { return static_cast<ItemMasterContainer&>(ContainerAt(0)); }
    BigShopMasterContainer& Shops() { return static_cast<BigShopMasterContainer&>(ContainerAt(1)); }
};

// Returns the versions of the tables, like the game server. The files come from a real web server.
class VersionConnector final : public IAPIConnector {
public:
    // Notes the name of the API and the body of the request as one text, then wraps the current
    // info in a successful answer.
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken) override {
        asked.push_back(request->ApiName() + request->PostJson());
        co_return R"({"code":0,"dateTime":"2030-01-02 03:04:05","data":)" + WriteJson(info) + "}";
    }
    // Sent as it is at the time of the request, so a test sets up the next answer by changing it.
    MasterVersionInfo info;
    std::vector<std::string> asked;
};

// A test describes a version with Download, looks at the manager, and calls Restart to see what
// the files alone give.
class MasterManagerTest : public testing::Test {
protected:
    MasterManagerTest() {
        // Looks up files and status at the time of the request. An unknown name gives 404, and a
        // known one is sent in full whatever the status says, so that a test can pair a good body
        // with an unwanted status.
        server.Get("/files/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            auto file = files.find(request.matches[1]);
            response.status = file == files.end() ? 404 : status;
            if (file != files.end()) response.set_content(file->second, "application/octet-stream");
        });
        // The names in fileList are fetched below this path, so "file0" is requested as
        // /files/file0.
        connector->info.cdnPath = server.Url("/files/");
        APIManager::Instance().SetConnector(connector);
        Restart();
    }
    // The singleton outlives the fixture, and would otherwise carry this test's connector into the
    // next one.
    ~MasterManagerTest() override { APIManager::ReleaseInstance(); }

    // Starts again, like a new process.
    void Restart() {
        manager = New<TestManager>();
        // Also runs after the tests have damaged files. Starting must therefore succeed even then,
        // with empty tables if need be.
        EXPECT_EQ(EndOf(manager->PrepareAsync({})), "done");
    }
    // Turns the end of a task into text, so that a test can compare success and the message of a
    // failure in the same way.
    static std::string EndOf(Task<> task) {
        try {
            Finish(std::move(task));
            return "done";
        } catch (const std::exception& failure) {
            return failure.what();
        }
    }
    // Downloads a version that consists of these JSON texts.
    std::string Download(int64_t version, std::vector<std::string> texts) {
        // Files of earlier versions are gone from the server, so a manager that asked for one of
        // them would get 404.
        files.clear();
        connector->info.serverMasterVer = version;
        connector->info.fileList = List<std::string>::Empty();
        for (const std::string& text : texts) {
            // Numbered by position, which gives "file0", "file1" and so on. The size is read
            // before the new file is added.
            std::string name = "file" + std::to_string(files.size());
            // Text that begins with a brace is sent as gzip. Other text is sent as it stands and
            // thereby serves as a damaged file.
            files[name] = text.starts_with('{') ? CompressGzip(text) : text;
            connector->info.fileList.Add(name);
        }
        return EndOf(manager->DownloadMaster({}));
    }
    // Must be the folder that the manager uses. The tests that damage or count files would
    // otherwise look at the wrong place.
    static std::string Folder() { return IO::AppendPersistentPath("0f9631400e81bc8c"); }

    // Members are destroyed from the last to the first. The server thus ends before the files and
    // the status that its handler reads, and the folders outlast the manager.
    OwnFolders folders;
    std::map<std::string, std::string> files;
    int status = 200;
    LocalServer<> server;
    Ref<VersionConnector> connector = New<VersionConnector>();
    Ref<TestManager> manager;
};

// Both items have deleteFlg set to true and are therefore stored. The table m_unknown belongs to
// no container and is skipped without failing the download.
const char* FirstItems = R"({"m_item":[{"id":1,"name":"a","deleteFlg":true},{"id":2,"name":"b","deleteFlg":true}],
                             "m_big_shop":[{"id":7,"deleteFlg":true}],"m_unknown":[{"id":1}]})";

}  // namespace

TEST_F(MasterManagerTest, DownloadsOnceAndStartsFromItsFiles) {
    EXPECT_EQ(manager->Version(), 0);
    EXPECT_EQ(Download(4, {"{}"}), "done") << "A server may have no rows yet";
    EXPECT_EQ(manager->Version(), 4);
    EXPECT_EQ(Download(5, {FirstItems}), "done");
    // The server names the version that the manager already has, so no file is fetched. If it
    // were, this text would fail the download, because it isn't gzip.
    EXPECT_EQ(Download(5, {"not fetched"}), "done");
    // The server is asked each time, with the version held at that moment: 0 at first, then 4 and
    // 5.
    EXPECT_THAT(connector->asked, ElementsAre(R"(master-download/checkFile{"currentMasterVer":0})",
                                              R"(master-download/checkFile{"currentMasterVer":4})",
                                              R"(master-download/checkFile{"currentMasterVer":5})"));
    Restart();
    EXPECT_EQ(manager->Version(), 5);
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("1a", "2b"));
    EXPECT_TRUE(manager->Shops().Contains(7));
}

// A version counts as new when it differs, not just when it is higher: 4 is applied on top of 5.
TEST_F(MasterManagerTest, AppliesChangesInOrderAlsoOfALowerVersion) {
    Download(5, {FirstItems});
    // The files are applied in the order of the list. The first removes 1 and ignores the unknown
    // 9. The second renames 2 and adds 3, which gets the free place of 1, so the order is 3, 2.
    EXPECT_EQ(
        Download(4, {R"({"m_item":[{"id":1,"deleteFlg":false},{"id":9,"deleteFlg":false}]})",
                     R"({"m_item":[{"id":2,"name":"c","deleteFlg":true},{"id":3,"name":"d","deleteFlg":true}]})"}),
        "done");
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("3d", "2c")) << "The new row takes the place of the removed one";
    Restart();
    EXPECT_EQ(manager->Version(), 4);
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("3d", "2c"));
}

// The first file of each update is good and would rename item 1 to "new". That the name is still
// "a" at the end shows that nothing is applied before all files have been read.
TEST_F(MasterManagerTest, AFailedDownloadLeavesEverythingAsItWas) {
    Download(5, {FirstItems});
    const char* change = R"({"m_item":[{"id":1,"name":"new","deleteFlg":true}]})";
    EXPECT_THAT(Download(6, {change, "no gzip"}), HasSubstr("[Master] Master update Error : The gzip data is damaged"));
    EXPECT_THAT(Download(6, {change, R"({"m_item":[{"id":"x"}]})"}), HasSubstr("[Master] Master update Error : file1"));
    EXPECT_THAT(Download(6, {change, R"({"m_item":[null]})"}),
                HasSubstr("[Master] Master update Error : Item holds an empty row"));
    // Shifting 33 by 20 bits gives 34603008 spaces. They shrink to a small download, so the limit
    // must be checked while unpacking and not by the size of the file.
    EXPECT_THAT(Download(6, {change, "{" + std::string(size_t{33} << 20, ' ') + "}"}),
                HasSubstr("[Master] Master update Error : The gzip data holds more than"));
    // The body still arrives complete, but a success status other than 200 isn't accepted.
    status = 206;
    EXPECT_EQ(Download(6, {change}), "[Master] download Master file Error");
    connector->info.cdnPath = "http://example.com/";
    EXPECT_EQ(Download(6, {change}), "[Master] download Master file Error") << "Only this machine may do without TLS";
    // The first pass looks at the manager that saw the failures, the second at a new one that
    // knows just the files.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(manager->Version(), 5);
        EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("1a", "2b"));
        Restart();
    }
}

TEST_F(MasterManagerTest, DamagedFilesCostADownload) {
    Download(5, {FirstItems});
    std::string path = IO::CreateHashFileNamePath(Folder(), "Item");
    std::string whole = Files::Read(path);
    struct Case {
        const char* name;
        std::function<void()> damage;
    };
    // Each case begins with intact files, because the one before ended with a full download.
    for (const Case& damaged : std::initializer_list<Case>{
             {"cut off", [&] { Files::Write(path, std::string_view(whole).substr(0, 16)); }},
             {"empty", [&] { Files::Write(path, ""); }},
             {"other key", [&] { WriteFile(Folder(), "Item", "\x91\x90", {Key.key, "another iv 16 by"}); }},
             {"a folder", [&] { Files::Delete(path), Files::CreateFolder(path); }},
             {"a lost link", [&] { Files::Delete(path), std::filesystem::create_symlink("/nowhere", path); }},
             {"no rows", [&] { WriteFile(Folder(), "Item", "\x90"); }}}) {
        SCOPED_TRACE(damaged.name);
        damaged.damage();
        Restart();
        // One bad table discards the whole folder and the version. Keeping the version would be
        // wrong, since the server would then send just the later changes and the lost rows would
        // never return.
        EXPECT_EQ(manager->Version(), 0);
        EXPECT_THAT(NamesIn(manager->Items()), IsEmpty());
        EXPECT_FALSE(Files::FolderExists(Folder()));
        EXPECT_EQ(Download(5, {FirstItems}), "done");
        EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("1a", "2b"));
    }

    // The damage is only noticed when new data arrive.
    Files::Write(path, "damaged");
    // The rows were read from memory a moment ago, yet the update depends on the file. Its failure
    // also resets the version, so the second attempt asks from 0 and gets a full set.
    EXPECT_EQ(Download(6, {FirstItems}), "[Master] Failed LoadMaster");
    EXPECT_EQ(Download(6, {FirstItems}), "done");
    EXPECT_THAT(connector->asked.back(), HasSubstr(R"("currentMasterVer":0)"));
}

TEST_F(MasterManagerTest, AnUpdateThatWasCutOffIsDoneAgain) {
    Download(5, {FirstItems});
    // Kept to put the state back to the point where the tables are new but the saved version is
    // still 5.
    std::string oldVersion = Files::Read(IO::CreateHashFileNamePath(Folder(), "MasterSaveData"));
    const char* change = R"({"m_item":[{"id":1,"deleteFlg":false}]})";
    Download(6, {change});
    // The process was killed after the tables had been written, and while the next file was being written.
    Files::Write(IO::CreateHashFileNamePath(Folder(), "MasterSaveData"), oldVersion);
    Files::Write(Folder() + "/half.new~", "half");
    Restart();
    EXPECT_EQ(manager->Version(), 5);
    // Item 1 is already missing from the saved table. Applying the same change twice must give the
    // same result, and the half-written file must not disturb it.
    EXPECT_EQ(Download(6, {change}), "done");
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("2b"));

    // Without a known version, everything is downloaded again, and old data are deleted.
    Files::Delete(IO::CreateHashFileNamePath(Folder(), "MasterSaveData"));
    Restart();
    EXPECT_EQ(Download(7, {R"({"m_item":[{"id":3,"name":"c","deleteFlg":true}]})"}), "done");
    // Item 2 was still in the saved table, so its absence shows that the old rows were dropped and
    // not merged.
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("3c"));
}

TEST_F(MasterManagerTest, ATableThatCantBeSavedFailsTheDownload) {
    Download(5, {FirstItems});
    std::string path = IO::CreateHashFileNamePath(Folder(), "Item");
    Files::SetReadOnly(path, true);
    const char* change = R"({"m_item":[{"id":1,"deleteFlg":false}]})";
    EXPECT_EQ(Download(6, {change}), "[Master] local save Error : [Master] Failed SaveMaster");
    // The version moves on only when the tables are saved. The next request therefore asks from 5
    // again and gets the change once more.
    EXPECT_EQ(manager->Version(), 5);
    Files::SetReadOnly(path, false);
    EXPECT_EQ(Download(6, {change}), "done");
    EXPECT_THAT(NamesIn(manager->Items()), ElementsAre("2b"));
}

TEST_F(MasterManagerTest, CancellationDeletesNothing) {
    Download(5, {FirstItems});
    CancellationSource source;
    source.Cancel();
    // Restart can't be used here, because it expects the preparation to succeed.
    auto restarted = New<TestManager>();
    EXPECT_THROW(restarted->PrepareAsync(source.Token()).Result(), CancelledError);
    connector->info.serverMasterVer = 6;
    EXPECT_EQ(EndOf(restarted->DownloadMaster(source.Token())), CancelledError().Text());
    EXPECT_THAT(NamesIn(restarted->Items()), ElementsAre("1a", "2b")) << "Loaded when it is asked for";
    // The two tables and the saved version are still there. A cancelled start must not be mistaken
    // for damaged files, which would delete the folder.
    EXPECT_EQ(Files::FileNames(Folder()).Count(), 3);
}

}  // namespace framework
