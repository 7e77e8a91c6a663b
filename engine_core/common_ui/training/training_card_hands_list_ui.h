#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/training/training_hand_rows.h"

namespace engine_core::common_ui {

class UITransitionAnimator;

// A row about a hand of cards: an example, the condition for completing it, and its effect.
class TrainingCardHandsScrollItem : public ScrollItemBase<TrainingHandRow> {
public:
    List<Link<TrainingCardUI>> cards;
    // Silhouettes that stand for different people.
    List<Ref<Sprite>> silhouettes;
    Link<OrnTextUI> handsNameText;
    Link<OrnTextUI> conditionText;
    Link<OrnTextUI> effectText;
    // Whether cards have names. They need to be large enough.
    bool namesCards = false;

protected:
    void SetDataProtected(const TrainingHandRow& row, CancellationToken rxToken) override;

private:
    void ShowCard(const TrainingHandCard& card, TrainingCardUI& ui) const;
};

class TrainingCardHandsScroll : public SelectablePoolScrollGridBase<TrainingCardHandsScrollItem, TrainingHandRow> {};

// Opens a window about a hand, with large cards.
Task<> ShowHand(TrainingHandRow hand, CancellationToken token);

// A list of all hands that slides over the board when its bookmark is touched.
class TrainingCardHandsListUI : public Component, public TapTarget {
public:
    Link<CommonButton> bookmarkButton;
    Link<UITransitionAnimator> panel;
    Link<TrainingCardHandsScroll> hands;

    // Characters whose cards are in play.
    void SetCharacters(List<int64_t> characterMIds) { characters = std::move(characterMIds); }
    bool IsOpen() const;
    Task<> OpenAsync(CancellationToken token);
    Task<> CloseAsync(CancellationToken token);

protected:
    void OnCreated() override;

private:
    List<int64_t> characters = List<int64_t>::Empty();
};

}  // namespace engine_core::common_ui
