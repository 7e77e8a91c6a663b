#pragma once

#include <cstdint>
#include <functional>

namespace platform {

// The steps of a frame, in their order. Each module adds hooks for its own work.
enum class FrameStep {
    Clocks,          // clocks advance
    Arrivals,        // results of workers, network and services; a loaded scene takes over
    Input,           // input is read, pointer events are sent
    EarlyLayout,     // pending layout, then first-frame callbacks
    Update,          // polled waits and timers, oldest first; then update callbacks; then tweens
    Animation,       // animators, timelines, skeletons, particles
    MiddleLayout,    // layout and first-frame callbacks for what became active since EarlyLayout
    Late,            // late callbacks; scroll views move and report
    Destruction,     // requested destructions, then layout
    EndOfFrame,      // waits for "end of frame"; what they changed is settled
    Drawing,
};

// The clocks of the frame loop, in seconds.
struct Clock {
    static double DeltaTime();          // scaled; the default for waits, tweens, animators and time-outs
    static double UnscaledDeltaTime();
    static double Time();               // scaled, since the start
    static double RealTime();           // since process start; the device clock can't change it
    static int64_t FrameCount();
    static double TimeScale();
    static void SetTimeScale(double scale);
};

class FrameLoop {
public:
    // Adds a handler that runs in this step of every frame. Those with a lower order run first. Call this from a static
    // in the module's own file.
    static int AddHook(FrameStep step, int order, std::function<void()> hook);

    // Runs one frame. Tests provide its length. Otherwise it is the real time since the last frame.
    static void RunFrame();
    static void RunFrame(double seconds);
    // Runs frames at the target rate until `Quit`.
    static void Run();
    static void Quit();

    // Sets the number of frames per second. At first it is 60.
    static void SetTargetFrameRate(int framesPerSecond);
    static int TargetFrameRate();

    // Runs a function on the main thread, in the next Arrivals step. This can be called from any thread.
    static void Post(std::function<void()> function);
    static bool IsMainThread();
    // Runs only the posted functions, outside of a frame. For the few functions that have to wait for a worker before
    // they return.
    static void RunPosted();

    // `Quit` ends the application: it runs the quit hooks, and then drops all waiting tasks without resuming them.
    static int AddQuitHook(int order, std::function<void()> hook);
    static void Shutdown();
};

// A condition that is checked once per frame, in the update step, the oldest one first. The first check is always in
// the next update step, even if it was started within one. The waiting object contains the node.
class PollNode {
public:
    enum class Phase { Update, EndOfFrame };

    PollNode() = default;
    PollNode(const PollNode&) = delete;
    PollNode& operator=(const PollNode&) = delete;
    virtual ~PollNode() { Stop(); }

    void Start(Phase phase = Phase::Update);
    void Stop();

protected:
    virtual void Poll() = 0;

private:
    friend class PollList;
    class PollList* list = nullptr;
    PollNode* previous = nullptr;
    PollNode* next = nullptr;
    uint64_t startedInRound = 0;
};

// Waits for some scaled time. The frame in which it began doesn't count, and it takes at least one frame.
class Countdown {
public:
    explicit Countdown(int64_t milliseconds);
    // Call it once in each update step. True when the time is over.
    bool Step();

private:
    double remaining;
    int64_t startFrame;
};

}  // namespace platform
