/*
 * Decides when components get their callbacks, from activation through frame updates to
 * destruction. Refresh finds the objects whose effective state has changed and passes their
 * components to Start or TurnOff, and TurnOn enters them in the lists that the frame hooks run. An
 * entry carries the activation number it was made with, so turning a component off needs no search
 * of the lists. Destructions wait in a queue until their frame step. All of this shares one state
 * without locks, so the calls must come from one thread.
 */
#include "platform/objects/lifecycle.h"

#include <deque>

#include "platform/guarded.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace platform {
namespace {

// The components that wait for a callback of one kind, by execution order, then by the time when they were activated.
class CallbackList {
public:
    void Add(Component& component, int32_t order, uint64_t activation) {
        added.push_back({order, activation, &component});
    }

    // Calls the function for each component that is still due. It returns whether the component stays in the list.
    // Components that are added meanwhile wait for the next run.
    template <class Call>
    void Run(Call call) {
        // New entries are merged here and not in Add, because a callback may call Add while the
        // entries are being walked, and growing that vector would invalidate the walk.
        if (!added.empty()) {
            entries.insert(entries.end(), std::make_move_iterator(added.begin()), std::make_move_iterator(added.end()));
            added.clear();
            std::stable_sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
                return a.order != b.order ? a.order < b.order : a.activation < b.activation;
            });
        }
        std::erase_if(entries, [&](const Entry& entry) { return !call(*entry.component, entry.activation); });
    }

    bool HasNew() const { return !added.empty(); }

private:
    struct Entry {
        int32_t order;
        uint64_t activation;
        Ref<Component> component;
    };
    std::vector<Entry> entries;
    std::vector<Entry> added;
};

struct State {
    CallbackList firstFrames;
    CallbackList updates;
    CallbackList lateUpdates;
    uint64_t activations = 0;
    std::deque<Ref<Object>> destructions;
};

State& TheState() {
    static State state;
    return state;
}

}  // namespace

SceneObject* Lifecycle::ownerOfNext = nullptr;

void Lifecycle::Refresh(SceneObject& object) {
    List<Ref<SceneObject>> changed;
    List<Ref<Component>> components;
    auto update = [&](auto& self, SceneObject& at) -> void {
        bool active = at.active && (!at.parent || at.parent->activeInHierarchy);
        // Without a change here nothing below can change either. A child whose own flag is false
        // stays inactive when its parent is activated, and its subtree is skipped.
        if (active == at.activeInHierarchy) return;
        at.activeInHierarchy = active;
        changed.Add(&at);
        components.AddRange(at.components);
        for (const Ref<SceneObject>& child : at.children) self(self, *child);
    };
    update(update, object);
    if (changed.IsEmpty() || object.isTemplate) return;

    if (object.activeInHierarchy) {
        Start(std::move(components));
    } else {
        components.Sort([](const auto& a, const auto& b) { return a->executionOrder < b->executionOrder; });
        for (const Ref<Component>& component : components) TurnOff(*component);
    }
    // Events follow the component callbacks and read the flag anew, so if a callback switched an
    // object back, its present state decides which event is sent.
    for (const Ref<SceneObject>& at : changed) {
        if (at->events) (at->activeInHierarchy ? at->events->enabled : at->events->disabled).Send();
    }
}

void Lifecycle::Start(List<Ref<Component>> components) {
    auto applies = [](const Ref<Component>& component) {
        return component && component->owner && component->owner->activeInHierarchy && !component->owner->isTemplate;
    };
    components.Sort([](const auto& a, const auto& b) { return a->executionOrder < b->executionOrder; });
    for (const Ref<Component>& component : components) {
        // The conditions are tested again before each call, because an earlier callback may have
        // destroyed, detached or deactivated the component. The flag is set before OnCreated, so a
        // nested Start doesn't create it twice.
        if (!applies(component) || component->isCreated) continue;
        component->isCreated = true;
        Guarded([&] { component->OnCreated(); });
    }
    for (const Ref<Component>& component : components) {
        if (applies(component) && component->enabled) TurnOn(*component);
    }
}

void Lifecycle::TurnOn(Component& component) {
    if (component.isOn || !component.isCreated) return;
    State& state = TheState();
    component.isOn = true;
    component.activation = ++state.activations;
    if (!component.hasStarted) state.firstFrames.Add(component, component.executionOrder, component.activation);
    if (component.updates) state.updates.Add(component, component.executionOrder, component.activation);
    if (component.updatesLate) state.lateUpdates.Add(component, component.executionOrder, component.activation);
    Guarded([&] { component.OnEnabled(); });
}

void Lifecycle::TurnOff(Component& component) {
    if (!component.isOn) return;
    component.isOn = false;
    // Activation numbers start at 1, so 0 matches no entry. If a component with number 5 is turned
    // off and on again and gets 6, its entry with 5 is dropped and the one with 6 runs.
    component.activation = 0;
    Guarded([&] { component.OnDisabled(); });
}

// The target must be a scene object or a component, because CarryOutDestructions casts whatever is
// not the former to the latter without a test.
void Lifecycle::RequestDestruction(Ref<Object> target) {
    TheState().destructions.push_back(std::move(target));
}

