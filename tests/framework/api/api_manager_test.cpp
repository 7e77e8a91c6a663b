/*
 * Drives APIManager through whole calls without a network or a player. The fixture gives the
 * manager three scripted parts: a connector that makes up the replies, an error handler that plays
 * the dialog and decides whether a failure is over, and a handler that logs the life of a request.
 * A test queues requests through Connect, moves time by hand with RunFrames, and then compares how
 * the tasks ended with what the parts recorded. The manager is a shared instance, so the fixture
 * releases it after its tests. The last test needs no manager and checks how APIHandlerContainer
 * orders and replaces handlers.
 */
#include "framework/api/api_manager.h"

#include <gmock/gmock.h>

#include "framework/api/api_exception.h"
#include "framework/api/envelope.h"
#include "framework/api/json_api_request.h"
#include "platform/data/crypto.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"

using namespace framework;
using testing::ElementsAre;

namespace {

const std::string Key = "0123456789abcdef0123456789abcdef";

struct Post {
    std::string name;
};
RECORD(Post, name)
struct Response {
    // No reply in these tests sends -1, so reading it back means that the data held no value.
    int64_t value = -1;
    List<int64_t> list;
};
RECORD(Response, value, list)

using Request = JsonAPIRequest<Post, Response>;

// Gets its replies from a function, after some frames of 0.1 seconds, and records what was sent.
class ScriptedConnector final : public IAPIConnector {
public:
    // The name and the count are recorded before the wait, so a cancelled call still shows up in
    // sent. The reply is made after the wait, and an exception thrown by it becomes the failure of
    // the connection.
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken token) override {
        sent.push_back(request->ApiName() + " " + std::to_string(request->rootPostData.reqCount));
        co_await Delay(delay, token);
        co_return reply(request);
    }

    std::vector<std::string> sent;
    // In milliseconds, so with frames of 0.1 seconds a reply takes two frames.
    int64_t delay = 200;
    std::function<std::string(const Ref<APIRequestBase>&)> reply = [](auto&) {
        return R"({"code":0,"dateTime":"2030-01-02 03:04:05","isEncrypted":false,"data":{"value":7}})";
    };
};

class ScriptedErrorHandler final : public DefaultAPIErrorHandler {
public:
    bool ConcernsEverything(int64_t code) const override { return code == 1001; }
    Task<bool> OnTimeOutError(APIException exception) override { return Answer("time-out", exception.request); }
    Task<bool> OnNoneConnectNetworkError(APIException exception) override {
        return Answer("network", exception.request);
    }
    Task<bool> OnAPIError(APIException exception) override {
        return Answer("code " + std::to_string(exception.errorParam), exception.request);
    }
    // There is no request here, so answer gets a null pointer. An answer that dereferences its
    // argument must not be used with replies that end in a system error.
    Task<bool> OnSystemError(std::exception_ptr) override { return Answer("system", {}); }

    std::vector<std::string> heard;
    // The handler answers after this time, like a dialog.
    int64_t delay = 100;
    // True means the failure is over and goes to the caller. False means it isn't: either the
    // answer has called RetryAPI, or the request gives up its place.
    std::function<bool(APIRequestBase*)> answer = [](auto) { return true; };

private:
    // The request is held by value, which keeps it alive over the wait. The failure is recorded
    // before the wait, and the wait has no token, so a caller who cancels doesn't close the
    // dialog.
    Task<bool> Answer(std::string what, Ref<APIRequestBase> request) {
        heard.push_back(std::move(what));
        co_await Delay(delay);
        co_return answer(request.get());
    }
};

class ScriptedHandler final : public DefaultAPIHandler {
public:
    void OnAddRequest(APIRequestBase& request) override { calls.push_back("add " + request.ApiName()); }
    void OnBeginConnect(APIRequestBase& request) override { calls.push_back("begin " + request.ApiName()); }
    void OnFinishConnect(APIRequestBase& request, bool isError) override {
        calls.push_back((isError ? "error " : "finish ") + request.ApiName());
    }
    std::vector<std::string> calls;
};

void RunFrames(int count) {
    for (int i = 0; i < count; ++i) FrameLoop::RunFrame(0.1);
}

// The result of a request as text. Empty while it is running.
std::string EndOf(const Task<>& task) {
    if (!task.IsDone()) return "";
    // Result throws the failure of the task again, so the text of the exception becomes the end
    // that the tests compare.
    try {
        task.Result();
        return "done";
    } catch (const std::exception& failure) {
        return failure.what();
    }
}

