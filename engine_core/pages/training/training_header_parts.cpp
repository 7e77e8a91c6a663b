#include "engine_core/pages/training/training_header_parts.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/training_event_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

COMPONENT(TrainingTurnCounterUI, turnGaugeImage, remainingTurnCountText, turnGaugeFillDuration)
COMPONENT(TrainingEventAdvCaptionUI, eventNameText, causePlainCharacterIconUI, causeSceneCardIconUI)

namespace {

float TurnGaugeFillAmount(int64_t remainingTurnCount, int64_t maxTurnCount) {
    if (remainingTurnCount < 1 || maxTurnCount < 1) return 0;
    return static_cast<float>(remainingTurnCount) / static_cast<float>(maxTurnCount);
}

}  // namespace

void TrainingTurnCounterUI::SetDataSoon(int64_t remainingTurnCount, int64_t maxTurnCount) {
    remainingTurnCountText->SetNumber(remainingTurnCount);
    turnGaugeImage->SetFillAmount(TurnGaugeFillAmount(remainingTurnCount, maxTurnCount));
}

Task<> TrainingTurnCounterUI::SetDataAsync(int64_t remainingTurnCount, int64_t maxTurnCount, CancellationToken token) {
    remainingTurnCountText->SetNumber(remainingTurnCount);
    Ref<Image> gauge = turnGaugeImage.Get();
    co_await tweens::To<float>(
        gauge.get(), [gauge] { return gauge->FillAmount(); }, [gauge](float amount) { gauge->SetFillAmount(amount); },
        TurnGaugeFillAmount(remainingTurnCount, maxTurnCount), turnGaugeFillDuration)
        ->Wait(std::move(token));
}

Task<> TrainingEventAdvCaptionUI::SetDataAsync(common_data::TrainingEventAdvData event, CancellationToken token) {
    auto character = event.GetCauseCharacter();
    auto sceneCard = event.GetCauseSceneCard();
    eventNameText->SetText(event.eventName);
    causePlainCharacterIconUI->Owner().SetActive(bool(character));
    causeSceneCardIconUI->Owner().SetActive(bool(sceneCard));
    if (character) {
        causePlainCharacterIconUI->SetLayoutType(common_ui::PlainCharacterIconLayoutType::OnlyMain);
        co_await causePlainCharacterIconUI->SetDataAsync(character, token);
    }
    if (sceneCard) {
        causeSceneCardIconUI->SetLayoutType(common_ui::SceneCardIconLayoutType::OnlyMain);
        co_await causeSceneCardIconUI->SetDataAsync(sceneCard, token);
    }
}

}  // namespace engine_core::pages
