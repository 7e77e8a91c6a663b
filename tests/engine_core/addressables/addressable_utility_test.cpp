/*
 * Tests the question before a download, the download itself and the dialogs that appear when it
 * fails. The fixture builds small packs, serves them from a local server and can make that server
 * fail. The question appears in the modal manager and error dialogs in the front one, while the
 * outcome is gathered in two members: the callbacks append to log, and returns counts the ways
 * back to the title. The catalog must be loaded before anything can be asked for by key, so SetUp
 * does this last.
 */
#include "engine_core/addressables/addressable_utility.h"

#include "engine_core/apps/app_environment.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/assets/content_builder.h"
#include "platform/device/disk.h"
#include "platform/ui/label.h"
#include "tests/engine_core/game_screen_test.h"
#include "tests/support/own_folders.h"

#include "tests/support/local_server.h"

namespace engine_core::addressables {
namespace {

// The game's windows, and a content server that can fail.
class DownloadTest : public GameScreenTest {
protected:
    void SetUp() override {
        GameScreenTest::SetUp();
        ContentBuilder builder;
        // Makes three packs that share the key "Remote", so one key downloads them all. The pack
        // "a" holds "a.prefab" with the content "a:".
        for (const char* name : {"a", "b", "c"}) {
            builder.AddPack(name, {"Remote"}, {{std::string(name) + ".prefab", std::string(name) + ":"}});
        }
        builder.Write(folders.Path("content"), "catalog_tzlo.bin");
        // Serves by the last part of the path alone, so "/x/y/a" is looked up as "content/a". The
        // handler runs on a thread of the server.
        server.Get("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            std::string path = folders.Path("content/" + request.path.substr(request.path.rfind('/') + 1));
            // A file that doesn't exist gets the same answer as a server that fails on purpose.
            if (isFailing || !Files::Exists(path)) {
                response.status = 500;
            } else {
                response.set_content(Files::Read(path), "application/octet-stream");
            }
        });
        apps::AppEnvironment::UseServer(server.Url());
        AddressableManager::SetData({4});
        AddressableManager::SetOnOperationError(AddressableUtility::OnOperationError);
        AddressableUtility::SetReturnToTitle([this] { ++returns; });
        // Loads the catalog from the local server, which also shows that it can be reached.
        EXPECT_EQ(Run(AddressableUtility::UpdateContentCatalogAsync()), OperationResult::Successful);
    }
    void TearDown() override {
        // Gives closing windows time to end before the checks that no guard, download display or
        // loading asset is left behind.
        Frames(60);
        EXPECT_FALSE(ui->IsActiveTouchGuard());
        EXPECT_FALSE(ui->downloadingUI->Owner().IsActiveSelf());
        Ref<CanvasGroup> windows = ui->modalManager->Get<CanvasGroup>();
        EXPECT_TRUE(!windows || windows->alpha == 1);
        EXPECT_EQ(AddressableManager::LoadingAssetCount(), 0);
        AddressableManager::SetOnOperationError({});
        // The function set in SetUp refers to this fixture, so it must be taken out before the
        // fixture goes.
        AddressableUtility::SetReturnToTitle({});
        Assets::RemoveLocators();
        apps::AppEnvironment::UseServer("");
        GameScreenTest::TearDown();
    }
    // Returns the button once its window has stopped moving.
    static const SceneObject& ButtonOf(const common_ui::ModalManagerBase& manager, const std::string& text) {
        const SceneObject& button = GameScreenTest::ButtonOf(manager, text);
        Frames(40);
        return button;
    }
    static void Press(const common_ui::ModalManagerBase& manager, const std::string& text) {
        Tap(ButtonOf(manager, text));
    }
    // Asks the player, and records the result of his answer.
    Task<> Ask(CancellationToken token = {}) {
        // The callbacks append instead of setting a value, so log also tells how often and in
        // which order they were called.
        return AddressableUtility::ConfirmAndDownloadAssetAsync({.keys = {"Remote"},
                                                                 .title = "Download",
                                                                 .message = "1 MB",
                                                                 .onCompleted = [this] { log += "completed"; },
                                                                 .onCanceled = [this] { log += "canceled"; },
                                                                 .needTouchGuard = true},
                                                                token);
    }

