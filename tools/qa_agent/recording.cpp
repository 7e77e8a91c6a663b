/*
 * Sends the tool what real fingers do, one update per gesture. On each frame, every recorder
 * compares the touches with those it saw before and notes the changes. A gesture lasts from the
 * first touch until no real finger is left, so fingers that overlap in time share one update.
 * Touches that belong to Fingers are left out, so played gestures aren't recorded again.
 */
#include "tools/qa_agent/recording.h"

#include "platform/data/date_time.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "tools/qa_agent/fingers.h"

namespace tools::qa_agent {
namespace {

int64_t TicksOf(double seconds) {
    // The fraction of a tick is cut off; 0.25 seconds become 2,500,000 ticks.
    return static_cast<int64_t>(seconds * TimeSpan::perSecond);
}

const char* NameOfPhase(TouchPhase phase) {
    switch (phase) {
        case TouchPhase::Began: return PointerDown;
        case TouchPhase::Moved: return PointerMove;
        case TouchPhase::Stationary: return PointerStationary;
        case TouchPhase::Cancelled: return PointerCancel;
        default: return PointerUp;
    }
}

class Recorder {
public:
    explicit Recorder(Link<RpcLink> link) : link(std::move(link)) {}

    void Look() {
        List<Touch> touches = Pointers::Touches();
        touches.RemoveAll([](const Touch& touch) { return Fingers::Owns(touch.id); });
        if (!touches.IsEmpty()) {
            for (const Touch& touch : touches) Note(touch);
            // Replaced after the loop, so that all touches of this frame are compared with the
            // earlier ones.
            last = touches;
        } else if (!actions.IsEmpty()) {
            Send();
        }
    }

private:
    // Notes a touch. A finger that rests is noted only once.
    void Note(const Touch& touch) {
        bool isKnown = last.Any([&](const Touch& before) {
            return before.id == touch.id && before.phase == touch.phase && before.position == touch.position;
        });
        if (isKnown) return;
        double now = Clock::RealTime();
        if (actions.IsEmpty()) began = now;
        Vector2 size = Screen::Size();
        // The first action gets a delay of 0, since noted may still hold a time from the gesture
        // before.
        actions.Add(InputTouchRecordAction{.TouchId = touch.id,
                                           .Action = NameOfPhase(touch.phase),
                                           .Delay = actions.IsEmpty() ? 0 : TicksOf(now - noted),
                                           .Position = {touch.position.x / size.x, touch.position.y / size.y}});
        noted = now;
    }
    void Send() {
        InputRecordUpdate update = {.Sequences = List<InputActionSequence>::Empty(),
                                    .Delay = sent ? TicksOf(Clock::RealTime() - *sent) : 0};
        update.Sequences.Add(InputTouchRecordSequence{std::exchange(actions, Actions::Empty())});
        sent = began;
        last.Clear();
        // The state is reset before this test, so a gesture that ends without an open link is
        // dropped and doesn't mix with the next one.
        if (!link || !link->IsOpen()) return;
        Detach(link->Call<void>(Rpc::InputRecordUpdate, std::move(update)));
        link->Flush();
    }

    using Actions = List<Optional<InputTouchRecordAction>>;
    Link<RpcLink> link;
    Actions actions = Actions::Empty();
    List<Touch> last = List<Touch>::Empty();
    double began = 0;
    double noted = 0;
    Optional<double> sent;  // when the last gesture began
};

std::vector<Recorder>& Recorders() {
    // Not destroyed at exit, so a hook that runs late still finds a valid list.
    static auto* recorders = new std::vector<Recorder>();
    return *recorders;
}

// Added once at program start; it does nothing while there are no recorders.
[[maybe_unused]] const int looks = FrameLoop::AddHook(FrameStep::Input, 100, [] {
    for (Recorder& recorder : Recorders()) recorder.Look();
});

}  // namespace

void RegisterRecording(RpcLink& link) {
    link.Register<void, Void>(Rpc::StartInputRecording, [end = Link<RpcLink>(&link)](const Void&) {
        TellLog("Start recording");
        Recorders().emplace_back(end);
    });
    link.Register<void, Void>(Rpc::StopInputRecording, [](const Void&) {
        TellLog("Stop recording");
        // A gesture that is still going on is dropped with its recorder, not sent.
        Recorders().clear();
    });
    link.OnEnded().Subscribe({}, [](Unit) { Recorders().clear(); });
}

}  // namespace tools::qa_agent
