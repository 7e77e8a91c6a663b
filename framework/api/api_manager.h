#pragma once

#include "framework/api/api_connector.h"
#include "framework/api/api_handler.h"
#include "framework/api/api_request.h"
#include "framework/api/api_setting.h"
#include "platform/objects/singleton.h"

namespace framework {

// Sends requests to the server one after the other, in the order of their calls. Quiet requests wait for all others. If
// another request comes while a quiet one is being sent, the quiet one is interrupted and sent again later.
class APIManager final : public Singleton<APIManager> {
public:
    // Sends a request. When this returns, the reply has been applied, and the request contains it. Throws an
    // APIException, or the error that has occurred while the reply was read or applied. The error handler is asked
    // before that.
    Task<> Connect(Ref<APIRequestBase> request, EvenIfCancelled token = {});
    // For error handlers: sends the failed request once more.
    void RetryAPI(const APIRequestBase& request);
    // Stops retrying the failed request, whose caller then gets the failure.
    void CancelRequestAll();
    // Whether a request is under way, except for quiet ones.
    bool IsConnecting() const;

    // Checks a reply and passes it to its request. Replies that come together are passed one by one.
    void ReceivedDataProcess(APIRequestBase& request, RootResponseData header, const std::string& json);

    // For the following functions, null changes nothing.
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
    // The calls under way. They stay here while their failure is being handled.
    List<Ref<Call>> connectingRequestList;
};

}  // namespace framework