    OwnFolders folders;
    // Written by the test and read by the server's thread, hence atomic.
    std::atomic<bool> isFailing = false;
    // Declared after folders and isFailing, so it is destroyed before them: its handler uses both.
    LocalServer<> server;
    int returns = 0;
    std::string log;
    const localizations::ButtonTable& buttons = Texts().Button();
};

TEST_F(DownloadTest, BeginsWithTheSecondButtonAndEndsWithTheFirst) {
    Task<> declined = Ask();
    Press(*ui->modalManager, buttons.Close());
    Run(declined);
    EXPECT_EQ(log, "canceled");

    Task<> accepted = Ask();
    Press(*ui->modalManager, buttons.Decide());
    Run(accepted);
    // The log still has the "canceled" of the first question, so the second one has added exactly
    // one word.
    EXPECT_EQ(log, "canceledcompleted");
    // Nothing remains to be loaded, because the accepted download has brought all the packs.
    EXPECT_EQ(Run(AddressableUtility::GetDownloadSizeAsync({"Remote"})), 0);
    ui->modalManager->RemoveAllModalWindow();
}

TEST_F(DownloadTest, TellsNothingToWhoHasGone) {
    CancellationSource beforeTheAnswer;
    Task<> declined = Ask(beforeTheAnswer.Token());
    // The button is fetched before the cancellation, so that the tap comes after it but still
    // meets the open window.
    const SceneObject& close = ButtonOf(*ui->modalManager, buttons.Close());
    beforeTheAnswer.Cancel();
    Tap(close);
    Frames(60);
    EXPECT_THROW(Run(declined), CancelledError);

    CancellationSource atTheEnd;
    Task<> accepted = Ask(atTheEnd.Token());
    // Cancels at the very moment the download is complete, which is the last chance before the
    // player would be told.
    AddressableManager::SetOnOperationComplete([&](int32_t, OperationType type, OperationResult) {
        if (type == OperationType::DownloadDependencies) atTheEnd.Cancel();
    });
    Press(*ui->modalManager, buttons.Decide());
    EXPECT_THROW(Run(accepted), CancelledError);
    // The handler refers to atTheEnd, a local variable, and so must not outlive this test.
    AddressableManager::SetOnOperationComplete({});
    Frames(60);
    EXPECT_EQ(log, "");
    ui->modalManager->RemoveAllModalWindow();
}

TEST_F(DownloadTest, GivenUpItLeavesTheQuestionOpen) {
    Task<> flow = Ask();
    isFailing = true;
    Press(*ui->modalManager, buttons.Decide());
    Press(*ui->frontModalManager, buttons.ToTitle());
    Frames(60);
    EXPECT_EQ(returns, 1);
    // Going to the title ends the attempt but not the flow: the question is still there, and the
    // same button begins again.
    EXPECT_FALSE(flow.IsDone());

    Press(*ui->modalManager, buttons.Decide());
    // The server is repaired after the retry button has appeared. This way the second attempt has
    // surely failed first, and it is the retry that succeeds.
    const SceneObject& retry = ButtonOf(*ui->frontModalManager, buttons.Retry());
    isFailing = false;
    Tap(retry);
    Run(flow);
    EXPECT_EQ(log, "completed");
    ui->modalManager->RemoveAllModalWindow();
}

TEST_F(DownloadTest, TellsAFullDiskFromALostLine) {
    // Calls the error handler directly with the exception, so no disk has to be full.
    auto answer = AddressableUtility::OnOperationError(
        1, {std::make_exception_ptr(DiskFullError("full")), OperationType::DownloadDependencies, true});
    const SceneObject& retry = ButtonOf(*ui->frontModalManager, buttons.Retry());
    const std::string& reason = Texts().ModalTitleAndMessage().ErrorDiskFullMessage();
    EXPECT_TRUE(World::FindAll<Label>().Any(&Label::Text, reason));
    Tap(retry);
    // The task ends with the player's choice, which the caller takes as the answer to the error.
    EXPECT_EQ(Run(answer), OperationErrorResult::Retry);
}

TEST_F(DownloadTest, CantBeDeclinedAnyMoreOnceItRuns) {
    Task<> flow = Ask();
    Press(*ui->modalManager, buttons.Decide());
    while (!ui->downloadingUI->Owner().IsActiveSelf()) Frames(1);
    // The back key goes to the question's window after the download has begun. It must have no
    // effect, as the log holds "completed" alone.
    As<common_ui::ModalBase<>>(ui->modalManager->GetTopModalWindow())->OnClickAndroidBackKey();
    Run(flow);
    EXPECT_EQ(log, "completed");
    ui->modalManager->RemoveAllModalWindow();
}

TEST_F(DownloadTest, QuestionThatIsTakenAwayEndsTheWait) {
    Task<> flow = Ask();
    Frames(60);
    // Removes the window without an answer. The flow has to end all the same, with neither
    // callback called.
    ui->modalManager->RemoveAllModalWindow();
    Run(flow);
    EXPECT_EQ(log, "");
}

TEST_F(DownloadTest, AllThatFailsMeanwhileGetsTheAnswerOfOneDialog) {
    isFailing = true;
    auto load = [](std::string key) { return Assets::Load<SceneObject>(key); };
    List<Task<Ref<SceneObject>>> all;
    for (const char* key : {"a.prefab", "b.prefab", "c.prefab"}) {
        // The lambda copies key and load, because it is called again for the retry, when this
        // round of the loop is long over.
        all.Add(AddressableManager::LoadAssetAsync<SceneObject>([=] { return load(key); }, {}, {}));
    }
    const SceneObject& retry = ButtonOf(*ui->frontModalManager, buttons.Retry());
    isFailing = false;
    Tap(retry);
    for (auto& task : all) EXPECT_TRUE(Run(task));
    // One tap has answered all three failures: no further dialog is waiting, and nobody was sent
    // to the title.
    EXPECT_TRUE(ui->frontModalManager->ModalStack().IsEmpty());
    EXPECT_EQ(returns, 0);
}

TEST_F(DownloadTest, WithoutADialogTheGameReturnsToTheTitle) {
    isFailing = true;
    // Keeps the manager, so that it can be put back after the rounds without one.
    Link<common_ui::FrontModalManager> windows = ui->frontModalManager;
    for (int i = 1; i < 3; ++i) {
        ui->frontModalManager = nullptr;
        // An unknown key counts as nothing to download. The check of returns below shows that
        // these two calls together lead to the title just once in a round.
        EXPECT_EQ(Run(AddressableUtility::GetDownloadSizeAsync({"Nowhere"})), 0);
        EXPECT_EQ(Run(AddressableManager::DownloadDependenciesAsync(List<std::string>{"Remote"})),
                  OperationResult::Failed);
        // After the first round the count is 1, after the second it is 2, so an earlier return
        // doesn't hold back a later one.
        EXPECT_EQ(returns, i);
    }
    ui->frontModalManager = windows;
}

}  // namespace
}  // namespace engine_core::addressables
