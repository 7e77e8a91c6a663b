#include "framework/api/http_connector.h"

#include "platform/device/device.h"
#include "platform/tasks/waits.h"

namespace framework {

HTTPConnector::HTTPConnector(std::string url, std::string method)
    : request(New<HttpRequest>(std::move(url), std::move(method))) {
    // The largest reply that is accepted. In memory a reply needs many times its length.
    constexpr int64_t LargestReply = int64_t{16} << 20;
    request->SetLargestBody(LargestReply);
}

Task<HTTPResponseData> HTTPConnector::Connect(CancellationToken token) {
    if (token.IsCancelled()) co_return {.result = HTTPResult::Canceled};
    if (!Device::Info().isNetworkReachable) co_return {.result = HTTPResult::NoneConnectNetwork};

    CancellationSource exchange(token);
    try {
        Task<HttpResponse> answer = request->Send(exchange.Token());
        Detach(WatchForSilence(exchange));
        HttpResponse response = co_await std::move(answer);
        exchange.Cancel();
        if (response.isOffline) co_return {.result = HTTPResult::NoneConnectNetwork};
        co_return {.result = response.IsSuccess() ? HTTPResult::Success : HTTPResult::Error,
                   .statusCode = response.status,
                   .data = std::move(response.body),
                   .headers = std::move(response.headers),
                   .message = std::move(response.error)};
    } catch (const CancelledError&) {
        co_return {.result = token.IsCancelled() ? HTTPResult::Canceled : HTTPResult::TimeOut};
    }
}

// Cancels the exchange if nothing arrives for some time. A long reply on a slow connection may take as long as it
// needs.
Task<> HTTPConnector::WatchForSilence(CancellationSource exchange) {
    while (true) {
        exchange.CancelAfter(int64_t{1000} * timeoutSecond);
        int64_t received = request->ReceivedBytes();
        co_await WaitUntil([this, received] { return request->ReceivedBytes() > received; }, exchange.Token());
    }
}

}  // namespace framework
