#pragma once

#include <cstdint>
#include <functional>

namespace platform {

// The steps of one frame, in their order. What runs in a step hooks itself in from its own file.
enum class FrameStep {
    Clocks,          // clocks advance
    Arrivals,        // results of workers, network and services; a loaded scene takes over
    Input,           // input is read, pointer events are sent
    EarlyLayout,     // pending layout, then first-frame callbacks
    Update,          // polled waits and timers, oldest first; then update callbacks; then tweens
    Animation,       // animators, timelines, skeletons, particles
    MiddleLayout,    // layout and first-frame callbacks for what became active since EarlyLayout
    BeforeLate,      // waits for "before late"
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
    // A handler for a step of every frame; lower orders run first. Call it from a static of the module's own file.
    static int AddHook(FrameStep step, int order, std::function<void()> hook);

    // Runs one frame. Tests give the length of the frame; without one the real time since the last frame counts.
    static void RunFrame();
    static void RunFrame(double seconds);
    // Runs frames at the target rate until `Quit`.
    static void Run();
    static void Quit();

    // Sets the number of frames per second. At first it is 60.
    static void SetTargetFrameRate(int framesPerSecond);
    static int TargetFrameRate();

    // Callable from any thread: runs the function on the main thread, in the next Arrivals step.
    static void Post(std::function<void()> function);
    static bool IsMainThread();
    // Runs only the posted functions, outside of a frame. For the few places that have to wait for a worker without
    // returning.
    static void RunPosted();

    // Ends the application: quit hooks, then all waiting tasks are dropped without being resumed.
    static int AddQuitHook(int order, std::function<void()> hook);
    static void Shutdown();
};

// Something tested once per frame, in the update step, oldest first. The first test comes in the next update step,
// never in the one it was started in. Lives inside whoever waits.
class PollNode {
public:
    enum class Phase { Update, BeforeLate, EndOfFrame };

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
