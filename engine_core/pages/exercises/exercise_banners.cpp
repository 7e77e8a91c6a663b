#include "engine_core/pages/exercises/exercise_banners.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/training/training_pace.h"

namespace engine_core::pages {

using common_ui::TrainingPace;
using common_ui::UITransitionAnimator;

COMPONENT(ExerciseCoachTriggeredUI)
COMPONENT(ExerciseExtraBonusTriggeredUI)
COMPONENT(ExerciseSuperCoachTriggeredUI, causeSupportSceneCardLargeImageUI)
COMPONENT(ExerciseCharacterCutInUI, portrayalUI)

Task<> ExerciseTriggeredUI::OpenAndWaitCloseAsync(TrainingPace pace, CancellationToken token) {
    if (pace.shouldSkipVfxPhase()) co_return;
    CancellationSource opening(token);
    Task<> open = OpenAsync(pace, opening.Token());
    co_await WaitUntil([&] { return open.IsDone() || pace.shouldSkipVfxPhase(); }, token);
    opening.Cancel();
    co_await Get<UITransitionAnimator>()->CloseAsync(
        token, {.wantSkipVfxPhase = pace.shouldSkipVfxPhase(), .speed = pace.vfxSpeed()});
}

Task<> ExerciseSuperCoachTriggeredUI::PrepareOpenAsync(int64_t causeSupportSceneCardMId, CancellationToken token) {
    co_await causeSupportSceneCardLargeImageUI->SetDataAsync(causeSupportSceneCardMId, token);
}

Task<> ExerciseCharacterCutInUI::PrepareOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                  CancellationToken token) {
    co_await portrayalUI->SetDataAsync(character->ImageId(), token);
}

Task<> ExerciseCharacterCutInUI::OpenAsync(TrainingPace pace, CancellationToken token) {
    return Get<UITransitionAnimator>()->OpenAsync(
        std::move(token), {.wantSkipVfxPhase = pace.shouldSkipVfxPhase(), .speed = pace.vfxSpeed()});
}

Task<> ExerciseCharacterCutInUI::CloseAsync(TrainingPace pace, CancellationToken token) {
    return Get<UITransitionAnimator>()->CloseAsync(std::move(token), {.speed = pace.vfxSpeed()});
}

}  // namespace engine_core::pages