class APIManagerTest : public testing::Test {
protected:
    APIManagerTest() {
        manager.SetConnector(connector);
        manager.SetErrorHandler(errors);
        manager.Handlers().SetHandler(handler);
    }
    // Cancelled calls need frames to finish, so the frames come between the cancellation and the
    // check. The instance is released last, and the next test begins with an empty queue.
    ~APIManagerTest() override {
        manager.CancelRequestAll();
        RunFrames(3);
        EXPECT_FALSE(manager.IsConnecting());
        APIManager::ReleaseInstance();
    }

    Task<> Send(const char* name, CancellationToken token = {}) {
        return manager.Connect(New<Request>(name), std::move(token));
    }

    APIManager& manager = APIManager::Instance();
    Ref<ScriptedConnector> connector = New<ScriptedConnector>();
    Ref<ScriptedErrorHandler> errors = New<ScriptedErrorHandler>();
    Ref<ScriptedHandler> handler = New<ScriptedHandler>();
};

// CodeReply(3000) gives {"code":3000,"data":{"errorMessage":"no"}}. With code 0 it is a success
// whose data has neither value nor list, so the response keeps its defaults.
std::string CodeReply(int code) {
    return R"({"code":)" + std::to_string(code) + R"(,"data":{"errorMessage":"no"}})";
}

}  // namespace

// No frame runs between the two calls of Send, yet "begin first" comes before "add second". An
// idle queue therefore starts a request within Connect itself, while the second one waits until
// the first has finished.
TEST_F(APIManagerTest, SendsOneRequestAfterTheOther) {
    std::vector<std::string> ends;
    connector->reply = [&](const auto& request) {
        ends.push_back(request->ApiName());
        return CodeReply(0);
    };
    Task<> first = Send("first");
    Task<> second = Send("second");
    RunFrames(1);
    EXPECT_THAT(connector->sent, ElementsAre("first 1"));
    EXPECT_TRUE(manager.IsConnecting());
    RunFrames(10);
    EXPECT_EQ(EndOf(first) + EndOf(second), "donedone");
    EXPECT_THAT(ends, ElementsAre("first", "second"));
    EXPECT_THAT(handler->calls,
                ElementsAre("add first", "begin first", "add second", "finish first", "begin second", "finish second"));
}

// The second request is queued before the login is answered. It can succeed only if its session is
// filled in when it is sent, and if the caller of the login continues before that.
TEST_F(APIManagerTest, WhatACallerTakesFromAReplyGoesWithTheNextRequest) {
    connector->reply = [](const auto& request) {
        return request->ApiName() == "login" || request->rootPostData.sessionId == "new" ? CodeReply(0) : CodeReply(1);
    };
    // The lambda is a coroutine, so it takes the manager as a parameter, which is kept in the
    // coroutine's frame. Captures would live in the lambda object instead and could be gone when
    // the coroutine resumes.
    auto logIn = [](APIManager& manager) static -> Task<> {
        co_await manager.Connect(New<Request>("login"));
        manager.Setting().sessionId = "new";
    };
    Task<> login = logIn(manager);
    Task<> next = Send("next");
    RunFrames(10);
    EXPECT_EQ(EndOf(login) + EndOf(next), "donedone");
}

