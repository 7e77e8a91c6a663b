/*
 * Plays a small animator controller, written as text, on a door with a lamp, and checks states,
 * animated values and clip events frame by frame. The text is built into a template whose
 * controller the fixture hands to the animator, and Run then advances the loop in steps of a
 * sixteenth of a second. Clip events call the Listener on the same object, which writes to the
 * shared string heard. The last tests need no door: they check the errors of broken controllers
 * and the ready-made controllers for windows.
 */
#include "platform/animation/animator.h"

#include <gtest/gtest.h>

#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/assets/template_text.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/ui/canvas.h"

namespace platform {

std::string heard;

// Clip events find these methods by name, so METHODS must list what the text below calls.
class Listener : public Component {
    void Say(const std::string& word) { heard += word + ' '; }
    void End() {
        heard += "end ";
        Destroy(&Owner());
    }
    void Fail() { throw Error("on purpose"); }
};
COMPONENT(Listener)
METHODS(Listener, Say, End, Fail)

namespace {

// The times in Door are whole numbers of frames: 0.5 is 8 frames, 0.25 is 4 and 0.125 is 2. The
// tests can therefore compare with exact equality.
constexpr double Frame = 1.0 / 16;  // sums of it are exact

// A door that opens, and then swings a little on its own. Its second layer switches a lamp on.
constexpr std::string_view Door = R"(
Door:
    + AnimatorController  parameters=[(Open), (Close), (IsLit, Bool), (Wind, Number, 1)]
        layers=[{}, {name: Lamp, weight: 0.5}]
        states=[{name: Closed}, {name: Open, tag: Moving}, {name: Swing}, {name: Dark, layer: Lamp},
            {name: Lit, layer: Lamp}]
        transitions=[
            {to: Open, when: [(Open)]},
            {from: Open, to: Swing},
            {from: Swing, to: Closed, when: [(Close), (Wind, Above, 0.5)], blend: 0.25},
            {from: Dark, to: Lit, when: [(IsLit)]},
            {from: Lit, to: Dark, when: [(IsLit, Off)]}]
        clips=[
            {name: Closed, length: 1, tracks: [{property: scale.x, keys: [(0, 1)]}]},
            {name: Open, tracks: [
                {property: position.x, relative: true, keys: [(0, 0), (0.5, 8)]},
                {property: scale.x, keys: [(0, 1), (0.5, 3)]},
                {path: Lamp, property: active, keys: [(0, 0), (0.25, 1)]}],
             events: [{time: 0, method: Say, arguments: [creak]}, {time: 0.25, method: Fail},
                {time: 0.5, method: Say, arguments: [bang]}]},
            {name: Swing, length: 0.25, loop: true, tracks: [{property: scale.x, keys: [(0, 3)]}],
             events: [{time: 0.125, method: Say, arguments: [swing]}]},
            {name: Lit, tracks: [{property: scale.y, keys: [(0, 3)]}]}]
)";

// The lamp has to be a child named Lamp, as one track of the door finds it by that path.
struct AnimatorTest : testing::Test {
    Ref<SceneObject> door = SceneObject::Create("Door");
    Ref<SceneObject> lamp = SceneObject::Create("Lamp", door.get());
    Ref<Animator> animator = door->Add<Animator>();

    AnimatorTest() {
        heard.clear();
        door->Add<Listener>();
        animator->SetController(TemplateText(Door, "Door").Build()->Get<AnimatorController>());
    }
    ~AnimatorTest() override { World::DestroyScene(true); }

