/*
 * Runs the game from its launch to the title and the main scene, and checks how it recovers from
 * failures, returns to the title, passes on the back key and asks the server for data. The fixture
 * builds a content folder from links to the game's own files and adds simple scenes and pages,
 * which has to happen before the launch. In the tests that need a server, a RecordingConnector
 * gives the replies and keeps the requests. TearDown resets what would outlive a test.
 */
#include "engine_core/apps/app_manager.h"

#include <filesystem>

#include "engine_core/apps/app_error_handler.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/save_data/install_uuid_store.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_exception.h"
#include "platform/assets/built_in_content.h"
#include "platform/device/preferences.h"
#include "platform/objects/component_class.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/framework/api/recording_connector.h"
#include "tests/support/controls.h"
#include "tests/support/own_folders.h"

namespace engine_core::apps {

// Replaces the first pages of the title scene and the main scene.
class PlainPage : public pages::PageBase<> {
public:
    // Static, because the game creates the pages from their prefabs and a test can't reach them
    // beforehand. With Cancel, the page refuses to close.
    static inline PageResult answerToClose = PageResult::Success;
    static inline int backKeys = 0;

    void OnClickAndroidBackKey() override { ++backKeys; }

protected:
    // The title's real first page does the same: it ends everything that was left behind.
    Task<PageResult> OnBeforeFadeIn() override {
        if (AppManager::Instance()->CurrentSceneType() == scenes::SceneType::TitleScene) {
            UIManager::Instance()->ResetTouchGuardAndLoading();
        }
        co_return PageResult::Success;
    }
    Task<PageResult> OnPreClose() override { co_return answerToClose; }
};
// Makes the class known by its name, so that the "+ PlainPage" in a prefab can refer to it.
COMPONENT(PlainPage)

namespace {

namespace fs = std::filesystem;

constexpr const char* TitleScene = R"(
TitleScene:
    Receiver:
        + TitleSceneEventReceiver
    Title: stretch
        + Canvas
        + TitleRootPageManager  canvas=Title  pageRoot=Title
)";

constexpr const char* MainScene = R"(
MainScene:
    Receiver:
        + MainSceneEventReceiver
    Main: stretch
        + Canvas
        + MainRootPageManager  canvas=Main  pageRoot=Main
)";

// The game's own content, but the title page asks nothing.
class AppManagerTest : public GameScreenTest {
protected:
    // The base class isn't set up here. Each test launches the game itself, and some change the
    // content before that.
    void SetUp() override {
        Device::SetScreen({1080, 1920});
        LinkAll(BuiltInContent::Folder(), "");
        LinkAll(Files::Join(BuiltInContent::Folder(), "assets"), "assets");
        Put("Scenes/LaunchScene.scene", BuiltInContent::Read("Scenes/LaunchScene.scene"));
        Put("Scenes/TitleScene.scene", TitleScene);
        Put("Scenes/MainScene.scene", MainScene);
        for (const char* page : {"LoginPage", "HomePage"}) {
            Put(std::string(page) + ".prefab", std::string(page) + ": stretch\n    + PlainPage\n");
        }
        // This comes last, because the launch scene above still has to be read from the game's own
        // folder.
        BuiltInContent::SetFolder(folders.Path("content"));
    }
    void TearDown() override {
        // Unhooked first, so that errors logged while the scene is taken down don't reach the
        // handler.
        AppErrorHandler::Unhook();
        GameScreenTest::TearDown();
        BuiltInContent::SetFolder(content);
        save_data::LocalSaveManager::ReleaseInstance();
        APIManager::ReleaseInstance();
        PlainPage::answerToClose = PageResult::Success;
    }

