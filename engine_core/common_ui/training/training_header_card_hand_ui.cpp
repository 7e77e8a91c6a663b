/*
 * Runs the panel with the player's hand: it shows the cards, names the hands they complete and
 * opens the windows that explain them. OnTrainingCardSwappedAsync stores the hand that the
 * windows, the card details and the temporary swaps read later, so it has to come before them.
 * OpenAsync and Close share `isDealt`, which decides whether the cards still have to be dealt.
 */
#include "engine_core/common_ui/training/training_header_card_hand_ui.h"

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/training/training_auto_play.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/tween.h"
#include "platform/tasks/combine.h"

namespace engine_core::common_ui {

using common_data::CompletedHand;
using common_data::CompletedHands;
using common_data::ExerciseActionHandCardData;
using networking::TrainingCard;
using OpenType = TrainingCardHandsModalArgs::OpenType;

COMPONENT(TrainingHeaderCardHandUI, trainingCards, cardButtons, establishedText, informationButton, cardHandsButton,
          toggleAutoButton)

void TrainingHeaderCardHandUI::OnCreated() {
    OnTap(informationButton, [this](CancellationToken token) { return ShowCompletedHands(token); });
    OnTap(cardHandsButton, [this](CancellationToken token) { return ShowAllHands(token); });
    for (int32_t place = 0; place < cardButtons.Count(); ++place) {
        // The place is captured by value, so each button keeps its own. It is compared with the
        // cards' `index` in ShowCard, so the buttons have to be in the order of the places.
        OnHold(cardButtons[place], [this, place](CancellationToken token) { return ShowCard(place, token); });
    }
}

void TrainingHeaderCardHandUI::SetAutoPlay(Ref<TrainingAutoPlay> play) {
    // Setting the same object again must not subscribe a second time.
    if (autoPlay == play) return;
    autoPlay = std::move(play);
    toggleAutoButton->SetInteractable(!common_data::IsInTutorial());
    // The toggle is set silently so that a value coming from `autoPlay` isn't sent back to it by
    // the handler below.
    autoPlay->ExchangesCards().Subscribe(*this, [this](bool isOn) { toggleAutoButton->SetIsOnSilently(isOn); });
    OnChange(toggleAutoButton, [this](bool isOn) { autoPlay->SetExchangesCards(isOn); });
}

Task<> TrainingHeaderCardHandUI::OnTrainingCardSwappedAsync(common_data::ExerciseActionHandData newHand,
                                                            CancellationToken token) {
    hand = std::move(newHand);
    List<Task<>> loads = List<Task<>>::Empty();
    for (const ExerciseActionHandCardData& card : hand.handCardDataList) {
        // Places without card data, or without a view, are skipped.
        if (card.cardData && card.index < trainingCards.Count()) {
            loads.Add(trainingCards[card.index]->SetDataAsync(*card.cardData));
        }
    }
    // The names and frames don't wait for the pictures, which are awaited together afterwards.
    ShowHands(hand.cards);
    co_await Await(WhenAll(std::move(loads)), std::move(token));
}

Task<CompletedHands> TrainingHeaderCardHandUI::TemporarySwappedCardData(int32_t place, TrainingCard card) {
    // The swap is made in a copy. `hand` keeps the real cards, and the windows go on listing
    // those. The place has to exist both in the hand and among the views, as it isn't checked.
    List<TrainingCard> cards = hand.cards;
    cards[place] = card;
    ShowHands(cards);
    co_await trainingCards[place]->SetDataAsync(OwnedExerciseCardMinimumData(card));
    CompletedHands hands = Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllCompletedHandsByCards(cards);
    // The panel names all hands of the changed cards, but the caller gets only those that use the
    // new one. For place 2, a pair at the places 0 and 1 is dropped, and one at 1 and 2 is kept.
    hands.RemoveAll([&](const CompletedHand& completed) { return !completed.places.Contains(place); });
    co_return hands;
}

void TrainingHeaderCardHandUI::ShowHands(const List<TrainingCard>& cards) {
    CompletedHands hands = CompletedHands::Empty();
    // An empty hand isn't evaluated; the empty list then clears the text and the highlights.
    if (!cards.IsEmpty()) {
        hands = Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllCompletedHandsByCards(cards);
    }
    establishedText->SetText(HandNames(hands));
    HighlightBestHand(trainingCards, hands);
}

Task<> TrainingHeaderCardHandUI::OpenAsync(bool isDeal, CancellationToken token) {
    constexpr float SecondsBetweenCards = 0.08f;
    Owner().SetActive(true);
    // Cards that have been dealt keep their size, so activating the object is enough to show them
    // again.
    if (isDealt) co_return;
    // A scale of zero hides the cards. Without `isDeal` they stay hidden, and `isDealt` stays
    // false so that a later call can deal them.
    for (const auto& card : trainingCards) card->GetTransform().SetLocalScale({0, 0, 1});
    if (!isDeal) co_return;
    // Set before the animation is awaited, so a second call in the meantime returns instead of
    // dealing again.
    isDealt = true;
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_TrainingHandDeal");
    Ref<Sequence> deal = tweens::NewSequence(this);
    for (int32_t place = 0; place < trainingCards.Count(); ++place) {
        Ref<Tween> appear = tweens::Scale(trainingCards[place]->GetTransform(), {1, 1, 1}, 0.3f);
        appear->SetEase(Ease::OutBack);
        // The cards overlap in time: the third one starts after 0.16 seconds and ends at 0.46.
        deal->Insert(static_cast<float>(place) * SecondsBetweenCards, appear);
    }
    co_await deal->Wait(std::move(token));
}

void TrainingHeaderCardHandUI::Close(bool isReset) {
    // Without a reset, the next OpenAsync shows the cards at once, without the animation.
    if (isReset) isDealt = false;
    Owner().SetActive(false);
}

Task<> TrainingHeaderCardHandUI::ShowCompletedHands(CancellationToken token) {
    return Open<TrainingCardHandsModal>({.type = OpenType::Established, .hand = hand.cards}, std::move(token));
}

Task<> TrainingHeaderCardHandUI::ShowAllHands(CancellationToken token) {
    return Open<TrainingCardHandsModal>({.type = OpenType::TabSheets, .characters = characters}, std::move(token));
}

Task<> TrainingHeaderCardHandUI::ShowCard(int32_t place, CancellationToken token) {
    // The entry is found by its `index`, which need not be its position in the list. A place
    // without a card opens nothing.
    const auto* card = hand.handCardDataList.Find(&ExerciseActionHandCardData::index, place);
    if (card && card->cardData) co_await Open<OwnedExerciseCardDetailModal>({.firstData = card->cardData}, token);
}

}  // namespace engine_core::common_ui
