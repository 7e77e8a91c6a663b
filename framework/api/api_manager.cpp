/*
 * Queues requests, runs a limited number of them at a time and gives each outcome to the waiting
 * caller. Connect puts a Call into requestList; StartConnectNextRequest moves it to
 * connectingRequestList and starts Run, which repeats Attempt until it succeeds or HandleFailure
 * ends the call. Run then wakes Connect, which informs the handlers and raises the failure. A call
 * is in at most one of the two lists, and its flags tell the tasks who may still interrupt, repeat
 * or end it.
 */
#include "framework/api/api_manager.h"

#include "framework/api/api_exception.h"
#include "framework/api/envelope.h"
#include "platform/cancelled.h"
#include "platform/data/crypto.h"
#include "platform/device/device.h"

namespace framework {
namespace {

constexpr int32_t AndroidOsType = 2;

// Has both bases, so that it is caught as an APIException and also recognized as a cancellation.
struct CancelledRequest final : APIException, platform::Cancelled {
    explicit CancelledRequest(const Ref<APIRequestBase>& request)
        : APIException(APIResultCode::Cancel, 0, request, "Cancel API") {}
};

// Reads the outer part of a reply. The answer may not come from the server: some networks answer with a page of their
// own.
ResponseEnvelope Open(const std::string& reply, const Ref<APIRequestBase>& request) try {
    auto envelope = ReadJson<ResponseEnvelope>(reply, request->ApiName());
    // If the server has a problem, its reply may contain no data.
    if (envelope.isEncrypted && envelope.data.text != "null") {
        // The data is itself a JSON text that holds the encrypted content. It is replaced by the
        // decrypted text, so later steps needn't know the difference.
        auto encrypted = ReadJson<EncryptedJson>(envelope.data.text, request->ApiName());
        envelope.data.text = DecryptJson(encrypted, request->encryptKey);
    }
    return envelope;
} catch (const Error& error) {
    // As an APIException this goes to OnAPIError, not to OnSystemError.
    throw APIException(APIResultCode::UnknownError, 0, request, "Unreadable reply: " + error.Text());
}

// Converts any failure to an APIException, for callers who handle only these.
std::exception_ptr AsAPIException(const std::exception_ptr& failure, const Ref<APIRequestBase>& request) {
    try {
        std::rethrow_exception(failure);
    } catch (const APIException&) {
        return failure;
    } catch (const std::exception& error) {
        Log::Warning("The reply to \"" + request->ApiName() + "\" can't be used: " + error.what());
        return std::make_exception_ptr(APIException(APIResultCode::UnknownError, 0, request, error.what()));
    }
}

bool ConcernsEverything(const DefaultAPIErrorHandler& handler, const std::exception_ptr& failure) {
    try {
        std::rethrow_exception(failure);
    } catch (const APIException& exception) {
        // The result is checked first because errorParam is a server code just for an APIError.
        // For an HTTPError it is the number of an HTTP result.
        return exception.result == APIResultCode::APIError && handler.ConcernsEverything(exception.errorParam);
    } catch (...) {
        return false;
    }
}

bool IsCancel(const std::exception_ptr& failure) {
    // Connect also asks after a success, when there is no failure to rethrow.
    if (!failure) return false;
    try {
        std::rethrow_exception(failure);
    } catch (const CancelledError&) {
        return true;
    } catch (const APIException& exception) {
        return exception.result == APIResultCode::Cancel;
    } catch (...) {
        return false;
    }
}

// Starts the handler's task and returns it without waiting. The handlers take the exception by
// value, so their tasks can still read it after the catch block has ended.
Task<bool> AskHandler(DefaultAPIErrorHandler& handler, const std::exception_ptr& failure) {
    try {
        std::rethrow_exception(failure);
    } catch (const APIException& exception) {
        switch (exception.result) {
            case APIResultCode::TimeOut: return handler.OnTimeOutError(exception);
            case APIResultCode::NoneConnectNetwork: return handler.OnNoneConnectNetworkError(exception);
            default: return handler.OnAPIError(exception);
        }
    } catch (...) {
        return handler.OnSystemError(failure);
    }
}

}  // namespace

// The state of one request, shared by Connect, Run and the watcher for its cancellation.
struct APIManager::Call final : Object {
    Call(Ref<APIRequestBase> request, const CancellationToken& caller)
        : request(std::move(request)), cancellation(caller) {}

