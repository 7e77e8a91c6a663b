#pragma once

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::common_data {
class FormationCharacterData;
}

namespace engine_core::pages {

class TrainingBattleTriggeredUI;

ENUM(TrainingEventAdvPageType, TrainingEventAdvTop, TrainingEventAdvPrePerformance, TrainingEventAdvAdviceCharacter,
     TrainingEventAdvOrnStandard, TrainingEventAdvCinematicCrop)
PAGES(TrainingEventAdvPageType, TrainingPageArgs)

// The pages for stories in a training: a supporter's advice, or an event with its choice.
class TrainingEventAdvPageManager : public TrainingChildPageManagerBase<TrainingEventAdvPageType> {
public:
    // The player's choice at the end of the last story.
    int64_t choiceId = adv::TessaroAdvManager::NoChoice;
    // Covers the board until the first page is visible.
    ScopedHold boardCover;

protected:
    Task<PageResult> OnPreOpen() override;
    bool ShouldOpenPage(TrainingEventAdvPageType page) const override;
    Task<> EndThisPageAsync(CancellationToken token) override;
};

// The first page of the chain. It shows the board without its bar.
class TrainingEventAdvTopPage : public TrainingTipPageBase {
protected:
    bool WantFadeInAdvOnPageFadeIn() const override { return false; }
    Task<> PlayMusicAsync(CancellationToken token) override;
    Task<PageResult> OnAfterFadeIn() override;
};

// Announcements before a story: the last turn is over, or somebody challenges the trainee.
class TrainingEventAdvPrePerformancePage : public TrainingTellingPageBase {
public:
    Link<TrainingBattleTriggeredUI> trainingBattleTriggeredUI;

    static bool NeedsTurnCount(const common_data::TrainingProgressData& progress);
    // The opponent; null if nobody challenges the trainee.
    static Ref<common_data::FormationCharacterData> FindChallenger(const common_data::TrainingProgressData& progress);

protected:
    Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken token) override;
    Task<> TellAsync(CancellationToken token) override;
};

// Plays a story over the board, and then leads to the next page. The header shows the name of the event.
class TrainingStoryPageBase : public TrainingTellingPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
    Task<> GoOnAsync() override;
    void HideEvent();
    Task<> UpdateHeaderUIOnPreOpenAsync(CancellationToken token) override;
    Task<> UpdateHeaderUIOnAfterFadeInAsync(CancellationToken token) override;

    virtual Optional<common_data::TrainingEventAdvData> Event() const { return {}; }
    virtual std::string StoryName() const { return Event()->advDataFileName; }
    virtual adv::TessaroAdvOptions StoryOptions() const;
    virtual void OnChosen(int64_t) {}
};

class TrainingEventAdvAdviceCharacterPage : public TrainingStoryPageBase {
protected:
    Task<PageResult> OnAfterFadeIn() override;
    std::string StoryName() const override;
    adv::TessaroAdvOptions StoryOptions() const override;
};

// A normal story. After it the screen stays covered until the server has sent the result.
class TrainingEventAdvOrnStandardPage : public TrainingStoryPageBase {
protected:
    Optional<common_data::TrainingEventAdvData> Event() const override;
    adv::TessaroAdvOptions StoryOptions() const override;
    void OnChosen(int64_t choiceId) override;
};

// A story for which a character comes to the trainee on the board. The board is dark meanwhile.
class TrainingEventAdvCinematicCropPage : public TrainingEventAdvOrnStandardPage {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<> GoOnAsync() override;
    adv::TessaroAdvOptions StoryOptions() const override;

private:
    ScopedHold darkness;
};

// The trainee explains the goal of the section.
class TrainingSectionGoalPage : public TrainingStoryPageBase {
protected:
    Task<> PlayMusicAsync(CancellationToken token) override;
    Optional<common_data::TrainingEventAdvData> Event() const override;
    adv::TessaroAdvOptions StoryOptions() const override;
    Task<> GoOnAsync() override;
};

}  // namespace engine_core::pages
