#pragma once

#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::pages {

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
    std::string GetPagePrefabAddress(TrainingEventResultPageType pageType) const override;
};

// One that leads on by itself once it has told what it has to tell.
class EventResultPageBase : public TrainingTipPageBase {
protected:
    Task<PageResult> OnAfterFadeIn() override;
    virtual Task<> TellAsync(CancellationToken) { co_return; }

    const common_data::TrainingEventRewardData& Reward() const {
        return Arguments().progress->eventData.previousEventRewardData;
    }
    // A line of the run's log, said by what has brought all this.
    void AddToLog(const std::string& message) const;

private:
    Task<> TellAndGoOnAsync(CancellationToken token);
};

// The board, and then whatever there is.
class EventResultTopPage : public EventResultPageBase {};

// The hand that was played, as a show.
class EventResultExerciseRateLotteryPage : public EventResultPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<> TellAsync(CancellationToken token) override;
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
