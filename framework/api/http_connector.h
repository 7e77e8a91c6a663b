#pragma once

#include "framework/framework.h"
#include "platform/net/http.h"

namespace framework {

enum class HTTPResult : int32_t { None, Success, Error, Canceled, TimeOut, NoneConnectNetwork };

struct HTTPResponseData {
    HTTPResult result = HTTPResult::None;
    int64_t statusCode = 0;
    std::string data;
    HttpHeaders headers;
    std::string message;  // what went wrong, if known
};

// A single HTTP exchange. It is canceled if nothing arrives for some time. All outcomes are reported in the result, and
// no error is thrown.
class HTTPConnector final : public Object {
public:
    explicit HTTPConnector(std::string url, std::string method = "GET");

    // Counted in the game's time, which can stand still.
    int32_t timeoutSecond = 15;

    void AddHeader(const std::string& name, std::string value) { request->SetHeader(name, std::move(value)); }
    void SetPostData(std::string data) { request->SetBody(std::move(data)); }

    // Can only be called once. If there are several reasons for a failure, the caller's cancellation is reported first,
    // and then the time-out.
    Task<HTTPResponseData> Connect(CancellationToken token = {});
    // The progress, from 0 to 1.
    float Progress() const { return request->Progress(); }

private:
    Task<> WatchForSilence(CancellationSource exchange);

    Ref<HttpRequest> request;
};

}  // namespace framework
