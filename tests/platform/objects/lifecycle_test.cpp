#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/bound_event.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

std::string calls;

class Recorder : public Component {
public:
    std::function<void(Recorder&)> whenCreated;
    std::function<void()> whenDisabled;
    Ref<Recorder> friendly;
    List<Link<Recorder>> others;
    int32_t number = 0;
    int32_t undescribed = 0;

    Task<> CloseThenOpen(std::function<void()> open) {
        CancellationToken token = DestroyToken();
        Destroy(&Owner());
        calls += "closed ";
        if (token.IsCancelled()) calls += "too early ";
        open();
        co_await WaitUntil([this] { return OwnerOrNone() == nullptr; });
        calls += token.IsCancelled() ? "ended " : "never ended ";
    }

private:
    void Say(const char* what) { calls += Name() + what + ' '; }
    void OnCreated() override {
        Say("+");
        if (whenCreated) whenCreated(*this);
    }
    void OnEnabled() override { Say("!"); }
    void OnFirstFrame() override { Say("1"); }
    void OnUpdate() override { Say("u"); }
    void OnLateUpdate() override { Say("l"); }
    void OnDisabled() override {
        Say("-");
        if (whenDisabled) whenDisabled();
    }
    void OnDestroyed() override { Say("x"); }
};
COMPONENT(Recorder, friendly, others, number)

class Caller : public Component {
public:
    BoundEvent<int32_t> event;
    void Add(int64_t amount, bool twice) { calls += std::to_string(twice ? 2 * amount : amount) + ' '; }

private:
    void Take(int32_t value) { calls += "took " + std::to_string(value) + ' '; }
    Task<> Wait() {
        calls += "waits ";
        co_return;
    }
};
COMPONENT(Caller, event)
METHODS(Caller, Add, Take, Wait)

class DerivedCaller : public Caller {};
COMPONENT(DerivedCaller)

class EarlyRecorder : public Recorder {};
COMPONENT(EarlyRecorder)
EXECUTION_ORDER(EarlyRecorder, -10)

namespace {

class Objects : public testing::Test {
protected:
    void SetUp() override { calls.clear(); }
    void TearDown() override { World::DestroyScene(true); }

