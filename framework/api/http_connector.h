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

// One HTTP exchange that is given up when nothing has come for a time. However it ends, that is a result and no
// failure.
class HTTPConnector final : public Object {
public:
    explicit HTTPConnector(std::string url, std::string method = "GET");

    // In scaled time: it stands still while the game does.
    int32_t timeoutSecond = 15;

    void AddHeader(const std::string& name, std::string value) { request->SetHeader(name, std::move(value)); }
    void SetPostData(std::string data) { request->SetBody(std::move(data)); }

    // Once. The caller's cancellation counts before the time-out, and the time-out before any other trouble.
    Task<HTTPResponseData> Connect(CancellationToken token = {});
    // 0 to 1
    float Progress() const { return request->Progress(); }

private:
    Task<> WatchForSilence(CancellationSource exchange);

    Ref<HttpRequest> request;
};

}  // namespace framework
