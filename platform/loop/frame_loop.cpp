#include "platform/loop/frame_loop.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <ctime>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/error.h"
#include "platform/guarded.h"
#include "platform/tasks/task.h"

namespace platform {

class PollList {
public:
    void Add(PollNode& node) {
        node.list = this;
        node.startedInRound = round;
        node.previous = last;
        node.next = nullptr;
        (last ? last->next : first) = &node;
        last = &node;
    }

    void Remove(PollNode& node) {
        if (cursor == &node) cursor = node.next;
        (node.previous ? node.previous->next : first) = node.next;
        (node.next ? node.next->previous : last) = node.previous;
        node.list = nullptr;
    }

    // Nodes may start and stop others, or themselves, while this runs. New ones wait for the next call.
    void Run() {
        ++round;
        cursor = first;
        while (cursor && cursor->startedInRound < round) {
            PollNode& node = *cursor;
            cursor = node.next;
            node.Poll();
        }
        cursor = nullptr;
    }

private:
    PollNode* first = nullptr;
    PollNode* last = nullptr;
    PollNode* cursor = nullptr;
    uint64_t round = 0;
};

namespace {

using SteadyClock = std::chrono::steady_clock;

// After a frame that took too long, animations don't jump, and time-outs don't end early.
constexpr double LongestFrame = 1.0 / 3.0;

struct Hook {
    int order;
    std::function<void()> call;
};

// The seconds since the machine was started. The steady clock stops while the machine sleeps, and this one doesn't.
double SecondsWithSleep() {
    timespec now = {};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

struct State {
    std::thread::id mainThread = std::this_thread::get_id();
    double processStart = SecondsWithSleep();
    SteadyClock::time_point frameStart = SteadyClock::now();
    double delta = 0;
    double unscaledDelta = 0;
    double time = 0;
    double timeScale = 1;
    int64_t frameCount = 0;
    int targetFrameRate = 60;
    bool quitting = false;

    std::array<std::vector<Hook>, static_cast<size_t>(FrameStep::Drawing) + 1> hooks;
    std::vector<Hook> quitHooks;
    std::array<PollList, 2> polls;

    std::mutex postedMutex;
    std::vector<std::function<void()>> posted;
};

// This is never destroyed, because objects that are destroyed at the end of the process may still stop waiting.
State& TheState() {
    static State& state = *new State();
    return state;
}

[[maybe_unused]] const State& started = TheState();

void Insert(std::vector<Hook>& hooks, Hook hook) {
    auto place = std::upper_bound(hooks.begin(), hooks.end(), hook.order,
                                  [](int order, const Hook& other) { return order < other.order; });
    hooks.insert(place, std::move(hook));
}

void RunStep(FrameStep step) {
    // Hooks are added by statics before the first frame, so the list doesn't change while it is used.
    for (const Hook& hook : TheState().hooks[static_cast<size_t>(step)]) Guarded(hook.call);
}

PollList& PollsOf(PollNode::Phase phase) {
    return TheState().polls[static_cast<size_t>(phase)];
}

}  // namespace

double Clock::DeltaTime() {
    return TheState().delta;
}
double Clock::UnscaledDeltaTime() {
    return TheState().unscaledDelta;
}
double Clock::Time() {
    return TheState().time;
}
double Clock::RealTime() {
    return SecondsWithSleep() - TheState().processStart;
}
int64_t Clock::FrameCount() {
    return TheState().frameCount;
}
double Clock::TimeScale() {
    return TheState().timeScale;
}
void Clock::SetTimeScale(double scale) {
    if (!(scale >= 0)) throw ArgumentOutOfRangeError("scale");
    TheState().timeScale = scale;
}

int FrameLoop::AddHook(FrameStep step, int order, std::function<void()> hook) {
    Insert(TheState().hooks[static_cast<size_t>(step)], {order, std::move(hook)});
    return 0;
}

int FrameLoop::AddQuitHook(int order, std::function<void()> hook) {
    Insert(TheState().quitHooks, {order, std::move(hook)});
    return 0;
}

void FrameLoop::RunFrame() {
    auto now = SteadyClock::now();
    double seconds = std::chrono::duration<double>(now - TheState().frameStart).count();
    TheState().frameStart = now;
    RunFrame(seconds);
}

void FrameLoop::RunFrame(double seconds) {
    State& state = TheState();
    ++state.frameCount;
    state.unscaledDelta = seconds;
    state.delta = std::min(seconds * state.timeScale, LongestFrame);
    state.time += state.delta;

    RunStep(FrameStep::Clocks);
    Log::DeliverFromThreads();
    RunPosted();
    RunStep(FrameStep::Arrivals);
    RunStep(FrameStep::Input);
    RunStep(FrameStep::EarlyLayout);
    PollsOf(PollNode::Phase::Update).Run();
    RunStep(FrameStep::Update);
    RunStep(FrameStep::Animation);
    RunStep(FrameStep::MiddleLayout);
    RunStep(FrameStep::Late);
    RunStep(FrameStep::Destruction);
    PollsOf(PollNode::Phase::EndOfFrame).Run();
    RunStep(FrameStep::EndOfFrame);
    RunStep(FrameStep::Drawing);
}

void FrameLoop::Run() {
    State& state = TheState();
    state.frameStart = SteadyClock::now();
    auto due = state.frameStart;
    while (!state.quitting) {
        RunFrame();
        due += std::chrono::duration_cast<SteadyClock::duration>(
            std::chrono::duration<double>(1.0 / state.targetFrameRate));
        auto now = SteadyClock::now();
        if (due < now) due = now;
        std::this_thread::sleep_until(due);
    }
}

void FrameLoop::Quit() {
    TheState().quitting = true;
}
void FrameLoop::SetTargetFrameRate(int framesPerSecond) {
    TheState().targetFrameRate = framesPerSecond > 0 ? framesPerSecond : 60;
}
int FrameLoop::TargetFrameRate() {
    return TheState().targetFrameRate;
}

void FrameLoop::Post(std::function<void()> function) {
    State& state = TheState();
    std::lock_guard lock(state.postedMutex);
    state.posted.push_back(std::move(function));
}
void FrameLoop::RunPosted() {
    State& state = TheState();
    std::vector<std::function<void()>> functions;
    {
        std::lock_guard lock(state.postedMutex);
        functions.swap(state.posted);
    }
    for (auto& function : functions) {
        Guarded(function);
        function = nullptr;
    }
}

bool FrameLoop::IsMainThread() {
    return std::this_thread::get_id() == TheState().mainThread;
}

void FrameLoop::Shutdown() {
    State& state = TheState();
    state.quitting = true;
    for (const Hook& hook : state.quitHooks) Guarded(hook.call);
    detail::DropAllTasks();
    std::vector<std::function<void()>> dropped;
    std::lock_guard lock(state.postedMutex);
    dropped.swap(state.posted);
}

void PollNode::Start(Phase phase) {
    Stop();
    PollsOf(phase).Add(*this);
}

void PollNode::Stop() {
    if (list) list->Remove(*this);
}

Countdown::Countdown(int64_t milliseconds)
    : remaining(static_cast<double>(milliseconds) / 1000.0), startFrame(Clock::FrameCount()) {
    if (milliseconds < 0) throw ArgumentOutOfRangeError("milliseconds");
}

bool Countdown::Step() {
    if (Clock::FrameCount() == startFrame) return false;
    remaining -= Clock::DeltaTime();
    // Sums of frame times aren't exact. The tolerance lets a delay of 100 ms end after six frames of 1/60 s, not after
    // seven.
    return remaining <= 1e-6;
}

}  // namespace platform
