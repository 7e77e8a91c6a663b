/*
 * Tests the figures of characters in their drawn and their 3D form: loading, directions,
 * animations, fading and timelines. Tests on the canvas use CharacterSkeletons, and
 * CharacterModels adds a camera for figures in the world. Loading and playing return tasks that
 * move on only with the frame loop, so the tests either run a task to its end or step single
 * frames and look at the state in between. A newer request of the same kind replaces an older one
 * that is still running.
 */
#include <gmock/gmock.h>

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/skeletons/character_model.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "engine_core/skeletons/character_skeletons.h"
#include "platform/animation/timeline_director.h"
#include "platform/assets/template_text.h"
#include "platform/device/files.h"
#include "platform/render/camera.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "tests/support/finish.h"

namespace engine_core::skeletons {
namespace {

// Fills only the fields that these tests need. The character is its own parent, and the appearance
// and motion types are the same for everyone, so figures differ by their id alone.
master_data::CharaMasterObject Character(int64_t id) {
    master_data::CharaMasterValueObject row;
    row.id = row.parentMCharaId = id;
    row.appearanceType = row.appearanceType2 = row.motionType = "1";
    return master_data::CharaMasterObject(row);
}

class CharacterSkeletons : public testing::Test {
protected:
    void SetUp() override {
        Screen::Open({.title = "Figures", .width = 960, .height = 540});
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<Canvas>();
        root = canvas;
    }
    void TearDown() override {
        root = {};
        World::DestroyScene(true);
        FrameLoop::RunFrame(0);
        Screen::Close();
    }
    Ref<CharacterSkeletonGraphic> AddFigure(float x) {
        Ref<SceneObject> object = SceneObject::Create("Figure", root.get());
        // The cast is unchecked. It relies on objects below the canvas having a RectTransform.
        static_cast<RectTransform&>(object->GetTransform()).SetAnchoredPosition({x, -220});
        object->GetTransform().SetLocalScale({1.6f, 1.6f, 1});
        return object->Add<CharacterSkeletonGraphic>();
    }
    template <class T>
    static T Run(Task<T> task) {
        return Finish(std::move(task), 1.0 / 60);
    }

