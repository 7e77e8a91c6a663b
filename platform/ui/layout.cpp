/*
 * Keeps the sizes and places of UI objects up to date by collecting changes and arranging them
 * together at fixed steps of the frame. `MarkChanged`, hierarchy changes and the sizes of watched
 * components fill one shared list. `RebuildPending` finds the outermost layout for each entry and
 * arranges it from the top down, widths before heights. It repeats this, because a new size can
 * cause further changes. During a pass, controllers set sizes, and `Wanted` asks the layout
 * sources of an object how large it would like to be.
 */
#include "platform/ui/layout.h"

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/ui/layout_groups.h"

namespace platform {

COMPONENT(LayoutElement, ignoresLayout, minWidth, minHeight, preferredWidth, preferredHeight, flexibleWidth,
          flexibleHeight, priority)
COMPONENT(ContentSizeFitter, horizontal, vertical, largest)
COMPONENT(ContentHeight, content)
COMPONENT(AspectFitter, mode, ratio)
COMPONENT(SizeEvent)

namespace {

// A component that has to react when its object's size changes.
struct Watched {
    // A plain pointer, so the component has to call `Unwatch` before it is destroyed.
    Component* component;
    Vector2 size;
};

struct State {
    std::vector<Watched> watched;
    // An object may be listed several times or be gone when the list is read. `RebuildPending`
    // handles both.
    std::vector<Link<SceneObject>> changed;
    int64_t passes = 0;
    // The number of the pass that is running, or 0 outside of one. `passes` is raised before it is
    // copied, so a real pass doesn't get 0.
    int64_t pass = 0;
};

State& TheState() {
    // The state is created on first use, so the static initializers below can rely on it. It isn't
    // deleted, so components that are destroyed at exit can still call `Unwatch`.
    static auto* state = new State();
    return *state;
}

// Nested groups and fitters usually need a few rounds. This limit ends layouts that would change forever.
constexpr int32_t MostRounds = 10;

void Watch(Component& component) {
    // A size of -1 marks an entry that hasn't been measured yet.
    TheState().watched.push_back({&component, {-1, -1}});
}

void Unwatch(Component& component) {
    std::erase_if(TheState().watched, [&](const Watched& entry) { return entry.component == &component; });
}

bool IsArranged(const SceneObject& object) {
    Ref<LayoutController> controller = object.Get<LayoutController>();
    return controller && controller->IsEnabled();
}

// The outermost object whose layout depends on this one's.
SceneObject* RootFor(SceneObject* object) {
    // The climb ends at the first parent without an enabled controller. If a group holds a plain
    // object that holds a second group, a change in the second one arranges only that one. The
    // result is null if neither the object nor its parent is arranged.
    SceneObject* root = IsArranged(*object) ? object : nullptr;
    for (SceneObject* at = object->Parent(); at && IsArranged(*at); at = at->Parent()) root = at;
    return root;
}

void Arrange(SceneObject& object, Axis axis) {
    if (object.IsDestroyed()) return;
    List<Ref<LayoutController>> controllers = object.GetAll<LayoutController>();
    // The descent ends at an object without controllers. Groups below it are layouts of their own,
    // with their own roots.
    if (controllers.IsEmpty()) return;
    // The size of an object has to be known before its children are placed.
    for (bool own : {true, false}) {
        for (const Ref<LayoutController>& controller : controllers) {
            bool isGroup = dynamic_cast<LayoutGroup*>(controller.get());
            // The first round has `own` set and takes the controllers that aren't groups, such as
            // fitters. The second takes the groups, which place the children.
            if (isGroup != own && controller->IsEnabled()) controller->Arrange(axis);
        }
    }
    // Children follow their parent, so they already see the size that it gave them in this pass.
    for (const Ref<SceneObject>& child : object.Children()) {
        if (child->IsActiveSelf()) Arrange(*child, axis);
    }
}

void ArrangeBoth(SceneObject& root) {
    // Heights depend on widths, so these come first.
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        TheState().pass = ++TheState().passes;
        Arrange(root, axis);
    }
    TheState().pass = 0;
}

using Value = float LayoutSize::*;

// The source with the highest priority wins, and the largest value wins among equals. With 100 and
// 120 at priority 0 the result is 120, but 80 at priority 1 replaces both. A negative value is
// skipped before `highest` is raised, so a source without a wish doesn't hide those of lower
// priority. Without any answer the result is 0.
float Wanted(const SceneObject& object, Axis axis, Value value) {
    float best = 0;
    int32_t highest = std::numeric_limits<int32_t>::min();
    for (const Ref<Component>& component : object.Components()) {
        auto* source = component->IsDestroyed() ? nullptr : dynamic_cast<LayoutSource*>(component.get());
        if (!source || !component->IsEnabled() || source->LayoutPriority() < highest) continue;
        float size = source->WantedSize(axis).*value;
        if (size < 0) continue;
        best = source->LayoutPriority() > highest ? size : std::max(best, size);
        highest = source->LayoutPriority();
    }
    return best;
}

// These constants are there for their initializers, which register the hooks. With four steps, a
// change made between two of them can still be arranged in the same frame.
const int Early = FrameLoop::AddHook(FrameStep::EarlyLayout, 0, Layout::RebuildPending);
const int Middle = FrameLoop::AddHook(FrameStep::MiddleLayout, 0, Layout::RebuildPending);
const int AfterDestruction = FrameLoop::AddHook(FrameStep::Destruction, 100, Layout::RebuildPending);
const int rebuildsAtEndOfFrame = FrameLoop::AddHook(FrameStep::EndOfFrame, 100, Layout::RebuildPending);
const int WatchesHierarchy = SceneObject::WatchHierarchy([](SceneObject& parent) {
    if (!World::IsTearingDown()) TheState().changed.push_back(&parent);
});

}  // namespace

