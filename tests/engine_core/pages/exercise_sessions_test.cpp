/*
 * Shows exercise sessions on a real screen, saves pictures of them and counts the character models
 * in use. SetUp connects the session with an image for its output and a pool for its models. Each
 * session is then loaded, opened, taken through three rates and closed. The numbers of models tell
 * whether closing clears the scene and whether models are used again.
 */
#include <gmock/gmock.h>

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/pages/exercises/exercise_session_3d_ui.h"
#include "engine_core/pages/exercises/exercise_session_controllers.h"
#include "engine_core/pages/exercises/exercise_show.h"
#include "engine_core/skeletons/character_model.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"
#include "tests/engine_core/common_data/made_up_data.h"
#include "tests/support/finish.h"

namespace engine_core::pages {
namespace {

Ref<common_data::PlainCharacterMasterWrapData> Character(int64_t id) {
    master_data::CharaMasterValueObject row;
    row.id = row.parentMCharaId = id;
    row.cardType = "1";
    return New<common_data::PlainCharacterMasterWrapData>(New<master_data::CharaMasterObject>(row));
}

constexpr int64_t Keeper = 10011001, Striker = 10018001;

class ExerciseSessions : public common_data::MadeUpData {
protected:
    void SetUp() override {
        // These two rows make Keeper a goalkeeper. Striker gets no such row, so the two trainees
        // differ in PowerShoot.
        Add(Tables().BattleFbPositionMaster(),
            {.id = 1, .categoryType = static_cast<int64_t>(in_games::PlayerPosition::GK)});
        Add(Tables().BattleFbCharaPositionMatchingMaster(), {.id = 1, .mCharaId = Keeper, .mBattleFbPositionId = 1});
        Screen::Open({.title = "Exercises", .width = 540, .height = 960});
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<Canvas>();
        Ref<SceneObject> view = SceneObject::CreateRectangle("View", canvas.get());
        auto& area = static_cast<RectTransform&>(view->GetTransform());
        // Anchors at opposite corners and no difference in size stretch the view over the whole
        // canvas.
        area.SetAnchors({0, 0}, {1, 1});
        area.SetSizeDelta({0, 0});
        session = view->Add<ExerciseSession3dUI>();
        session->outputRawImage = view->Add<RawImage>();
        Ref<SceneObject> world = SceneObject::Create("World");
        world->SetLayer(10);
        session->rendererTargetRoot = world->Add<ExerciseSessionModelPool>();
    }
    void TearDown() override {
        // The order matters: the own reference goes first, then the scene, and a last frame
        // without any time runs while the screen is still open.
        session = {};
        World::DestroyScene(true);
        FrameLoop::RunFrame(0);
        Screen::Close();
    }
    static void Frames(int32_t count) {
        // The time of a frame is fixed, so the movements don't depend on the speed of the machine.
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }

    Ref<ExerciseSession3dUI> session;
};

// Shows each place with a low and a high rate, and with the largest number of figures that are possible.
TEST_F(ExerciseSessions, HaveTheirPlaces) {
    using enum common_data::ExerciseType;
    for (auto [type, trainee] : {std::pair(BodyTraining, Striker),
                                 {Dash, Striker},
                                 {Lifting, Striker},
                                 {PowerShoot, Striker},
                                 {PowerShoot, Keeper},
                                 {ImageTraining, Striker}}) {
        // A trainee and three supporters make the four figures that are counted below.
        ExerciseShow show{.trainee = Character(trainee),
                          .supporters = {Character(10013001), Character(10012001), Character(10015001)},
                          .exerciseType = type};
        // Runs frames until the data is loaded, which has to be done before the session opens.
        Finish(session->SetDataAsync(std::make_shared<const ExerciseShow>(show), {}), 1.0 / 60);
        session->Open(1);
        for (int64_t rate : {100, 150, 300}) {
            session->OnRate(rate, 1);
            // 70 frames are a little more than a second, which gives the reaction to the rate time
            // to show before the picture is taken.
            Frames(70);
            // The name includes the trainee, because otherwise the pictures of the second
            // PowerShoot would replace those of the first.
            Screen::SavePicture(testing::TempDir() + "exercise_" + NameOf(type) + std::to_string(trainee) + "_" +
                                std::to_string(rate) + ".png");
        }
        EXPECT_EQ(World::FindAll<skeletons::CharacterModel>().Count(), 4);
        session->Close();
        EXPECT_EQ(World::FindAll<skeletons::CharacterModel>().Count(), 0);
    }
    // This search includes inactive models. Only five different characters take part, so one model
    // for each is enough; without reuse, six sessions could leave 24.
    EXPECT_LE(World::FindAll<skeletons::CharacterModel>(true).Count(), 5);
}

}  // namespace
}  // namespace engine_core::pages
