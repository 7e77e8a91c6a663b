#pragma once

#include "platform/render/window.h"
#include "platform/ui/graphic.h"
#include "platform/ui/pointer_event.h"

namespace platform {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
    int32_t id = 0;
    TouchPhase phase = TouchPhase::Began;
    Vector2 position;

    bool IsOver() const { return phase >= TouchPhase::Ended; }
};

// Turns touches into events of the user interface, in the input step of the frame.
class Pointers {
public:
    // The touches of this frame. A touch that ends in this frame is still included.
    static const List<Touch>& Touches();
    // Sets whether several touches can be used at once. If not, only the first one counts.
    static void SetMultiTouch(bool value);
    static bool IsMultiTouch();

    // The graphics that a touch there would hit, nearest first.
    static List<Ref<Graphic>> HitsAt(Vector2 screen);
    // Whether a touch in the middle of the object would reach it, or something that belongs to it.
    static bool Reaches(const SceneObject& object);
    // All active objects with this name. "LoginPage/StartButton" means each StartButton anywhere below a LoginPage.
    static List<Ref<SceneObject>> FindAll(std::string_view name, bool isForTouch = false);
    // The last active object with this name, because later ones are in front. With `isForTouch`, the last one that a
    // touch would reach. Null if there is none.
    static Ref<SceneObject> Find(std::string_view name, bool isForTouch = false);

    // Adds an event of the window, or of a test. It is read in the next input step.
    static void Add(const WindowEvent& event);
    // Ends a touch without a click or a drop. Further events of the same finger are ignored until it is lifted.
    static void Cancel(int32_t pointer);
    // For `OnInitializePotentialDrag`: leaves the drag to the next object above this one that can be dragged. Without
    // one, nothing changes.
    static void LeaveDragToParents(const SceneObject& object, PointerEvent& event);
    // Ends all touches without clicks, for example when the application goes to the background.
    static void ReleaseAll();
};

// Simulates a finger, for tests and the tour. Positions are in pixels of the screen. The game sees the movements in the
// next frame.
class TestPointer {
public:
    explicit TestPointer(int32_t id = 0) : id(id) {}

    void Press(Vector2 at);
    void Move(Vector2 to);
    void Release();
    Vector2 Position() const { return position; }

    // These gestures take as many frames as those of a quick player.
    static Task<> Tap(Vector2 at, CancellationToken token = {});
    static Task<> Hold(Vector2 at, double seconds, CancellationToken token = {});
    static Task<> Drag(Vector2 from, Vector2 to, int32_t frames = 12, CancellationToken token = {});

    // The middle of an object, as it is on the screen.
    static Vector2 MiddleOf(const SceneObject& object);

private:
    void Send(WindowEvent::Kind kind, Vector2 at);

    int32_t id;
    Vector2 position;
};

}  // namespace platform