    static void Run(int frames) {
        while (frames-- > 0) FrameLoop::RunFrame(Frame);
    }
    // Tries the names of the controller's states, including those of other layers, which works
    // because no two layers share a name. The result is empty if none fits.
    std::string State(int32_t layer = 0) const {
        for (const AnimatorState& state : animator->Controller()->states) {
            if (animator->CurrentState(layer).IsName(state.name)) return state.name;
        }
        return {};
    }
};

// Waits for a transition in the usual way: first for the new state, and then for its end.
Task<std::string> OpenAndWait(Ref<Animator> animator) {
    // Taken before the trigger is set, so that the change can be recognised even if it comes in
    // the next frame.
    AnimatorStateInfo before = animator->CurrentState();
    animator->SetTrigger("Open");
    // The object may be destroyed during the wait. The reference is then false, and it must be
    // tested first because CurrentState would throw.
    co_await WaitUntil([=] { return !animator || animator->CurrentState() != before; });
    std::string seen = !animator ? "gone" : animator->CurrentState().IsName("Open") ? "Open" : "other";
    co_await WaitUntil([=] { return !animator || animator->CurrentState().normalizedTime >= 1; });
    co_return seen + (!animator ? " gone" : animator->CurrentState().IsName("Open") ? " ended" : " missed");
}

TEST_F(AnimatorTest, WaitsSeeTheNewStateAndItsEnd) {
    Run(3);
    Task<std::string> wait = OpenAndWait(animator);
    Run(1);
    EXPECT_EQ(State(), "Open") << "in the same frame";
    // The frame that enters Open stands at time 0, and 8 more reach the end at 0.5. The wait
    // notices that in the following frame, before the state leads on to Swing; otherwise it would
    // return "missed".
    Run(8);
    EXPECT_FALSE(wait.IsDone());
    Run(1);
    EXPECT_EQ(wait.Result(), "Open ended");
    Run(1);
    EXPECT_EQ(State(), "Swing") << "it leads on only after that";

    Task<std::string> ended = OpenAndWait(animator);
    // Destroyed in the middle of Open, so the first wait has seen the state and the second ends
    // with "gone".
    Run(2);
    Destroy(door);
    Run(1);
    EXPECT_EQ(ended.Result(), "Open gone");
    EXPECT_THROW(animator->CurrentState(), MissingReferenceError);
}

// Relative tracks add to the value they find, while the others replace it. After 4 frames, at
// 0.25, the position is 100 + 4 and the scale is half way from 1 to 3, whatever it was before.
TEST_F(AnimatorTest, MovesWhatItsClipsNameAndPutsItBack) {
    Transform& transform = door->GetTransform();
    transform.SetLocalPosition({100, 0, 0});
    transform.SetLocalScale({7, 1, 1});
    animator->Play("Open");
    Run(4);
    EXPECT_EQ(transform.LocalPosition().x, 104);
    EXPECT_EQ(transform.LocalScale().x, 2);
    EXPECT_TRUE(lamp->IsActiveSelf());
    // The animation's share is 4 at this point, so 204 means a new base of 200. That gives 208 at
    // the end of the clip, and 200 once Swing, which has no position track, takes over.
    transform.SetLocalPosition({204, 0, 0});  // set by other code
    Run(4);
    EXPECT_EQ(transform.LocalPosition().x, 208);
    Run(1);
    EXPECT_EQ(State(), "Swing");
    EXPECT_EQ(transform.LocalPosition().x, 200);

    animator->SetNumber("Wind", 0);
    // Both conditions must hold. The trigger is not used up while the wind is too low, so raising
    // Wind later is enough to start the transition.
    animator->SetTrigger("Close");
    Run(2);
    EXPECT_EQ(State(), "Swing") << "there is no wind";
    animator->SetNumber("Wind", 1);
    // The first frame enters Closed with the blend at 0, and two more make 0.125 of its 0.25
    // seconds. Half way from scale 3 to scale 1 is 2.
    Run(3);
    EXPECT_EQ(State(), "Closed");
    EXPECT_EQ(transform.LocalScale().x, 2) << "half way from one state to the other";

    EXPECT_EQ(State(1), "Dark");
    // Dark has no clip, so this layer plays nothing until the lamp is lit.
    EXPECT_EQ(animator->PlayingClips(1), 0);
    animator->SetBool("IsLit", true);
    Run(1);
    EXPECT_EQ(animator->CurrentState(1).path, NameHash("Lamp.Lit"));
    // The clip wants 3 and the base is 1, so half the weight gives 1 + (3 - 1) * 0.5 = 2.
    EXPECT_EQ(transform.LocalScale().y, 2) << "a layer of half weight";
    animator->SetBool("IsLit", false);
    Run(1);
    EXPECT_EQ(transform.LocalScale().y, 1);
}

TEST_F(AnimatorTest, ClipEventsComeWhenPlaybackPassesThem) {
    animator->Play("Open");
    Run(1);
    EXPECT_EQ(heard, "creak ");
    Run(7);
    EXPECT_EQ(heard, "creak bang ") << "a failing one is only logged";
    // One frame leads to Swing, and 8 frames are two rounds of 0.25 seconds, each passing the
    // event at 0.125 once.
    Run(1 + 8);
    EXPECT_EQ(heard, "creak bang swing swing ");
    heard.clear();
    // Starts at 0.4995 of 0.5 seconds, so the next frame passes only the event at the end, not
    // those at 0 and 0.25.
    animator->Play("Open", -1, 0.999);
    Run(1);
    EXPECT_EQ(heard, "bang ") << "what a jump skips is not raised";
    animator->Play("Swing");
    // A single step of one second covers four rounds of the loop, and the event must come once for
    // each.
    animator->Update(1);
    EXPECT_EQ(heard, "bang swing swing swing swing ");
}

// Switching the object off resets the animator to its first state, and a trigger or Play given
// meanwhile is lost. Switching off only the component keeps the state.
TEST_F(AnimatorTest, AnInactiveObjectPlaysNothingAndBeginsAnew) {
    animator->Play("Swing");
    Run(1);
    EXPECT_EQ(animator->PlayingClips(), 1);
    door->SetActive(false);
    animator->SetTrigger("Open");
    animator->Play("Swing");
    Run(1);
    EXPECT_EQ(animator->PlayingClips(), 0);
    door->SetActive(true);
    Run(1);
    EXPECT_EQ(State(), "Closed");

    animator->Play("Swing");
    animator->SetEnabled(false);
    Run(1);
    animator->SetEnabled(true);
    EXPECT_EQ(State(), "Swing") << "switched off by itself it stands still";
    animator->SetEnabled(false);
    // The object goes off and on while the animator is disabled, and this too must reset it.
    door->SetActive(false);
    door->SetActive(true);
    animator->SetEnabled(true);
    EXPECT_EQ(State(), "Closed");

    // At speed 0 the whole state information must stay equal, including its time.
    animator->speed = 0;
    Run(1);
    AnimatorStateInfo still = animator->CurrentState();
    Run(2);
    EXPECT_EQ(animator->CurrentState(), still);
}

// Errors in a controller come up when its plan is made, and name the missing state or property.
// Giving such a controller to an animator throws as well.
TEST(AnimatorController, NamesWhatItLacks) {
    struct Case {
        std::string_view fields;
        std::string_view error;
    };
    for (Case c : {Case{"states=[{name: On}] transitions=[{to: Off}]", "The animator controller has no state \"Off\""},
                   Case{"clips=[{tracks: [{property: alfa, keys: [(0, 0)]}]}]", "Nothing has a \"alfa\" to animate"}}) {
        TemplateText text("Broken:\n    + AnimatorController  " + std::string(c.fields), "Broken");
        auto controller = text.Build()->Get<AnimatorController>();
        try {
            controller->GetPlan();
            ADD_FAILURE() << c.fields;
        } catch (const FormatError& error) {
            EXPECT_EQ(error.Text(), c.error);
        }
        Ref<SceneObject> object = SceneObject::Create("Object");
        EXPECT_THROW(object->Add<Animator>()->SetController(controller), FormatError);
        // An animator whose controller was refused must still get through a frame.
        FrameLoop::RunFrame(Frame);
        DestroyNow(object.get());
    }
}

TEST(AnimatorController, TheReadyMadeOnesOpenAndClose) {
    BuiltInContent::SetFolder("content");
    for (std::string name : {"UITransition", "PageTransition"}) {
        auto controller = Assets::Load<SceneObject>("Animations/" + name + ".asset");
        controller.WaitInPlace();
        TemplateText::Sources sources;
        // Answers any asset name with the loaded controller, so the reference in the text below is
        // resolved without a search.
        sources.findAsset = [&](const std::string&) { return controller.Result(); };
        TemplateText text("Window:\n    + CanvasGroup\n    + Animator  controller=" + name + ".asset\n", "Window");
        Ref<SceneObject> window = Copy(text.Build(sources).get());
        controller.Release();
        auto group = window->Get<CanvasGroup>();
        auto animator = window->Get<Animator>();
        auto run = [](int frames) {
            while (frames-- > 0) FrameLoop::RunFrame(Frame);
        };
        // Before a trigger is set, the first state already hides the window and plays a clip.
        run(1);
        EXPECT_EQ(group->alpha, 0);
        EXPECT_EQ(animator->PlayingClips(), 1) << "else waits would not wait";
        Task<std::string> wait = OpenAndWait(animator);
        // Ten frames are 0.625 seconds, enough to end Open and go on to Idle, which must leave the
        // window visible and in place.
        run(10);
        EXPECT_EQ(wait.Result(), "Open ended");
        EXPECT_EQ(group->alpha, 1);
        EXPECT_EQ(window->GetTransform().LocalScale(), Vector3(1, 1, 1));
        EXPECT_NEAR(window->GetTransform().LocalPosition().y, 0, 1e-4);
        EXPECT_TRUE(animator->CurrentState().IsName("Idle"));
        animator->SetTrigger("Close");
        // Unlike Open, Close leads nowhere: the window stays in that state, hidden.
        run(10);
        EXPECT_TRUE(animator->CurrentState().IsName("Close"));
        EXPECT_EQ(group->alpha, 0);
        DestroyNow(window.get());
    }
}

}  // namespace
}  // namespace platform
