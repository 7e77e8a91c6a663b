#include "platform/services/review_service.h"

namespace platform {

Ref<ReviewService> ReviewService::MakeStandIn() {
    return New<LocalReview>();
}

Task<ReviewService::Flow> LocalReview::RequestFlow(CancellationToken token) {
    co_await Delay(answerDelay, token);
    co_return Flow{.info = "local"};
}

Task<int32_t> LocalReview::LaunchFlow(Flow, CancellationToken token) {
    co_await Delay(answerDelay, token);
    co_return launchError;
}

}  // namespace platform
