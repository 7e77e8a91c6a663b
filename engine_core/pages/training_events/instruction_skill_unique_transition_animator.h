#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
struct TrainingPace;
}

namespace engine_core::pages {

// How the film of a unique skill and the picture around it are combined. The picture's clip "Open" has an event
// `OnAnimationEventPlayUniqueSkill` at the moment for the film.
ENUM(InstructionSkillUniqueOpenPlayType,
     PauseAtEventAndResume,  // the picture stops during the film
     StartFromEventAfterMidAction,  // the picture begins after the film, at that event
     PauseAtEventAndShowVideoLastFrame)  // the picture stops during the film, and then jumps to its end

// Around a unique skill that a coach has taught.
class InstructionSkillUniqueTransitionAnimator : public common_ui::UITransitionAnimator {
public:
    using MidAction = std::function<Task<>(CancellationToken)>;

    Link<OrnTextUI> titleText;
    // The moment for the film in seconds, if the clip has no such event.
    float defaultMidActionEventTime = 3.15f;

    // Returns when both have been shown. For a player in a hurry the picture is complete at once.
    Task<> OpenAsyncWithUniqueSkillAsync(InstructionSkillUniqueOpenPlayType playType, MidAction playFilm,
                                         common_ui::TrainingPace pace, CancellationToken token);

private:
    Task<> OpenAroundAsync(MidAction playFilm, bool goesOn, common_ui::TrainingPace pace, CancellationToken token);
    // The moment for the film, as a share of the clip.
    double MidActionEventNormalizedTime() const;
};

}  // namespace engine_core::pages
