/*
 * Sends requests through the real APIManager and ApiErrorHandler, with a made-up connector below
 * them and a made-up screen above. The connector answers with a reply or a failure, the handler
 * decides whether to retry, ask or leave, and the screen writes down what the player would see.
 * The tests compare these notes, followed by the end of the request, with one expected text. Time
 * only passes in FrameLoop::RunFrame, so the number of frames decides how far a request gets. The
 * manager, the locale and the web login are global, so the fixture puts them back after each test.
 */
#include "engine_core/networking/api_error_handler.h"

#include <gmock/gmock.h>

#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/networking/api_handler.h"
#include "engine_core/networking/error_replies.h"
#include "framework/api/api_manager.h"
#include "framework/api/json_api_request.h"
#include "platform/device/url_opener.h"
#include "platform/loop/frame_loop.h"
#include "platform/text/string_tables.h"

using namespace engine_core;
using namespace engine_core::networking;

namespace {

// Records what the player sees, and presses the first button after half a second.
class Screen final : public ApiScreen {
public:
    ScopedHold HoldLoading() override { return loading.Take(); }
    // This is no coroutine itself: the dialog is noted, or the exception thrown, during the call.
    // The outer task ends when the dialog is open, and the answer inside it when a button is
    // pressed.
    Task<Answer> Ask(common_ui::SystemConfirmationModalArgs question, CancellationToken token) override {
        if (isBroken) throw InvalidOperationError("No dialog");
        heard += "dialog \"" + question.content + "\"";
        for (const auto& button : question.buttons) heard += " [" + button.text + "]";
        heard += "\n";
        return Opened(std::move(token));
    }
    Task<Task<bool>> OpenError(common_ui::SystemErrorModalArgs error) override {
        heard += "error \"" + error.errorText + "\" [" + error.buttonText + "]\n";
        // The button counts as pressed at once. The lambda is static and captures nothing, because
        // the lambda object is gone before the task is awaited.
        co_return []() static -> Task<bool> { co_return true; }();
    }
    Task<> OpenMaintenance(MaintenanceAPIResponse maintenance) override {
        heard += "maintenance \"" + maintenance.errorMessage + "\" until " + maintenance.maintenanceEndAt + "\n";
        co_return;
    }
    bool IsTitleScene() const override { return place == "title"; }
    bool IsLeaving() const override { return place == "nowhere"; }
    bool IsHomePage() const override { return place == "home"; }
    void ReturnToTitle() override { heard += "title\n"; }
    Task<> GoHome() override {
        heard += "home\n";
        co_return;
    }
    Task<> GoToVersusEnemy() override {
        heard += "versus\n";
        co_return;
    }

    std::string heard;
    std::string place = "shop";
    int32_t press = 0;
    bool isBroken = false;
    // Adds up the loading signs that are still held when a dialog closes. The fixture expects 0,
    // so the handler has to give up its sign before it waits for the player.
    int32_t loadingUnderDialogs = 0;
    Holds loading;

private:
    Task<Answer> Opened(CancellationToken token) {
        co_await NextFrame();
        co_return Closed(std::move(token));
    }
    Answer Closed(CancellationToken token) {
        // If a newer dialog cancels the token, the wait throws, and neither the count nor the
        // button is reached.
        co_await Delay(500, std::move(token));
        loadingUnderDialogs += loading.Count();
        co_return press;
    }
};

class Request final : public JsonAPIRequest<RootPostData, RootResponseData> {
public:
    using JsonAPIRequest::JsonAPIRequest;
};

class Connector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken token) override {
        // Counts attempts and not requests, so a request that is retried three times adds 4.
        ++sent;
        co_await Delay(100, token);
        // The failure is read after the delay. So a test can change it while a request is on its
        // way, and the new value decides how that attempt ends.
        if (failure != APIResultCode::None) throw APIException(failure, 2, request, "refused");
        co_return reply;
    }
    std::string reply = R"({"code":0})";
    APIResultCode failure = APIResultCode::None;
    int32_t sent = 0;
};

