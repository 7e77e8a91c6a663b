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
    // Around a trainee who has reached his bonus of level 100.
    Link<SceneObject> trainingCharacterEffect;

    Task<> SetDataAsync(Ref<common_data::UserPlainCharacterData> character, bool isTrainee, CancellationToken token);
    Task<> SetDataAsync(Ref<common_data::UserSceneCardData> sceneCard, CancellationToken token);

protected:
    void OnCreated() override;
};

// A card of a hand from which the player chooses an exercise.
class ExerciseActionHandCardUI : public TrainingChoiceItemUI {
public:
    Link<common_ui::TrainingCardUI> cardUI;
    Link<common_ui::LabelBadgeUI> labelBadgeUI;
    // The trainee, then his supporters, then scene cards; as many as there is room for.
    List<Link<ExerciseJoinSupporterListItemUI>> joinSupporters;
    Link<OrnTextUI> diceCountText;
    Link<SceneObject> specialMark;

    // A card that brings no dice shows none.
    Task<> SetDataAsync(common_data::ExerciseActionHandCardData card, int64_t fixedDiceCount, CancellationToken token);
    void SetDiceCount(int64_t count);
    const common_data::ExerciseActionHandCardData& LatestData() const { return data; }

    // A card that was held isn't taken when the finger lets go.
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnTriggerLongTap() override;

private:
    common_data::ExerciseActionHandCardData data;
    bool wasHeld = false;
};

// A hand to choose an exercise from: the first touch looks at a card, the second takes it, and holding one asks for all
// about it.
class ExerciseActionHandUI : public Component, public common_ui::TapTarget {
public:
    using Card = common_data::ExerciseActionHandCardData;

    Link<TrainingChoiceUI> choice;
    // The cards of this hand.
    List<Link<ExerciseActionHandCardUI>> handCards;

    // Returns when all pictures are there. `fixedDiceCount` replaces the number on each card, unless it is 0.
    Task<> PrepareOpenAsync(const common_data::ExerciseActionHandData& hand, int64_t fixedDiceCount,
                            CancellationToken token);
    Task<> OpenAsync(CancellationToken token, bool wantSkipVfxPhase = false);
    // No touch counts until `showDiceRoll` has been called.
    Task<> CloseAsync(std::function<void()> showDiceRoll, CancellationToken token);
    void SetDiceCount(int64_t count);
    void ResetFocus() { choice->Focus(TrainingChoiceUI::None); }

    // The card that has the focus; no value if none has.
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
