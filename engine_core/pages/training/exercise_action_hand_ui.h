#pragma once

#include "engine_core/common_data/training/exercise_action_hand_data.h"
#include "engine_core/pages/training/training_choice_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {
class LabelBadgeUI;
class TrainingCardUI;
class UserPlainCharacterIconUI;
class UserSceneCardIconUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// A character, a scene card or a piece of equipment that joins an exercise.
class ExerciseJoinSupporterListItemUI : public Component {
public:
    Link<common_ui::UserPlainCharacterIconUI> characterIconUI;
    Link<common_ui::UserSceneCardIconUI> sceneCardIconUI;
    // An effect around the trainee when he has reached level 100 and gets the bonus for it.
    Link<SceneObject> trainingCharacterEffect;

    Task<> SetDataAsync(Ref<common_data::UserPlainCharacterData> character, bool isTrainee, CancellationToken token);
    Task<> SetDataAsync(Ref<common_data::UserSceneCardData> sceneCard, CancellationToken token);

protected:
    void OnCreated() override;
};

// A card of the hand, when the player chooses an exercise.
class ExerciseActionHandCardUI : public TrainingChoiceItemUI {
public:
    Link<common_ui::TrainingCardUI> cardUI;
    Link<common_ui::LabelBadgeUI> labelBadgeUI;
    // The trainee, his supporters and the scene cards who join. If there isn't enough room, the last ones are left out.
    List<Link<ExerciseJoinSupporterListItemUI>> joinSupporters;
    Link<OrnTextUI> diceCountText;
    Link<SceneObject> specialMark;

    // Shows a card. The number of dice is hidden if the card has none.
    Task<> SetDataAsync(common_data::ExerciseActionHandCardData card, int64_t fixedDiceCount, CancellationToken token);
    void SetDiceCount(int64_t count);
    const common_data::ExerciseActionHandCardData& LatestData() const { return data; }

    // After a long touch, the card isn't chosen when the finger is lifted.
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnTriggerLongTap() override;

private:
    common_data::ExerciseActionHandCardData data;
    bool wasHeld = false;
};

// Lets the player choose an exercise from his hand. The first touch selects a card, and a second touch confirms it. A
// long touch opens the card's details.
class ExerciseActionHandUI : public Component, public common_ui::TapTarget {
public:
    using Card = common_data::ExerciseActionHandCardData;

    Link<TrainingChoiceUI> choice;
    // The cards of this hand.
    List<Link<ExerciseActionHandCardUI>> handCards;

    // Loads the hand. Returns when all pictures are there. If `fixedDiceCount` isn't 0, it is shown on each card in
    // place of the card's own number.
    Task<> PrepareOpenAsync(const common_data::ExerciseActionHandData& hand, int64_t fixedDiceCount,
                            CancellationToken token);
    Task<> OpenAsync(CancellationToken token, bool wantSkipVfxPhase = false);
    // Closes the hand. The player can't choose anything until `showDiceRoll` has been called.
    Task<> CloseAsync(std::function<void()> showDiceRoll, CancellationToken token);
    void SetDiceCount(int64_t count);
    void ResetFocus() { choice->Focus(TrainingChoiceUI::None); }

    // The selected card; no value if none is selected.
    Optional<Card> CurrentFocusHandCard() const;
    Stream<Card> OnFocus() const { return focused.Of(*this); }
    Stream<Card> OnRequestAction() const { return requested.Of(*this); }
    Stream<Card> OnRequestOpenDetail() const { return requestedDetail.Of(*this); }

protected:
    void OnCreated() override;

private:
    void Touch(int32_t place);
    void Focus(int32_t place);

    int32_t count = 0;
    ComponentEvent<Card> focused;
    ComponentEvent<Card> requested;
    ComponentEvent<Card> requestedDetail;
};

}  // namespace engine_core::pages