class ApiErrorHandlerTest : public testing::Test {
protected:
    ApiErrorHandlerTest() {
        StringTables::SelectLocale("en");
        APIManager& manager = APIManager::Instance();
        manager.SetConnector(connector);
        manager.Handlers().SetHandler(New<ApiHandler>(screen));
        manager.SetErrorHandler(handler);
    }
    ~ApiErrorHandlerTest() override {
        // These checks run after every test: no request may be left over, and each loading sign
        // must have been given back, also when the request failed.
        EXPECT_FALSE(APIManager::Instance().IsConnecting());
        EXPECT_EQ(screen->loading.Count(), 0);
        EXPECT_EQ(screen->loadingUnderDialogs, 0);
        ApiErrorHandler::SetReturnUrlWebLogin("");
        APIManager::ReleaseInstance();
        UrlOpener::Use({});
        StringTables::SelectLocale("ja");
    }

    // Sends a request, and returns what the player has seen and how the request has ended.
    std::string Seen(const char* name = "home/getData", int frames = 250) {
        screen->heard.clear();
        Task<> task = APIManager::Instance().Connect(New<Request>(name));
        for (int i = 0; i < frames && !task.IsDone(); ++i) FrameLoop::RunFrame(0.1);
        return screen->heard + EndOf(task);
    }
    static std::string EndOf(const Task<>& task) {
        // Result may only be asked of a finished task, so a request that ran out of frames is told
        // apart first.
        if (!task.IsDone()) return "running";
        try {
            task.Result();
            return "done";
        } catch (const APIException& exception) {
            return NameOf(exception.result) + " " + std::to_string(exception.errorParam);
        } catch (const std::exception& failure) {
            return failure.what();
        }
    }
    // The same data goes with every code, whether the code uses it or not. The <br> has to reach
    // the player as a line break, which is why the expected texts have "so\nsorry".
    void Reply(int64_t code) {
        connector->reply = R"({"code":)" + std::to_string(code) + R"(,"data":{"errorMessage":"so<br>sorry",
            "maintenanceEndAt":"noon","googleStoreUrl":"market://details?id=1"}})";
    }

    // The handler is made from the screen, so the screen has to be declared before it.
    Ref<Screen> screen = New<Screen>();
    Ref<Connector> connector = New<Connector>();
    Ref<ApiErrorHandler> handler = New<ApiErrorHandler>(screen);
};

}  // namespace

// The same code can lead to different places. From the shop 3000 leads home, at home it leads to
// the title, and at the title the button leads nowhere. Code 1001 opens the maintenance window
// only at the title, and 2005 sends the player home only for training/progress. For 92601 nothing
// is shown, but the request still fails with its code.
TEST_F(ApiErrorHandlerTest, TheServersCodeDecidesWhatFollows) {
    const std::string message = "dialog \"so\nsorry\" ";
    const std::string toTitle = message + "[Title Screen]\ntitle\n";
    const std::string onlyMessage = message + "[Close]\n";
    const std::string toHome = message + "[Home]\nhome\n";
    struct {
        int64_t code;
        std::string seen;
        const char* place = "shop";
        const char* name = "home/getData";
    } cases[] = {
        {-1, toTitle},
        {999, toTitle},
        {1001, toTitle},
        {1001, "maintenance \"so\nsorry\" until noon\n", "title"},
        {1003, "error \"so\nsorry\" [Go to Store]\n"},
        {1004, toTitle},
        {2005, onlyMessage},
        {2005, toHome, "shop", "training/progress"},
        {3000, toHome},
        {3000, toTitle, "home"},
        {3000, message + "[Home]\n", "title"},
        {4000, toTitle},
        {92001, onlyMessage},
        {92601, ""},
        {93003, toHome},
        {93011, onlyMessage},
        {94000, toTitle},
        {183500, toHome},
    };
    for (const auto& [code, seen, place, name] : cases) {
        Reply(code);
        screen->place = place;
        EXPECT_EQ(Seen(name), seen + "APIError " + std::to_string(code));
    }
}