void Lifecycle::CarryOutDestructions() {
    auto& destructions = TheState().destructions;
    // Each target leaves the queue before its callbacks run, so they can request more
    // destructions, which this same loop still handles.
    while (!destructions.empty()) {
        Ref<Object> target = std::move(destructions.front());
        destructions.pop_front();
        if (auto* object = dynamic_cast<SceneObject*>(target.get())) {
            if (!object->isGone) CarryOut({object});
        } else if (auto* component = static_cast<Component*>(target.get()); component->owner) {
            // A component without an owner was taken out before and is skipped. This reference
            // keeps the owner alive through the callbacks until its list has been updated.
            Ref<SceneObject> owner = component->owner;
            TurnOff(*component);
            if (std::exchange(component->isCreated, false)) Guarded([&] { component->OnDestroyed(); });
            if (component->destroySource) component->destroySource->Cancel();
            ClearReferences(*component);
            component->owner = nullptr;
            owner->components.RemoveAll([&](const Ref<Component>& other) { return other.get() == component; });
        }
    }
}

void Lifecycle::CarryOut(List<Ref<SceneObject>> trees) {
    List<Ref<SceneObject>> objects;
    List<Ref<Component>> components;
    auto collect = [&](auto& self, SceneObject& at) -> void {
        // Everything is marked before the first callback, so references to any part of the trees
        // test false during all of them, and IsDue turns down further updates.
        at.MarkDestroyed();
        objects.Add(&at);
        for (const Ref<Component>& component : at.components) {
            component->MarkDestroyed();
            components.Add(component);
        }
        for (const Ref<SceneObject>& child : at.children) self(self, *child);
    };
    for (const Ref<SceneObject>& tree : trees) collect(collect, *tree);
    components.Sort([](const auto& a, const auto& b) { return a->executionOrder < b->executionOrder; });

    for (const Ref<Component>& component : components) TurnOff(*component);
    for (const Ref<Component>& component : components) {
        if (std::exchange(component->isCreated, false)) Guarded([&] { component->OnDestroyed(); });
    }
    for (const Ref<SceneObject>& object : objects) {
        if (!object->events) continue;
        if (object->activeInHierarchy && !object->isTemplate) object->events->disabled.Send();
        object->events->destroyed.Send();
    }
    for (const Ref<Component>& component : components) {
        if (component->destroySource) component->destroySource->Cancel();
        ClearReferences(*component);
    }
    // Objects that the callbacks have added to the trees are destroyed as well.
    List<Ref<SceneObject>> added;
    for (const Ref<SceneObject>& object : objects) {
        for (const Ref<SceneObject>& child : object->children) {
            if (!child->IsDestroyed()) added.Add(child);
        }
    }
    if (!added.IsEmpty()) CarryOut(std::move(added));

    for (const Ref<SceneObject>& object : objects) {
        // A callback may have moved the object to another parent.
        bool isInTree = object->parent && object->parent->IsDestroyed() && !trees.Contains(object);
        if (!isInTree) object->Detach();
    }
    for (const Ref<SceneObject>& object : objects) object->LeaveScene();
}

void Lifecycle::Validate(SceneObject& tree) {
    List<Ref<Component>> components = tree.GetAllInChildren<Component>(true);
    for (const Ref<Component>& component : components) Guarded([&] { component->OnValidate(); });
}

void Lifecycle::RunFirstFrames() {
    // A first frame may activate other components. Their first frame comes in the same step.
    CallbackList& list = TheState().firstFrames;
    do {
        list.Run([](Component& component, uint64_t activation) {
            if (!IsDue(component, activation) || component.hasStarted) return false;
            // Set before the callback, so that turning the component off and on inside it does not
            // list it for another first frame.
            component.hasStarted = true;
            Guarded([&] { component.OnFirstFrame(); });
            return false;
        });
    } while (list.HasNew());
}

void Lifecycle::RunUpdates() {
    TheState().updates.Run([](Component& component, uint64_t activation) {
        if (!IsDue(component, activation)) return false;
        // A component that has not had its first frame keeps its place in the list but is not
        // updated yet. Clearing `updates` takes it off the list after the call.
        if (component.hasStarted) Guarded([&] { component.OnUpdate(); });
        return component.updates;
    });
}

void Lifecycle::RunLateUpdates() {
    TheState().lateUpdates.Run([](Component& component, uint64_t activation) {
        if (!IsDue(component, activation)) return false;
        if (component.hasStarted) Guarded([&] { component.OnLateUpdate(); });
        return component.updatesLate;
    });
}

namespace {

// The initializers register the hooks, and the array itself is never read. First frames and
// destructions have two steps each, so what arises between them need not wait for the next frame.
[[maybe_unused]] const int hooks[] = {
    FrameLoop::AddHook(FrameStep::EarlyLayout, 100, Lifecycle::RunFirstFrames),
    FrameLoop::AddHook(FrameStep::Update, 0, Lifecycle::RunUpdates),
    FrameLoop::AddHook(FrameStep::MiddleLayout, 100, Lifecycle::RunFirstFrames),
    FrameLoop::AddHook(FrameStep::Late, 0, Lifecycle::RunLateUpdates),
    FrameLoop::AddHook(FrameStep::Destruction, 0, Lifecycle::CarryOutDestructions),
    FrameLoop::AddHook(FrameStep::EndOfFrame, 0, Lifecycle::CarryOutDestructions),
    FrameLoop::AddQuitHook(0, [] { World::DestroyScene(true); }),
};

}  // namespace
}  // namespace platform