    void LinkAll(const std::string& from, const std::string& to) {
        std::string target = folders.Path("content/" + to);
        fs::create_directories(target);
        // A relative target would be resolved from the folder of the link and lead nowhere, so the
        // paths are made absolute.
        for (const fs::directory_entry& entry : fs::directory_iterator(fs::absolute(from))) {
            std::string name = entry.path().filename();
            // The test has its own folders or files under these names. If they were links, Put
            // would write through them into the game's real content.
            if (name != "assets" && name != "Scenes" && name != "LoginPage.prefab" && name != "HomePage.prefab") {
                fs::create_symlink(entry.path(), Files::Join(target, name));
            }
        }
    }
    void Put(const std::string& address, std::string_view text) { Files::Write(PathOf(address), text); }
    std::string PathOf(const std::string& address) { return folders.Path("content/assets/" + address); }

    static Ref<PlainPage> ShownPage() { return World::Find<PlainPage>(); }
    // Waits until the first page of this scene is open and nothing covers it.
    void ExpectScene(scenes::SceneType scene) {
        // The scene type can change before a page is open, so the page gets a wait of its own. The
        // last wait is for taps, which neither the transition nor the touch guard may block.
        Until([=] { return AppManager::ExistsInstance() && AppManager::Instance()->CurrentSceneType() == scene; });
        Until([] { return ShownPage() && ShownPage()->State() == PageState::Opened; });
        // The base class wasn't set up, so this is where ui gets its value.
        ui = UIManager::Instance();
        Until([this] { return ui->IsScreenTransitionClosed() && !ui->IsActiveTouchGuard(); });
    }
    void ExpectTitle() { ExpectScene(scenes::SceneType::TitleScene); }
    void Start() {
        AppManager::Launch();
        ExpectTitle();
    }
    static Ref<ModalWindow> ShownWindow() {
        // Tests ask for the window right after the launch, when there may be no UIManager yet.
        if (!UIManager::ExistsInstance()) return {};
        return UIManager::Instance()->frontModalManager->GetTopModalWindow();
    }
    void TapOnlyButton() {
        Until([] { return ShownWindow() && ShownWindow()->State() == ModalState::Opened; });
        Frames(60);
        Ref<ModalWindow> window = ShownWindow();
        Tap(window->GetInChildren<common_ui::CommonButton>()->Owner());
        // A reference turns false when its object is destroyed. So this waits until the window is
        // really gone, and the next one can't be mistaken for it.
        Until([&] { return !window; });
    }

    OwnFolders folders;
    std::string content = BuiltInContent::Folder();
};

TEST_F(AppManagerTest, StartsAtTheTitle) {
    Start();
    EXPECT_TRUE(AppManager::Instance()->IsInitialized());
    EXPECT_FALSE(AppManager::MultiTouchEnabled());
    EXPECT_TRUE(ui->launchScreenCanvas->Owner().IsActiveSelf()) << "The first page takes it away";
}

TEST_F(AppManagerTest, AStepThatFailsIsTriedAgainWhenThePlayerWantsIt) {
    std::string colours = PathOf("ValueAssets/UIColor.asset");
    // Has to be read before the link to its folder is removed.
    std::string text = Files::Read(colours);
    // Removes only the link. The game's folder behind it stays as it is.
    fs::remove(folders.Path("content/assets/ValueAssets"));
    AppManager::Launch();
    TapOnlyButton();
    // The file is still absent, so the same step fails again and a second window opens.
    Until([] { return bool(ShownWindow()); });
    EXPECT_FALSE(AppManager::Instance()->IsInitialized());
    // The file has to be back before the tap, because the tap starts the next attempt.
    Files::Write(colours, text);
    TapOnlyButton();
    ExpectTitle();
}

TEST_F(AppManagerTest, ReturnsToTheTitleOnceAtATime) {
    Start();
    Ref<PlainPage> old = ShownPage();
    // This window is left open so that the return has something to clear away.
    Run(common_ui::OpenWindow<common_ui::SystemConfirmationModal>({.buttons = {{"Yes"}}}));
    AppManager::ReturnToTitle();
    EXPECT_TRUE(AppManager::Instance()->IsProcessingReturnToTitle());
    // The first return is still under way, so this call must not start another.
    AppManager::ReturnToTitle();
    // The old page has to be gone first. Otherwise ExpectTitle could be satisfied by the title
    // that is being left.
    Until([&] { return !old; });
    ExpectTitle();
    EXPECT_FALSE(AppManager::Instance()->IsProcessingReturnToTitle());
    EXPECT_FALSE(ui->modalManager->GetTopModalWindow());
    // The return replaces the page but keeps the same UIManager.
    EXPECT_EQ(UIManager::Instance(), ui);
}