TEST_F(ApiErrorHandlerTest, NothingIsToldOnTheWayToTheTitle) {
    screen->place = "nowhere";
    Reply(1005);
    EXPECT_EQ(Seen(), "APIError 1005");
    connector->failure = APIResultCode::TimeOut;
    EXPECT_EQ(Seen(), "TimeOut 2");
    connector->failure = APIResultCode::NoneConnectNetwork;
    EXPECT_EQ(Seen(), "NoneConnectNetwork 2");
    // A changed deck may be on its way to the server.
    connector->failure = APIResultCode::HTTPError;
    connector->sent = 0;
    EXPECT_EQ(Seen(), "HTTPError 2");
    // The first attempt and three retries: leaving the scene silences the messages but doesn't
    // stop the retries.
    EXPECT_EQ(connector->sent, 4);
}

TEST_F(ApiErrorHandlerTest, OnlyTheStoreIsOpenedForAnUpdate) {
    std::string opened;
    UrlOpener::Use([&](const std::string& address) { opened += address + " "; });
    Reply(1003);
    Seen();
    connector->reply = R"({"code":1003,"data":{"googleStoreUrl":"http://example.com/"}})";
    Seen();
    // Gives the second address another second to turn up. It is no store address, so only the
    // first one may have been opened.
    for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(0.1);
    EXPECT_EQ(opened, "market://details?id=1 ");
}

TEST_F(ApiErrorHandlerTest, TimeOutsAreRetriedBeforeThePlayerHears) {
    connector->failure = APIResultCode::TimeOut;
    const std::string dialog = "dialog \"Couldn't reach the server.\nReturning to the title screen.\" ";
    EXPECT_EQ(Seen(), dialog + "[Title Screen]\ntitle\nTimeOut 2");
    EXPECT_EQ(connector->sent, 4);
    connector->sent = 0;
    // This request is not repeated after a time-out, so it is sent once, where the one above was
    // sent 4 times.
    Seen("guild-battle-flag-defense/executeServerSideBattle");
    EXPECT_EQ(connector->sent, 1);
}

TEST_F(ApiErrorHandlerTest, OneDialogAsksAboutTheLostNetwork) {
    // With two connections both requests are on their way at once and lose the network together.
    APIManager::Instance().Setting().maxConnection = 2;
    connector->failure = APIResultCode::NoneConnectNetwork;
    const std::string dialog =
        "dialog \"No internet connection.\nPlease check your connection and try again.\" [OK] [Title Screen]\n";
    Task<> other = APIManager::Instance().Connect(New<Request>("home/getData"));
    // The first request opens the dialog. The second one fails while it is open, so it ends with
    // its exception and opens no dialog of its own. Six frames are too few for the button to be
    // pressed.
    EXPECT_EQ(Seen("home/getBanners", 6), dialog + "NoneConnectNetwork 2");
    connector->failure = APIResultCode::None;
    for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(0.1);
    // Button 0 is OK, which sends the first request again, and by now the network is back.
    EXPECT_EQ(EndOf(other), "done");

    connector->failure = APIResultCode::NoneConnectNetwork;
    screen->isBroken = true;
    // A dialog that can't be opened ends the request with that exception, and must not keep the
    // next dialog from opening, as the last case shows.
    EXPECT_EQ(Seen(), "No dialog");
    screen->isBroken = false;
    screen->press = 1;
    EXPECT_EQ(Seen(), dialog + "title\nNoneConnectNetwork 2");
}

