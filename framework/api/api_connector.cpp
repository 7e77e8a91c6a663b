/*
 * Carries out one attempt of a request, which ends in the reply's text, an APIException or a
 * cancellation. The HTTP connector takes headers, timeout and body from the request, so these must
 * be filled in before Connect. The local connector replaces the network by a delay, with the same
 * kinds of failure.
 */
#include "framework/api/api_connector.h"

#include "framework/api/api_exception.h"
#include "framework/api/api_request.h"
#include "framework/api/http_connector.h"

namespace framework {
namespace {

// "host/api" and "Login" give "host/api/Login", and so does "host/api/".
std::string JoinUrl(std::string baseURL, const std::string& name) {
    if (!baseURL.ends_with('/')) baseURL += '/';
    return baseURL + name;
}

// The log names the request.
APIException Failure(const Ref<APIRequestBase>& request, APIResultCode result, const std::string& message,
                     int64_t errorParam = 0) {
    // The bare message goes last, as the text for the player, without the request's name.
    return {result, errorParam, request, request->ApiName() + ": " + message, message};
}

APIException TimeOut(const Ref<APIRequestBase>& request) {
    return Failure(request, APIResultCode::TimeOut, "TimeOut API");
}

// An exception for an unexpected kind of failure.
APIException Unknown(const Ref<APIRequestBase>& request, const std::exception& failure) {
    return Failure(request, APIResultCode::UnknownError, std::string("UnknownError API Error : ") + failure.what());
}

// The try covers the whole body, so a failure to create the post data also reaches the caller as
// an UnknownError.
Ref<HTTPConnector> Prepare(const std::string& baseURL, const Ref<APIRequestBase>& request) try {
    auto http = New<HTTPConnector>(JoinUrl(baseURL, request->ApiName()), "POST");
    http->timeoutSecond = request->timeoutSecond;
    for (const auto& [name, value] : request->headers) http->AddHeader(name, value);
    http->SetPostData(request->CreateRawPostData());
    return http;
} catch (const std::exception& failure) {
    throw Unknown(request, failure);
}

}  // namespace

Task<std::string> APIConnector::Connect(std::string baseURL, Ref<APIRequestBase> request, CancellationToken token) {
    HTTPResponseData response = co_await Prepare(baseURL, request)->Connect(token);
    switch (response.result) {
        case HTTPResult::Success: co_return std::move(response.data);
        case HTTPResult::Canceled: throw CancelledError();
        case HTTPResult::TimeOut: throw TimeOut(request);
        case HTTPResult::NoneConnectNetwork:
            throw Failure(request, APIResultCode::NoneConnectNetwork, "None Connect Network");
        default:
            // Here errorParam holds the number of the HTTP result, not a code from the server.
            throw Failure(request, APIResultCode::HTTPError, response.message, static_cast<int64_t>(response.result));
    }
}

Task<std::string> LocalAPIConnector::Connect(std::string, Ref<APIRequestBase> request, CancellationToken token) {
    CancellationSource exchange(token);
    exchange.CancelAfter(int64_t{1000} * request->timeoutSecond);
    try {
        co_await Delay(ConnectionVirtualMilliseconds(), exchange.Token());
        co_return CreateDummyJsonData(*request);
    } catch (const CancelledError&) {
        // The timer and the caller's token end the delay with the same exception. A canceled
        // caller takes precedence; otherwise the time is up.
        if (token.IsCancelled()) throw;
        throw TimeOut(request);
    } catch (const APIException&) {
        // Keeps its own result code, which the next catch would replace by UnknownError.
        throw;
    } catch (const std::exception& failure) {
        throw Unknown(request, failure);
    }
}

}  // namespace framework