    Ref<APIRequestBase> request;
    CancellationSource cancellation;
    RenewableSource turn;  // canceled when the attempt is interrupted
    // From the latest attempt; null if that succeeded.
    std::exception_ptr failure;
    CompletionSource<> ended;
    // Set by Run alone. If `ended` is set without it, the wait was ended by a cancellation.
    bool isDone = false;
    // True while the error handler's task runs. Meanwhile RetryAPI is accepted, and the call isn't
    // broken off for another one.
    bool isFailureHandled = false;
    bool isRetryAsked = false;
    // Set by CancelRequestAll. The call then ends with its failure even if the handler asks for a
    // retry.
    bool isRetryRefused = false;
};

Task<> APIManager::Connect(Ref<APIRequestBase> request, EvenIfCancelled token) {
    handlers.CallOnAddRequestEvent(*request);
    auto call = New<Call>(request, token);
    requestList.Add(call);
    StartConnectNextRequest();

    // The call may already be over at this point, and then needs no watcher.
    if (!call->isDone) Detach(EndWhenCancelled(call));
    co_await call->ended.Wait();

    // The attempt may already have noticed the cancellation.
    const bool isCancelled = !call->isDone || IsCancel(call->failure);
    const bool isError = call->failure && !isCancelled;
    if (isCancelled) {
        // If the call still waits for its turn, it must not be started any more.
        requestList.Remove(call);
        // The caller is still handling the failure. Others don't have to wait for that.
        if (call->isFailureHandled && connectingRequestList.Remove(call)) StartConnectNextRequest();
        errorHandler->OnAPICancel(*request);
    }
    handlers.CallOnFinishConnectEvent(*request, isError);
    if (isCancelled) throw CancelledRequest(request);
    if (isError) std::rethrow_exception(call->failure);
}

// Ends a canceled call. This happens in the next frame, so that the caller doesn't continue within the cancellation
// itself.
Task<> APIManager::EndWhenCancelled(Ref<Call> call) {
    co_await WaitUntil([call] { return call->isDone || call->cancellation.IsCancelled(); });
    call->ended.SetResult();
}

// Starts at most one call, so it has to run whenever a call is added or a place becomes free.
// Requests that aren't quiet go first, in their order.
void APIManager::StartConnectNextRequest() {
    if (requestList.empty()) return;
    const auto* noticed = requestList.Find([](const auto& call) { return !call->request->isQuiet; });
    // A copy of the reference, because BreakOffQuietRequest inserts into the list that `noticed`
    // points into.
    Ref<Call> call = noticed ? *noticed : requestList[0];
    if (noticed && connectingRequestList.Count() >= setting->maxConnection) BreakOffQuietRequest();
    // With a limit of 2 and two calls running, one of them quiet, the quiet one has just made room
    // and the count is 1. If none could be broken off, it is still 2 and the new call waits.
    if (connectingRequestList.Count() >= setting->maxConnection) return;
    requestList.Remove(call);
    connectingRequestList.Add(call);
    // The call is listed before it runs, because Run removes it from that list at its end.
    Detach(Run(call));
}

void APIManager::BreakOffQuietRequest() {
    const auto* found =
        connectingRequestList.Find([](const auto& call) { return call->request->isQuiet && !call->isFailureHandled; });
    if (!found) return;
    Ref<Call> call = *found;
    connectingRequestList.Remove(call);
    // At the front, so that it is the first quiet request to continue.
    requestList.Insert(0, call);
    call->turn.Cancel();
}

Task<> APIManager::Run(Ref<Call> call) {
    const CancellationToken turn = call->turn.Renew(call->cancellation.Token());
    do {
        std::exception_ptr failure;
        try {
            co_await Attempt(call, turn);
        } catch (...) {
            failure = std::current_exception();
        }
        // This turn was broken off. The call is queued again or belongs to a newer Run, so its
        // failure and the lists must be left alone.
        if (call->turn.Token() != turn) co_return;
        // Also clears the failure of an earlier attempt, or Connect would raise it after a
        // successful retry.
        call->failure = failure;
    } while (call->failure && !co_await HandleFailure(call));
    // Must precede SetResult, because Connect reads it to tell a finished call from a canceled
    // one.
    call->isDone = true;
    connectingRequestList.Remove(call);
    // The caller continues first, so that his next request can already use data from this reply.
    call->ended.SetResult();
    StartConnectNextRequest();
}

Task<> APIManager::Attempt(Ref<Call> call, CancellationToken token) {
    token.ThrowIfCancelled();
    // Repeated for each attempt, so that a retry uses the current settings and session. It comes
    // before the handlers' event, which would otherwise lose any headers it adds.
    Prepare(*call->request);
    handlers.CallOnBeginConnectEvent(*call->request);
    std::string reply = co_await connectExecutor->Connect(connector, setting->baseURL, call->request, token);

    ResponseEnvelope envelope = Open(reply, call->request);
    ReceivedDataProcess(*call->request, envelope, envelope.data.text);
}

void APIManager::Prepare(APIRequestBase& request) const {
    request.timeoutSecond = setting->timeoutSecond;
    request.headers = {{"AUTHORIZATION", "Basic " + ToBase64(setting->basicUser + ":" + setting->basicPass)}};
    request.isEncrypt = setting->IsEncrypt();
    request.encryptKey = setting->EncryptKey();
    // A retry count of 0 gives reqCount 1 and isRetry false; a count of 1 gives 2 and true.
    request.rootPostData = {
        .reqCount = request.RetryCount() + 1,
        .isRetry = request.RetryCount() > 0,
        .lang = setting->lang,
        .sessionId = setting->sessionId,
        .loginId = setting->loginId,
        .osType = AndroidOsType,
        .appVer = Device::Info().applicationVersion,
        .assetVer = setting->assetVersion,
        .masterVer = setting->MasterVersion(),
        .oneTimeToken = request.oneTimeToken,
    };
}

void APIManager::ReceivedDataProcess(APIRequestBase& request, RootResponseData header, const std::string& json) {
    // Read now, because the header is moved away in the next step.
    int64_t code = header.code;
    request.SetRootResponse(std::move(header));
    if (!errorHandler->IsSuccess(code)) {
        request.SetErrorJson(json);
        // Normally throws, so the request doesn't receive the data of a failed reply.
        errorHandler->CheckResponseCode(&request, ReadJson<ErrorAPIResponse>(json, request.ApiName()), code);
    }
    request.OnReceivedData(json);
}

// Handles a failure. True if the call has ended, false if it is sent again.
Task<bool> APIManager::HandleFailure(Ref<Call> call) {
    bool isOver = false;
    // An old request for a retry must not count for this failure.
    call->isRetryAsked = false;
    if (!call->cancellation.IsCancelled() && !IsCancel(call->failure)) {
        // Quiet requests fail without the error handler, unless the server's code concerns
        // everything.
        if (call->request->isQuiet && !ConcernsEverything(*errorHandler, call->failure)) {
            call->failure = AsAPIException(call->failure, call->request);
            co_return true;
        }
        call->isFailureHandled = true;
        try {
            isOver = co_await AskHandler(*errorHandler, call->failure);
        } catch (...) {
            // An exception from the handler replaces the original failure and goes to the caller.
            call->failure = std::current_exception();
            isOver = true;
        }
        call->isFailureHandled = false;
    }
    if (isOver || call->isRetryRefused) co_return true;
    if (call->isRetryAsked && !call->cancellation.IsCancelled()) co_return false;
    // Reached if the call was canceled, or if the handler returned false without asking for a
    // retry.
    call->failure = std::make_exception_ptr(CancelledRequest(call->request));
    co_return true;
}

void APIManager::RetryAPI(const APIRequestBase& request) {
    auto* call = connectingRequestList.Find(&APIManager::Call::request, &request);
    // Ignored unless the handler is dealing with this very request, for example if its caller has
    // canceled meanwhile.
    if (!call || !(*call)->isFailureHandled) return;
    (*call)->isRetryAsked = true;
    (*call)->request->Retry();
}

void APIManager::CancelRequestAll() {
    // A copy, because canceled callers may send new requests at once. These aren't canceled.
    List<Ref<Call>> calls = requestList;
    for (const auto& call : connectingRequestList) {
        if (call->isFailureHandled) {
            // This call isn't canceled: its caller gets the failure once the handler returns.
            call->isRetryRefused = true;
        } else {
            calls.Add(call);
        }
    }
    for (const auto& call : calls) call->cancellation.Cancel();
}

bool APIManager::IsConnecting() const {
    // Requests still waiting in the queue don't count, but one whose failure is being handled
    // does.
    return connectingRequestList.Any([](const auto& call) { return !call->request->isQuiet; });
}

// Null is ignored here and in the setters below, because the members are used without a check. New
// settings apply from the next attempt; a higher limit doesn't start waiting calls by itself.
void APIManager::SetSetting(Ref<DefaultAPISetting> newSetting) {
    if (newSetting) setting = std::move(newSetting);
}
void APIManager::SetConnector(Ref<IAPIConnector> newConnector) {
    if (newConnector) connector = std::move(newConnector);
}
void APIManager::SetConnectExecutor(Ref<APIConnectExecutor> newExecutor) {
    if (newExecutor) connectExecutor = std::move(newExecutor);
}
void APIManager::SetErrorHandler(Ref<DefaultAPIErrorHandler> newHandler) {
    if (newHandler) errorHandler = std::move(newHandler);
}

}  // namespace framework
