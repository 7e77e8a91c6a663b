/*
 * Keeps the tree of scene objects: it creates them, moves them, searches them and takes them out
 * again. New objects go through Make, which attaches a transform and then calls Enter, and
 * SetParent pairs Detach with Enter. Links down the tree are owning references, held by the parent
 * or the list of roots, while links up are raw pointers that have to be cleared by hand.
 * Destruction has two stages: the subtree is marked at once, and LeaveScene cuts its links when
 * the destruction is carried out.
 */
#include "platform/objects/scene_object.h"

#include "platform/objects/component_class.h"
#include "platform/objects/lifecycle.h"
#include "platform/objects/transform.h"

namespace platform {
namespace {

struct WorldState {
    // Holds objects that have no parent and aren't templates. These references keep them alive.
    List<Ref<SceneObject>> roots;
    bool isTearingDown = false;
};

WorldState& TheWorld() {
    static WorldState world;
    return world;
}

// Created on first use, so watchers can be registered while other static variables are still being
// initialized. It is never deleted and stays usable until the process ends.
std::vector<void (*)(SceneObject&)>& Watchers() {
    static auto* watchers = new std::vector<void (*)(SceneObject&)>();
    return *watchers;
}

}  // namespace

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}

// The links back are raw pointers. A child or component that someone else still holds would
// otherwise point to freed memory.
SceneObject::~SceneObject() {
    // Only templates and objects that weren't destroyed explicitly still have children and components here.
    for (const Ref<SceneObject>& child : children) child->parent = nullptr;
    for (const Ref<Component>& component : components) component->owner = nullptr;
}

Ref<SceneObject> SceneObject::Make(std::string name, SceneObject* parent, bool rectangle, bool isTemplate) {
    Ref<SceneObject> object(new SceneObject(std::move(name)));
    // The Ref has added its own count to the one the object was created with. This gives up the
    // first, so that the Ref alone keeps the object alive.
    object->Release();
    // Set before anything else, since Attach, Enter and ReportChange read it. Whatever is created
    // below a template is a template, too.
    object->isTemplate = isTemplate || (parent && parent->isTemplate);
    if (rectangle || (parent && dynamic_cast<RectTransform*>(parent->transform))) {
        object->Add<RectTransform>();
    } else {
        object->Add<Transform>();
    }
    if (parent) {
        parent->CheckInScene();
        object->layer = parent->layer;
    }
    // Comes last, so that watchers and callbacks find the object with its transform and layer.
    object->Enter(parent);
    return object;
}

Ref<SceneObject> SceneObject::Create(std::string name, SceneObject* parent) {
    return Make(std::move(name), parent, false, false);
}

Ref<SceneObject> SceneObject::CreateRectangle(std::string name, SceneObject* parent) {
    return Make(std::move(name), parent, true, false);
}

Ref<SceneObject> SceneObject::CreateTemplate(std::string name, bool rectangle) {
    return Make(std::move(name), nullptr, rectangle, true);
}

void SceneObject::CheckInScene() const {
    if (isGone) ThrowMissingReference();
}

// The constant result lets a namespace-level variable register a watcher in its initializer.
int SceneObject::WatchHierarchy(void (*watcher)(SceneObject& parent)) {
    Watchers().push_back(watcher);
    return 0;
}

void SceneObject::ReportChange() const {
    if (isTemplate) return;
    // A root has no parent to report, so it passes itself. A watcher must not register another one
    // here, because that would change the list during the loop.
    for (auto watcher : Watchers()) watcher(parent ? *parent : const_cast<SceneObject&>(*this));
}

void SceneObject::SetActive(bool value) {
    CheckInScene();
    if (active == value) return;
    active = value;
    ReportChange();
    Lifecycle::Refresh(*this);
}

void SceneObject::SurviveSceneChanges() {
    // DestroyScene reads the flag on roots only, so the object has to become one.
    if (parent) SetParent(nullptr);
    survives = true;
}

void SceneObject::SetLayer(int32_t value, bool withChildren) {
    layer = value;
    if (!withChildren) return;
    for (const Ref<SceneObject>& child : children) child->SetLayer(value, true);
}

