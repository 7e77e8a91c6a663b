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

// One HTTP exchange. It is given up when nothing has arrived for some time. It reports every outcome as a result, and
// never raises an error.
class HTTPConnector final : public Object {
public:
    explicit HTTPConnector(std::string url, std::string method = "GET");

    // Counted in the game's time, which can stand still.
    int32_t timeoutSecond = 15;

    void AddHeader(const std::string& name, std::string value) { request->SetHeader(name, std::move(value)); }
    void SetPostData(std::string data) { request->SetBody(std::move(data)); }

    // Can be called once. Of several reasons for a failure, the caller's cancellation comes first, then the time-out.
    Task<HTTPResponseData> Connect(CancellationToken token = {});
    // 0 to 1
    float Progress() const { return request->Progress(); }

private:
    Task<> WatchForSilence(CancellationSource exchange);

    Ref<HttpRequest> request;
};

}  // namespace framework
