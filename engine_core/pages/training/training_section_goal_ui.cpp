#include "engine_core/pages/training/training_section_goal_ui.h"

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::pages {

using common_data::TrainingSectionData;
using common_ui::UITransitionAnimator;
using State = common_data::TrainingSectionProgressStateType;

COMPONENT(TrainingSectionScrollItem, showsStatus, currentGoalDescriptionText, beforeStartMark, progressingMark,
          endSuccessMark, endFailMark)
COMPONENT(TrainingSectionScroll)
COMPONENT(TrainingScenarioProgressUI, sectionScroll, progressText)
COMPONENT(TrainingSectionGoalUI, nextButton, remainingTurnCountText, trainingSectionScrollItem)

void TrainingSectionScrollItem::SetDataProtected(const TrainingSectionData& section, CancellationToken) {
    currentGoalDescriptionText->SetText(section.sectionGoalDescription);
    auto show = [&](const Link<SceneObject>& mark, State state) {
        mark->SetActive(showsStatus && section.currentProgressStateType == state);
    };
    show(beforeStartMark, State::BeforeStart);
    show(progressingMark, State::Progressing);
    show(endSuccessMark, State::EndSuccess);
    show(endFailMark, State::EndFail);
}

void TrainingScenarioProgressUI::SetData(List<TrainingSectionData> sections) {
    int64_t successes = std::ranges::count_if(sections, &TrainingSectionData::IsEndSuccess);
    progressText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(successes, sections.Count()));
    latestSectionDataList = std::move(sections);
}

void TrainingScenarioProgressUI::SetLatestDataToScroll() {
    if (!latestSectionDataList.IsAbsent()) sectionScroll->SetItemDataList(latestSectionDataList);
}

void TrainingSectionGoalUI::OnCreated() {
    OnTap(nextButton, [this] { Detach(CloseAsync(DestroyToken())); });
}

Task<> TrainingSectionGoalUI::OpenAsync(TrainingSectionData section, CancellationToken token) {
    CancellationToken run = transition.Renew(token);
    Owner().SetActive(true);
    remainingTurnCountText->SetNumber(section.remainingTurnCountWithoutAllExtra);
    trainingSectionScrollItem->SetData(section);
    co_await Get<UITransitionAnimator>()->OpenAsync(std::move(run));
}

Task<> TrainingSectionGoalUI::OpenAndWaitCloseAsync(TrainingSectionData section, CancellationToken token) {
    Detach(OpenAsync(std::move(section), token));
    co_await WaitUntil([this] { return !Owner().IsActiveInHierarchy(); }, std::move(token));
}

Task<> TrainingSectionGoalUI::CloseAsync(CancellationToken token, bool wantSkipVfxPhase) {
    if (!Owner().IsActiveSelf()) co_return;
    CancellationToken run = transition.Renew(token);
    co_await Get<UITransitionAnimator>()->CloseAsync(std::move(run), {.wantSkipVfxPhase = wantSkipVfxPhase});
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
