/*
 * Plays small timelines on an actor and checks what the shake, fade and time dilation tracks do to
 * it, frame by frame. Each test passes its tracks as template text to Play, which builds the
 * timeline, binds it and starts it, and then RunFrames moves the time on. What a track leaves
 * behind when the timeline ends or is stopped matters as much as the values in between.
 */
#include <gtest/gtest.h>

#include "engine_core/utilities/timelines/fade_playable_track.h"
#include "engine_core/utilities/timelines/local_time_dilation_track.h"
#include "engine_core/utilities/timelines/shake_playable_track.h"
#include "platform/animation/animator.h"
#include "platform/animation/timeline_director.h"
#include "platform/assets/template_text.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/transform.h"
#include "platform/render/renderer.h"
#include "platform/ui/image.h"

namespace engine_core::utilities {
namespace {

struct TimelinesTest : testing::Test {
    Ref<SceneObject> stage = SceneObject::Create("Stage");
    Ref<SceneObject> actor = SceneObject::Create("Actor", stage.get());
    Ref<TimelineDirector> director = stage->Add<TimelineDirector>();

    ~TimelinesTest() override { World::DestroyScene(true); }

    void Play(std::string_view tracks) {
        std::string text = "Movie:\n    + Timeline\n" + std::string(tracks);
        director->SetTimeline(TemplateText(text, "Movie").Build()->Get<Timeline>());
        // Every track acts on the same actor, so a test adds the components its tracks need to the
        // actor before it calls this.
        for (const auto& output : director->Outputs()) director->Bind(output.track, actor.get());
        director->Play();
    }
    // A frame lasts a sixteenth of a second, which binary floating point holds exactly. Times can
    // therefore be compared without a tolerance, and a clip of one second spans 16 frames.
    static void RunFrames(int frames) {
        while (frames-- > 0) FrameLoop::RunFrame(0.0625);
    }
};

TEST_F(TimelinesTest, AShakeStaysNearItsPlaceAndEndsThere) {
    Transform& place = actor->GetTransform();
    place.SetLocalPosition({3, 4, 5});
    Play(R"(
    Shake:
        + ShakePlayableTrack
        + ShakePlayableClip  duration=1  strength=10  vibrato=2  freezeY=true
)");
    float widest = 0;
    for (int frame = 0; frame < 16; ++frame) {
        RunFrames(1);
        Vector3 offset = place.LocalPosition() - Vector3(3, 4, 5);
        // The allowed distance shrinks in a straight line from 2 in the first frame to 0.125 in
        // the sixteenth. The small addition absorbs float rounding.
        float limit = 2 * (1 - static_cast<float>(frame) / 16) + 1e-5f;
        EXPECT_LE(std::max(std::abs(offset.x), std::abs(offset.z)), limit);
        EXPECT_EQ(offset.y, 0);
        widest = std::max(widest, std::abs(offset.x));
    }
    // Without this check, an actor that never moves would pass too.
    EXPECT_GT(widest, 0.5f);
    RunFrames(1);
    EXPECT_EQ(place.LocalPosition(), Vector3(3, 4, 5));
    // Stopping in the middle of the clip must restore the place just as running past the end does.
    director->Play();
    RunFrames(5);
    director->Stop();
    EXPECT_EQ(place.LocalPosition(), Vector3(3, 4, 5));
}

TEST_F(TimelinesTest, AFadeEndsFullyVisibleOrNotAtAll) {
    auto sprite = actor->Add<SpriteRenderer>();
    auto image = actor->Add<Image>();
    Play(R"(
    World:
        + FadePlayableTrack2D
        + FadePlayableClip2D  duration=1  fadeType=FadeOut
    Cover:
        + UIFadePlayableTrack
        + UIFadePlayableClip  duration=1  fadeType=FadeIn
)");
    struct Case {
        int frames;
        float alpha, afterStop;
    };
    // The first frame shows time zero, so 5 frames reach 4/16, or 0.25. Here FadeOut raises the
    // sprite's alpha and FadeIn lowers the image's. Stopping snaps the sprite to one end: exactly
    // one half still goes to 0, and 0.625 goes to 1.
    for (Case c : {Case{5, 0.25f, 0}, Case{9, 0.5f, 0}, Case{11, 0.625f, 1}}) {
        director->Play();
        RunFrames(c.frames);
        EXPECT_EQ(sprite->color, Color(1, 1, 1, c.alpha));
        EXPECT_EQ(image->GetColor().a, 1 - c.alpha);
        director->Stop();
        EXPECT_EQ(sprite->color.a, c.afterStop) << c.alpha;
    }
    director->Play();
    RunFrames(18);
    EXPECT_EQ(sprite->color.a, 1);
    EXPECT_EQ(image->GetColor().a, 0);
}

TEST_F(TimelinesTest, TimeDilationMovesTheTimelineAndItsAnimators) {
    auto animator = actor->Add<Animator>();
    animator->speed = 3;
    Play(R"(
    Time:
        + LocalTimeDilationTrack
        + LocalTimeDilationClip  duration=1  timeScale=2
        + LocalTimeDilationClip  start=0.5  duration=1  timeScale=1
        + LocalTimeDilationClip  start=2  duration=1  timeScale=0
)");
    RunFrames(2);
    EXPECT_EQ(director->Speed(), 2);
    EXPECT_EQ(animator->speed, 2);
    // The first frame stays at time zero and sets the speed, and the second advances by 0.0625 *
    // 2.
    EXPECT_EQ(director->Time(), 0.125);
    // The next frame adds 0.125 at speed 2, so it lands on 0.875. There the clips overlap from 0.5
    // to 1, and the blend is 0.25 * 2 + 0.75 * 1 = 1.25.
    director->SetTime(0.875 - 0.125);
    RunFrames(1);
    EXPECT_EQ(director->Time(), 0.875);
    EXPECT_EQ(director->Speed(), 1.25f) << "a quarter of one, three quarters of the other";
    director->SetTime(1.75);
    RunFrames(1);
    EXPECT_EQ(director->Speed(), 1) << "between the clips";
    director->SetTime(2);
    RunFrames(1);
    // A scale of zero becomes a tiny speed, because a timeline that slows itself to a full stop
    // could never leave the clip.
    EXPECT_EQ(director->Speed(), 0.0001f);
    director->Stop();
    // Stopping sets the animator to 1, not to the 3 it had before.
    EXPECT_EQ(animator->speed, 1);
    EXPECT_EQ(director->Speed(), 1);
}

}  // namespace
}  // namespace engine_core::utilities
