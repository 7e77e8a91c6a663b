#pragma once

#include "engine_core/common_data/training/exercise_action_hand_data.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/common_ui/training/training_hand_views.h"

namespace engine_core::common_ui {

class CommonButton;
class CommonToggle;
class TrainingAutoPlay;

// The player's cards above the board, with the names of the hands that they complete.
class TrainingHeaderCardHandUI : public Component, public TapTarget {
public:
    List<Link<TrainingCardUI>> trainingCards;
    // A long touch on one of these buttons explains the card.
    List<Link<CommonButton>> cardButtons;
    Link<OrnTextUI> establishedText;
    // Opens the list of completed hands, and of all hands that these characters could complete.
    Link<CommonButton> informationButton;
    Link<CommonButton> cardHandsButton;
    Link<CommonToggle> toggleAutoButton;

    void SetAutoPlay(Ref<TrainingAutoPlay> play);
    // The master ids of the characters whose hands can be completed.
    void SetCharacters(List<int64_t> characterMIds) { characters = std::move(characterMIds); }
    // Shows the new hand. Returns when all pictures have been loaded.
    Task<> OnTrainingCardSwappedAsync(common_data::ExerciseActionHandData newHand, CancellationToken token);
    // Shows the hand with another card in one of its places, and returns the combos to which this card would belong.
    Task<common_data::CompletedHands> TemporarySwappedCardData(int32_t place, networking::TrainingCard card);

    // Opens the hand. With `isDeal` the cards are dealt, unless they are there already.
    Task<> OpenAsync(bool isDeal, CancellationToken token);
    // Closes the hand. With `isReset` the cards are removed, and have to be dealt again later.
    void Close(bool isReset);

protected:
    void OnCreated() override;

private:
    void ShowHands(const List<networking::TrainingCard>& cards);
    Task<> ShowCompletedHands(CancellationToken token);
    Task<> ShowAllHands(CancellationToken token);
    Task<> ShowCard(int32_t place, CancellationToken token);

    Ref<TrainingAutoPlay> autoPlay;
    List<int64_t> characters = List<int64_t>::Empty();
    common_data::ExerciseActionHandData hand;
    bool isDealt = false;
};

}  // namespace engine_core::common_ui