// The server may have carried out the request. If the player did it again, he would pay twice.
TEST_F(ApiErrorHandlerTest, FailuresOnTheWayAreRetriedAndLeadToTheTitle) {
    connector->failure = APIResultCode::HTTPError;
    Task<> broken = APIManager::Instance().Connect(New<Request>("gacha/execute"));
    for (int i = 0; i < 20; ++i) FrameLoop::RunFrame(0.1);
    // After two seconds of failures the request is still being retried, with the loading sign on
    // and no dialog.
    EXPECT_EQ(screen->loading.Count(), 1);
    connector->failure = APIResultCode::None;
    for (int i = 0; i < 20; ++i) FrameLoop::RunFrame(0.1);
    EXPECT_EQ(EndOf(broken) + screen->heard, "done");

    const std::string dialog =
        "dialog \"Something went wrong with the connection.\nPlease try again later.\" [Title Screen]\ntitle\n";
    connector->failure = APIResultCode::HTTPError;
    connector->sent = 0;
    EXPECT_EQ(Seen(), dialog + "HTTPError 2");
    EXPECT_EQ(connector->sent, 4);
    connector->failure = APIResultCode::None;
    connector->reply = "rubbish";
    EXPECT_EQ(Seen(), dialog + "UnknownError 0");
    // A reply that can't be read is retried like a broken connection: 4 attempts before and 4 now.
    // A proper reply with an error code is final, so the next request adds only one.
    EXPECT_EQ(connector->sent, 8);
    Reply(3000);
    Seen();
    EXPECT_EQ(connector->sent, 9) << "The server itself has answered";
}

TEST_F(ApiErrorHandlerTest, NobodyLosesHisPlaceForTheNews) {
    const std::string dialog =
        "dialog \"Something went wrong with the connection.\nPlease try again later.\" [Close]\n";
    connector->failure = APIResultCode::HTTPError;
    EXPECT_EQ(Seen("news/getArticleList"), dialog + "HTTPError 2");
    connector->failure = APIResultCode::TimeOut;
    EXPECT_EQ(Seen("news/getArticleList"), dialog + "TimeOut 2");
    connector->failure = APIResultCode::NoneConnectNetwork;
    screen->press = 1;
    // The second button is Close here and not Title Screen, and no "title" may follow it.
    EXPECT_THAT(Seen("news/getArticleList"), testing::EndsWith("[OK] [Close]\nNoneConnectNetwork 2"));
}

TEST_F(ApiErrorHandlerTest, WhoCameFromTheWebSiteIsSentBack) {
    std::string opened;
    UrlOpener::Use([&](const std::string& address) { opened += address + " "; });
    ApiErrorHandler::SetReturnUrlWebLogin("https://example.com/web/index");
    Reply(3000);
    const std::string seen = "dialog \"Something went wrong.\nReturning to the website.\" [OK]\nAPIError 3000";
    // The request ends without waiting for the dialog: five frames are half a second, and the
    // request itself takes the first part of it.
    EXPECT_EQ(Seen("home/getData", 5), seen);
    // The first dialog is still open, and the second one closes it.
    EXPECT_EQ(Seen("home/getData", 5), seen);
    for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(0.1);
    // The address is there once although two dialogs were shown, because the cancelled one must
    // not open it. After that the web login is over.
    EXPECT_EQ(opened, "https://example.com/web/index ");
    EXPECT_FALSE(ApiErrorHandler::IsWebLogin());
}

TEST_F(ApiErrorHandlerTest, ACodeCanHaveAHandlerOfItsOwn) {
    // Static, so that the lambda can write to it without a capture.
    static std::string handled;
    handler->SetUniqueErrorHandleFunc(93005, [](auto, int64_t code, std::string message) {
        handled = std::to_string(code) + message;
        return []() static -> Task<> { co_return; }();
    });
    Reply(93005);
    EXPECT_EQ(Seen(), "APIError 93005");
    EXPECT_EQ(handled, "93005so\nsorry");
}

TEST_F(ApiErrorHandlerTest, RequestsInTheBackgroundShowNoLoading) {
    auto background = New<Request>("home/getData");
    background->showsLoading = false;
    Task<> quiet = APIManager::Instance().Connect(background);
    Task<> loud = APIManager::Instance().Connect(New<Request>("home/getData"));
    // The loud request waits behind the quiet one, and a waiting request shows no sign yet. It
    // appears when its own turn comes.
    EXPECT_EQ(screen->loading.Count(), 0);
    while (!quiet.IsDone()) FrameLoop::RunFrame(0.1);
    EXPECT_EQ(screen->loading.Count(), 1);
    while (!loud.IsDone()) FrameLoop::RunFrame(0.1);
    EXPECT_EQ(EndOf(quiet) + EndOf(loud), "donedone");
}