    Ref<SceneObject> root;
};

TEST_F(CharacterSkeletons, LookDifferent) {
    auto pictureOf = [&](int64_t character) {
        Ref<CharacterSkeletonGraphic> figure = AddFigure(0);
        Run(figure->SetDataAsync(Character(character), CharacterDirection::Right, 0, {}));
        FrameLoop::RunFrame(0.1);
        Screen::Draw();
        // Hidden after its picture is taken, otherwise the first figure would also be in the
        // second picture.
        figure->Owner().SetActive(false);
        return Screen::GetWindow()->Picture();
    };
    EXPECT_NE(pictureOf(10011001).pixels, pictureOf(10012001).pixels);
}

TEST_F(CharacterSkeletons, TurnPlayAndFade) {
    Ref<CharacterSkeletonGraphic> figure = AddFigure(0);
    const master_data::CharaMasterObject first = Character(10018001);
    // Deliberately not awaited. The next call overtakes it, and whoever waits for the older one
    // gets a CancelledError instead of a figure with the wrong data.
    Task<> older = figure->SetDataAsync(first, CharacterDirection::Right, 0, {});
    Run(figure->SetDataAsync(Character(10019001), CharacterDirection::Left, 0, {}));
    EXPECT_THROW(Run(older), CancelledError);
    // Looking left mirrors the figure with a negative scale.
    EXPECT_LT(figure->GetTransform().LocalScale().x, 0);
    EXPECT_EQ(figure->GetInChildren<SkeletonGraphic>()->Name(), "Flip");

    // Requested while "Flip" is showing. After the turn to "Main" the same transform must follow
    // the head of the other skeleton, which takes a frame to update.
    Transform& hat = figure->MakeBoneFollowable("Head");
    figure->SetDirection(CharacterDirection::Up);
    EXPECT_EQ(figure->GetInChildren<SkeletonGraphic>()->Name(), "Main");
    FrameLoop::RunFrame(0.01);
    EXPECT_LT((hat.Position() - figure->HeadPosition()).Length(), 0.5f);

    // When another animation begins, the caller doesn't have to wait for the first one any more.
    Task<> shot = figure->PlayAnimationAsync(SkeletonCharacterAnimationType::sugoroku_shoot, {});
    FrameLoop::RunFrame(0.1);
    EXPECT_FALSE(shot.IsDone());
    figure->PlayAnimation(SkeletonCharacterAnimationType::sugoroku_idle, true);
    FrameLoop::RunFrame(0.1);
    EXPECT_TRUE(shot.IsDone());

    Task<> out = figure->FadeOutAsync(1, {});
    FrameLoop::RunFrame(0.1);
    // The fade-in starts after 0.1 of 1 second and cancels the fade-out. The figure ends up fully
    // visible, not somewhere between the two.
    Run(figure->FadeInAsync(0.1f, {}));
    EXPECT_THROW(Run(out), CancelledError);
    EXPECT_EQ(figure->GetInChildren<SkeletonGraphic>()->GetSkeleton()->color.a, 1);
    // The figure is destroyed in the middle of an animation.
    shot = figure->PlayAnimationAsync(SkeletonCharacterAnimationType::sugoroku_shoot, {});
    Destroy(&figure->Owner());
    // Destroying the figure ends the task normally. If it threw or never finished, a caller that
    // waits for the shot would fail or hang.
    Run(shot);
}

// The drawn figures and the 3D figures of the same characters, in the size that they have on a board.
class CharacterModels : public CharacterSkeletons {
protected:
    void SetUp() override {
        CharacterSkeletons::SetUp();
        Ref<Camera> camera = SceneObject::Create("Camera")->Add<Camera>();
        // Half of the visible height, so 4.5 units fill the 540 rows of the screen, 120 pixels for
        // each.
        camera->orthographicSize = 2.25f;
        camera->background = Color::Hex(0x8FC7D8);
    }
    template <class T>
    Ref<T> AddToWorld(Vector3 place) {
        Ref<SceneObject> object = SceneObject::Create("Figure");
        object->GetTransform().SetLocalPosition(place);
        object->GetTransform().SetLocalScale({0.63f, 0.63f, 1});
        return object->Add<T>();
    }
};

TEST_F(CharacterModels, StandWhereTheDrawnOnesDo) {
    for (int64_t i = 0; i < 5; ++i) {
        // Five columns from -3 to 3. In each the drawn figure stands at 0.2 and the solid one at
        // -2, which is where the 2.2 in the height check comes from.
        float x = static_cast<float>(i) * 1.5f - 3;
        auto drawn = AddToWorld<CharacterSkeletonRenderer>({x, 0.2f, 0});
        Run(drawn->SetDataAsync(Character(10011001 + i * 1000), CharacterDirection::Right, 0, {}));
        drawn->PlayAnimation(SkeletonCharacterAnimationType::sugoroku_idle, true);
        auto solid = AddToWorld<CharacterModelRenderer>({x, -2, 0});
        Run(solid->SetDataForSugorokuAsync(Character(10011001 + i * 1000),
                                           i % 2 ? CharacterDirection::Left : CharacterDirection::Right, {}));
        solid->PlayAnimation(SkeletonCharacterAnimationType::sugoroku_idle, true);
        // Both drawing and updating are needed before the head positions are read, and they are
        // done twice.
        for (int frame = 0; frame < 2; ++frame) {
            Screen::Draw();
            FrameLoop::RunFrame(0.1);
        }
        Vector3 head = solid->HeadPosition();
        EXPECT_NEAR(head.x, x, 0.2f);
        EXPECT_NEAR(head.y, drawn->HeadPosition().y - 2.2f, 0.2f);
        // Without a texture in between, the 3D figure is at the same place.
        solid->SetDisplayOutput(DisplayOutput::Model);
        EXPECT_LT((solid->HeadPosition() - head).Xy().Length(), 0.15f);
        // Back to the sprite, so that the saved picture shows all figures the way a board does.
        solid->SetDisplayOutput(DisplayOutput::SpriteRenderer);
    }
    Screen::SavePicture(testing::TempDir() + "board_figures.png");
}

TEST_F(CharacterModels, DifferInSizeAndShutTheirEyesToThink) {
    using enum CharacterModelFigure;
    // The list goes from small to large. Each head has to be more than 0.1 above the one before,
    // so the order of the pairs matters.
    float below = 0;
    for (auto [character, figure] : {std::pair(10029001, S), std::pair(10018001, M), std::pair(10022001, L)}) {
        Ref<CharacterModel> model = SceneObject::Create("Player")->Add<CharacterModel>();
        Run(model->SetDataAsync(Character(character), 0, {}));
        EXPECT_EQ(model->Figure(), figure);
        float height = model->Model()->Find("Hip/Chest/Head")->GetTransform().Position().y;
        EXPECT_GT(height, below + 0.1f);
        below = height;
        model->PlayAnimation("exercise_meditation_01");
        FrameLoop::RunFrame(0.1);
        EXPECT_TRUE(model->Model()->Find("Face")->Get<CharacterFace>()->areEyesShut);
    }
}

TEST_F(CharacterSkeletons, FollowATimeline) {
    Ref<SceneObject> actor = SceneObject::Create("Actor");
    Ref<SkeletonRenderer> view = actor->Add<SkeletonRenderer>();
    // The path is relative, so the test has to run from the folder that contains "content".
    view->SetData(SkeletonData::Parse(Files::ReadText("content/skeletons/player.skeleton"), "player.skeleton"));
    view->Initialize();
    Ref<TimelineDirector> director = actor->Add<TimelineDirector>();
    // Running fills the first second and cheering the next one, during which the shadow is also
    // hidden. The timeline is over after 2 seconds.
    director->SetTimeline(TemplateText(R"(Movie:
    + Timeline
    Moves:
        + SkeletonAnimationNameStateTrack
        + SkeletonAnimationNameStateClip  start=0  duration=1  animationName=sugoroku_run  loop=true
        + SkeletonAnimationNameStateClip  start=1  duration=1  animationName=cheer_01  endMixOutDuration=-1
    Shadow:
        + TimelineTrack
        + SlotAttachmentControlClip  start=1  duration=1  showAttachment=false
)",
                                       "Movie")
                              .Build()
                              ->Get<Timeline>());
    // All tracks control the same actor, which carries both the skeleton and the director.
    for (const auto& output : director->Outputs()) director->Bind(output.track, actor.get());
    director->Play();
    auto after = [&](double seconds) {
        // Steps of 0.125 have an exact binary form, so the countdown ends after the expected
        // number of frames: 0.5 seconds are four.
        for (; seconds > 0; seconds -= 0.125) FrameLoop::RunFrame(0.125);
        return view->Tracks()->Current(0);
    };
    EXPECT_EQ(after(0.5)->AnimationName(), "sugoroku_run");
    EXPECT_EQ(view->GetSkeleton()->AttachmentOf("Shadow"), "shadow");
    director->Pause();
    // The pause reaches the skeleton through the time scale of its entry. The timeline stays at
    // 0.5 meanwhile, so the next calls lead to 0.75 and 1.5, where the cheering has begun.
    EXPECT_EQ(after(0.25)->timeScale, 0);
    director->Resume();
    EXPECT_EQ(after(0.25)->timeScale, 1);
    EXPECT_EQ(after(0.75)->AnimationName(), "cheer_01");
    EXPECT_EQ(view->GetSkeleton()->AttachmentOf("Shadow"), "");
    // The figure keeps its last pose.
    Ref<SkeletonTrackEntry> last = after(1);
    EXPECT_EQ(last->AnimationName(), "cheer_01");
    EXPECT_EQ(last->timeScale, 0);
}

}  // namespace
}  // namespace engine_core::skeletons