void SceneObject::SetParent(SceneObject* newParent, bool keepWorldPlacement) {
    CheckInScene();
    if (newParent) newParent->CheckInScene();
    if (newParent == parent) return;
    // IsChildOf counts the object itself, so this also keeps it from becoming its own parent.
    if (newParent && newParent->IsChildOf(*this)) {
        throw ArgumentError("newParent", "\"" + name + "\" can't go below itself");
    }
    // A template can only move below another template. Without a new parent it would become a root
    // of the scene, which is refused as well.
    if (newParent ? newParent->isTemplate != isTemplate : isTemplate) {
        throw ArgumentError("newParent", "Objects of scenes and templates don't mix: copy the template");
    }
    // The list that Detach removes the object from may hold the last reference to it.
    Ref<SceneObject> keep(this);
    Vector3 position, scale;
    Quaternion rotation;
    // The world values depend on the old ancestors, so they are read before Detach.
    if (keepWorldPlacement) {
        position = transform->Position();
        rotation = transform->Rotation();
        scale = transform->ResultingScale();
    }
    Detach();
    // The setters below convert world values through the parent, so it is needed before Enter sets
    // it again. Invalidate can't be left to them: they return early when a local value stays
    // equal, even though the ancestors have changed.
    parent = newParent;
    transform->Invalidate();
    if (keepWorldPlacement) {
        Vector3 above = parent ? parent->transform->ResultingScale() : Vector3(1, 1, 1);
        // A resulting scale of 6 below a parent with 2 gives a local scale of 3. Below a parent
        // with 0 there is no such factor, and the 6 is kept.
        auto share = [](float part, float whole) { return whole == 0 ? part : part / whole; };
        transform->SetLocalScale({share(scale.x, above.x), share(scale.y, above.y), share(scale.z, above.z)});
        transform->SetRotation(rotation);
        transform->SetPosition(position);
    }
    Enter(newParent);
}

void SceneObject::Enter(SceneObject* newParent) {
    parent = newParent;
    if (parent) {
        parent->children.Add(this);
    } else if (!isTemplate) {
        // A template without a parent is in no list, so it lives only as long as someone holds a
        // reference.
        TheWorld().roots.Add(this);
    }
    ReportChange();
    Lifecycle::Refresh(*this);
}

// Negative for a template without a parent, because it isn't among the roots.
int32_t SceneObject::SiblingIndex() const {
    const auto& siblings = parent ? parent->children : TheWorld().roots;
    return siblings.FindIndex([this](const Ref<SceneObject>& sibling) { return sibling.get() == this; });
}

void SceneObject::SetSiblingIndex(int32_t index) {
    CheckInScene();
    auto& siblings = parent ? parent->children : TheWorld().roots;
    int32_t from = SiblingIndex();
    int32_t to = std::clamp(index, 0, siblings.Count() - 1);
    if (from < 0 || from == to) return;
    auto first = siblings.begin();
    // With A, B, C, D, moving B from 1 to 3 rotates the last three and gives A, C, D, B. Moving D
    // from 3 to 1 gives A, D, B, C. The others keep their order.
    if (from < to) {
        std::rotate(first + from, first + from + 1, first + to + 1);
    } else {
        std::rotate(first + to, first + from, first + from + 1);
    }
    ReportChange();
}

void SceneObject::SetAsLastSibling() {
    SetSiblingIndex(std::numeric_limits<int32_t>::max());
}

bool SceneObject::IsChildOf(const SceneObject& ancestor) const {
    for (const SceneObject* at = this; at; at = at->parent) {
        if (at == &ancestor) return true;
    }
    return false;
}

Ref<Component> SceneObject::Attach(Component* (*make)()) {
    CheckInScene();
    // The maker takes no arguments, so the new component learns its owner from this variable. If
    // the maker throws, it is cleared, or a later component could get the wrong owner.
    Lifecycle::ownerOfNext = this;
    Component* made = nullptr;
    try {
        made = make();
    } catch (...) {
        Lifecycle::ownerOfNext = nullptr;
        throw;
    }
    Ref<Component> component(made);
    made->Release();
    made->make = make;
    made->executionOrder = ComponentClass::ExecutionOrderOf(*made);
    if (auto* placement = dynamic_cast<Transform*>(made)) {
        if (transform) {
            made->owner = nullptr;
            throw InvalidOperationError("\"" + name + "\" has a transform already");
        }
        transform = placement;
        made->updates = made->updatesLate = false;
    }
    components.Add(component);
    // The component is in the list by now, so its callbacks can find it. In Make the object isn't
    // active in the hierarchy yet, so its transform isn't started here.
    if (activeInHierarchy && !isTemplate && !IsDestroyed()) Lifecycle::Start({component});
    return component;
}

Ref<Component> SceneObject::Add(std::string_view className) {
    auto make = ComponentClass::MakerOf(className);
    if (!make) throw KeyNotFoundError("There is no component class " + std::string(className));
    return Attach(make);
}

// "Panel/Title" is split into "Panel" and "Title". If the first child named "Panel" has no
// "Title", the search goes on with the next "Panel". Inactive children are found, too.
Ref<SceneObject> SceneObject::Find(std::string_view path) const {
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (const Ref<SceneObject>& child : children) {
        if (!child || child->name != first) continue;
        if (slash == std::string_view::npos) return child;
        if (Ref<SceneObject> found = child->Find(path.substr(slash + 1))) return found;
    }
    return {};
}

