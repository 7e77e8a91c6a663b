/*
 * Plays a small skeleton with two bones and checks where its hand ends up. Data is parsed from
 * text, a renderer builds a skeleton and tracks from it, and each update moves the tracks on and
 * places the bones. Since the arm has a length of 100 and turns evenly, every expected place
 * follows from its angle: (110, 0) at rest, (80.7, 70.7) at 45 degrees and (10, 100) at 90. The
 * last test covers errors in the data and the real player skeleton.
 */
#include <gmock/gmock.h>

#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/scene_object.h"
#include "platform/skeleton/skeleton_view.h"

using namespace platform;

namespace {

// An arm that points to the right, with a length of 100.
constexpr std::string_view Arm = R"({"mix": 0, "bones": [
        {"name": "Arm", "x": 10}, {"name": "Hand", "parent": "Arm", "x": 100}],
    "slots": [{"name": "Glove", "bone": "Hand", "attachment": "red"}],
    "attachments": [{"slot": "Glove", "name": "red", "width": 20, "height": 20, "color": "#ff0000"},
                    {"slot": "Glove", "name": "blue", "width": 20, "height": 20, "color": "#0000ff"}],
    "animations": [
        {"names": ["lift"], "seconds": 1, "bones": [{"bone": "Arm", "rotation": [0, 0, 1, 90]}]},
        {"names": ["up", "high"], "seconds": 1, "bones": [{"bone": "Arm", "rotation": [0, 90]}]},
        {"names": ["grow"], "seconds": 1, "bones": [{"bone": "Hand", "scaleX": [0, 2]}]}],
    "mixes": [{"from": "up", "to": "lift", "seconds": 1}]})";

class Skeletons : public testing::Test {
protected:
    // The order matters: SetData() alone builds nothing, the skeleton and its tracks come from
    // Initialize().
    void SetUp() override {
        view = root->Add<SkeletonRenderer>();
        view->SetData(SkeletonData::Parse(Arm, "test"));
        view->Initialize();
    }
    // The frame loop is shared, so a view left behind would go on being updated in later tests.
    void TearDown() override { DestroyNow(root.get()); }

    // Bones are numbered in the order of the data, so 1 is the hand. The place is in units of the
    // skeleton, 100 of which make one unit of the scene.
    Vector2 Hand() const { return view->GetSkeleton()->PlaceOf(1).position; }
    static void ExpectAt(Vector2 found, Vector2 wanted) {
        EXPECT_LT((found - wanted).Length(), 0.1f) << found.x << " " << found.y;
    }

    Ref<SceneObject> root = SceneObject::Create("Skeleton");
    Ref<SkeletonRenderer> view;
};

}  // namespace

TEST_F(Skeletons, PlayAnimationsOnTracks) {
    SkeletonTracks& tracks = *view->Tracks();
    // Names are compared with their case, and an unknown one gives no entry.
    EXPECT_FALSE(tracks.Set(0, "Lift", false));
    Ref<SkeletonTrackEntry> lift = tracks.Set(0, "lift", false);
    FrameLoop::RunFrame(0.25);
    FrameLoop::RunFrame(0.25);
    // After half of the second the arm is at 45 degrees, and the cosine and sine of that times 100
    // are 70.7.
    ExpectAt(Hand(), {10 + 70.7f, 70.7f});
    EXPECT_FALSE(lift->IsComplete());
    FrameLoop::RunFrame(0.3);
    FrameLoop::RunFrame(0.3);
    EXPECT_TRUE(lift->IsComplete());
    // An animation that doesn't loop holds its last pose and stays on the track until something
    // replaces it.
    EXPECT_FALSE(lift->HasEnded());
    ExpectAt(Hand(), {10, 100});

    Ref<SkeletonTrackEntry> grow = tracks.Set(1, "grow", true);
    // An update by 0 places the bones anew without moving time on. The second track changes only
    // the scale of the hand, so the lifted arm of the first stays.
    view->Update(0);
    ExpectAt(Hand(), {10, 100});
    EXPECT_NEAR(view->GetSkeleton()->PlaceOf(1).right.Length(), 2, 0.01);
    // Half of the way from the scale of 1 at rest to the 2 of the animation.
    grow->alpha = 0.5f;
    view->Update(0);
    EXPECT_NEAR(view->GetSkeleton()->PlaceOf(1).right.Length(), 1.5, 0.01);

    EXPECT_FALSE(tracks.Set(0, "none", false));
    EXPECT_EQ(tracks.Current(0), lift);
    tracks.Set(0, "up", true);
    EXPECT_TRUE(lift->HasEnded());
    EXPECT_TRUE(lift->IsComplete());
}

TEST_F(Skeletons, MixAndQueue) {
    SkeletonTracks& tracks = *view->Tracks();
    tracks.Set(0, "up", true);
    view->Update(0);
    ExpectAt(Hand(), {10, 100});
    Ref<SkeletonTrackEntry> lift = tracks.Set(0, "lift", false);
    // Holds the new animation at its start, at 0 degrees, so all movement below comes from the mix
    // of 1 second that the data names for this pair: 45 degrees after half of it.
    lift->timeScale = 0;
    view->Update(0.5f);
    ExpectAt(Hand(), {10 + 70.7f, 70.7f});
    view->Update(0.6f);
    ExpectAt(Hand(), {110, 0});

    // The arm returns to the setup pose. The next animation in the queue begins at the end of a loop.
    tracks.Set(0, "high", true);
    view->Update(0.1f);
    // Starts when the loop ends at 1 second and takes 0.5 seconds to fade to the setup pose. The
    // entry after it waits for 1 second more.
    Ref<SkeletonTrackEntry> empty = tracks.AddEmpty(0, 0.5f);
    Ref<SkeletonTrackEntry> last = tracks.Add(0, "up", false, 1);
    view->Update(0.8f);
    EXPECT_EQ(tracks.Current(0)->AnimationName(), "high");
    // Time is now 1.25, so the empty entry has run for 0.25 of its 0.5 seconds and the arm is
    // halfway back.
    view->Update(0.35f);
    EXPECT_EQ(tracks.Current(0), empty);
    ExpectAt(Hand(), {10 + 70.7f, 70.7f});
    view->Update(0.3f);
    ExpectAt(Hand(), {110, 0});
    // The empty entry has now run for 1.05 seconds, past the delay of 1 for the last one.
    view->Update(0.5f);
    EXPECT_EQ(tracks.Current(0), last);
    // Without a fade the track is free after the next update, and the setup pose is back at once.
    tracks.SetEmpty(0, 0);
    view->Update(0);
    EXPECT_FALSE(tracks.Current(0));
    ExpectAt(Hand(), {110, 0});
}

