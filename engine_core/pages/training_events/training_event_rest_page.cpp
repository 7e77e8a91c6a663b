#include "engine_core/pages/training_events/training_event_rest_page.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_events/roulette_animation_ui.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "engine_core/skeletons/character_skeletons.h"
#include "engine_core/utilities/async_task_utility.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

using common_ui::TrainingPace;
using skeletons::SkeletonCharacterAnimationType;
using utilities::AsyncTaskUtility;

COMPONENT(RestRateRouletteUI, rouletteAnimationUI, resultNameText, transition)
COMPONENT(TrainingEventRestPage, rateRouletteUI, trainee, nextButton, characterPunchTime, rouletteFirstRollTime,
          characterReactionTime, rouletteFirstAfterStopDelayTime)

RestOutcomes RestOutcomes::Find(int64_t trainingScenarioMId, int64_t trainingEventMId) {
    constexpr int64_t rest = 1;
    RestOutcomes found;
    // Each row of the table is a part of the wheel.
    std::vector<std::pair<int64_t, int32_t>> counts;
    for (const auto& row : Tables().TrainingRouletteDisplayMaster().Values()) {
        if (row.mTrainingScenarioId != trainingScenarioMId || row.type != rest) continue;
        if (row.targetValue == trainingEventMId && found.nameIndex < 0) found.nameIndex = found.names.Count();
        found.names.Add(common_data::ServerText(row.name));
        auto known = std::ranges::find(counts, row.targetValue, &std::pair<int64_t, int32_t>::first);
        if (known == counts.end()) known = counts.insert(counts.end(), {row.targetValue, 0});
        ++known->second;
    }
    std::ranges::stable_sort(counts, std::greater(), &std::pair<int64_t, int32_t>::second);
    auto place = std::ranges::find(counts, trainingEventMId, &std::pair<int64_t, int32_t>::first);
    if (place != counts.end()) found.rank = static_cast<int32_t>(place - counts.begin());
    return found;
}

bool RestOutcomes::IsLeftToWheel(const common_data::TrainingProgressData& progress) {
    const auto& event = progress.eventData;
    if (event.currentEventType != common_data::TrainingEventType::Rest) return false;
    auto row = Tables().TrainingEventMaster().FindData(event.trainingEventMId);
    return row && row->scenarioNumber.empty() &&
           Find(progress.subActionData.scenarioId, event.trainingEventMId).nameIndex >= 0;
}

// The wheel ----------------------------------------------------------------------------------------

Task<> RestRateRouletteUI::OpenAsync(RestOutcomes outcomes, TrainingPace pace, CancellationToken token) {
    shown = std::move(outcomes);
    resultNameText->SetText("");
    rouletteAnimationUI->BuildItems(
        shown.names.Count(),
        [this](int32_t i, SceneObject& row) { row.GetInChildren<OrnTextUI>()->SetText(shown.names[i]); }, 1);
    co_await transition->OpenAsync(token, {.wantSkipVfxPhase = pace.shouldSkipVfxPhase(), .speed = pace.vfxSpeed()});
}

void RestRateRouletteUI::StartRoll() {
    rouletteAnimationUI->Play();
}

Task<> RestRateRouletteUI::StopRollAsync(TrainingPace pace, CancellationToken token) {
    constexpr float seconds = 0.35f, tooLarge = 1.5f;
    rouletteAnimationUI->StopNow(shown.nameIndex);
    bool isKnown = shown.nameIndex >= 0;
    resultNameText->SetText(isKnown ? shown.names[shown.nameIndex] : "");
    resultNameText->GetTransform().SetLocalScale({tooLarge, tooLarge, 1});
    co_await tweens::Scale(resultNameText->GetTransform(), {1, 1, 1}, seconds / std::max(0.0001f, pace.vfxSpeed()))
        ->SetEase(Ease::OutBack)
        .Wait(token);
}

Task<> RestRateRouletteUI::CloseAsync(TrainingPace pace, CancellationToken token) {
    return transition->CloseAsync(std::move(token), {.speed = pace.vfxSpeed()});
}

// The page -----------------------------------------------------------------------------------------

Task<PageResult> TrainingEventRestPage::OnPreOpen() {
    isHurried = false;
    HideRunUI(DestroyToken());
    OnTap(nextButton, [this] { isHurried = true; });
    trainee->FadeOutSoon();
    return TrainingTellingPageBase::OnPreOpen();
}

Task<> TrainingEventRestPage::TellAsync(CancellationToken token) {
    using enum SkeletonCharacterAnimationType;
    constexpr float fadeSeconds = 0.2f;
    const common_data::TrainingProgressData& progress = *Arguments().progress;
    TrainingPace pace = RootPageManager()->Pace();
    auto wantsSkip = [this, pace] { return pace.shouldSkipVfxPhase() || isHurried; };
    RestOutcomes outcomes = RestOutcomes::Find(progress.subActionData.scenarioId, progress.eventData.trainingEventMId);

    co_await trainee->SetDataAsync(progress.trainingDeckData.trainee->CharacterData()->Row(),
                                   skeletons::CharacterDirection::Right, 0, token);
    trainee->SetAnimationTimeScale(pace.vfxSpeed());
    trainee->PlayAnimation(pointing, true);
    // Loading him has made him visible.
    trainee->FadeOutSoon();
    Detach(trainee->FadeInAsync(fadeSeconds, token));
    co_await rateRouletteUI->OpenAsync(outcomes, pace, token);
    if (!wantsSkip()) rateRouletteUI->StartRoll();
    co_await AsyncTaskUtility::DelaySeconds(characterPunchTime, pace.vfxSpeed, wantsSkip, token);
    trainee->PlayAnimation(sugoroku_shoot, false);
    co_await AsyncTaskUtility::DelaySeconds(rouletteFirstRollTime, pace.vfxSpeed, wantsSkip, token);
    co_await rateRouletteUI->StopRollAsync(pace, token);
    // The trainee is happy about rare results.
    bool isRare = outcomes.rank == 1 || outcomes.rank == 2;
    trainee->PlayAnimation(isRare ? sugoroku_double_pump : sugoroku_idle, false);
    co_await AsyncTaskUtility::DelaySeconds(characterReactionTime, pace.vfxSpeed, wantsSkip, token);
    co_await AsyncTaskUtility::DelaySeconds(rouletteFirstAfterStopDelayTime, pace.vfxSpeed, token);
    co_await rateRouletteUI->CloseAsync(pace, token);
}

Task<> TrainingEventRestPage::GoOnAsync() {
    return RootPageManager()->EndEventAdvAsync(adv::TessaroAdvManager::NoChoice);
}

}  // namespace engine_core::pages
