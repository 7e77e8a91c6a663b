#pragma once

#include "framework/api/api_connector.h"
#include "framework/api/api_handler.h"
#include "framework/api/api_request.h"
#include "framework/api/api_setting.h"
#include "platform/objects/singleton.h"

namespace framework {

// Sends requests to the server one after the other, in the order of their calls. Quiet ones wait for all others: one that
// is on its way is broken off, and sent again after them.
class APIManager final : public Singleton<APIManager> {
public:
    // Ends when the reply has been applied; the request holds it. Fails with an APIException, or with what went wrong
    // while the reply was read and applied, after the error handler has had its turn.
    Task<> Connect(Ref<APIRequestBase> request, EvenIfCancelled token = {});
    // For an error handler: the request whose failure it handles is sent once more.
    void RetryAPI(const APIRequestBase& request);
    // The request whose failure is being handled isn't retried any more, and its caller gets that failure.
    void CancelRequestAll();
    // Quiet requests don't count.
    bool IsConnecting() const;

    // Checks a reply and hands it to its request. Replies that come in bulk are handed in one by one.
    void ReceivedDataProcess(APIRequestBase& request, RootResponseData header, const std::string& json);

    // Requests in the background, which show no sign of loading.
    static bool IsNoLoadingUIApi(const APIRequestBase& request);

    // None changes nothing.
    void SetSetting(Ref<DefaultAPISetting> newSetting);
    void SetConnector(Ref<IAPIConnector> newConnector);
    void SetConnectExecutor(Ref<APIConnectExecutor> newExecutor);
    void SetErrorHandler(Ref<DefaultAPIErrorHandler> newHandler);

    DefaultAPISetting& Setting() const { return *setting; }
    DefaultAPIErrorHandler& ErrorHandler() const { return *errorHandler; }
    APIHandlerContainer& Handlers() { return handlers; }

private:
    struct Call;

    static Task<> EndWhenCancelled(Ref<Call> call);
    void StartConnectNextRequest();
    void BreakOffQuietRequest();
    Task<> Run(Ref<Call> call);
    Task<> Attempt(Ref<Call> call, CancellationToken token);
    Task<bool> HandleFailure(Ref<Call> call);
    void Prepare(APIRequestBase& request) const;

    Ref<DefaultAPISetting> setting = New<DefaultAPISetting>();
    Ref<IAPIConnector> connector = New<APIConnector>();
    Ref<APIConnectExecutor> connectExecutor = New<APIConnectExecutor>();
    Ref<DefaultAPIErrorHandler> errorHandler = New<DefaultAPIErrorHandler>();
    APIHandlerContainer handlers;

    List<Ref<Call>> requestList;
    // Calls whose failure is being handled keep their place.
    List<Ref<Call>> connectingRequestList;
};

}  // namespace framework
