#pragma once

#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// A section of a training: what has to be reached in it, and how that went.
class TrainingSectionScrollItem : public common_ui::ScrollItemBase<common_data::TrainingSectionData> {
public:
    // Off: the goal alone.
    bool showsStatus = true;
    Link<OrnTextUI> currentGoalDescriptionText;
    // The section's state decides which of these marks is shown.
    Link<SceneObject> beforeStartMark;
    Link<SceneObject> progressingMark;
    Link<SceneObject> endSuccessMark;
    Link<SceneObject> endFailMark;
    // Winds from row to row.
    Maybe<SceneObject> way;

    // Lets the flag wave once.
    void Wave();

protected:
    // Marks with an animation play it when the section ends before the player's eyes.
    void SetDataProtected(const common_data::TrainingSectionData& section, CancellationToken rxToken) override;

private:
    Optional<int32_t> shownIndex;
};
class TrainingSectionScroll
    : public common_ui::SelectablePoolScrollGridBase<TrainingSectionScrollItem, common_data::TrainingSectionData> {};

// The number of successful sections, and of all.
class TrainingScenarioProgressUI : public Component {
public:
    Link<TrainingSectionScroll> sectionScroll;
    Link<OrnTextUI> progressText;
    // The first section lies lowest.
    bool isClimbing = false;

    void SetData(List<common_data::TrainingSectionData> sections);
    // The list shows the latest data only from here on: a result is revealed when its time has come.
    void SetLatestDataToScroll();
    // The same, and then shows how one section ends and changes the number.
    Task<> RevealAsync(common_data::TrainingSectionData ended, std::function<bool()> wantsSkip,
                       CancellationToken token);

private:
    void ShowCount(int64_t successes);

    List<common_data::TrainingSectionData> latestSectionDataList;
};

// The goal for the next turns. A touch on "next" closes it.
class TrainingSectionGoalUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> nextButton;
    Link<OrnTextUI> remainingTurnCountText;
    Link<TrainingSectionScrollItem> trainingSectionScrollItem;

    Task<> OpenAsync(common_data::TrainingSectionData section, CancellationToken token);
    Task<> OpenAndWaitCloseAsync(common_data::TrainingSectionData section, CancellationToken token);
    Task<> CloseAsync(CancellationToken token, bool wantSkipVfxPhase = false);

protected:
    void OnCreated() override;

private:
    RenewableSource transition;  // the newer of an opening and a closing ends the other
};

}  // namespace engine_core::pages
