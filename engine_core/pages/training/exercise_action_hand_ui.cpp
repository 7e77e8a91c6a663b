#include "engine_core/pages/training/exercise_action_hand_ui.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

using common_data::ExerciseActionHandCardData;
using common_ui::LabelBadgeType;
using common_ui::UITransitionAnimator;

COMPONENT(ExerciseJoinSupporterListItemUI, characterIconUI, sceneCardIconUI, trainingCharacterEffect)
COMPONENT(ExerciseActionHandCardUI, cardUI, labelBadgeUI, joinSupporters, diceCountText, specialMark)
COMPONENT(ExerciseActionHandUI, choice, handCards)

void ExerciseJoinSupporterListItemUI::OnCreated() {
    characterIconUI->SetLayoutType(common_ui::PlainCharacterIconLayoutType::OnlyMain);
    sceneCardIconUI->SetLayoutType(common_ui::SceneCardIconLayoutType::OnlyMain);
}

Task<> ExerciseJoinSupporterListItemUI::SetDataAsync(Ref<common_data::UserPlainCharacterData> character, bool isTrainee,
                                                     CancellationToken token) {
    constexpr int64_t BonusLevel = 100;
    characterIconUI->Owner().SetActive(true);
    sceneCardIconUI->Owner().SetActive(false);
    trainingCharacterEffect->SetActive(isTrainee && character->CurrentLevel().Value() >= BonusLevel);
    co_await characterIconUI->SetDataAsync(character, std::move(token));
}

Task<> ExerciseJoinSupporterListItemUI::SetDataAsync(Ref<common_data::UserSceneCardData> sceneCard,
                                                     CancellationToken token) {
    characterIconUI->Owner().SetActive(false);
    sceneCardIconUI->Owner().SetActive(true);
    trainingCharacterEffect->SetActive(false);
    co_await sceneCardIconUI->SetDataAsync(sceneCard, std::move(token));
}

Task<> ExerciseActionHandCardUI::SetDataAsync(ExerciseActionHandCardData card, int64_t fixedDiceCount,
                                              CancellationToken token) {
    data = std::move(card);
    specialMark->SetActive(data.isSpecialCard);
    if (data.expectedResultData) {
        auto badges = List<LabelBadgeType>::Empty();
        if (data.expectedResultData->isCoach) badges.Add(LabelBadgeType::ExerciseCoach);
        if (data.expectedResultData->isSuperCoach) badges.Add(LabelBadgeType::ExerciseSuperCoach);
        bool isOfPiece = data.cardData && data.cardData->MasterData().Row().ExerciseCardSourceType() ==
                                              master_data::ExerciseCardSourceType::Piece;
        if (isOfPiece) badges.Add(LabelBadgeType::ExercisePieceEffect);
        labelBadgeUI->SetLabelBadge(badges);
    }
    SetDiceCount(fixedDiceCount);

    List<Task<>> pictures = List<Task<>>::Empty();
    if (data.cardData) pictures.Add(cardUI->SetDataAsync(*data.cardData));
    int32_t place = 0;
    auto join = [&](const auto&... who) {
        if (place < joinSupporters.Count()) pictures.Add(joinSupporters[place++]->SetDataAsync(who..., token));
    };
    if (data.joinTrainingCharacterData) join(data.joinTrainingCharacterData, true);
    for (const auto& character : data.joinSupportCharacterDataList) join(character, false);
    for (const auto& sceneCard : data.joinSupportSceneCardDataList) join(sceneCard);
    for (int32_t i = 0; i < joinSupporters.Count(); ++i) joinSupporters[i]->Owner().SetActive(i < place);
    co_await WhenAll(std::move(pictures));
}

void ExerciseActionHandCardUI::SetDiceCount(int64_t count) {
    diceCountText->Owner().Parent()->SetActive(count != 0);
    diceCountText->SetNumber(count);
}

void ExerciseActionHandCardUI::OnPointerDown(PointerEvent& event) {
    wasHeld = false;
    TrainingChoiceItemUI::OnPointerDown(event);
}

void ExerciseActionHandCardUI::OnPointerClick(PointerEvent& event) {
    if (!wasHeld) TrainingChoiceItemUI::OnPointerClick(event);
}

void ExerciseActionHandCardUI::OnTriggerLongTap() {
    wasHeld = true;
    TrainingChoiceItemUI::OnTriggerLongTap();
}

void ExerciseActionHandUI::OnCreated() {
    choice->OnTouch().Subscribe(*this, [this](int32_t place) { Touch(place); });
    for (int32_t place = 0; place < handCards.Count(); ++place) {
        OnHold(handCards[place], [this, place] {
            Focus(place);
            requestedDetail.Send(handCards[place]->LatestData());
        });
    }
}

Task<> ExerciseActionHandUI::PrepareOpenAsync(const common_data::ExerciseActionHandData& hand, int64_t fixedDiceCount,
                                              CancellationToken token) {
    count = std::min(hand.handCardDataList.Count(), handCards.Count());
    List<Task<>> pictures = List<Task<>>::Empty();
    for (int32_t place = 0; place < count; ++place) {
        pictures.Add(handCards[place]->SetDataAsync(hand.handCardDataList[place], fixedDiceCount, token));
    }
    return WhenAll(std::move(pictures));
}

Task<> ExerciseActionHandUI::OpenAsync(CancellationToken token, bool wantSkipVfxPhase) {
    Owner().SetActive(true);
    choice->Open(count);
    co_await Get<UITransitionAnimator>()->OpenAsync(std::move(token), {.wantSkipVfxPhase = wantSkipVfxPhase});
}

Task<> ExerciseActionHandUI::CloseAsync(std::function<void()> showDiceRoll, CancellationToken token) {
    constexpr int64_t PauseMilliseconds = 100;
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    co_await Get<UITransitionAnimator>()->CloseAsync(token);
    co_await Delay(PauseMilliseconds, token);
    if (showDiceRoll) showDiceRoll();
}

void ExerciseActionHandUI::SetDiceCount(int64_t diceCount) {
    for (const auto& card : handCards) card->SetDiceCount(diceCount);
}

Optional<ExerciseActionHandCardData> ExerciseActionHandUI::CurrentFocusHandCard() const {
    int32_t place = choice->FocusedPlace();
    return place == TrainingChoiceUI::None ? Optional<Card>() : handCards[place]->LatestData();
}

void ExerciseActionHandUI::Touch(int32_t place) {
    if (place != choice->FocusedPlace()) return Focus(place);
    requested.Send(handCards[place]->LatestData());
    Detach(choice->TakeAsync(place, DestroyToken()));
}

void ExerciseActionHandUI::Focus(int32_t place) {
    if (place == choice->FocusedPlace()) return;
    choice->Focus(place);
    focused.Send(handCards[place]->LatestData());
}

}  // namespace engine_core::pages