TEST_F(AppManagerTest, WhatNobodyHandledIsShownOnce) {
    Start();
    auto fail = [](const char* text) { Log::Exception(std::make_exception_ptr(Error(text))); };
    // Neither an exception that begins with "[API]" nor a plain error in the log may open a
    // window.
    fail("[API] The request has a window of its own");
    Log::Error("Nothing that matters");
    Frames(30);
    EXPECT_FALSE(ShownWindow());

    // Both failures arrive before a window is visible, and still only one may be opened.
    fail("first");
    fail("second");
    Until([] { return bool(ShownWindow()); });
    Frames(30);
    EXPECT_EQ(ui->frontModalManager->ModalStack().Count(), 1);

    // If the game returns to the title again, the window closes. The next failure opens a new one.
    AppManager::ReturnToTitle();
    Until([] { return !ShownWindow(); });
    ExpectTitle();
    fail("third");
    // Taken before the tap, because the tap leads to the title and destroys this page.
    Ref<PlainPage> old = ShownPage();
    TapOnlyButton();
    Until([&] { return !old; });
    ExpectTitle();
}

TEST_F(AppManagerTest, ARefusedOrFailedReturnLeavesThePlayerAWay) {
    Start();
    Ref<PlainPage> page = ShownPage();
    // The page refuses to close, so the return is given up and the page has to remain usable.
    PlainPage::answerToClose = PageResult::Cancel;
    AppManager::ReturnToTitle();
    Until([] { return !AppManager::Instance()->IsProcessingReturnToTitle(); });
    EXPECT_TRUE(page->Owner().IsActiveSelf());
    ExpectTitle();

    PlainPage::answerToClose = PageResult::Success;
    // This time the page agrees to close, but the next scene can't be loaded.
    fs::remove(PathOf("Scenes/TitleScene.scene"));
    AppManager::ReturnToTitle();
    Until([] { return bool(ShownWindow()); });
    // The transition has to open again, or it would cover the window with the player's only way
    // on.
    Until([this] { return ui->IsScreenTransitionClosed(); });
    // The scene must exist again before the tap, which starts another return.
    Put("Scenes/TitleScene.scene", TitleScene);
    TapOnlyButton();
    Until([&] { return !page; });
    ExpectTitle();
}

TEST_F(AppManagerTest, TheBackKeyGoesToWhatIsOnTop) {
    Start();
    // The count is static and may still hold keys from an earlier test.
    PlainPage::backKeys = 0;
    // While the player types, the key only ends that.
    Ref<InputField> field = controls::AddInputField(ShownPage()->Owner());
    field->Focus();
    Device::BackKey().Send();
    EXPECT_FALSE(field->IsFocused());
    EXPECT_EQ(PlainPage::backKeys, 0);
    Device::BackKey().Send();
    EXPECT_EQ(PlainPage::backKeys, 1);
    Run(common_ui::OpenWindow<common_ui::SystemConfirmationModal>({.buttons = {{"Yes"}}}));
    Device::BackKey().Send();
    // The window is on top now, so the page doesn't get this key and the count stays at one.
    EXPECT_EQ(PlainPage::backKeys, 1);
}

TEST_F(AppManagerTest, ForgetsThePlayerButNotTheInstallation) {
    Start();
    std::string uuid = save_data::InstallUuidStore::GetOrCreate();
    // Any other preference shows that everything except the id of the installation is deleted.
    Preferences::Set("Other", "value");
    save_data::LocalSaveManager::Instance().SaveImmutableData({"token"});
    APIManager::Instance().Setting().loginId = APIManager::Instance().Setting().sessionId = "1";
    EXPECT_TRUE(AppManager::IsLogin());
    AppManager::DeleteUserAccount();
    EXPECT_FALSE(AppManager::IsLogin());
    EXPECT_FALSE(save_data::LocalSaveManager::ImmutableData().HasAppToken());
    EXPECT_FALSE(Preferences::Has("Other"));
    // GetOrCreate would make a new id if the old one were lost, so equal ids prove that it was
    // kept.
    EXPECT_EQ(save_data::InstallUuidStore::GetOrCreate(), uuid);
}

