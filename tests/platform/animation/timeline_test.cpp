/*
 * Plays timelines written as text and checks when their clips, mixers and markers are called and
 * what they do to the bound objects. Behaviours and marker methods write to one shared string,
 * told, so the order between them can be compared too. Load builds a timeline and binds each
 * output to the actor; tests that need another target bind it again before Play. Run then advances
 * the loop by quarters of a second and returns what was recorded, emptying the string.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "platform/animation/timeline_clips.h"
#include "platform/animation/timeline_director.h"
#include "platform/assets/template_text.h"
#include "platform/loop/frame_loop.h"
#include "platform/movie/movie_clip.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/objects/transform.h"

namespace platform {

std::string told;

// Records everything that happens to it.
class TellingBehaviour final : public TimelineBehaviour {
public:
    explicit TellingBehaviour(std::string name) : name(std::move(name)) {}

private:
    void Tell(const char* what) const { told += fmt::format("{}{} ", name, what); }
    void OnCreated() override { Tell("+"); }
    void OnStart() override { Tell("start"); }
    void OnPlay() override { Tell("["); }
    // Clips have no inputs and tell their own local time, such as "a0.25". A mixer tells the
    // weight of each input in percent, without its name.
    void OnFrame() override {
        if (Inputs().IsEmpty()) return Tell(fmt::format("{:g}", Time()).c_str());
        for (const auto& input : Inputs()) told += fmt::format("{:g}% ", input->Weight() * 100);
    }
    void OnPause() override { Tell("]"); }
    void OnStop() override { Tell("stop"); }
    void OnDestroyed() override { Tell("x"); }
    std::string name;
};

class TellingClip final : public TimelineClip {
public:
    std::string text;
    Ref<TimelineBehaviour> CreateBehaviour() override { return New<TellingBehaviour>(text); }
};
// Registering text lets the timeline's text set it, and CreateBehaviour passes it on as the name
// in the record.
COMPONENT(TellingClip, text)

class MixingTrack final : public TimelineTrack {
    Ref<TimelineBehaviour> CreateMixer() override { return New<TellingBehaviour>("m"); }
};
COMPONENT(MixingTrack)

class SignalReceiver final : public Component {
public:
    // Markers call the methods below while the director is playing, so Freeze and Stop change it
    // from within its own update.
    Ref<TimelineDirector> Director() const { return Get<TimelineDirector>(); }

private:
    void Say(const std::string& word) { told += word + ' '; }
    void Freeze() { Director()->SetSpeed(0); }
    void Stop() { Director()->Stop(); }
};
COMPONENT(SignalReceiver)
METHODS(SignalReceiver, Say, Freeze, Stop)

namespace {

// The director and the receiver are both on the stage. The actor is a plain child that serves as
// the default target.
struct TimelineTest : testing::Test {
    Ref<SceneObject> stage = SceneObject::Create("Stage");
    Ref<SceneObject> actor = SceneObject::Create("Actor", stage.get());
    Ref<TimelineDirector> director = stage->Add<TimelineDirector>();
    int stops = 0;

    TimelineTest() {
        told.clear();
        stage->Add<SignalReceiver>();
        director->Stopped().Subscribe(*director, [this](const auto&) { ++stops; });
    }
    ~TimelineTest() override { World::DestroyScene(true); }

    void Load(std::string_view tracks) {
        std::string text = "Movie:\n    + Timeline\n" + std::string(tracks);
        director->SetTimeline(TemplateText(text, "Movie").Build()->Get<Timeline>());
        // Replaces nothing that a test has bound, as tests bind after Load.
        for (const auto& output : director->Outputs()) director->Bind(output.track, actor.get());
    }
    // Runs frames of a quarter of a second, and returns everything that was recorded meanwhile.
    static std::string Run(int frames) {
        while (frames-- > 0) FrameLoop::RunFrame(0.25);
        return std::exchange(told, "");
    }
};

// The string follows a clip's life: "+" created, "start", "[" playing, its time at each frame, "]"
// paused, "stop", and "x" destroyed.
TEST_F(TimelineTest, ClipsGetTheirCallBacks) {
    Load(R"(
    Track:
        + TimelineTrack
        + TellingClip  text=a  start=0  duration=0.5
        + TellingClip  text=b  start=0.6  duration=0.1   # shorter than a frame
        + TellingClip  text=c  start=0.75  duration=1  clipIn=2
)");
    director->Play();
    // Play creates and starts the behaviours at once, also those of clips that begin later; the
    // first frame is still to come.
    EXPECT_EQ(std::exchange(told, ""), "a+ b+ c+ astart bstart cstart ");
    EXPECT_EQ(Run(1), "a[ a0 ");
    // At 0.5 clip a has reached its end: it gets one last frame there and is then paused.
    EXPECT_EQ(Run(2), "a0.25 a0.5 a] ");
    // The step from 0.5 to 0.75 passes over the whole of b, which still gets one frame, at its
    // end. Clip c begins at 0.75, and clipIn makes its own time start at 2.
    EXPECT_EQ(Run(1), "b[ b0.1 b] c[ c2 ");
    director->Pause();
    EXPECT_EQ(Run(1), "c] ");
    director->Resume();
    EXPECT_EQ(Run(1), "c[ c2.25 ");
    director->SetSpeed(0);
    EXPECT_EQ(Run(2), "c2.25 c2.25 ");
    // Three times 0.25 leads from 1.0 to 1.75, the end of the timeline, where c stands at 2 + 1 =
    // 3.
    director->SetSpeed(3);
    EXPECT_EQ(Run(1), "c3 c] astop bstop cstop ax bx cx ");
    EXPECT_EQ(stops, 1);
    EXPECT_EQ(director->Time(), director->Duration());

    director->SetSpeed(1);
    director->Play();
    EXPECT_EQ(Run(1), "a+ b+ c+ astart bstart cstart a[ a0 ");
    // The second Stop finds nothing playing and must not raise Stopped again. Stop also returns
    // the time to 0, while a timeline that ends by itself stays at its end.
    director->Stop();
    director->Stop();
    EXPECT_EQ(Run(1), "astop bstop cstop a] ax bx cx ");
    EXPECT_EQ(stops, 2);
    EXPECT_EQ(director->Time(), 0);
}

// The first clip fades in over 0.5 seconds, and where the two overlap, from 0.5 to 1, one fades
// into the other. The first Run stands at 0, so the loop checks 0.25, 0.5, 0.75 and 1.
TEST_F(TimelineTest, MixersSeeTheWeightsOfTheirClips) {
    Load(R"(
    Track:
        + MixingTrack
        + TellingClip  duration=1  easeIn=0.5
        + TellingClip  start=0.5  duration=1
)");
    director->Play();
    Run(1);
    for (const char* expected : {"50% 0% ", "100% 0% ", "50% 50% ", "0% 100% "}) {
        std::string all = Run(1);
        // The mixer comes after its clips in a frame, so its weights are at the end of the record.
        EXPECT_TRUE(all.ends_with(expected)) << all;
    }
}

TEST_F(TimelineTest, MarkersCallMethodsWhenPlaybackPassesThem) {
    Load(R"(
    Signals:
        + TimelineTrack
        + TimelineMarker  time=0  method=Say  arguments=[zero]
        + TimelineMarker  time=0.5  method=Freeze
        + TimelineMarker  time=1.2  method=Say  arguments=[skipped]
        + TimelineMarker  time=2  method=Say  arguments=[two]
        + TimelineMarker  time=2.5  method=Stop
        + TimelineMarker  time=4  method=Say  arguments=[never]
)");
    // The actor has no receiver. Without a binding the markers call the one beside the director.
    director->Bind(director->GetTimeline()->FindTrack("Signals"), nullptr);
    director->Play();
    EXPECT_EQ(Run(1), "zero ");
    // Freeze sets the speed to 0 at 0.5, and the time stays there however many frames follow.
    Run(5);
    EXPECT_EQ(director->Time(), 0.5);
    EXPECT_TRUE(director->IsPlaying()) << "frozen, not paused";
    director->SetSpeed(1);
    // A tap that jumps to the next signal does the same.
    director->SetTime(director->GetTimeline()->FindTrack("Signals")->Markers()[3]->time - Clock::DeltaTime());
    // The jump went to 1.75, one frame before the marker at 2, so the one at 1.2 is passed over
    // without a call.
    EXPECT_EQ(Run(1), "two ");
    // The marker at 2.5 stops the director, so the one at 4 is not reached.
    EXPECT_EQ(Run(4), "");
    EXPECT_EQ(stops, 1);
}

TEST_F(TimelineTest, LongFramesStopAtEachMarker) {
    Load(R"(
    Signals:
        + TimelineTrack
        + TimelineMarker  time=0.1  method=Say  arguments=[run]
        + TimelineMarker  time=0.6  method=Freeze
        + TimelineMarker  time=0.6  method=Say  arguments=[wait]
        + TimelineMarker  time=0.62  method=Say  arguments=[kick]
        + TimelineMarker  time=2  method=Say  arguments=[end]
)");
    director->Bind(director->GetTimeline()->FindTrack("Signals"), nullptr);
    director->Play();
    FrameLoop::RunFrame(0);
    // A second would reach past 0.62, but the Freeze at 0.6 ends the step there. The other marker
    // of the same time is still called, and the next frame adds nothing.
    FrameLoop::RunFrame(1);
    FrameLoop::RunFrame(1);
    EXPECT_EQ(std::exchange(told, ""), "run wait ");
    EXPECT_EQ(director->Time(), 0.6);
    director->SetSpeed(1);
    // Goes on from 0.6 without calling the markers there again.
    EXPECT_EQ(Run(1), "kick ");
    // After a jump to a marker, the marker is called, and the rest of the frame still counts.
    director->SetTime(0.6);
    // The jump counts as arriving at 0.6, so Freeze and Say are called once more, and the time
    // stops there again.
    FrameLoop::RunFrame(1);
    EXPECT_EQ(std::exchange(told, ""), "wait ");
    EXPECT_EQ(director->Time(), 0.6);
}

TEST_F(TimelineTest, MovesSwitchesAndShowsMovies) {
    Load(R"(
    Light:
        + TimelineTrack
        + ActivationClip  start=0.5  duration=0.5
    Way:
        + TimelineTrack
        + MotionClip  speed=2  tracks=[{property: position.x, keys: [(0, 0), (2, 8)]}]
    Film:
        + TimelineTrack
        + MovieClip  duration=1
)");
    auto player = SceneObject::Create("Screen", stage.get())->Add<MoviePlayer>();
    director->Bind(director->GetTimeline()->FindTrack("Way"), stage.get());
    director->Bind(director->GetTimeline()->FindTrack("Film"), player.get());
    director->Play();
    // The first frame stands at 0 and the second at 0.25. Speed 2 makes that 0.5 on the keys, and
    // 8 in 2 seconds gives 2.
    Run(2);
    EXPECT_FALSE(actor->IsActiveSelf());
    EXPECT_EQ(stage->GetTransform().LocalPosition().x, 2);
    EXPECT_NE(player->Status(), MovieStatus::Stopped);
    Run(1);
    EXPECT_TRUE(actor->IsActiveSelf());
    // At 1.0 the light's clip has ended, and the motion has reached its last key at 2, with the
    // value 8.
    Run(2);
    EXPECT_FALSE(actor->IsActiveSelf());
    EXPECT_EQ(stage->GetTransform().LocalPosition().x, 8);
    Run(2);
    EXPECT_EQ(player->Status(), MovieStatus::Stopped);
}

TEST_F(TimelineTest, MoviesJumpWithTheirDirector) {
    Load(R"(
    Film:
        + TimelineTrack
        + MovieClip  duration=10  freezes=false
)");
    auto player = SceneObject::Create("Screen", stage.get())->Add<MoviePlayer>();
    Ref<TimelineTrack> track = director->GetTimeline()->FindTrack("Film");
    // Set before Play, since that is when behaviours are created.
    As<MovieClip>(track->Clips().First())->movie =
        Movie::Parse(R"({"rate": 10, "scenes": [{"seconds": 10, "shot": "LIGHTS"}]})", "film");
    director->Bind(track, player.get());
    director->Play();
    Run(2);
    director->SetTime(6);
    Run(2);
    // Six seconds at 10 frames a second is frame 60, and one frame less is allowed.
    EXPECT_GE(player->FrameNumber(), 59);
    // The movie continues although the director is frozen.
    director->SetSpeed(0);
    int32_t frame = player->FrameNumber();
    Run(4);
    EXPECT_GT(player->FrameNumber(), frame);
}

}  // namespace
}  // namespace platform