// This only adds to the list, so it is cheap to call repeatedly. Components without an owner and
// objects that are templates are left out.
void Layout::MarkChanged(const Component& component) {
    SceneObject* object = component.OwnerOrNone();
    if (object && !object->IsTemplate()) TheState().changed.push_back(object);
}

void Layout::Rebuild(SceneObject& object) {
    // Groups further down that don't belong to this layout are arranged as well, because the caller may read their
    // sizes.
    ArrangeBoth(object);
    object.Visit(true, [&](const SceneObject& below) {
        auto& inner = const_cast<SceneObject&>(below);
        // A separate layout starts where an arranged object has a parent that isn't arranged.
        // Arranged objects directly below another arranged one were already reached by
        // `ArrangeBoth`.
        if (&inner != &object && IsArranged(inner) && !IsArranged(*inner.Parent())) ArrangeBoth(inner);
        return true;
    });
}

void Layout::Settle(SceneObject& object) {
    // `RebuildPending` skips inactive objects, so those need a direct `Rebuild`.
    if (object.IsActiveInHierarchy()) {
        RebuildPending();
    } else {
        // The size may depend on any of the inactive objects above.
        SceneObject* top = &object;
        while (top->Parent() && !top->Parent()->IsActiveInHierarchy()) top = top->Parent();
        Rebuild(*top);
    }
}

// Each round first compares sizes, then calls listeners, then arranges. The next round sees the
// sizes that this one has changed. Changes still listed after the last round wait for the next
// call.
void Layout::RebuildPending() {
    State& state = TheState();
    for (int32_t round = 0; round < MostRounds; ++round) {
        // Listeners may destroy components, and this changes the list. So they are called later.
        std::vector<std::pair<Ref<SizeEvent>, Vector2>> resized;
        for (Watched& entry : state.watched) {
            // The cast isn't checked, so every watched component needs an object with a
            // `RectTransform`.
            Vector2 size = static_cast<RectTransform&>(entry.component->GetTransform()).Size();
            if (size == entry.size) continue;
            // The first measurement replaces the -1 and isn't reported: going from -1 to 200 sends
            // nothing, and going from 200 to 300 sends an event. For controllers, the first
            // measurement does count as a change.
            bool isFirst = std::exchange(entry.size, size).x < 0;
            if (auto* event = dynamic_cast<SizeEvent*>(entry.component)) {
                if (!isFirst) resized.emplace_back(event, size);
            } else {
                state.changed.push_back(entry.component->OwnerOrNone());
            }
        }
        // Listeners run before the list is tested, so what they mark is arranged in this same
        // round.
        for (const auto& [event, size] : resized) event->changed.Send(size);
        if (state.changed.empty()) return;

        std::vector<SceneObject*> roots;
        // The list is taken out first. Whatever is marked while arranging goes into a new list for
        // the next round and doesn't disturb this loop.
        std::vector<Link<SceneObject>> changed = std::exchange(state.changed, {});
        for (const Link<SceneObject>& object : changed) {
            if (!object || !object->IsActiveInHierarchy()) continue;
            SceneObject* root = RootFor(object.get());
            // Two changed children of one group have the same root, which is then arranged only
            // once.
            if (root && std::find(roots.begin(), roots.end(), root) == roots.end()) roots.push_back(root);
        }
        for (SceneObject* root : roots) ArrangeBoth(*root);
    }
}

int64_t Layout::Pass() {
    return TheState().pass;
}

float Layout::MinimumSize(const SceneObject& object, Axis axis) {
    return Wanted(object, axis, &LayoutSize::minimum);
}

float Layout::PreferredSize(const SceneObject& object, Axis axis) {
    // The preferred size is at least the minimum: a minimum of 120 and a preferred size of 80 give
    // 120.
    return std::max(MinimumSize(object, axis), Wanted(object, axis, &LayoutSize::preferred));
}

