/*
 * Joins a film, passed in as a callback, to the "Open" animation of the picture around it. Either
 * the film runs first and the picture then starts at its event, or OpenAroundAsync starts the
 * picture, freezes it at the event and plays the film inside that pause. Both paths take the
 * moment from MidActionEventNormalizedTime, so they agree on where film and picture meet.
 */
#include "engine_core/pages/training_events/instruction_skill_unique_transition_animator.h"

#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::pages {

using PlayType = InstructionSkillUniqueOpenPlayType;
using common_ui::TrainingPace;

COMPONENT(InstructionSkillUniqueTransitionAnimator, titleText, defaultMidActionEventTime)

Task<> InstructionSkillUniqueTransitionAnimator::OpenAsyncWithUniqueSkillAsync(PlayType playType, MidAction playFilm,
                                                                               TrainingPace pace,
                                                                               CancellationToken token) {
    titleText->SetText(Texts().Training().UnlockUniqueSkill());
    bool isInHurry = pace.shouldSkipVfxPhase();
    // In a hurry the play type no longer matters: the film callback still runs first, and the
    // picture follows.
    if (!isInHurry && playType != PlayType::StartFromEventAfterMidAction) {
        co_return co_await OpenAroundAsync(std::move(playFilm), playType == PlayType::PauseAtEventAndResume, pace,
                                           token);
    }
    co_await playFilm(token);
    co_await OpenAsync(token, {.wantSkipVfxPhase = isInHurry, .speed = pace.vfxSpeed(), .onActive = [this] {
                                   TheAnimator()->Play("Open", 0, MidActionEventNormalizedTime());
                               }});
}

Task<> InstructionSkillUniqueTransitionAnimator::OpenAroundAsync(MidAction playFilm, bool goesOn, TrainingPace pace,
                                                                 CancellationToken token) {
    Task<> opening = OpenAsync(token, {.speed = pace.vfxSpeed()});
    // The opening may finish before this moment is seen in the open state, and without the check
    // for that the wait would not end.
    co_await WaitUntil(
        [&] {
            return opening.IsDone() ||
                   (IsOpenState() && TheAnimator()->CurrentState().normalizedTime >= MidActionEventNormalizedTime());
        },
        token);
    {
        // The speed is read before it is set to 0, and leaving the block restores it, even if the
        // film ends with an exception.
        Holds stops([this, speed = GetSpeed()](bool isStill) { SetSpeed(isStill ? 0 : speed); });
        ScopedHold still = stops.Take();
        co_await playFilm(token);
    }
    if (goesOn) {
        titleText->SetText(Texts().Training().GotUniqueSkill());
    } else {
        extensions::SkipToEnd(*TheAnimator(), "Open");
    }
    co_await std::move(opening);
}

double InstructionSkillUniqueTransitionAnimator::MidActionEventNormalizedTime() const {
    const AnimationClip* clip = TheAnimator()->Controller()->FindClip("Open");
    // Without a usable clip the film belongs at the very start, and nothing is divided by zero.
    // Otherwise seconds become a fraction: a clip of 6.3 s without the event gives 3.15 / 6.3 =
    // 0.5.
    if (!clip || clip->Length() <= 0) return 0;
    const auto* event = clip->events.Find(&ClipEvent::method, "OnAnimationEventPlayUniqueSkill");
    return std::clamp((event ? event->time : defaultMidActionEventTime) / clip->Length(), 0.0f, 1.0f);
}

}  // namespace engine_core::pages
