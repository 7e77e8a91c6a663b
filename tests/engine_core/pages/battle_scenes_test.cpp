/*
 * Poses the battle stage at chosen moments of its animation clips and measures where the figures
 * and the ball stand. One test goes through each scene frame by frame and limits how long a figure
 * may be cut off by the edge of the picture. The other compares the last pose of a duel with the
 * first pose of the scenes that can follow. Both first call Show, which moves the objects, and
 * then PlaceOf, which reads their positions.
 */
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "platform/assets/assets.h"
#include "platform/ui/canvas.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

constexpr float Step = 1 / 60.0f;

// The stage with the movements of its scenes, but without texts and sounds.
struct BattleScenes : GameScreenTest {
    void SetUp() override {
        GameScreenTest::SetUp();
        Device::SetScreen({540, 960});
        auto scenes = Assets::Load<AnimatorController>("Animations/BattleScenes.asset");
        auto template_ = Assets::Load<SceneObject>("Controls/BattleStage.prefab");
        // Both assets load over several frames, and their results are used only after this.
        Until([&] { return scenes.IsDone() && template_.IsDone(); });
        auto canvas = SceneObject::CreateRectangle("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<CanvasScaler>();
        picture = Copy(template_.Result().get(), canvas.get());
        stage = picture->GetInChildren<BattleStage>();
        // Keeps the stage's own updates from changing the poses. The Animator is a separate
        // component and goes on working.
        stage->SetEnabled(false);
        // A controller of its own takes over the states and clips. Without the events, going
        // through a clip causes nothing but movement.
        silent = SceneObject::Create("Silent")->Add<AnimatorController>();
        silent->states = scenes.Result()->states;
        silent->clips = scenes.Result()->clips;
        for (AnimationClip& clip : silent->clips) clip.events.Clear();
        stage->Get<Animator>()->SetController(silent);
    }
    void TearDown() override {
        // Gives up the fixture's own reference first, so that the picture isn't kept beyond the
        // screen that the base class takes down.
        picture = nullptr;
        GameScreenTest::TearDown();
    }
    // The scene must have a clip, since the result of the search is used without a check.
    const AnimationClip& Show(const std::string& scene, float second) {
        const AnimationClip& clip = *silent->FindClip(scene);
        // Play expects the time as a share of the clip: 0.5 s in a clip of 2 s is 0.25. Update(0)
        // then applies this pose without moving on.
        stage->Get<Animator>()->Play(scene, -1, second / clip.Length());
        stage->Get<Animator>()->Update(0);
        return clip;
    }
    // The place in units of the screen, relative to the middle of the picture's lower edge.
    Vector2 PlaceOf(const Component& one) const {
        Rect area = static_cast<RectTransform&>(picture->GetTransform()).WorldRect();
        Vector2 place = one.GetTransform().Position().Xy() - Vector2{area.Center().x, area.y};
        // The screen is 1080 units wide. If the picture measures 540, the factor is 2, and a
        // distance of 100 becomes 200 units.
        return place * (1080 / area.width);
    }
    std::array<std::pair<const char*, Link<BattleFigure>>, 4> Figures() const {
        return {{{"Main", stage->main}, {"Second", stage->second}, {"Third", stage->third}, {"Fourth", stage->fourth}}};
    }

    Ref<SceneObject> picture;
    Link<BattleStage> stage;
    Link<AnimatorController> silent;
};

TEST_F(BattleScenes, ShowWhoeverTakesPartAsAWhole) {
    // Up to 400 units from the middle a figure is fully visible, and from 670 on it is out of
    // sight. In between, the edge cuts it.
    constexpr float Whole = 400, Gone = 670, SecondsOnTheWay = 0.25f;
    for (const AnimatorState& scene : silent->states) {
        const AnimationClip* clip = silent->FindClip(scene.name);
        if (!clip) continue;
        // For each figure, the time for which it has been cut off without a break. It starts anew
        // with each scene.
        std::map<std::string, float> cutOff;
        for (float second = 0; second <= clip->Length(); second += Step) {
            Show(scene.name, second);
            for (const auto& [name, figure] : Figures()) {
                Vector2 place = PlaceOf(*figure);
                float side = std::abs(place.x);
                // At x = 500 a figure is cut off, at 700 it isn't, because nothing of it shows.
                // Below the lower edge it is cut off too, unless it is already out of sight
                // sideways.
                bool isCutOff = side < Gone && (side > Whole || place.y < 0);
                float& seconds = cutOff[name];
                seconds = isCutOff ? seconds + Step : 0;
                // A quarter of a second is 15 steps. The extra half step absorbs rounding in the
                // sum, so 15 steps in a row pass and 16 fail.
                EXPECT_LE(seconds, SecondsOnTheWay + Step / 2)
                    << scene.name << " at " << second << " s: " << name << " stands at " << place.x << ", " << place.y;
            }
        }
    }
}

TEST_F(BattleScenes, GoOnWhereADuelHasLeftBoth) {
    // The full length gives a share of 1, which is the last pose of the duel.
    Show("MatchUp", silent->FindClip("MatchUp")->Length());
    std::map<std::string, Vector2> places;
    for (const auto& [name, figure] : Figures()) places[name] = PlaceOf(*figure);
    places["Ball"] = PlaceOf(*stage->ball);
    // In these scenes, the ball doesn't go to one of the two characters.
    for (const auto& [scene, isAmongBoth] : std::initializer_list<std::pair<const char*, bool>>{{"TechniqueWin", true},
                                                                                                {"TechniqueLose", true},
                                                                                                {"PhysicalWin", true},
                                                                                                {"PhysicalLose", true},
                                                                                                {"BlowAwayWin", true},
                                                                                                {"BlowAwayLose", true},
                                                                                                {"SpeedWin", true},
                                                                                                {"SpeedLose", true},
                                                                                                {"Shoot", true},
                                                                                                {"Cross", false},
                                                                                                {"Pass", false},
                                                                                                {"PassReceived", false},
                                                                                                {"LongFeed", false}}) {
        Show(scene, 0);
        // A jump of less than 2 of the 1080 units counts as none.
        EXPECT_LT((PlaceOf(*stage->main) - places["Main"]).Length(), 2) << scene;
        EXPECT_LT((PlaceOf(*stage->ball) - places["Ball"]).Length(), 2) << scene;
        // In the other scenes, the second figure may start somewhere else.
        if (isAmongBoth) EXPECT_LT((PlaceOf(*stage->second) - places["Second"]).Length(), 2) << scene;
    }
}

}  // namespace
}  // namespace engine_core::pages
