#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/training_events/instruction_skill_unique_transition_animator.h"
#include "platform/assets/assets.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::pages {
namespace {

using PlayType = InstructionSkillUniqueOpenPlayType;

struct UniqueSkill : GameScreenTest {
    void SetUp() override {
        GameScreenTest::SetUp();
        auto load = Assets::Load<SceneObject>("EventResultInstructionSkillPage.prefab");
        Until([&] { return load.IsDone(); });
        picture = Copy(load.Result().get(), &ui->Owner())->GetInChildren<InstructionSkillUniqueTransitionAnimator>();
    }
    // How much of the picture is visible at the beginning and at the end of the film.
    std::pair<double, double> Open(PlayType type, bool isInHurry = false) {
        // Normal speed, so that the measured times don't depend on a player's setting. Only the
        // wish to skip varies.
        common_ui::TrainingPace pace{.vfxSpeed = [] { return 1.0f; },
                                     .shouldSkipVfxPhase = [isInHurry] { return isInHurry; }};
        std::pair<double, double> seen;
        // Counts as 0 as long as the animator is not in its open state, so 0 means that the
        // picture has not begun to appear.
        auto shown = [this] {
            return picture->IsOpenState() ? picture->Get<Animator>()->CurrentState().normalizedTime : 0;
        };
        auto film = [&](CancellationToken token) {
            seen.first = shown();
            // The film lasts until the condition has been asked 20 times. The references to locals
            // are fine because Run() finishes before Open() returns.
            return WaitUntil(
                [&, frames = 0]() mutable {
                    seen.second = shown();
                    return ++frames == 20;
                },
                std::move(token));
        };
        Run(picture->OpenAsyncWithUniqueSkillAsync(type, film, pace, {}));
        // A type that pauses the animation has to give the speed back, or the picture would stay
        // frozen.
        EXPECT_EQ(picture->GetSpeed(), 1);
        return seen;
    }

    Link<InstructionSkillUniqueTransitionAnimator> picture;
};

TEST_F(UniqueSkill, HasItsFilmWhereThePictureWantsIt) {
    const auto& texts = Texts().Training();
    EXPECT_EQ(Open(PlayType::StartFromEventAfterMidAction), std::pair(0.0, 0.0));
    EXPECT_EQ(picture->titleText->Text(), texts.UnlockUniqueSkill());
    for (auto type : {PlayType::PauseAtEventAndResume, PlayType::PauseAtEventAndShowVideoLastFrame}) {
        Run(picture->CloseAsync({}));
        auto [first, last] = Open(type);
        // 0.7 / 1.5 is about 0.467, so the film begins when a little less than half of the opening
        // has played.
        EXPECT_NEAR(first, 0.7 / 1.5, 0.03);
        // Exactly equal, because the animation must stand still for all 20 frames.
        EXPECT_EQ(first, last);
        EXPECT_EQ(picture->titleText->Text(),
                  type == PlayType::PauseAtEventAndResume ? texts.GotUniqueSkill() : texts.UnlockUniqueSkill());
    }
    Run(picture->CloseAsync({}));
    // The same type paused at 0.467 before. In a hurry both values stay 0, which is also what the
    // pair holds if the film is never started.
    EXPECT_EQ(Open(PlayType::PauseAtEventAndResume, true), std::pair(0.0, 0.0));
}

}  // namespace
}  // namespace engine_core::pages
