#pragma once

#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

// Lets players rate the game in the store's own window, in two steps. Error codes: 0 none, 1 the request failed, 2 the
// launch failed, 3 no store.
class ReviewService : public Service<ReviewService> {
public:
    struct Flow {
        int32_t errorCode = 0;
        std::string info;  // needed to launch the window
    };
    virtual Task<Flow> RequestFlow(CancellationToken token = {}) = 0;
    // Launches the store's window. 0 means success, even if the store has shown nothing.
    virtual Task<int32_t> LaunchFlow(Flow flow, CancellationToken token = {}) = 0;

    static Ref<ReviewService> MakeStandIn();
};

class LocalReview final : public ReviewService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    int32_t launchError = 0;

    Task<Flow> RequestFlow(CancellationToken token = {}) override;
    Task<int32_t> LaunchFlow(Flow flow, CancellationToken token = {}) override;
};

}  // namespace platform