TEST_F(APIManagerTest, EncryptsRequestsAndReadsRepliesOfBothKinds) {
    class Setting final : public DefaultAPISetting {
        bool IsEncrypt() const override { return true; }
        std::string EncryptKey() const override { return Key; }
        int64_t MasterVersion() const override { return 12; }
    };
    auto setting = New<Setting>();
    setting->sessionId = "session";
    setting->basicUser = "user";
    setting->basicPass = "pass";
    manager.SetSetting(setting);

    std::vector<std::string> bodies;
    // The connector's lambda refers to this flag and to data, so changing them between two sends
    // changes the next reply.
    bool isReplyEncrypted = true;
    std::string data = R"({"value":5,"list":[1,2]})";
    connector->reply = [&](const Ref<APIRequestBase>& request) {
        bodies.push_back(request->CreateRawPostData());
        ResponseEnvelope envelope;
        envelope.isEncrypted = isReplyEncrypted;
        // An encrypted reply carries the JSON of the encrypted record as its data, a plain one the
        // data itself.
        envelope.data.text = isReplyEncrypted ? WriteJson(EncryptJson(data, Key)) : data;
        return WriteJson(envelope);
    };
    auto request = New<Request>("home/getData");
    request->SetPostData({"Ada"});
    request->oneTimeToken = "once";
    // ASSERT_EQ returns only from this lambda, not from the test. The same request object is sent
    // each time, so every reply has to replace the response before it.
    auto send = [&] {
        Task<> sent = manager.Connect(request);
        RunFrames(8);
        ASSERT_EQ(EndOf(sent), "done");
    };
    send();
    // The part after Basic is the Base64 form of "user:pass".
    EXPECT_EQ(request->headers["Authorization"], "Basic dXNlcjpwYXNz");
    EXPECT_EQ(request->GetResponseData().value, 5);
    EXPECT_EQ(request->GetResponseData().list.Count(), 2);

    // An empty array in place of the object counts as no data: value goes back to -1 instead of
    // keeping the 5 from before. The third send checks the same for a plain reply.
    data = "[]";
    send();
    EXPECT_EQ(request->GetResponseData().value, -1);
    isReplyEncrypted = false;
    send();
    EXPECT_TRUE(request->GetResponseData().list.IsAbsent());

    auto first = ReadJson<EncryptedJson>(bodies[0]);
    EXPECT_THAT(first.iv, testing::MatchesRegex("[0-9a-f]{16}"));
    // Every body needs an iv of its own, even when the same request is sent again.
    EXPECT_NE(first.iv, ReadJson<EncryptedJson>(bodies[1]).iv);
    // The text is compared as a whole, so the order of the fields counts too. The session and
    // masterVer come from the setting, the token and param from the request, and the version from
    // the device the test runs on.
    EXPECT_EQ(DecryptJson(first, Key),
              R"({"reqCount":1,"isRetry":false,"lang":"","sessionId":"session","loginId":"","osType":2,"appVer":")" +
                  Device::Info().applicationVersion +
                  R"(","assetVer":0,"masterVer":12,"oneTimeToken":"once","param":{"name":"Ada"}})");
}

TEST_F(APIManagerTest, FailuresGoToTheHandlerAndThenToTheCaller) {
    // For each reply, what the error handler hears and a part of the text the caller gets. The
    // code is looked at before the data: 3000 with isEncrypted and no data is still an API error,
    // not an unreadable reply. A value of the wrong type goes to the system handler, and its empty
    // end accepts any text except "done" and "".
    struct {
        const char* reply;
        const char* heard;
        const char* end;
    } cases[] = {
        {R"({"code":1001,"data":{"errorMessage":"closed"}})", "code 1001",
         "[API] API error : OrnFramework.Engine.API.DefaultAPIErrorHandler"},
        {R"({"code":3000})", "code 3000", "[API] API error : OrnFramework.Engine.API.DefaultAPIErrorHandler"},
        {R"({"code":3000,"isEncrypted":true})", "code 3000",
         "[API] API error : OrnFramework.Engine.API.DefaultAPIErrorHandler"},
        {"<html>", "code 0", "[API] Unreadable reply"},
        {R"({"code":0,"isEncrypted":true,"data":{"iv":"0123456789abcdef","data":"AAAA"}})", "code 0",
         "[API] Unreadable reply"},
        {R"({"code":0,"data":{"value":"seven"}})", "system", ""},
    };
    for (const auto& [reply, heard, end] : cases) {
        connector->reply = [&](auto&) { return reply; };
        // Only heard is cleared. The calls of the handler pile up over the cases, which is why the
        // last one is checked below.
        errors->heard.clear();
        Task<> task = Send("call");
        RunFrames(8);
        EXPECT_THAT(errors->heard, ElementsAre(heard)) << reply;
        EXPECT_THAT(EndOf(task), testing::AllOf(testing::HasSubstr(end), testing::Ne("done"), testing::Ne("")));
        EXPECT_EQ(handler->calls.back(), "error call");
    }
}

