#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
struct TrainingPace;
}

namespace engine_core::pages {

// How the film of a unique skill is combined with the picture around it. The picture's animation "Open" contains an
// event `OnAnimationEventPlayUniqueSkill`, at which the film begins.
ENUM(InstructionSkillUniqueOpenPlayType,
     PauseAtEventAndResume,  // the picture stops while the film is playing, and then continues
     StartFromEventAfterMidAction,  // the film comes first, and then the picture begins at the event
     PauseAtEventAndShowVideoLastFrame)  // the picture stops while the film is playing, and then shows its last moment

// Animates the picture around a unique skill that a coach has taught.
class InstructionSkillUniqueTransitionAnimator : public common_ui::UITransitionAnimator {
public:
    using MidAction = std::function<Task<>(CancellationToken)>;

    Link<OrnTextUI> titleText;
    // When the film begins, in seconds, if the animation doesn't contain the event.
    float defaultMidActionEventTime = 3.15f;

    // Plays both. Returns when they have ended. If the player is in a hurry, the complete picture is shown at once.
    Task<> OpenAsyncWithUniqueSkillAsync(InstructionSkillUniqueOpenPlayType playType, MidAction playFilm,
                                         common_ui::TrainingPace pace, CancellationToken token);

private:
    Task<> OpenAroundAsync(MidAction playFilm, bool goesOn, common_ui::TrainingPace pace, CancellationToken token);
    // When the film begins, as a fraction of the animation.
    double MidActionEventNormalizedTime() const;
};

}  // namespace engine_core::pages