TEST_F(AppManagerTest, AsksForThePlayersDataOnceADay) {
    Start();
    auto connector = New<RecordingConnector>();
    APIManager::Instance().SetConnector(connector);
    // The clock stands at midnight and the last check was one second earlier, so a new day has
    // begun.
    AppTime::SyncTime("2030-01-02 00:00:00");
    AppTime::SetLoginDateCheck("2030-01-01 23:59:59");
    Run(AppManager::Instance()->CheckDateCrossAsync());
    EXPECT_EQ(connector->posts.size(), 0u) << "Nobody is logged in";

    APIManager::Instance().Setting().loginId = APIManager::Instance().Setting().sessionId = "1";
    Run(AppManager::Instance()->CheckDateCrossAsync());
    // The first call has noted the new day, so this one must not send a second request.
    Run(AppManager::Instance()->CheckDateCrossAsync());
    EXPECT_EQ(connector->posts.size(), 1u);
}

TEST_F(AppManagerTest, TheMainSceneBeginsWithWhatTheServerSays) {
    Start();
    auto connector = New<RecordingConnector>();
    APIManager::Instance().SetConnector(connector);
    AppTime::SyncTime("2030-01-02 00:00:00");
    // The scene is entered twice because the first request for the home data differs from later
    // ones.
    for (int times = 0; times < 2; ++times) {
        Run(scenes::SceneManager::LoadSceneAsync(scenes::SceneType::MainScene));
        ExpectScene(scenes::SceneType::MainScene);
    }
    // Other requests may be sent on the way. Only those for the home data are compared.
    std::erase_if(connector->posts, [](const std::string& post) { return !post.starts_with("home/getData"); });
    EXPECT_THAT(connector->posts, testing::ElementsAre(testing::HasSubstr(R"("ignoreUpdate":0)"),
                                                       testing::HasSubstr(R"("ignoreUpdate":1)")));

    // If the server refuses the home data, the main scene can't begin. The window explains it, and
    // its button leads back to the title.
    connector->reply = R"({"code":2005,"dateTime":"2030-01-02 00:01:00","data":{"errorMessage":"Not now"}})";
    Run(scenes::SceneManager::LoadSceneAsync(scenes::SceneType::MainScene));
    TapOnlyButton();
    ExpectTitle();
}

TEST_F(AppManagerTest, ARefusedRequestCanLeadHome) {
    Put("ShopPage.prefab", "ShopPage: stretch\n    + PlainPage\n");
    Start();
    auto connector = New<RecordingConnector>();
    APIManager::Instance().SetConnector(connector);
    Run(scenes::SceneManager::LoadSceneAsync(scenes::SceneType::MainScene));
    ExpectScene(scenes::SceneType::MainScene);
    auto manager = pages::MainRootPageManager::Instance();
    // The player has to be on another page first, or the way home couldn't be noticed.
    Run(manager->OpenPageAsync(MainPageType::Shop, {}));

    // Unlike the refusal in the test above, this one keeps the player in the main scene and leads
    // to its home page.
    connector->reply = R"({"code":3000,"dateTime":"2030-01-02 00:01:00","data":{"errorMessage":"Sold out"}})";
    Task<> refused = APIManager::Instance().Connect(New<networking::UserGetDataAPIRequest>());
    TapOnlyButton();
    // A new connector provides the usual reply. Without it, requests on the way home would be
    // refused too.
    connector->reply = New<RecordingConnector>()->reply;
    // The caller still gets the exception, although the window has already told the player.
    EXPECT_THROW(Run(refused), APIException);
    Until([&] { return manager->CurrentPageType() == MainPageType::Home; });
    ExpectScene(scenes::SceneType::MainScene);
}

}  // namespace
}  // namespace engine_core::apps
