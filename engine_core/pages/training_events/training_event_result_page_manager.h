#pragma once

#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::common_data {
class OwnedBattleSkillData;
class PlainCharacterMasterWrapData;
}  // namespace engine_core::common_data

namespace engine_core::pages {

class AcquireSkillRewardUI;
class InGameSkillEffectObject;
class SkillClipsUI;

ENUM(TrainingEventResultPageType, EventResultTop, EventResultExerciseRateLottery, EventResultInstructionSkill,
     EventResultAcquireSkill, EventResultExerciseLevelUp, EventResultReward, EventResultStatusUpAndGetTip,
     EventResultRewardAdv, EventResultExtraTurnRight)
PAGES(TrainingEventResultPageType, TrainingPageArgs)

// What an event has brought, one thing after the other.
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

// Those that a coach has taught. For a unique one there is a film.
class EventResultInstructionSkillPage : public EventResultAcquireSkillPage {
public:
    Link<InGameSkillEffectObject> film;
    Link<SkillClipsUI> clips;

protected:
    Task<> TellAsync(CancellationToken token) override;
    std::string LogMessage(const std::string& skillName) const override;

private:
    // Until the player skips it.
    Task<> PlayFilmAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee, CancellationToken token);
};

// What a check-point has given.
class EventResultRewardPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// For the log alone: the numbers have risen already.
class EventResultStatusUpAndGetTipPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// After a talk, a rest or a match he reads what it has brought.
class EventResultRewardAdvPage : public EventResultPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

}  // namespace engine_core::pages
