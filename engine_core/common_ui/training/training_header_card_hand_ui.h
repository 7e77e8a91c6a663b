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
    // Holding one explains its card.
    List<Link<CommonButton>> cardButtons;
    Link<OrnTextUI> establishedText;
    // The completed hands in full, and all that these characters could complete.
    Link<CommonButton> informationButton;
    Link<CommonButton> cardHandsButton;
    Link<CommonToggle> toggleAutoButton;

    void SetAutoPlay(Ref<TrainingAutoPlay> play);
    // Characters whose hands there are to complete; master ids.
    void SetCharacters(List<int64_t> characterMIds) { characters = std::move(characterMIds); }
    // Returns when all pictures are there.
    Task<> OnTrainingCardSwappedAsync(common_data::ExerciseActionHandData newHand, CancellationToken token);
    // Shows the hand with another card in one of its places, and returns the combos to which this card would belong.
    Task<common_data::CompletedHands> TemporarySwappedCardData(int32_t place, networking::TrainingCard card);

    // `isDeal` deals the cards, unless they lie there already.
    Task<> OpenAsync(bool isDeal, CancellationToken token);
    // The next opening after a reset has no cards until they are dealt.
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