    static std::string Take() { return std::exchange(calls, ""); }
    static void Frame() { FrameLoop::RunFrame(1.0 / 60); }
    static Ref<Recorder> Add(const char* name, SceneObject* parent, bool active = true) {
        Ref<SceneObject> object = SceneObject::Create(name, parent);
        object->SetActive(active);
        return object->Add<Recorder>();
    }
};

TEST_F(Objects, CallbacksOfACopiedTreeGoByOrderThenHierarchy) {
    Ref<SceneObject> original = SceneObject::CreateTemplate("a");
    original->Add<Recorder>();
    Add("b", original.get());
    Ref<SceneObject> c = SceneObject::Create("c", original.get());
    c->Add<EarlyRecorder>();
    Add("d", original.get(), false);
    EXPECT_EQ(Take(), "");

    Ref<SceneObject> copy = Copy(original.get());
    EXPECT_EQ(Take(), "c+ a+ b+ c! a! b! ");
    Frame();
    EXPECT_EQ(Take(), "c1 a1 b1 cu au bu cl al bl ");
    copy->Find("d")->SetActive(true);
    copy->Find("b")->Get<Recorder>()->SetEnabled(false);
    EXPECT_EQ(Take(), "d+ d! b- ");
    copy->SetActive(false);
    EXPECT_EQ(Take(), "c- a- d- ");
    Destroy(copy);
    EXPECT_FALSE(copy);
    EXPECT_FALSE(World::Find<Recorder>(true));
    Frame();
    EXPECT_EQ(Take(), "cx ax bx dx ");
    EXPECT_THROW(copy->SetActive(true), MissingReferenceError);
    EXPECT_THROW(Copy(original.get(), copy.get()), MissingReferenceError);
}

TEST_F(Objects, CreatedCallbackMayEndItsOwnObject) {
    Ref<SceneObject> parent = SceneObject::Create("p");
    parent->SetActive(false);
    Add("a", parent.get())->whenCreated = [](Recorder& self) { Destroy(&self.Owner()); };
    Add("b", parent.get())->whenCreated = [](Recorder& self) { self.SetEnabled(false); };
    Add("c", parent.get())->whenCreated = [](Recorder& self) { self.Owner().SetActive(false); };
    Add("d", parent.get())->whenCreated = [](Recorder&) { throw InvalidOperationError("d fails"); };
    parent->SetActive(true);
    EXPECT_EQ(Take(), "a+ b+ c+ d+ d! ");
    Frame();
    EXPECT_EQ(Take(), "d1 du dl ax ");
}

TEST_F(Objects, ButtonMayCloseItsWindowAndOpenTheNextInOneStep) {
    Ref<Recorder> window = Add("w", nullptr);
    Take();
    Task<> task = window->CloseThenOpen([] { Add("n", nullptr); });
    EXPECT_EQ(Take(), "closed n+ n! ");
    EXPECT_FALSE(window);
    Frame();
    EXPECT_EQ(Take(), "n1 nu nl w- wx ");
    Frame();
    EXPECT_EQ(Take(), "ended nu nl ");
    EXPECT_TRUE(task.IsDone());
}

TEST_F(Objects, DestructionDuringAnAwaitLeavesNothingBehind) {
    int alive = 0;
    struct Counted {
        int& count;
        explicit Counted(int& count) : count(++count) {}
        ~Counted() { --count; }
    };
    auto wait = [](Ref<Recorder> waiting, int* alive) static -> Task<> {
        Counted counted(*alive);
        co_await Never(waiting->DestroyToken());
    };
    Ref<Recorder> a = Add("a", nullptr), b = Add("b", nullptr);
    a->friendly = b;
    b->friendly = a;
    Detach(wait(a, &alive));
    Detach(wait(b, &alive));
    Subscription subscription = a->Owner().Destroyed().Subscribe([b](Unit) { Destroy(&b->Owner()); });
    Destroy(&a->Owner());
    EXPECT_EQ(alive, 2);
    a = nullptr;
    b = nullptr;
    Frame();
    Frame();
    EXPECT_EQ(alive, 0);
    EXPECT_TRUE(World::Roots().IsEmpty());
}

TEST_F(Objects, DestructionTakesWhatItsCallbacksAddAndMove) {
    Ref<SceneObject> shelf = SceneObject::Create("shelf");
    Ref<SceneObject> window = SceneObject::Create("w");
    Ref<Recorder> row = Add("r", window.get()), icon = Add("i", window.get()), sign = Add("s", window.get()), late;
    row->whenDisabled = [&] {
        row->Owner().SetParent(shelf.get());
        DestroyNow(&sign->Owner());
    };
    icon->whenDisabled = [&] {
        icon->Owner().SetParent(nullptr);
        late = Add("l", window.get());
    };
    Take();
    int listener = Log::AddListener([](const LogLine& line) { calls += line.text; });
    Destroy(window);
    Frame();
    Log::RemoveListener(listener);
    EXPECT_EQ(Take(), "r- s- sx i- l+ l! rx ix l- lx ");
    EXPECT_FALSE(late);
    EXPECT_TRUE(shelf->Children().IsEmpty());
    EXPECT_EQ(World::Roots(), List<Ref<SceneObject>>{shelf});
    shelf->GetTransform().SetPosition({1, 2, 3});
    Frame();
    EXPECT_EQ(Take(), "");
}

TEST_F(Objects, CopiesTakeDescribedFieldsAndPointIntoThemselves) {
    Ref<Recorder> outside = Add("o", nullptr);
    Ref<SceneObject> original = SceneObject::CreateTemplate("a");
    Ref<Recorder> root = original->Add<Recorder>();
    Ref<Recorder> child = Add("b", original.get());
    root->friendly = child;
    root->others = {child, outside, nullptr};
    root->number = root->undescribed = 7;
    original->GetTransform().SetLocalScale({2, 2, 2});

    Ref<Recorder> copy = Copy(root);
    EXPECT_NE(copy, root);
    EXPECT_EQ(copy->friendly.get(), copy->Owner().Find("b")->Get<Recorder>().get());
    EXPECT_EQ(copy->others[0].get(), copy->friendly.get());
    EXPECT_EQ(copy->others[1], outside);
    EXPECT_FALSE(copy->others[2]);
    EXPECT_EQ(copy->number, 7);
    EXPECT_EQ(copy->undescribed, 0);
    EXPECT_EQ(copy->GetTransform().LocalScale().x, 2);
    EXPECT_THROW(Copy(static_cast<SceneObject*>(nullptr)), ArgumentNullError);
}

TEST_F(Objects, EventsCallOnlyListedMethodsByName) {
    Ref<SceneObject> original = SceneObject::CreateTemplate("a");
    Ref<DerivedCaller> caller = original->Add<DerivedCaller>();
    caller->event.stored = {{caller, "Add", {"4", "true"}}, {caller, "SetEnabled", {"false"}}, {nullptr, "Take", {}}};
    caller->event.AddListener(caller, "Wait");
    caller->event.AddListener(caller, "Wait");
    Ref<DerivedCaller> copy = Copy(caller);
    copy->event.Invoke();
    EXPECT_EQ(Take(), "8 waits ");
    EXPECT_TRUE(copy->event.stored[0].component == Ref<Component>(copy));

    // Scene data may only name the object, and not the component.
    copy->event.stored = {{&copy->GetTransform(), "Take", {}}};
    copy->event.AddListener([&](int32_t) { copy->event.RemoveAllListeners(); });
    EXPECT_THROW(copy->event.Invoke(5), InvalidOperationError);
    EXPECT_EQ(Take(), "took 5 ");
    EXPECT_THROW(copy->event.Invoke(), ArgumentError);
    copy->event.RemoveAllListeners();
    EXPECT_EQ(copy->event.Count(), 0);

    // An earlier listener may have destroyed the object of this one.
    copy->event.AddListener(copy, "Wait");
    BoundEvent<int32_t> event = copy->event;
    Destroy(&copy->Owner());
    event.Invoke();
    EXPECT_EQ(Take(), "waits ");
    Frame();
    event.Invoke();
    EXPECT_EQ(Take(), "");
}

TEST_F(Objects, RectanglesFollowTheirParentAtOnce) {
    Ref<SceneObject> canvas = SceneObject::CreateRectangle("canvas");
    auto& screen = static_cast<RectTransform&>(canvas->GetTransform());
    screen.SetSizeDelta({1080, 1920});
    Ref<SceneObject> object = SceneObject::Create("panel", canvas.get());
    auto& panel = static_cast<RectTransform&>(object->GetTransform());
    panel.Stretch(40, 100, 40, 0);
    EXPECT_EQ(panel.Size(), (Vector2{1000, 1820}));
    EXPECT_EQ(panel.WorldRect(), (Rect{-500, -860, 1000, 1820}));
    uint32_t version = panel.Version();
    screen.SetSizeDelta({1280, 1920});
    EXPECT_EQ(panel.Size(), (Vector2{1200, 1820}));
    EXPECT_NE(panel.Version(), version);
    panel.SetPivot({0, 0});
    panel.SetAnchors({0, 0}, {0, 0});
    panel.SetSize({200, 100});
    panel.SetPosition({0, 0});
    EXPECT_EQ(panel.AnchoredPosition(), (Vector2{640, 960}));
}

}  // namespace
}  // namespace platform
