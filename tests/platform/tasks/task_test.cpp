#include <gtest/gtest.h>

#include "platform/core.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/thread_pool.h"

namespace platform {
namespace {

constexpr double Frame = 1.0 / 60;

void RunFrames(int count) {
    for (int i = 0; i < count; ++i) FrameLoop::RunFrame(Frame);
}

Task<int> Finished(int value) {
    co_return value;
}

Task<int> Chain(int depth) {
    if (depth == 0) co_return co_await Finished(1);
    co_return 1 + co_await Chain(depth - 1);
}

TEST(Task, ChainOfFinishedTasksCompletesInTheCall) {
    Task<int> task = Chain(50);
    ASSERT_TRUE(task.IsDone());
    EXPECT_EQ(task.Result(), 51);
}

TEST(Task, PolledWaitNeverEndsInTheStepThatBeganIt) {
    bool open = true;
    auto waiter = [](const bool* open) static -> Task<int> {
        co_await WaitUntil([=] { return *open; });
        int first = static_cast<int>(Clock::FrameCount());
        co_await WaitUntil([=] { return *open; });
        co_return static_cast<int>(Clock::FrameCount()) - first;
    };
    Task<int> task = waiter(&open);
    EXPECT_FALSE(task.IsDone());
    RunFrames(1);
    EXPECT_FALSE(task.IsDone());
    RunFrames(1);
    ASSERT_TRUE(task.IsDone());
    EXPECT_EQ(task.Result(), 1);
}

TEST(Task, DelaysCountScaledTimeAndTakeAFrame) {
    struct Case {
        int64_t milliseconds;
        int frames;
    };
    for (Case c : {Case{0, 1}, Case{10, 1}, Case{100, 6}, Case{110, 7}}) {
        Task<> task = Delay(c.milliseconds);
        int frames = 0;
        while (!task.IsDone()) RunFrames(1), ++frames;
        EXPECT_EQ(frames, c.frames) << c.milliseconds;
    }
    EXPECT_THROW(Delay(-1).Result(), ArgumentOutOfRangeError);
}

TEST(Task, SeveralAwaitOneTaskAlsoAfterItsEnd) {
    CompletionSource<std::string> source;
    Task<std::string> shared = source.Wait();
    auto length = [](Task<std::string> task) static -> Task<size_t> { co_return (co_await task).size(); };
    Task<size_t> a = length(shared), b = length(shared);
    source.SetResult("goal");
    EXPECT_EQ(a.Result() + b.Result() + length(shared).Result(), 12u);
    EXPECT_FALSE(source.SetResult("late"));
}

class Page : public Object {
public:
    explicit Page(int& alive) : alive(alive) { ++alive; }
    ~Page() override { --alive; }
    Task<int> Open() {
        co_await NextFrame();
        co_return ++opened;
    }

private:
    int& alive;
    int opened = 0;
};

TEST(Task, MemberCoroutineKeepsItsObjectUntilItEnds) {
    int alive = 0;
    Task<int> task = New<Page>(alive)->Open();
    EXPECT_EQ(alive, 1);
    RunFrames(1);
    EXPECT_EQ(task.Result(), 1);
    EXPECT_EQ(alive, 0);
}

struct Opening : Object {
    Task<> running;
};

TEST(Task, KeptTaskKeepsNothingAfterItsEnd) {
    Ref<Opening> opening = New<Opening>();
    opening->running = [](Ref<Opening> self) static -> Task<> { co_await NextFrame(); }(opening);
    RunFrames(1);
    EXPECT_TRUE(opening->running.IsDone());
    Link<Opening> link = opening;
    opening = nullptr;
    EXPECT_EQ(link.get(), nullptr);
}

TEST(Task, CancellationEndsWaitsAndWinsOverTheCondition) {
    CancellationSource source;
    Task<> polled = WaitUntil([] { return true; }, source.Token());
    CompletionSource<> never;
    Task<> completion = never.Wait(source.Token());
    source.Cancel();
    EXPECT_TRUE(completion.IsDone());
    EXPECT_FALSE(polled.IsDone());
    RunFrames(1);
    EXPECT_THROW(polled.Result(), CancelledError);
    EXPECT_THROW(completion.Result(), CancelledError);
    bool tested = false;
    EXPECT_THROW(WaitUntil([&] { return tested = true; }, source.Token()).Result(), CancelledError);
    EXPECT_FALSE(tested);
}

TEST(Cancellation, CallbacksRunOnceInOrderAlsoWhenCancelledAgainInside) {
    CancellationSource source;
    std::string order;
    auto a = source.Token().Register([&] {
        order += 'a';
        source.Cancel();
    });
    CancellationRegistration c;
    auto b = source.Token().Register([&] {
        order += 'b';
        c.Reset();
    });
    c = source.Token().Register([&] { order += 'c'; });
    source.Cancel();
    source.Cancel();
    auto late = source.Token().Register([&] { order += 'l'; });
    EXPECT_EQ(order, "abl");
}

TEST(Cancellation, SourcesFollowOuterTokensAndTime) {
    CancellationSource outer;
    CancellationSource inner(outer.Token(), CancellationToken());
    // This also works if nobody keeps the source in between.
    CancellationSource linked(CancellationSource(outer.Token(), inner.Token()).Token());
    outer.Cancel();
    EXPECT_TRUE(inner.IsCancelled());
    EXPECT_TRUE(linked.IsCancelled());
    CancellationSource timed;
    timed.CancelAfter(100);
    RunFrames(5);
    EXPECT_FALSE(timed.IsCancelled());
    RunFrames(1);
    EXPECT_TRUE(timed.IsCancelled());
}

TEST(Cancellation, LateEndOfAnOldRunLeavesTheNewRunAlone) {
    RenewableSource source;
    CancellationToken old = source.Renew();
    CancellationToken current = source.Renew();
    EXPECT_TRUE(old.IsCancelled());
    source.End(old);
    EXPECT_TRUE(source.IsRunning());
    EXPECT_FALSE(current.IsCancelled());
    source.Cancel();
    EXPECT_TRUE(current.IsCancelled());
    EXPECT_TRUE(source.Token().IsCancelled());
}

Task<> FailAfter(int frames, std::string text) {
    co_await WaitFrames(frames);
    throw InvalidOperationError(text);
}

class Lines {
public:
    Lines() : listener(Log::AddListener([this](const LogLine& line) { texts.Add(line.text); })) {}
    ~Lines() { Log::RemoveListener(listener); }
    List<std::string> texts;

private:
    int listener;
};

TEST(Task, UnobservedFailuresReachTheLogOnce) {
    Lines lines;
    Task<> all = WhenAll(FailAfter(1, "first"), FailAfter(2, "second"));
    Task<> ended = WhenAllEnded(List<Task<>>{FailAfter(1, "third"), Delay(100)});
    RunFrames(1);
    EXPECT_EQ(TextOf(all.Failure()), "first");
    EXPECT_FALSE(ended.IsDone());
    RunFrames(10);
    EXPECT_EQ(TextOf(ended.Failure()), "third");
    EXPECT_TRUE(lines.texts.IsEmpty());

    Detach(FailAfter(0, "at once"));
    Detach(FailAfter(1, "later"));
    CancellationSource source;
    Detach(Never(source.Token()));
    source.Cancel();
    RunFrames(2);
    EXPECT_EQ(lines.texts, (List<std::string>{"at once", "later"}));
}

TEST(Task, PoolResultsArriveOnTheMainThread) {
    Task<std::unique_ptr<int>> task = RunOnPool([] { return std::make_unique<int>(7); });
    Task<> failing = RunOnPool([] { throw FormatError("broken file"); });
    while (!task.IsDone() || !failing.IsDone()) RunFrames(1);
    EXPECT_EQ(*task.Result(), 7);
    EXPECT_THROW(failing.Result(), FormatError);

    // The objects that the function has captured are also destroyed on the main thread.
    struct Held : Object {
        explicit Held(std::atomic<bool>* endedElsewhere) : endedElsewhere(endedElsewhere) {}
        ~Held() override { *endedElsewhere = !FrameLoop::IsMainThread(); }
        std::atomic<bool>* endedElsewhere;
    };
    std::atomic<bool> endedElsewhere = false;
    Task<> holding = RunOnPool([held = New<Held>(&endedElsewhere)] {});
    while (!holding.IsDone()) RunFrames(1);
    EXPECT_FALSE(endedElsewhere);
}

}  // namespace
}  // namespace platform