TEST_F(APIManagerTest, CancellingEndsOnlyTheCall) {
    // One token for a request that is already with the connector and one for a request still in
    // the queue, because the two have to be ended in different ways.
    CancellationSource sent, queued;
    Task<> first = Send("sent", sent.Token());
    Task<> second = Send("queued", queued.Token());
    Task<> last = Send("last");
    sent.Cancel();
    queued.Cancel();
    // The callers don't continue within the cancellation itself.
    EXPECT_EQ(EndOf(first) + EndOf(second), "");
    RunFrames(1);
    EXPECT_EQ(EndOf(first) + EndOf(second), "[API] Cancel API[API] Cancel API");
    RunFrames(8);
    EXPECT_EQ(EndOf(last), "done");
    // The queued request was never sent, and the last one went out without waiting for a reply to
    // the first.
    EXPECT_THAT(connector->sent, ElementsAre("sent 1", "last 1"));
    EXPECT_TRUE(errors->heard.empty());
    EXPECT_THAT(handler->calls, testing::Not(testing::Contains(testing::StartsWith("error"))));

    // The token is cancelled before Connect is called. The request must still end for its
    // handlers, as finished and not as an error, and must not hold the queue.
    Task<> late = Send("late", CancellationToken::Cancelled());
    RunFrames(1);
    EXPECT_EQ(EndOf(late), "[API] Cancel API");
    EXPECT_TRUE(IsCancellation(late.Failure())) << "the log would call it an error";
    EXPECT_EQ(handler->calls.back(), "finish late");
    EXPECT_FALSE(manager.IsConnecting());
}

TEST_F(APIManagerTest, CancellingAllSparesTheRequestWhoseFailureIsHandled) {
    connector->reply = [](auto&) { return CodeReply(3000); };
    // The answer cancels everything while the failure of the first request is still being handled.
    // That request must end with its own error and not with the cancellation, which takes the
    // waiting one.
    errors->answer = [&](auto) {
        manager.CancelRequestAll();
        return true;
    };
    Task<> failed = Send("failed");
    Task<> queued = Send("queued");
    RunFrames(8);
    EXPECT_THAT(EndOf(failed), testing::HasSubstr("API error"));
    EXPECT_EQ(EndOf(queued), "[API] Cancel API");
}

TEST_F(APIManagerTest, RetriesKeepTheirPlaceAndTellTheServer) {
    // The first two attempts time out. The third succeeds only if isRetry is set in the post data,
    // since code 1 would be one more failure.
    connector->reply = [](const auto& request) -> std::string {
        if (request->RetryCount() < 2) throw APIException(APIResultCode::TimeOut, 0, request, "TimeOut API");
        return CodeReply(request->rootPostData.isRetry ? 0 : 1);
    };
    // Asking for the retry and returning false belong together: false keeps the failure from the
    // caller, and the retry keeps the request in its place.
    errors->answer = [&](auto request) {
        manager.RetryAPI(*request);
        return false;
    };
    Task<> retried = Send("retried");
    Task<> next = Send("next");
    // A request needs three replies of two frames and two dialogs of one frame, about 8 frames, so
    // 40 are ample for both.
    RunFrames(40);
    EXPECT_EQ(EndOf(retried), "done");
    // All attempts of the first request come before the second one, and reqCount goes up with each
    // attempt.
    EXPECT_THAT(connector->sent, ElementsAre("retried 1", "retried 2", "retried 3", "next 1", "next 2", "next 3"));
    EXPECT_EQ(handler->calls.back(), "finish next");
}

// Otherwise both failures would block the queue forever.
TEST_F(APIManagerTest, AnUnfinishedFailureWithoutRetryGivesItsPlaceBack) {
    connector->reply = [](const auto& request) { return CodeReply(request->ApiName() == "next" ? 0 : 3000); };
    // False without a retry would leave the caller waiting, so the manager ends the call as
    // cancelled.
    errors->answer = [](auto) { return false; };
    Task<> forgotten = Send("forgotten");
    RunFrames(8);
    EXPECT_EQ(EndOf(forgotten), "[API] Cancel API");

    CancellationSource caller;
    // The dialog now stays open for 50 frames, far longer than the 8 frames before the caller
    // cancels and the 12 in which the next request must get through.
    errors->delay = 5000;
    bool isAnswered = false;
    errors->answer = [&](auto request) {
        manager.RetryAPI(*request);
        isAnswered = true;
        return false;
    };
    Task<> left = Send("left", caller.Token());
    RunFrames(8);
    caller.Cancel();
    Task<> next = Send("next");
    RunFrames(12);
    EXPECT_EQ(EndOf(left), "[API] Cancel API");
    EXPECT_EQ(EndOf(next), "done");
    EXPECT_FALSE(isAnswered);

    // The late answer changes nothing.
    RunFrames(50);
    // The answer came and asked for a retry of a request that had already ended. The count of
    // three sent requests, forgotten, left and next, shows that it wasn't sent again.
    EXPECT_TRUE(isAnswered);
    EXPECT_EQ(errors->heard.size(), 2);
    EXPECT_EQ(connector->sent.size(), 3);
}

