#pragma once

#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// A section of a training with its goal, and whether the player has reached it.
class TrainingSectionScrollItem : public common_ui::ScrollItemBase<common_data::TrainingSectionData> {
public:
    // If this is off, only the goal is shown.
    bool showsStatus = true;
    Link<OrnTextUI> currentGoalDescriptionText;
    // The section's state decides which of these marks is shown.
    Link<SceneObject> beforeStartMark;
    Link<SceneObject> progressingMark;
    Link<SceneObject> endSuccessMark;
    Link<SceneObject> endFailMark;
    // The road that leads from row to row.
    Maybe<SceneObject> way;

    // Lets the flag wave once.
    void Wave();

protected:
    // Shows the section. If it ends while the player is watching, its mark appears with an animation.
    void SetDataProtected(const common_data::TrainingSectionData& section, CancellationToken rxToken) override;

private:
    Optional<int32_t> shownIndex;
};
class TrainingSectionScroll
    : public common_ui::SelectablePoolScrollGridBase<TrainingSectionScrollItem, common_data::TrainingSectionData> {};

// The number of successful sections, and of all sections.
class TrainingScenarioProgressUI : public Component {
public:
    Link<TrainingSectionScroll> sectionScroll;
    Link<OrnTextUI> progressText;
    // Whether the list begins at the bottom.
    bool isClimbing = false;

    void SetData(List<common_data::TrainingSectionData> sections);
    // Updates the list with the latest data. It isn't updated by itself, so that a result doesn't appear too early.
    void SetLatestDataToScroll();
    // The same, and then shows how this section ends, and changes the number.
    Task<> RevealAsync(common_data::TrainingSectionData ended, std::function<bool()> wantsSkip,
                       CancellationToken token);

private:
    void ShowCount(int64_t successes);

    List<common_data::TrainingSectionData> latestSectionDataList;
};

// Shows the goal for the next turns. It closes when the player touches "next".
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
    RenewableSource transition;  // a new opening or closing cancels the old one
};

}  // namespace engine_core::pages
