#include "engine_core/pages/training/training_header_ui.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/sugoroku_board_map_ui.h"
#include "engine_core/pages/training/training_header_parts.h"
#include "engine_core/pages/training_results/training_result_windows.h"

namespace engine_core::pages {

using common_data::TrainingProgressData;
using common_ui::Open;
using common_ui::UITransitionAnimator;

COMPONENT(TrainingHeaderUI, turnCounterUI, miniMapUI, captionUI, goalButton, goalText)

void TrainingHeaderUI::OnCreated() {
    OnTap(goalButton, [this](CancellationToken token) {
        return Open<TrainingScenarioProgressModal>({progress->turnData.sectionDataList}, token);
    });
}

Task<> TrainingHeaderUI::SetTurnAsync(Ref<TrainingProgressData> newProgress, CancellationToken token) {
    SetNothing();
    bool isFirst = !progress;
    progress = std::move(newProgress);
    const auto& section = progress->turnData.currentSectionData;
    maxTurnCount = section ? section->turnCount : 0;
    remainingTurnCount = section ? section->GetDisplayRemainingTurnCount() : 0;
    if (goalButton) goalButton->Owner().SetActive(section.HasValue());
    if (goalText && section) goalText->SetText(section->sectionGoalDescription);
    turnCounterUI->Owner().SetActive(true);
    // The counter begins one turn higher, so that the player can see how it is reduced. If he continues a training, no
    // turn has passed.
    turnCounterUI->SetDataSoon(isFirst ? remainingTurnCount : std::min(remainingTurnCount + 1, maxTurnCount),
                               maxTurnCount);
    miniMapUI->Owner().SetActive(true);
    co_await miniMapUI->SetDataAsync(progress->trainingDeckData.trainee->CharacterData(),
                                     progress->boardData.sugorokuBoardData, std::move(token));
}

Task<> TrainingHeaderUI::SetEventAsync(common_data::TrainingEventAdvData event, CancellationToken token) {
    SetNothing();
    captionUI->Owner().SetActive(true);
    co_await captionUI->SetDataAsync(std::move(event), std::move(token));
}

void TrainingHeaderUI::SetNothing() {
    turnCounterUI->Owner().SetActive(false);
    miniMapUI->Owner().SetActive(false);
    captionUI->Owner().SetActive(false);
}

Task<> TrainingHeaderUI::OpenAsync(CancellationToken token) {
    Owner().SetActive(true);
    co_await Get<UITransitionAnimator>()->OpenAsync(token);
    if (turnCounterUI->Owner().IsActiveSelf()) {
        co_await turnCounterUI->SetDataAsync(remainingTurnCount, maxTurnCount, std::move(token));
    }
}

Task<> TrainingHeaderUI::HideAsync(CancellationToken token) {
    // The contents of the header aren't removed, because the next page may already have set its own.
    co_await Get<UITransitionAnimator>()->CloseAsync(std::move(token));
}

}  // namespace engine_core::pages
