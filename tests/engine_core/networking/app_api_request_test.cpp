/*
 * Checks the way of an endpoint's request from its typed post to its typed response, with a
 * made-up connector in place of the server. The connector writes down each name and post, so a
 * test can tell what was sent and also that nothing was. Single requests, one-time tokens,
 * prepared replies and bulk requests all go through the same APIManager. The notes are shared by
 * all tests, so the fixture clears them and releases the manager.
 */
#include "engine_core/networking/app_api_request.h"

#include <gmock/gmock.h>

#include "engine_core/networking/bulk_api.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "engine_core/networking/endpoints/terms.h"
#include "engine_core/networking/endpoints/version.h"
#include "engine_core/networking/prepared_replies.h"
#include "framework/api/api_exception.h"
#include "framework/api/api_manager.h"
#include "platform/loop/frame_loop.h"

using namespace engine_core;
using namespace engine_core::networking;

namespace {

std::string heard;

class Connector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken) override {
        heard += request->ApiName() + " " + request->PostJson() + "\n";
        oneTimeTokens.push_back(request->rootPostData.oneTimeToken);
        co_return reply;
    }
    std::vector<std::string> oneTimeTokens;
    // One reply serves different endpoints, since each response reads its own members and passes
    // over the rest.
    std::string reply = R"({"code":0,"dateTime":"2030-01-02 03:04:05","data":{"assetVer":12,"hasAgreed":true}})";
};

template <class T>
T Finish(Task<T> task) {
    for (int i = 0; i < 10 && !task.IsDone(); ++i) FrameLoop::RunFrame(0.1);
    // Result throws the exception of a failed request, which is what the tests with EXPECT_THROW
    // rely on.
    return task.Result();
}

class AppAPIRequestTest : public testing::Test {
protected:
    AppAPIRequestTest() {
        heard.clear();
        APIManager::Instance().SetConnector(connector);
    }
    ~AppAPIRequestTest() override { APIManager::ReleaseInstance(); }

    Ref<Connector> connector = New<Connector>();
};

}  // namespace

TEST_F(AppAPIRequestTest, SendsThePostAndReadsTheReply) {
    EXPECT_TRUE(Finish(TermsGetTermsAPI::ConnectAsync({.inflowRouteType = "MAIN"}, {})).hasAgreed);
    EXPECT_EQ(Finish(VersionGetAssetVerAPI::ConnectAsync({}, {})).assetVer, 12);
    EXPECT_EQ(heard, R"(terms/getTerms {"tutorialNumberList":[],"appToken":"","inflowRouteType":"MAIN"}
version/getAssetVer {"tutorialNumberList":[]}
)");
    heard.clear();
    // The token is cancelled before the start, so the request must not even reach the connector.
    EXPECT_THROW(Finish(VersionGetAssetVerAPI::ConnectAsync({}, CancellationToken::Cancelled())), CancelledError);
    EXPECT_EQ(heard, "");
}

TEST_F(AppAPIRequestTest, GetsATokenForWhatIsToHappenOnce) {
    connector->reply = R"({"code":0,"dateTime":"2030-01-02 03:04:05","data":{"oneTimeToken":"once"}})";
    Finish(StaminaCureAPI::ConnectAsync({}, {}));
    // The token is fetched by a request of its own, which has none yet, and is then put into the
    // post of the cure.
    EXPECT_THAT(connector->oneTimeTokens, testing::ElementsAre("", "once"));
    EXPECT_THAT(heard, testing::StartsWith("user/generateOneTimeToken"));
}

TEST_F(AppAPIRequestTest, PreparedRepliesComeWithoutTheServer) {
    auto assets = [](const char* version) { return PreparedReply{"version/getAssetVer", {version}}; };
    // Replies for the same path are used up in their order, first 3 and then 4. One that repeats
    // is never used up.
    ScopedHold replies = PrepareReplies(
        {assets(R"({"assetVer":3})"), assets(R"({"assetVer":4})"), {.path = "stamina/cure", .repeats = true}});
    Task<VersionGetAssetVerAPIResponse> first = VersionGetAssetVerAPI::ConnectAsync({}, {});
    // A prepared reply also takes at least a frame, so callers meet the same order of events as
    // with the server.
    EXPECT_FALSE(first.IsDone());
    EXPECT_EQ(Finish(std::move(first)).assetVer, 3);
    {
        // The newer replies go first while they are held. When the block ends, the older ones go
        // on where they stopped, with 4.
        ScopedHold others = PrepareReplies({assets(R"({"assetVer":5})")});
        EXPECT_EQ(Finish(VersionGetAssetVerAPI::ConnectQuietlyAsync({}, {})).assetVer, 5);
    }
    EXPECT_EQ(Finish(VersionGetAssetVerAPI::ConnectAsync({}, {})).assetVer, 4);
    // Both replies are used up, and this throws instead of quietly asking the server.
    EXPECT_THROW(Finish(VersionGetAssetVerAPI::ConnectAsync({}, {})), InvalidOperationError);
    for (int i = 0; i < 3; ++i) Finish(StaminaCureAPI::ConnectAsync({}, {}));
    auto cure = New<StaminaCureAPIRequest>();
    Finish(BulkAPI::ConnectAsync({cure}, {}));
    EXPECT_EQ(heard, "");
    // Only the request without a prepared reply is sent on. If all of them have one, as above,
    // there is no bulk request at all.
    Finish(BulkAPI::ConnectAsync({cure, New<TermsGetTermsAPIRequest>()}, {}));
    EXPECT_THAT(heard, testing::Not(testing::HasSubstr("stamina/cure")));
    replies.Release();
    EXPECT_EQ(Finish(VersionGetAssetVerAPI::ConnectAsync({}, {})).assetVer, 12);
}

TEST_F(AppAPIRequestTest, SendsSeveralRequestsAtOnce) {
    auto terms = New<TermsGetTermsAPIRequest>();
    auto version = New<VersionGetAssetVerAPIRequest>();
    // The replies come in another order than the requests and include an unknown name, so they
    // have to be matched by apiName and not by position.
    connector->reply = R"({"code":0,"dateTime":"2030-01-02 03:04:05","data":{"responseList":[
        {"code":0,"apiName":"version/getAssetVer","data":{"assetVer":15}},
        {"code":0,"apiName":"others/unknown"},
        {"code":7,"apiName":"terms/getTerms","data":{"errorMessage":"no"}}]}})";
    EXPECT_THROW(Finish(BulkAPI::ConnectAsync({terms, version}, {})), APIException);
    EXPECT_EQ(heard,
              R"(bulk/index {"tutorialNumberList":[],"requestList":[)"
              R"({"apiName":"terms/getTerms","param":{"tutorialNumberList":[],"appToken":"","inflowRouteType":""}},)"
              R"({"apiName":"version/getAssetVer","param":{"tutorialNumberList":[]}}],"ignoreError":0})"
              "\n");
    // The failure of the terms makes the whole call throw, but the version still has its data. It
    // also gets the dateTime of the outer reply, as its own entry has none.
    EXPECT_EQ(version->GetResponseData().assetVer, 15);
    EXPECT_EQ(version->RootResponse().dateTime, "2030-01-02 03:04:05");
    EXPECT_EQ(terms->RootResponse().code, 7);
}
