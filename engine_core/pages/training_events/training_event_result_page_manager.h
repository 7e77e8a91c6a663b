#pragma once

#include "engine_core/pages/training/training_page_bases.h"
#include "engine_core/pages/training_events/instruction_skill_unique_transition_animator.h"

namespace engine_core::common_data {
class OwnedBattleSkillData;
class PlainCharacterMasterWrapData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {
class CharacterPortrayalUI;
class CommonButton;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class AcquireSkillRewardUI;
class InGameSkillEffectObject;
class SkillClipsUI;

ENUM(TrainingEventResultPageType, EventResultTop, EventResultExerciseRateLottery, EventResultInstructionSkill,
     EventResultAcquireSkill, EventResultExerciseLevelUp, EventResultReward, EventResultStatusUpAndGetTip,
     EventResultRewardAdv, EventResultExtraTurnRight, EventResultAcquireUniqueSkill)
PAGES(TrainingEventResultPageType, TrainingPageArgs)

// Shows the results of an event, one after the other.
class TrainingEventResultPageManager : public TrainingChildPageManagerBase<TrainingEventResultPageType> {
protected:
    Task<PageResult> OnPreOpen() override;
    bool ShouldOpenPage(TrainingEventResultPageType page) const override;
    Task<> EndThisPageAsync(CancellationToken token) override;
};

class EventResultPageBase : public TrainingTellingPageBase {
protected:
    const common_data::TrainingEventRewardData& Reward() const {
        return Arguments().progress->eventData.previousEventRewardData;
    }
    // Adds a line to the training's log. Its speaker is the cause of the event.
    void AddToLog(const std::string& message) const;
};

// The first page of the chain. It only shows the board.
class EventResultTopPage : public EventResultPageBase {
protected:
    Task<> PlayMusicAsync(CancellationToken token) override;
};

// Presents the hand that was played and its result.
class EventResultExerciseRateLotteryPage : public EventResultPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<> TellAsync(CancellationToken token) override;
};

// Skills that the trainee has learned.
class EventResultAcquireSkillPage : public EventResultPageBase {
public:
    Link<AcquireSkillRewardUI> rewardUI;

protected:
    Task<> TellAsync(CancellationToken token) override;
    Task<> ShowAsync(std::string title, List<common_data::OwnedBattleSkillData> skills, CancellationToken token);
    virtual std::string LogMessage(const std::string& skillName) const;
};

// Skills that a coach has taught. If one of them is unique, a film is shown first, and the trainee stands behind the
// list.
class EventResultInstructionSkillPage : public EventResultAcquireSkillPage {
public:
    Link<InGameSkillEffectObject> film;
    Link<SkillClipsUI> clips;
    Link<InstructionSkillUniqueTransitionAnimator> transitionAnimator;
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    InstructionSkillUniqueOpenPlayType openPlayType = InstructionSkillUniqueOpenPlayType::StartFromEventAfterMidAction;

protected:
    Task<> TellAsync(CancellationToken token) override;
    std::string LogMessage(const std::string& skillName) const override;

private:
    Task<> TellOfUniqueSkillsAsync(CancellationToken token);
    // Plays the film until it ends or the player skips it.
    Task<> PlayFilmAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee, CancellationToken token);
};

// Shows unique skills with the trainee beside them. No event uses it yet, since only coaches teach unique skills, and
// these have a page of their own.
class EventResultAcquireUniqueSkillPage : public EventResultAcquireSkillPage {
public:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;

protected:
    Task<> TellAsync(CancellationToken token) override;
};

// Shows a line of text until the player touches the screen.
class EventResultNoticePage : public EventResultPageBase {
public:
    Link<OrnTextUI> messageText;
    Link<common_ui::CommonButton> tempNextButton;

protected:
    virtual std::string Message() const = 0;
    Task<> TellAsync(CancellationToken token) override;
};

// Tells the player that an exercise has reached its next level.
class EventResultExerciseLevelUpPage : public EventResultNoticePage {
protected:
    std::string Message() const override;
    Task<> TellAsync(CancellationToken token) override;
};

class EventResultExtraTurnRightPage : public EventResultNoticePage {
protected:
    std::string Message() const override;
};

// Shows the reward of a check-point.
class EventResultRewardPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// Only adds lines to the log, because the player has already seen the numbers change.
class EventResultStatusUpAndGetTipPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// Shows the results of a talk, a rest or a match as a text.
class EventResultRewardAdvPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

}  // namespace engine_core::pages