float Layout::FlexibleSize(const SceneObject& object, Axis axis) {
    return Wanted(object, axis, &LayoutSize::flexible);
}

LayoutController::~LayoutController() {
    // A derived class may have forgotten to call the base function.
    if (isWatched) Unwatch(*this);
}

void LayoutController::OnEnabled() {
    Rectangle();
    // The flag prevents a second entry if this is called twice in a row.
    if (!std::exchange(isWatched, true)) Watch(*this);
    Layout::MarkChanged(*this);
}

void LayoutController::OnDisabled() {
    if (std::exchange(isWatched, false)) Unwatch(*this);
    // The remaining controllers and an arranged parent may now come to a different result, so the
    // layout is marked here too.
    Layout::MarkChanged(*this);
}

// A negative setting leaves that value to the other sources of the object.
LayoutSize LayoutElement::WantedSize(Axis axis) const {
    if (axis == Axis::Horizontal) return {minWidth, preferredWidth, flexibleWidth};
    return {minHeight, preferredHeight, flexibleHeight};
}

void ContentSizeFitter::SetHorizontal(Fit value) {
    horizontal = value;
    Layout::MarkChanged(*this);
}

void ContentSizeFitter::SetVertical(Fit value) {
    vertical = value;
    Layout::MarkChanged(*this);
}

void ContentSizeFitter::Arrange(Axis axis) {
    Fit fit = axis == Axis::Horizontal ? horizontal : vertical;
    if (fit == Fit::Released) return;
    float size = fit == Fit::Minimum ? Layout::MinimumSize(Owner(), axis) : Layout::PreferredSize(Owner(), axis);
    // A limit of 0 or less means none. A preferred width of 340 becomes 300 with a limit of 300,
    // and stays 340 with a limit of 0.
    if (float limit = axis == Axis::Horizontal ? largest.x : largest.y; limit > 0) size = std::min(size, limit);
    axis == Axis::Horizontal ? Rectangle().SetWidth(size) : Rectangle().SetHeight(size);
}

// Passes on the present height of another rectangle as the preferred one, and has no wish for the
// width.
LayoutSize ContentHeight::WantedSize(Axis axis) const {
    return {-1, axis == Axis::Vertical && content ? content->Size().y : -1, -1};
}

void ContentHeight::OnCreated() {
    if (!content) return;
    // The content may lie outside this layout, so a change of its size has to mark this component
    // explicitly. `content` has to be set before creation, or nothing is subscribed.
    content->Owner().GetOrAdd<SizeEvent>()->OnChange().Subscribe(*this,
                                                                 [this](Vector2) { Layout::MarkChanged(*this); });
}

void AspectFitter::SetMode(Mode value) {
    mode = value;
    Layout::MarkChanged(*this);
}

void AspectFitter::SetRatio(float value) {
    // Written this way, the test also rejects NaN, which `value <= 0` would let through. `Arrange`
    // divides by the ratio.
    if (!(value > 0)) throw ArgumentOutOfRangeError("value");
    ratio = value;
    Layout::MarkChanged(*this);
}

// The ratio is width divided by height, so a width of 300 with a ratio of 1.5 gives a height of
// 200. Each of the first two modes acts only in the pass of the side that it sets. A width taken
// from the height uses the height from before the vertical pass; if that changes, the next round
// corrects the width.
void AspectFitter::Arrange(Axis axis) {
    RectTransform& rectangle = Rectangle();
    bool isWidth = axis == Axis::Horizontal;
    if (mode == Mode::WidthControlsHeight && !isWidth) rectangle.SetHeight(rectangle.Size().x / ratio);
    if (mode == Mode::HeightControlsWidth && isWidth) rectangle.SetWidth(rectangle.Size().y * ratio);
    auto* parent = dynamic_cast<RectTransform*>(rectangle.Parent());
    if ((mode != Mode::FitInParent && mode != Mode::CoverParent) || !parent) return;
    Vector2 room = parent->Size();
    // For a parent of 400 by 300 and a ratio of 2, the full height would need a width of 600.
    // Fitting therefore takes the width and gives 400 by 200, while covering takes the height and
    // gives 600 by 300.
    bool takesWidth = (room.x < room.y * ratio) == (mode == Mode::FitInParent);
    // With these anchors, its size changes when the parent's does, and it is then fitted again.
    rectangle.SetAnchors({0, 0}, {1, 1});
    rectangle.SetAnchoredPosition({});
    rectangle.SetSize(takesWidth ? Vector2(room.x, room.x / ratio) : Vector2(room.y * ratio, room.y));
}

// Enabling adds an unmeasured entry, so a size that changed while this was disabled isn't reported
// afterwards.
void SizeEvent::OnEnabled() {
    Rectangle();
    Watch(*this);
}

void SizeEvent::OnDisabled() {
    Unwatch(*this);
}

}  // namespace platform