TEST_F(APIManagerTest, AQuietRequestMakesWayAndGoesAgain) {
    auto quiet = New<Request>("quiet");
    quiet->isQuiet = true;
    Task<> poll = manager.Connect(quiet);
    RunFrames(1);
    // A quiet request doesn't count as connecting, although it is with the connector at this
    // moment.
    EXPECT_FALSE(manager.IsConnecting());
    Task<> first = Send("first");
    Task<> second = Send("second");
    EXPECT_TRUE(manager.IsConnecting());
    RunFrames(12);
    EXPECT_EQ(EndOf(first) + EndOf(second) + EndOf(poll), "donedonedone");
    // The quiet request is interrupted and goes again after both others. Its count is still 1, so
    // an interruption isn't a retry.
    EXPECT_THAT(connector->sent, ElementsAre("quiet 1", "first 1", "second 1", "quiet 1"));
    EXPECT_EQ(quiet->GetResponseData().value, 7);

    // A quiet request that is interrupted can still be canceled.
    CancellationSource caller;
    poll = manager.Connect(quiet, caller.Token());
    first = Send("first");
    caller.Cancel();
    RunFrames(8);
    EXPECT_EQ(EndOf(poll) + EndOf(first), "[API] Cancel APIdone");
}

TEST_F(APIManagerTest, OfAQuietFailureThePlayerHearsOnlyWhatConcernsEverything) {
    auto quiet = New<Request>("quiet");
    quiet->isQuiet = true;
    // An error code, an unreadable reply and data of the wrong shape. The caller gets an
    // APIException for all three, while the error handler hears nothing.
    for (std::string reply : {CodeReply(3000), std::string("<html>"), std::string(R"({"code":0,"data":[7,"x"]})")}) {
        connector->reply = [&](auto&) { return reply; };
        Task<> poll = manager.Connect(quiet);
        RunFrames(8);
        EXPECT_THROW(poll.Result(), APIException) << reply;
    }
    EXPECT_THAT(errors->heard, ElementsAre());
    // ConcernsEverything is true for 1001, so this failure reaches the error handler even from a
    // quiet request, and the caller as well.
    connector->reply = [](auto&) { return CodeReply(1001); };
    Task<> poll = manager.Connect(quiet);
    RunFrames(8);
    EXPECT_THAT(errors->heard, ElementsAre("code 1001"));
    EXPECT_THROW(poll.Result(), APIException);
}

TEST(APIHandlerContainer, CallsByPriority) {
    // Static, because the member functions of local classes can't use the other variables of the
    // test.
    static std::string called;
    struct Low : DefaultAPIHandler {
        void OnAddRequest(APIRequestBase&) override { called += "low "; }
    };
    struct High : DefaultAPIHandler {
        explicit High(std::string name = "high ") : name(std::move(name)) {}
        int32_t Priority() const override { return 5; }
        void OnAddRequest(APIRequestBase&) override { called += name; }
        std::string name;
    };
    // Derived from High and with the same priority, to show that handlers are told apart by their
    // exact type and not by their base.
    struct AsHigh : High {
        AsHigh() : High("as high ") {}
    };
    APIHandlerContainer handlers;
    auto request = New<Request>("call");
    auto call = [&] {
        called.clear();
        handlers.CallOnAddRequestEvent(*request);
        return called;
    };
    handlers.AddHandler(New<Low>());
    handlers.AddHandler(New<High>());
    handlers.AddHandler(New<AsHigh>());
    // An empty reference is ignored. The higher priority goes first, though Low was added before,
    // and equal priorities keep the order in which they were added.
    handlers.AddHandler({});
    EXPECT_EQ(call(), "high as high low ");
    // A second High replaces the first and is called in its place, before AsHigh, which stays.
    handlers.AddHandler(New<High>("new "));
    EXPECT_EQ(call(), "new as high low ");
    handlers.RemoveHandler<AsHigh>();
    EXPECT_FALSE(handlers.GetHandler<AsHigh>());
    EXPECT_EQ(handlers.GetHandler<High>()->name, "new ");
    // SetHandler drops all handlers there were, where AddHandler replaces only one of the same
    // type.
    handlers.SetHandler(New<Low>());
    EXPECT_EQ(call(), "low ");
}
