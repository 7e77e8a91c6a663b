/*
 * Sends API requests to a local server and checks the reply or the kind of failure that comes
 * back. Answer runs one request from start to end: it drives the frame loop by hand and turns each
 * outcome into a short string. Real time and the game's time advance separately, so a time-out of
 * 30 seconds can be tested in a fraction of a second. Tests that change the clock or the device
 * restore them, since both are shared.
 */
#include "framework/api/api_connector.h"

#include <gmock/gmock.h>

#include <thread>

#include "framework/api/api_exception.h"
#include "framework/api/http_connector.h"
#include "framework/api/json_api_request.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "tests/support/local_server.h"

using namespace framework;

namespace {

class APIConnectorTest : public testing::Test {
protected:
    APIConnectorTest() {
        server.Post(".*", [this](const httplib::Request& request, httplib::Response& response) {
            // Kept for the tests, which check the address and the header that really arrived.
            // Header names ignore case, so the upper-case name set in Answer is found here.
            seen = request.target + " " + request.get_header_value("Authorization");
            if (request.target == "/status") response.status = 500;
            if (request.target == "/slow") {
                while (!release) std::this_thread::yield();
            }
            if (request.target == "/long" || request.target == "/stuck")
                return SendSlowly(response, request.target == "/stuck");
            response.set_content("reply", "text/plain");
        });
    }
    // Lets held handlers return before the server is destroyed, which would otherwise wait for
    // them.
    ~APIConnectorTest() override { release = true; }

    // The reply, or the reason why there is none. Each frame takes a millisecond of real time, and `frame` seconds of
    // the game's time.
    std::string Answer(const std::string& baseURL, const char* name, CancellationToken token = {}, double frame = 0.001,
                       int frames = 60'000) {
        auto request = New<JsonAPIRequest<RootPostData, RootResponseData>>(name);
        request->headers["AUTHORIZATION"] = "Basic abc";
        request->timeoutSecond = 30;
        Task<std::string> task = New<APIConnector>()->Connect(baseURL, request, std::move(token));
        // The limit keeps a request that never ends from blocking the test, which then gets
        // "running" back.
        for (int i = 0; i < frames && !task.IsDone(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            FrameLoop::RunFrame(frame);
        }
        if (!task.IsDone()) return "running";
        try {
            return task.Result();
        } catch (const APIException& exception) {
            EXPECT_THAT(exception.what(), testing::StartsWith(std::string("[API] ") + name));
            // The pieces are the kind of failure, its number and its message, as in "TimeOut 0
            // TimeOut API".
            return NameOf(exception.result) + " " + std::to_string(exception.errorParam) + " " +
                   exception.apiErrorMessage;
        } catch (const CancelledError&) {
            return "cancelled";
        }
    }

    // Sends a letter every tenth of a second. If `getsStuck` is set, nothing follows the fifth one.
    void SendSlowly(httplib::Response& response, bool getsStuck) {
        // The reply is announced as ten bytes and handed over one at a time, so the connection
        // stays open between the letters.
        response.set_content_provider(10, "text/plain", [=, this](size_t offset, size_t, httplib::DataSink& sink) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            while (getsStuck && offset == 5 && !release) std::this_thread::yield();
            return sink.write(std::string_view("0123456789").data() + offset, 1);
        });
    }

    std::string seen;
    std::atomic<bool> release = false;
    LocalServer<> server;
};

}  // namespace

TEST_F(APIConnectorTest, PostsToTheAddressOfTheRequest) {
    // With or without a slash at the end of the base address, exactly one slash may come before
    // the name.
    for (const char* end : {"/native-api", "/native-api/"}) {
        EXPECT_EQ(Answer(server.Url() + end, "home/getData"), "reply");
        EXPECT_EQ(seen, "/native-api/home/getData Basic abc");
    }
}

TEST_F(APIConnectorTest, TellsFailuresApart) {
    EXPECT_EQ(Answer(server.Url(), "status"), "HTTPError 2 HTTP/1.1 500 Internal Server Error");
    // Nothing is expected to listen on this port. The rest of the message depends on the system,
    // so just its beginning is compared.
    EXPECT_THAT(Answer("http://127.0.0.1:1", "refused"), testing::StartsWith("HTTPError 2 "));
    EXPECT_EQ(Answer("http://example.com", "insecure"), "HTTPError 2 Only https addresses can be requested");
    // At 0.1 seconds of the game's time in a frame, the 30 seconds pass after about 300 frames.
    EXPECT_EQ(Answer(server.Url(), "slow", {}, 0.1), "TimeOut 0 TimeOut API");
    EXPECT_EQ(Answer(server.Url(), "cancelled", CancellationToken::Cancelled()), "cancelled");

    // The reply takes up to 100 seconds of the game's time, but there is never a silence of 30 seconds.
    EXPECT_EQ(Answer(server.Url(), "long", {}, 0.1), "0123456789");
    // After five letters the silence lasts, so the 30 seconds run out even though part of the
    // reply has arrived.
    EXPECT_EQ(Answer(server.Url(), "stuck", {}, 0.1), "TimeOut 0 TimeOut API");

    CancellationSource caller;
    caller.CancelAfter(500);
    // The caller's cancellation must come out as such and not as a time-out.
    EXPECT_EQ(Answer(server.Url(), "slow", caller.Token(), 0.1), "cancelled");

    // If the game's time stands still, the time-out does, too.
    Clock::SetTimeScale(0);
    // 400 frames would be 40 seconds at normal speed, enough for a time-out, so "running" shows
    // that the scale is respected.
    EXPECT_EQ(Answer(server.Url(), "slow", {}, 0.1, 400), "running");
    Clock::SetTimeScale(1);

    DeviceInfo device = Device::Info();
    DeviceInfo offline = device;
    offline.isNetworkReachable = false;
    Device::Simulate(offline);
    // Clears what earlier requests left, so an empty value below proves that nothing was sent
    // while offline.
    seen.clear();
    EXPECT_EQ(Answer(server.Url(), "offline"), "NoneConnectNetwork 0 None Connect Network");
    EXPECT_EQ(seen, "");
    Device::Simulate(device);
}