bool SceneObject::Visit(bool includeInactive, const std::function<bool(const SceneObject&)>& visitor) const {
    // True means "go on": a skipped object leaves out everything below it, but its siblings are
    // still visited.
    if (IsDestroyed() || (!includeInactive && !activeInHierarchy)) return true;
    if (!visitor(*this)) return false;
    for (const Ref<SceneObject>& child : children) {
        if (!child->Visit(includeInactive, visitor)) return false;
    }
    return true;
}

SceneObject::Events& SceneObject::GetEvents() {
    if (!events) events = std::make_unique<Events>();
    return *events;
}

Stream<> SceneObject::Enabled() {
    return GetEvents().enabled;
}
Stream<> SceneObject::Disabled() {
    return GetEvents().disabled;
}
Stream<> SceneObject::Destroyed() {
    return GetEvents().destroyed;
}

void SceneObject::MarkAllDestroyed() {
    MarkDestroyed();
    for (const Ref<Component>& component : components) component->MarkDestroyed();
    for (const Ref<SceneObject>& child : children) child->MarkAllDestroyed();
}

void SceneObject::Detach() {
    // Reported while the parent is still set, so that the watchers get the old parent.
    ReportChange();
    auto& siblings = parent ? parent->children : TheWorld().roots;
    parent = nullptr;
    if (int32_t index = siblings.FindIndex([this](const auto& other) { return other.get() == this; }); index >= 0) {
        siblings.RemoveAt(static_cast<size_t>(index));
    }
}

// References from elsewhere may keep the object, its components or its children alive, so the raw
// pointers between them are cleared before the lists. The streams complete last, when the object
// is already gone for its subscribers.
void SceneObject::LeaveScene() {
    isGone = true;
    activeInHierarchy = false;
    transform = nullptr;
    parent = nullptr;
    for (const Ref<Component>& component : components) component->owner = nullptr;
    components.Clear();
    for (const Ref<SceneObject>& child : children) child->parent = nullptr;
    children.Clear();
    if (!events) return;
    events->enabled.Complete();
    events->disabled.Complete();
    events->destroyed.Complete();
}

void Destroy(SceneObject* object) {
    if (!object || object->IsDestroyed()) return;
    object->MarkAllDestroyed();
    object->ReportChange();
    Lifecycle::RequestDestruction(object);
}

void Destroy(Component* component) {
    if (!component || component->IsDestroyed()) return;
    if (dynamic_cast<Transform*>(component)) throw InvalidOperationError("A transform goes with its object");
    component->MarkDestroyed();
    Lifecycle::RequestDestruction(component);
}

void DestroyNow(SceneObject* object) {
    // Checks isGone and not IsDestroyed, so an object whose destruction was only requested can
    // still be destroyed immediately.
    if (!object || object->isGone) return;
    object->MarkAllDestroyed();
    Lifecycle::CarryOut({object});
}

// With a transform, a destroyed component and then X, the index of X is 1, which is its place in
// the copied object.
int32_t detail::IndexOfComponent(const Component& component) {
    // Destroyed components aren't copied.
    List<Ref<Component>> existing = component.Owner().Components();
    existing.RemoveAll([](const Ref<Component>& other) { return !other; });
    return existing.FindIndex([&](const auto& other) { return other.get() == &component; });
}

const List<Ref<SceneObject>>& World::Roots() {
    return TheWorld().roots;
}

void World::VisitRoots(const std::function<bool(const SceneObject&)>& visitor) {
    // Goes through a list of its own, so the visitor may add or remove roots.
    for (const Ref<SceneObject>& root : List<Ref<SceneObject>>(TheWorld().roots)) {
        if (root && !visitor(*root)) return;
    }
}

bool World::IsTearingDown() {
    return TheWorld().isTearingDown;
}

void World::DestroyScene(bool alsoSurvivors) {
    TheWorld().isTearingDown = true;
    // Callbacks may create objects even now. These are destroyed, too.
    while (true) {
        List<Ref<SceneObject>> leaving;
        for (const Ref<SceneObject>& root : TheWorld().roots) {
            if (alsoSurvivors || !root->survives) leaving.Add(root);
        }
        if (leaving.IsEmpty()) break;
        // All roots are marked before the first callback runs, so no callback takes another
        // leaving object for a living one.
        for (const Ref<SceneObject>& root : leaving) root->MarkAllDestroyed();
        Lifecycle::CarryOut(std::move(leaving));
        Lifecycle::CarryOutDestructions();
    }
    TheWorld().isTearingDown = false;
}

}  // namespace platform
