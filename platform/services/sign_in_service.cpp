#include "platform/services/sign_in_service.h"

namespace platform {

Ref<SignInService> SignInService::MakeStandIn() {
    return New<LocalSignIn>();
}

Task<std::string> LocalSignIn::SignIn(CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (isCancelled) throw CancelledError();
    if (!CurrentConfiguration()) throw SignInError(SignInStatus::NotConfigured, "The sign-in has no configuration");
    if (failure) throw SignInError(*failure, "The sign-in failed");
    co_return account;
}

}  // namespace platform
