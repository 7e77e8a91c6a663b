#include "platform/tasks/waits.h"

#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

// Resumes its coroutine from the frame loop or, if the token is canceled, possibly from within `Cancel`.
template <class Test>
class PollAwaiter final : PollNode {
public:
    PollAwaiter(Test test, const CancellationToken& token, Phase phase = Phase::Update)
        : test(std::move(test)), token(token), phase(phase) {}

    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> waiting) {
        continuation = waiting;
        Start(phase);
    }
    void await_resume() const {
        token.ThrowIfCancelled();
        if (failure) std::rethrow_exception(failure);
    }

private:
    void Poll() override {
        if (!token.IsCancelled()) {
            try {
                if (!test()) return;
            } catch (...) {
                failure = std::current_exception();
            }
        }
        Stop();
        continuation.resume();
    }

    Test test;
    const CancellationToken& token;
    Phase phase;
    std::coroutine_handle<> continuation;
    std::exception_ptr failure;
};

}  // namespace

Task<> WaitUntil(std::function<bool()> condition, CancellationToken token) {
    if (!condition) throw ArgumentNullError("condition");
    co_await PollAwaiter([&] { return condition(); }, token);
}

Task<> WaitWhile(std::function<bool()> condition, CancellationToken token) {
    if (!condition) throw ArgumentNullError("condition");
    co_await PollAwaiter([&] { return !condition(); }, token);
}

Task<> NextFrame(CancellationToken token) {
    return WaitFrames(1, std::move(token));
}

Task<> WaitFrames(int32_t count, CancellationToken token) {
    if (count < 0) throw ArgumentOutOfRangeError("count");
    if (count == 0) co_return;
    int64_t last = Clock::FrameCount() + count;
    co_await PollAwaiter([=] { return Clock::FrameCount() >= last; }, token);
}

Task<> Delay(int64_t milliseconds, CancellationToken token) {
    co_await PollAwaiter([countdown = Countdown(milliseconds)]() mutable { return countdown.Step(); }, token);
}

Task<> EndOfFrame(CancellationToken token) {
    co_await PollAwaiter([] { return true; }, token, PollNode::Phase::EndOfFrame);
}

Task<> Never(CancellationToken token) {
    co_await PollAwaiter([] { return false; }, token);
}

}  // namespace platform
