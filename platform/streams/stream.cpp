#include "platform/streams/stream.h"

#include "platform/loop/frame_loop.h"

namespace platform {

Stream<Unit> EveryUpdate() {
    return Stream<Unit>([](Observer<Unit> observer) {
        return detail::CallPerFrame(false, [next = std::move(observer.next)] { next({}); });
    });
}

void RestartableTimer::Restart(int64_t milliseconds) {
    Detach([](Subject<Unit> elapsed, int64_t milliseconds, CancellationToken token) static -> Task<> {
        co_await Delay(milliseconds, token);
        elapsed.Send();
    }(elapsed, milliseconds, run.Renew()));
}

namespace detail {

Task<> HandleAfter(Task<> previous, std::function<Task<>(CancellationToken)> handle, CancellationToken token) {
    if (previous.IsRunning()) co_await std::move(previous);
    if (token.IsCancelled()) co_return;
    try {
        co_await handle(std::move(token));
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

Subscription CallPerFrame(bool late, std::function<void()> call) {
    struct Caller final : PollNode {
        void Poll() override {
            auto keep = self;
            Guarded(call);
        }
        std::function<void()> call;
        std::shared_ptr<Caller> self;
    };
    auto caller = std::make_shared<Caller>();
    caller->call = std::move(call);
    caller->self = caller;
    caller->Start(late ? PollNode::Phase::BeforeLate : PollNode::Phase::Update);
    return Subscription([caller] {
        caller->Stop();
        caller->self = nullptr;
    });
}

}  // namespace detail
}  // namespace platform
