#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
struct TrainingPace;
}

namespace engine_core::pages {

// How the film of a unique skill and the picture around it share the screen. The clip "Open" of that picture has an
// event `OnAnimationEventPlayUniqueSkill` where the film belongs.
ENUM(InstructionSkillUniqueOpenPlayType,
     PauseAtEventAndResume,  // the picture stands still meanwhile
     StartFromEventAfterMidAction,  // it begins after the film, at the event
     PauseAtEventAndShowVideoLastFrame)  // it stands still, and is complete after that

// Around a unique skill that a coach has taught.
class InstructionSkillUniqueTransitionAnimator : public common_ui::UITransitionAnimator {
public:
    using MidAction = std::function<Task<>(CancellationToken)>;

    Link<OrnTextUI> titleText;
    // In seconds, for a clip without that event.
    float defaultMidActionEventTime = 3.15f;

    // Ends when both have been seen. A player in a hurry sees the film, and the picture at once.
    Task<> OpenAsyncWithUniqueSkillAsync(InstructionSkillUniqueOpenPlayType playType, MidAction playFilm,
                                         common_ui::TrainingPace pace, CancellationToken token);

private:
    Task<> OpenAroundAsync(MidAction playFilm, bool goesOn, common_ui::TrainingPace pace, CancellationToken token);
    // Where the film belongs, as a part of the clip.
    double MidActionEventNormalizedTime() const;
};

}  // namespace engine_core::pages
