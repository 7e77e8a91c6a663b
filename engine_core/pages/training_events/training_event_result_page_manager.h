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

// Shows what an event has brought, one thing after the other.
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
    // A line of the run's log, said by what has brought all this.
    void AddToLog(const std::string& message) const;
};

// The board, and then whatever there is.
class EventResultTopPage : public EventResultPageBase {
protected:
    Task<> PlayMusicAsync(CancellationToken token) override;
};

// The hand that was played, as a show.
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

// Skills that a coach has taught. For a unique one there is a film, and the trainee stands behind the list.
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

// Shows unique skills, with the trainee beside them. Nothing opens it yet: only coaches teach unique skills, and they
// have a page of their own.
class EventResultAcquireUniqueSkillPage : public EventResultAcquireSkillPage {
public:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;

protected:
    Task<> TellAsync(CancellationToken token) override;
};

// A line that waits for a touch.
class EventResultNoticePage : public EventResultPageBase {
public:
    Link<OrnTextUI> messageText;
    Link<common_ui::CommonButton> tempNextButton;

protected:
    virtual std::string Message() const = 0;
    Task<> TellAsync(CancellationToken token) override;
};

// A practice has reached its next level.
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

// Only adds lines to the log: the numbers have already changed.
class EventResultStatusUpAndGetTipPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// After a talk, a rest or a match: the player reads what it has brought.
class EventResultRewardAdvPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

}  // namespace engine_core::pages
