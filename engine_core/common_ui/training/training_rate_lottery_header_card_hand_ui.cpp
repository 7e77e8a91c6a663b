#include "engine_core/common_ui/training/training_rate_lottery_header_card_hand_ui.h"

#include "engine_core/common_data/training/exercise_action_hand_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/training_hand_views.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/tasks/combine.h"

namespace engine_core::common_ui {

using common_data::ExerciseActionHandCardData;

COMPONENT(TrainingRateLotteryHeaderCardHandUI, trainingCards, established, establishedText, effectText)

Task<> TrainingRateLotteryHeaderCardHandUI::PrepareOpenAsync(List<ExerciseActionHandCardData> cards,
                                                             CancellationToken token) {
    for (const Link<TrainingCardUI>& card : trainingCards) card->Owner().SetActive(false);
    List<Task<>> loads = List<Task<>>::Empty();
    for (const ExerciseActionHandCardData& card : cards) {
        if (!card.cardData || card.index >= trainingCards.Count()) continue;
        trainingCards[card.index]->Owner().SetActive(true);
        trainingCards[card.index]->SetHighlight(0);
        loads.Add(trainingCards[card.index]->SetDataAsync(*card.cardData));
    }
    co_await Await(WhenAll(std::move(loads)), std::move(token));
}

Task<> TrainingRateLotteryHeaderCardHandUI::OpenAsync(TrainingPace pace, CancellationToken token) {
    established->Owner().SetActive(false);
    Owner().SetActive(true);
    co_await Get<UITransitionAnimator>()->OpenAsync(std::move(token), {.speed = pace.vfxSpeed()});
}

Task<> TrainingRateLotteryHeaderCardHandUI::CloseAsync(TrainingPace pace, CancellationToken token) {
    co_await Get<UITransitionAnimator>()->CloseAsync(std::move(token), {.speed = pace.vfxSpeed()});
    Owner().SetActive(false);
}

Task<> TrainingRateLotteryHeaderCardHandUI::OnExerciseHandComboRouletteStoppingAsync(
    common_data::ExerciseActionHandComboResultData hand, TrainingPace pace, CancellationToken token) {
    HandClass handClass = hand.completedHand.MasterObject().EstablishedAnimationType();
    for (const Link<TrainingCardUI>& card : trainingCards) card->SetHighlight(0);
    for (const ExerciseActionHandCardData& card : hand.cardsOfCompletedHand) {
        if (card.index < trainingCards.Count()) {
            trainingCards[card.index]->SetHighlight(static_cast<int64_t>(handClass));
        }
    }
    std::string effect = hand.completedHand.EffectDescription();
    if (effect.empty()) effect = hand.completedHand.Description();
    return ShowAsync(HandText(handClass, hand.completedHand.HandName()), HandText(handClass, effect), std::move(pace),
                     std::move(token));
}

Task<> TrainingRateLotteryHeaderCardHandUI::OnLastSpurtRouletteStoppingAsync(
    common_data::ExerciseLastSpurtBonusData bonus, TrainingPace pace, CancellationToken token) {
    constexpr int64_t Added = 2;
    for (const Link<TrainingCardUI>& card : trainingCards) card->SetHighlight(0);
    std::string effect = bonus.rateType == Added ? Format("+{0}%", bonus.ratePer10000 / 100)
                                                 : Format("×{0}%", (bonus.ratePer10000 + 10000) / 100);
    return ShowAsync(HandText(HandClass::Best, Texts().Training().TrainingLastspurt()),
                     HandText(HandClass::Best, effect), std::move(pace), std::move(token));
}

Task<> TrainingRateLotteryHeaderCardHandUI::ShowAsync(std::string name, std::string effect, TrainingPace pace,
                                                      CancellationToken token) {
    establishedText->SetText(std::move(name));
    effectText->SetText(std::move(effect));
    established->Owner().SetActive(true);
    co_await established->ForceOpenAsync(std::move(token), {.speed = pace.vfxSpeed()});
}

}  // namespace engine_core::common_ui
