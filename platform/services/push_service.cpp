#include "platform/services/push_service.h"

namespace platform {

Ref<PushService> PushService::MakeStandIn() {
    return New<LocalPush>();
}

Task<bool> LocalPush::CheckDependencies(CancellationToken token) {
    co_await Delay(answerDelay, token);
    isReady = true;
    co_return true;
}

Task<std::string> LocalPush::GetToken(CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (!isReady) throw InvalidOperationError("The push service has not been checked");
    if (failures > 0) {
        --failures;
        throw Error("The push service gives no token");
    }
    co_return "local-push-" + std::to_string(tokenNumber);
}

Task<> LocalPush::DeleteToken(CancellationToken token) {
    co_await Delay(answerDelay, token);
    ++tokenNumber;
}

}  // namespace platform
