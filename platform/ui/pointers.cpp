/*
 * Turns queued window events into touches and into calls of the pointer handlers on scene objects.
 * Events are only stored when they arrive; the hook in the input step takes them in order, updates
 * the public list of touches and moves each touch through press, move and release. An event that
 * comes too early for its touch goes back to the front of the queue. All functions share one
 * state, and handlers may cancel a touch in the middle of a step, so the steps check for this
 * after calling them. Test pointers use the same queue.
 */
#include "platform/ui/pointers.h"

#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas_tree.h"

namespace platform {
namespace {

using namespace pointer_events;
using Kind = WindowEvent::Kind;

struct Pointer {
    PointerEvent event;
    // The object that would get the click.
    Link<SceneObject> clickable;
    int64_t pressedIn = 0;
    // Set by Cancel. The entry stays in the map, because a handler can cancel while Press or Move
    // still holds a reference to it.
    bool isCancelled = false;
};

// How far a touch has to move to become a drag, in pixels.
constexpr float DragThreshold = 10;

struct State {
    List<Touch> touches;
    std::map<int32_t, Pointer> pointers;
    std::vector<WindowEvent> waiting;
    bool isMultiTouch = true;
};

State& TheState() {
    // Created at the first use and never destroyed, so it is ready for static initializers and
    // outlives other statics.
    static auto* state = new State();
    return *state;
}

SceneObject* ObjectAt(Vector2 position) {
    List<Ref<Graphic>> hits = Pointers::HitsAt(position);
    return hits.IsEmpty() ? nullptr : hits.First()->OwnerOrNone();
}

void Enter(PointerEvent& event, SceneObject* next) {
    SceneObject* before = event.entered.get();
    if (before == next) return;
    Send(before, &PointerExitHandler::OnPointerExit, event);
    // Changed between the two calls: the exit handler still sees the old object, the enter handler
    // already the new one.
    event.entered = next;
    Send(next, &PointerEnterHandler::OnPointerEnter, event);
}

void Point(Pointer& pointer) {
    if (pointer.isCancelled) return;
    PointerEvent& event = pointer.event;
    SceneObject* pointed = ObjectAt(event.position);
    event.pointed = pointed;
    SceneObject* enter = FindHandler<PointerEnterHandler>(pointed);
    // Both searches go up from the same object, so one result is the other or lies above it. An
    // object with only an exit handler is also entered, so that it hears of the exit.
    SceneObject* exit = FindHandler<PointerExitHandler>(pointed);
    // The two handlers may be on different objects. The nearer one counts.
    Enter(event, !enter || (exit && exit->IsChildOf(*enter)) ? exit : enter);
}

void Press(Pointer& pointer, int32_t id, Vector2 position) {
    pointer = {};
    pointer.pressedIn = Clock::FrameCount();
    PointerEvent& event = pointer.event;
    event.pointerId = id;
    event.position = event.pressPosition = position;
    event.pressTime = Clock::RealTime();
    // This already calls enter and exit handlers, which may cancel the touch. Then no press may
    // follow.
    Point(pointer);
    if (pointer.isCancelled) return;
    event.pointedAtPress = event.pointed;
    SceneObject* pointed = event.pointed.get();
    pointer.clickable = FindHandler<PointerClickHandler>(pointed);
    event.pressed = FindHandler<PointerDownHandler>(pointed);
    event.dragged = FindHandler<DragHandler>(pointed);
    Send(event.pressed.get(), &PointerDownHandler::OnPointerDown, event);
    // The handlers may have canceled the touch. In this case, there is no dragged object any more.
    Send(event.dragged.get(), &PotentialDragHandler::OnInitializePotentialDrag, event);
}

void Move(Pointer& pointer, Vector2 position) {
    PointerEvent& event = pointer.event;
    event.delta = position - event.position;
    event.position = position;
    if (!event.dragged.get() || event.delta == Vector2()) return;
    if (!event.isDragging) {
        Vector2 way = event.position - event.pressPosition;
        // After a press at x = 100, a move to 106 does nothing. A move to 112 begins the drag with
        // a delta of 12, so that the first 6 pixels aren't lost.
        if (event.usesThreshold && way.Length() < DragThreshold) return;
        event.isDragging = true;
        event.delta = way;
        Send(event.dragged.get(), &BeginDragHandler::OnBeginDrag, event);
    }
    // Read only now, because OnBeginDrag may have changed the dragged object or canceled the
    // touch.
    SceneObject* dragged = event.dragged.get();
    if (pointer.clickable.get() != dragged) event.canClick = false;
    if (event.pressed.get() && event.pressed.get() != dragged) {
        Send(event.pressed.get(), &PointerUpHandler::OnPointerUp, event);
        // The pressed object has just got its OnPointerUp. Without this, Release would send it a
        // second one.
        event.pressed = nullptr;
    }
    Send(dragged, &DragHandler::OnDrag, event);
}

// Ends a touch. If the system has canceled it, there is neither a click nor a drop.
void Release(Pointer& pointer, bool isTakenBack = false) {
    PointerEvent& event = pointer.event;
    Send(event.pressed.get(), &PointerUpHandler::OnPointerUp, event);
    SceneObject* pointed = event.pointed.get();
    // A click needs the same handler under the pointer as at the press. If it takes place, there
    // is no drop, even after a drag.
    SceneObject* clicked = FindHandler<PointerClickHandler>(pointed);
    if (isTakenBack) {
        event.canClick = false;
    } else if (event.canClick && clicked && clicked == pointer.clickable.get()) {
        Send(clicked, &PointerClickHandler::OnPointerClick, event);
    } else if (event.isDragging) {
        Send(FindHandler<DropHandler>(pointed), &DropHandler::OnDrop, event);
    }
    // Comes after the drop, so that OnDrop runs before the dragged object cleans up in OnEndDrag.
    if (event.isDragging) Send(event.dragged.get(), &EndDragHandler::OnEndDrag, event);
    event.isDragging = false;
    Enter(event, nullptr);
}

void Scroll(const WindowEvent& from) {
    PointerEvent event;
    event.position = from.position;
    event.scroll = from.scroll;
    event.pointed = ObjectAt(from.position);
    Send(FindHandler<ScrollHandler>(event.pointed.get()), &ScrollHandler::OnScroll, event);
}

Touch* FindTouch(int32_t id) {
    return TheState().touches.Find(&Touch::id, id);
}

// Handles an event. False if the event has to wait for the next frame, so that a very short touch is visible in at
// least one frame.
bool Take(const WindowEvent& from) {
    State& state = TheState();
    if (from.kind == Kind::Scroll) {
        Scroll(from);
        return true;
    }
    Touch* touch = FindTouch(from.pointer);
    if (from.kind == Kind::PointerDown) {
        // A second press of a touch that is still down is ignored. If the touch ended in this
        // frame, the new press waits until Run has removed the old one.
        if (touch) return !touch->IsOver();
        // Touches with negative numbers don't count here, so they don't block others. The later
        // events of a refused touch find no touch and are dropped below.
        bool isExtra = !state.isMultiTouch && state.touches.Any([](const Touch& other) { return other.id >= 0; });
        if (isExtra) return true;
        state.touches.Add({from.pointer, TouchPhase::Began, from.position});
        Press(state.pointers[from.pointer], from.pointer, from.position);
        return true;
    }
    if (!touch || touch->IsOver()) return true;
    // Press and release in one frame: the press is taken now, the release waits. In the next frame
    // Run has set the phase to Stationary, and the release goes through.
    if (touch->phase == TouchPhase::Began) return false;
    touch->phase = from.kind == Kind::PointerUp ? TouchPhase::Ended : TouchPhase::Moved;
    touch->position = from.position;
    Pointer& pointer = state.pointers[from.pointer];
    // A release also moves the touch first, so that click and drop are decided at the final
    // position.
    Move(pointer, from.position);
    Point(pointer);
    if (from.kind == Kind::PointerUp && !pointer.isCancelled) {
        Release(pointer);
        state.pointers.erase(from.pointer);
    }
    return true;
}

// If touches at the same place wait for the next frame, this keeps only the last one. Otherwise a slow game would still
// handle an impatient player's touches long after he has made them. Drags and touches at other places are all kept.
void ForgetRepeatedTouches(std::vector<WindowEvent>& waiting) {
    // A twentieth of the shorter side: 54 pixels on a screen of 1080 x 1920.
    const float samePlace = std::min(Screen::Size().x, Screen::Size().y) / 20;
    // The events of each finger's last touch.
    std::map<int32_t, std::vector<size_t>> touches;
    std::vector<bool> isForgotten(waiting.size());
    for (size_t i = 0; i < waiting.size(); ++i) {
        const WindowEvent& event = waiting[i];
        if (event.kind == Kind::Scroll) continue;
        std::vector<size_t>& touch = touches[event.pointer];
        if (event.kind == Kind::PointerDown) {
            // All waiting events of the previous touch have to be near the new press, so a drag
            // that led away is kept. For a finger's first press the list is empty, and nothing is
            // forgotten.
            bool isRepeated = std::ranges::all_of(
                touch, [&](size_t each) { return (waiting[each].position - event.position).Length() < samePlace; });
            if (isRepeated) {
                for (size_t each : touch) isForgotten[each] = true;
            }
            touch = {i};
        } else if (!touch.empty()) {
            // Moves and releases without a waiting press belong to a touch that has already begun,
            // and stay.
            touch.push_back(i);
        }
    }
    size_t index = 0;
    std::erase_if(waiting, [&](const WindowEvent&) { return isForgotten[index++]; });
}

void Run() {
    State& state = TheState();
    // An ended touch stays in the list until the next input step, so that the frame can still see
    // its last phase.
    state.touches.RemoveAll([](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : state.touches) touch.phase = TouchPhase::Stationary;

    std::vector<WindowEvent> later;
    std::set<int32_t> held;
    for (const WindowEvent& event : std::exchange(state.waiting, {})) {
        // Once an event of a pointer waits, its later ones wait too, or a move could overtake its
        // press. Other pointers go on.
        if (held.contains(event.pointer) || !Take(event)) {
            held.insert(event.pointer);
            later.push_back(event);
        }
    }
    // Handlers may have added events meanwhile. Those that were held back are older and go first.
    state.waiting.insert(state.waiting.begin(), later.begin(), later.end());
    ForgetRepeatedTouches(state.waiting);
    // If a finger doesn't move, there may still be another object below it now.
    for (const Touch& touch : List<Touch>(state.touches)) {
        // Touches with other phases were pointed when their event was taken, or are over.
        if (touch.phase == TouchPhase::Stationary) Point(state.pointers[touch.id]);
    }
}

const int RunsInInputStep = FrameLoop::AddHook(FrameStep::Input, 0, Run);
const int EndsWithTheApplication = FrameLoop::AddQuitHook(-100, [] { TheState().pointers.clear(); });

// Whether an object has this name. The parts before the last slash are the names of objects above it.
bool IsCalled(const SceneObject& object, std::string_view name) {
    // Without a slash, rfind gives npos, and npos + 1 is 0, so the whole name is compared. The
    // parts needn't be direct parents: "Menu/Play" fits a Play at any depth below Menu.
    size_t slash = name.rfind('/');
    if (object.Name() != name.substr(slash + 1)) return false;
    if (slash == std::string_view::npos) return true;
    name = name.substr(0, slash);
    for (const SceneObject* above = object.Parent(); above; above = above->Parent()) {
        if (IsCalled(*above, name)) return true;
    }
    return false;
}

}  // namespace

const List<Touch>& Pointers::Touches() {
    return TheState().touches;
}

void Pointers::SetMultiTouch(bool value) {
    TheState().isMultiTouch = value;
}

bool Pointers::IsMultiTouch() {
    return TheState().isMultiTouch;
}

List<Ref<Graphic>> Pointers::HitsAt(Vector2 screen) {
    return CanvasTree::HitsAt(screen);
}

bool Pointers::Reaches(const SceneObject& object) {
    // MiddleOf throws for objects without a rectangle, so they are sorted out first.
    if (!dynamic_cast<const RectTransform*>(&object.GetTransform())) return false;
    Vector2 middle = TestPointer::MiddleOf(object);
    // The middle has to be on the screen, because a finger can't reach anything outside of it.
    if (!Rect(0, 0, Screen::Size().x, Screen::Size().y).Contains(middle)) return false;
    List<Ref<Graphic>> hits = HitsAt(middle);
    // Only the topmost graphic counts: if something else covers the middle, the object isn't
    // reached.
    return !hits.IsEmpty() && hits.First()->Owner().IsChildOf(object);
}

List<Ref<SceneObject>> Pointers::FindAll(std::string_view name, bool isForTouch) {
    auto found = List<Ref<SceneObject>>::Empty();
    World::VisitRoots([&](const SceneObject& root) {
        root.Visit(false, [&](const SceneObject& object) {
            if (IsCalled(object, name) && (!isForTouch || Reaches(object)))
                found.Add(const_cast<SceneObject*>(&object));
            return true;
        });
        return true;
    });
    return found;
}

Ref<SceneObject> Pointers::Find(std::string_view name, bool isForTouch) {
    List<Ref<SceneObject>> found = FindAll(name, isForTouch);
    return found.IsEmpty() ? Ref<SceneObject>() : found.Last();
}

void Pointers::Add(const WindowEvent& event) {
    TheState().waiting.push_back(event);
}

void Pointers::Cancel(int32_t id) {
    Touch* touch = FindTouch(id);
    // The beginning of the touch may still wait for the next frame.
    if (!touch || touch->IsOver())
        std::erase_if(TheState().waiting, [id](const WindowEvent& event) { return event.pointer == id; });
    auto found = TheState().pointers.find(id);
    if (!touch || found == TheState().pointers.end() || found->second.isCancelled) return;
    touch->phase = TouchPhase::Cancelled;
    Pointer& pointer = found->second;
    // Set before the handlers are called, so that a handler that cancels again returns early
    // instead of releasing twice.
    pointer.isCancelled = true;
    Release(pointer, true);
    // Release still needs both for OnPointerUp and OnEndDrag. Afterward they are cleared, so that
    // a Press or Move that is still running sends nothing more to them.
    pointer.event.pressed = pointer.event.dragged = nullptr;
}

void Pointers::LeaveDragToParents(const SceneObject& object, PointerEvent& event) {
    SceneObject* above = FindHandler<DragHandler>(object.Parent());
    // If no object above can be dragged, the drag stays where it is.
    if (!above) return;
    event.dragged = above;
    Send(above, &PotentialDragHandler::OnInitializePotentialDrag, event);
}

void Pointers::ReleaseAll() {
    State& state = TheState();
    state.waiting.clear();
    // The map is emptied first, so handlers find no pointers in it. A pointer that was canceled
    // before has nothing pressed, dragged or entered any more, so it sends nothing again.
    for (auto& [id, pointer] : std::exchange(state.pointers, {})) Release(pointer, true);
    for (Touch& touch : state.touches) touch.phase = TouchPhase::Cancelled;
}

void TestPointer::Send(WindowEvent::Kind kind, Vector2 at) {
    // Remembered because Release lifts the finger where it was last.
    position = at;
    Pointers::Add({.kind = kind, .pointer = id, .position = at});
}

void TestPointer::Press(Vector2 at) {
    Send(WindowEvent::Kind::PointerDown, at);
}

void TestPointer::Move(Vector2 to) {
    Send(WindowEvent::Kind::PointerMove, to);
}

void TestPointer::Release() {
    Send(WindowEvent::Kind::PointerUp, position);
}

Task<> TestPointer::Tap(Vector2 at, CancellationToken token) {
    TestPointer finger;
    finger.Press(at);
    // Events are only queued, so the task has to let frames pass for the press, and again for the
    // release, before it returns.
    co_await WaitFrames(4, token);
    finger.Release();
    co_await WaitFrames(2, token);
}

Task<> TestPointer::Hold(Vector2 at, double seconds, CancellationToken token) {
    TestPointer finger;
    finger.Press(at);
    co_await Delay(static_cast<int64_t>(seconds * 1000), token);
    finger.Release();
    co_await WaitFrames(2, token);
}

Task<> TestPointer::Drag(Vector2 from, Vector2 to, int32_t frames, CancellationToken token) {
    TestPointer finger;
    finger.Press(from);
    for (int32_t i = 1; i <= frames; ++i) {
        co_await NextFrame(token);
        // One move per frame, ending exactly at the target: from 0 to 100 in 4 frames gives 25,
        // 50, 75 and 100. With 0 frames there is only a press and a release at the start.
        finger.Move(Mix(from, to, static_cast<float>(i) / static_cast<float>(frames)));
    }
    co_await NextFrame(token);
    finger.Release();
    co_await WaitFrames(2, token);
}

Vector2 TestPointer::MiddleOf(const SceneObject& object) {
    auto* rectangle = dynamic_cast<RectTransform*>(&object.GetTransform());
    if (!rectangle) throw ArgumentError("object", "\"" + object.Name() + "\" has no rectangle");
    return screen_points::FromLocal(*rectangle, rectangle->GetRect().Center());
}

}  // namespace platform