TEST_F(Skeletons, WearAttachmentsAndTakeNewDataWhenInitialized) {
    Skeleton* skeleton = view->GetSkeleton();
    EXPECT_EQ(skeleton->AttachmentOf("Glove"), "red");
    // Neither the attachment nor the slot below is in the data. Both calls are ignored and the
    // glove stays red.
    skeleton->SetAttachment("Glove", "green");
    skeleton->SetAttachment("Shoe", "red");
    EXPECT_EQ(skeleton->AttachmentOf("Glove"), "red");
    skeleton->SetAttachment("Glove", "");
    EXPECT_TRUE(view->LocalArea().IsEmpty());
    skeleton->ResetAttachment("Glove");
    // The hand rests at 10 + 100 = 110, which is 1.1 in the scene, and the square is centred on
    // it.
    EXPECT_NEAR(view->LocalArea().Center().x, 1.1, 0.01);

    Ref<SkeletonTrackEntry> entry = view->Tracks()->Set(0, "up", true);
    // New data waits for Initialize(), so until then the old skeleton must stay usable.
    view->SetData(nullptr);
    EXPECT_EQ(view->GetSkeleton(), skeleton);
    view->Initialize();
    EXPECT_EQ(view->GetSkeleton(), nullptr);
    FrameLoop::RunFrame(0.1);
    // The entry outlives the tracks it came from as long as someone holds it.
    EXPECT_EQ(entry->AnimationName(), "up");
}

TEST_F(Skeletons, HaveBonesThatOthersFollow) {
    root->GetTransform().SetPosition({5, 0, 3});
    // Mirrors the skeleton, so the hand is 1.1 to the left of the root and not to the right.
    root->GetTransform().SetLocalScale({-1, 1, 1});
    Vector3 hand = view->BonePosition("Hand");
    EXPECT_NEAR(hand.x, 5 - 1.1, 0.001);

    Ref<SceneObject> child = SceneObject::Create("Hat", root.get());
    auto follower = child->Add<BoneFollower>();
    // Without a skeleton there is no bone to find, so the order of the two calls matters.
    EXPECT_FALSE(follower->SetBone("Hand"));
    follower->SetSkeleton(view.get());
    EXPECT_FALSE(follower->SetBone("Foot"));
    EXPECT_TRUE(follower->SetBone("Hand"));
    // The child keeps its own depth of 9, although the skeleton is at 3.
    follower->followZ = false;
    child->GetTransform().SetPosition({0, 0, 9});
    view->Tracks()->Set(0, "up", true);
    FrameLoop::RunFrame(0.1);
    Vector3 place = child->GetTransform().Position();
    EXPECT_LT((place - Vector3(5 - 0.1f, 1, 9)).Length(), 0.01f) << place.x << " " << place.y << " " << place.z;
    // The mirroring belongs to the parent, so the local angle is that of the bone.
    EXPECT_NEAR(child->GetTransform().LocalEulerAngles().z, 90, 0.1);
    EXPECT_THROW(follower->SetSkeleton(follower.get()), ArgumentError);
}

TEST(SkeletonData, NamesWhatIsWrong) {
    // Each text has one mistake. The message starts with the name given to Parse(), so that a
    // broken file can be found.
    for (auto [text, error] : {
             std::pair{R"({"bones": [{"name": "A", "parent": "B"}]})", "test: an unknown bone: B"},
             std::pair{R"({"slots": [{"name": "A", "bone": "B"}]})", "test: an unknown bone: B"},
             std::pair{R"({"attachments": [{"slot": "A"}]})", "test: an unknown slot: A"},
             std::pair{R"({"bones": [{"name": "A"}], "animations": [{"bones": [{"bone": "A", "x": [0]}]}]})",
                       "test: a time without a value for: A"},
             std::pair{R"({"animations": [{"names": ["a"], "seconds": 0}]})", "test: no time for an animation: a"},
         }) {
        try {
            SkeletonData::Parse(text, "test");
            // Notes the failure and goes on, so one accepted text doesn't hide the others.
            ADD_FAILURE() << text;
        } catch (const FormatError& failure) {
            EXPECT_STREQ(failure.what(), error);
        }
    }
    // The path is relative, so the test has to run from the folder that holds the content.
    Ref<SkeletonData> player =
        SkeletonData::Parse(Files::ReadText("content/skeletons/player.skeleton"), "player.skeleton");
    for (const char* animation : {"sugoroku_idle", "sugoroku_run", "sugoroku_shoot", "cheer_01", "death_01"}) {
        EXPECT_TRUE(player->FindAnimation(animation)) << animation;
    }
    EXPECT_GE(player->FindBone("Head"), 0);
    EXPECT_GE(player->FindSlot("Shadow"), 0);
}
