/*
 * Plays gestures and text that arrive over an RPC link as if fingers touched the screen.
 * `RegisterInput` hands each request to `Fingers::Play`, which plays its sequences one after the
 * other in a detached coroutine. The touch players work out when and where a finger acts, and `Do`
 * passes that on to `Pointers`. The fingers that are down or lately released are kept in one state
 * for the whole process. When the link ends, `End` stops the playing and cancels the fingers still
 * down.
 */
#include "tools/qa_agent/fingers.h"

#include "platform/data/date_time.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/input_field.h"
#include "platform/ui/pointers.h"
#include "tools/qa_agent/scene_names.h"

namespace tools::qa_agent {
namespace {

struct State {
    // A finger is in `down` from its press until it is lifted or cancelled. Lifting moves it to
    // `released`; cancelling does not.
    std::set<int32_t> down;
    // The frame in which each finger was released: the game notices the end of a touch later.
    std::map<int32_t, int64_t> released;
    Fingers::Trace last;
};

State& TheState() {
    static auto* state = new State();
    return *state;
}

double SecondsOf(int64_t ticks) {
    return static_cast<double>(ticks) / TimeSpan::perSecond;
}

void ForgetReleased() {
    // A finger is forgotten once `Pointers` no longer lists it and more than two frames have
    // passed. One released in frame 100 is kept through frame 102 at least.
    std::erase_if(TheState().released, [](const auto& each) {
        bool isListed = Pointers::Touches().Any(&Touch::id, each.first);
        return !isListed && Clock::FrameCount() > each.second + 2;
    });
}

// The constant exists for its initialization, which adds the interceptor at program start. It
// returns true for touch and scroll events while a played finger is down or still remembered as
// released.
[[maybe_unused]] const int keepsRealOnesAway = Input::AddInterceptor(10, [](const WindowEvent& event) {
    using Kind = WindowEvent::Kind;
    bool isTouch = event.kind == Kind::PointerDown || event.kind == Kind::PointerMove ||
                   event.kind == Kind::PointerUp || event.kind == Kind::Scroll;
    return isTouch && Fingers::AreDown();
});

// The place that a pointer action names. No value if the finger stays where it was.
Optional<Vector2> TargetOf(const InputPointerAction& action) {
    if (auto* object = std::get_if<GameObjectPointerAction>(&action)) {
        // The object is looked up when its action's turn comes, so the place is the one it has
        // then.
        Ref<SceneObject> target = FindObject(object->Path);
        if (!target) throw InvalidOperationError("GameObject not found: " + object->Path);
        return ScreenRectOf(*target).Center();
    }
    if (auto* pixel = std::get_if<PixelPointerAction>(&action)) return pixel->Position;
    if (auto* share = std::get_if<ScreenPointerAction>(&action)) return share->Position * Screen::Size();
    if (std::holds_alternative<std::monostate>(action)) throw FormatError("A pointer action is missing");
    return {};
}

std::pair<std::string, int64_t> WhatAndWhen(const InputPointerAction& action) {
    return std::visit(
        [](const auto& each) -> std::pair<std::string, int64_t> {
            if constexpr (requires { each.Delay; }) return {each.Action, each.Delay};
            return {};
        },
        action);
}

}  // namespace

bool Fingers::AreDown() {
    ForgetReleased();
    return !TheState().down.empty() || !TheState().released.empty();
}

bool Fingers::Owns(int32_t finger) {
    ForgetReleased();
    return TheState().down.contains(finger) || TheState().released.contains(finger);
}

const Fingers::Trace& Fingers::LastTouch() {
    return TheState().last;
}

void Fingers::Do(const std::string& action, int32_t finger, Vector2 place) {
    State& state = TheState();
    using Kind = WindowEvent::Kind;
    auto send = [&](Kind kind) { Pointers::Add({.kind = kind, .pointer = finger, .position = place}); };
    if (action == PointerDown) {
        // When no played finger is active, all pointers are released before the first one goes
        // down. The check has to come before the insertion, which would make `AreDown` true.
        if (!AreDown()) Pointers::ReleaseAll();
        send(Kind::PointerDown);
        state.down.insert(finger);
        // A finger pressed again soon must not count as released any more.
        state.released.erase(finger);
        state.last = {place, Clock::RealTime()};
    } else if (action == PointerMove) {
        send(Kind::PointerMove);
    } else if (action == PointerUp && state.down.erase(finger) > 0) {
        send(Kind::PointerUp);
        state.released[finger] = Clock::FrameCount();
        state.last = {place, Clock::RealTime()};
    } else if (action == PointerCancel && state.down.erase(finger) > 0) {
        Pointers::Cancel(finger);
    }
}

void Fingers::LiftAll() {
    // The set is emptied before the first cancellation, so the loop runs over its own copy.
    for (int32_t finger : std::exchange(TheState().down, {})) Pointers::Cancel(finger);
}

void Fingers::End() {
    // Playing is stopped first; a sequence that went on could press a finger after the lifting.
    life.Cancel();
    LiftAll();
}

void Fingers::Play(InputActionRequest request) {
    // The caller gets control back at once. A driver has to work out for itself how long the
    // gestures take.
    Detach(PlayInTurn(std::move(request), life.Token()));
}

Task<> Fingers::PlayInTurn(InputActionRequest request, CancellationToken token) {
    // Requests take turns: the hold lasts until this coroutine ends, so a later request can't mix
    // its touches with these.
    ScopedHold turn = co_await turns->Take(token);
    for (const InputActionSequence& sequence : request.Sequences) {
        try {
            co_await Play(sequence, token);
        } catch (const CancelledError&) {
            // Cancelling ends the whole request. Other errors end just their own sequence, and the
            // next one is still played.
            throw;
        } catch (const std::exception& error) {
            WarnLog(std::string("Action error: ") + error.what());
        }
        // The game has to see the last touch before it ends.
        co_await NextFrame(token);
        LiftAll();
        co_await NextFrame(token);
    }
}

Task<> Fingers::Play(InputActionSequence sequence, CancellationToken token) {
    if (auto* touches = std::get_if<InputTouchActionSequence>(&sequence)) {
        co_await PlayTouches(std::move(*touches), token);
    } else if (auto* record = std::get_if<InputTouchRecordSequence>(&sequence)) {
        co_await PlayRecord(std::move(*record), token);
    } else if (auto* text = std::get_if<InputTextSequence>(&sequence)) {
        SetText(*text);
    }
}

// Moves a finger. Before a move action it rests, and then jumps; before all others it glides.
Task<> Fingers::PlayTouches(InputTouchActionSequence sequence, CancellationToken token) {
    int32_t finger = sequence.FingerId;
    Optional<Vector2> before;
    // Times are added to the planned moment, not to the actual one, so late frames don't add up.
    // Delays of 0.1 s and 0.2 s are due at 0.1 s and 0.3 s, even if the first action came at 0.11
    // s.
    double due = Clock::RealTime();
    for (const InputPointerAction& each : sequence.Actions) {
        auto [action, ticks] = WhatAndWhen(each);
        Optional<Vector2> target = TargetOf(each);
        // An action without a place happens where the last one did, so the first action has to
        // name one.
        if (!target) target = before;
        if (!target) throw InvalidOperationError("The first action names no place");
        double begin = due, delay = SecondsOf(ticks);
        due += delay;
        for (; Clock::RealTime() < due; co_await NextFrame(token)) {
            bool isGliding = before && action != PointerMove && TheState().down.contains(finger) && *before != *target;
            if (!isGliding) continue;
            // 0.1 s into a delay of 0.4 s the share is 0.25. A delay of 0 doesn't get here,
            // because its action is due at once and the loop isn't entered.
            auto share = static_cast<float>(std::clamp((Clock::RealTime() - begin) / delay, 0.0, 1.0));
            Do(PointerMove, finger, Mix(*before, *target, share));
        }
        Do(action, finger, *target);
        before = target;
    }
}

Task<> Fingers::PlayRecord(InputTouchRecordSequence sequence, CancellationToken token) {
    double due = Clock::RealTime();
    for (const Optional<InputTouchRecordAction>& each : sequence.Actions) {
        if (!each) throw FormatError("A recorded touch is missing");
        due += SecondsOf(each->Delay);
        while (Clock::RealTime() < due) co_await NextFrame(token);
        const std::string& action = each->Action;
        // `PointerStationary` is accepted, but `Do` has no branch for it: it just lets its delay
        // pass.
        bool isKnown = action == PointerDown || action == PointerUp || action == PointerMove ||
                       action == PointerStationary || action == PointerCancel;
        if (!isKnown) throw ArgumentOutOfRangeError("Action");
        // Recorded places are fractions of the screen. The finger jumps from one to the next, and
        // each action names its own finger, so several can be down together.
        Do(action, each->TouchId, each->Position * Screen::Size());
    }
}

void Fingers::SetText(const InputTextSequence& sequence) {
    Ref<SceneObject> object = FindObject(sequence.Path);
    if (!object) throw InvalidOperationError("GameObject not found: " + sequence.Path);
    // An object without an `InputField` is left as it is, and no error is raised.
    if (auto field = object->Get<InputField>()) field->SetText(sequence.Text);
}

void RegisterInput(RpcLink& link) {
    // Each link gets its own `Fingers`, which the two callbacks keep alive.
    auto fingers = New<Fingers>();
    link.Register<void, InputActionRequest>(Rpc::InputAction,
                                            [fingers](const InputActionRequest& request) { fingers->Play(request); });
    link.OnEnded().Subscribe({}, [fingers](Unit) { fingers->End(); });
}

}  // namespace tools::qa_agent
