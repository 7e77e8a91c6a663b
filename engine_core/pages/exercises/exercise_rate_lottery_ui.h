#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/pages/exercises/exercise_show.h"
#include "framework/core/singleton_component_base.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/ui/graphic.h"

namespace engine_core::common_ui {
class TrainingRateLotteryHeaderCardHandUI;
class UITransitionAnimator;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class ExerciseSession3dUI;
class ExerciseSessionUI;
class IExerciseSessionUI;

// Draws lines that rush toward the middle of a raw image. Their color depends on the class of the rate.
class ConcentrationLinesEffect : public ShaderEffect {
public:
    ConcentrationLinesEffect() : ShaderEffect("concentration_lines") {}
    // Shows the lines for this rate. There are none for low rates.
    void ShowFor(int64_t percentage);

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void Set(Material& material) const override;

    int32_t visualNumber = 1;
    int32_t picture = 0;
};

// The rate in very large digits. They count up or down to the result without passing it, and stop with a blow in the
// color of the result's class.
class ExerciseRateRouletteUI : public Component {
public:
    Link<OrnTextUI> rateText;
    // A glow behind the number. It is shown from the second class on.
    Link<SceneObject> shine;

    void Reset();
    void StartRoll(int64_t percentage, float seconds);
    // Stops at this rate. Returns when the player has seen it.
    Task<> StopAsync(int64_t percentage, float speed, CancellationToken token);

protected:
    void OnUpdate() override;
    virtual int32_t VisualNumberOf(int64_t percentage) const;

private:
    void Show(int64_t percentage, int32_t visualNumber);

    int64_t RollingValue() const;

    bool isRolling = false;
    int64_t shown = 100;
    int64_t coming = 100;
    float rollSeconds = 0;
    float rolledFor = 0;
};

// The rate by which spaces of the board raise a status. It has no classes, and shows the name of the status if there is
// only one.
class ExerciseStatusGainRateRouletteUI : public ExerciseRateRouletteUI {
public:
    Link<common_ui::CommonAddressableAssetImage> statusTextImage;

    void SetStatus(const common_data::CharacterStatus& gain);

protected:
    int32_t VisualNumberOf(int64_t) const override { return 1; }
};

// Presents the result of an exercise. There is one object of this class in a training. It shows the hand at the top,
// the characters who train in the middle, and the rate. At the bottom the statuses rise with each stop:
//
//     co_await show->PrepareAsync(*ExerciseShow::Find(progress, actionLog), token);
//     co_await show->PlayAsync(pace, token);      it stays open, for what is told of it
//     co_await show->CloseAsync(pace, token);
//
// If the player touches the screen, everything gets faster. The result stays the same.
class ExerciseRateLotteryUI : public SingletonComponentBase<ExerciseRateLotteryUI>, public common_ui::TapTarget {
public:
    // The show with 3D figures. If they can't be shown, or if the player has chosen low quality, the drawn ones take
    // their place.
    Link<ExerciseSession3dUI> session3dUI;
    Link<ExerciseSessionUI> sessionUI;
    Link<ConcentrationLinesEffect> concentrationLines;
    Link<OrnTextUI> exerciseNameText;
    Link<ExerciseRateRouletteUI> rateRouletteUI;
    Link<common_ui::TrainingRateLotteryHeaderCardHandUI> cardHandUI;
    Link<common_ui::CommonButton> nextButton;
    // Frames around the picture when somebody coaches. The second one, for a super-coach, is golden.
    Link<SceneObject> coachFrame;
    Link<SceneObject> superCoachFrame;
    Link<SceneObject> root;
    // Whether to show these combos in place of the real ones. For designers.
    bool useTestComboData = false;
    List<TestHandComboEntry> testComboData;

    Task<> PrepareAsync(ExerciseShow exercise, CancellationToken token);
    Task<> PlayAsync(common_ui::TrainingPace pace, CancellationToken token);
    // Does nothing if it isn't open.
    Task<> CloseAsync(common_ui::TrainingPace pace, CancellationToken token);

protected:
    void OnCreated() override;

private:
    Ref<common_ui::UITransitionAnimator> Transition() const;
    Task<> PrepareSessionAsync(CancellationToken token);
    IExerciseSessionUI& Session() const;
    Task<> StopReelAsync(int32_t index, bool isLast, common_ui::TrainingPace pace, CancellationToken token);

    std::shared_ptr<const ExerciseShow> show;
    List<ExerciseReel> reels;
    bool isSolid = false;
    bool isHurried = false;
    ScopedHold boardHand;  // hides the hand on the board during the show
    ScopedHold coveredBoard;
};

}  // namespace engine_core::pages
