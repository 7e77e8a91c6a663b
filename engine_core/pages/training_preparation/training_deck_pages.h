#pragma once

#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace engine_core::pages {

// The player's decks of one kind, a page each, of which he takes the shown one along. What he has changed is saved when
// he turns the page or leaves. A deck that no training takes can't be saved: he is asked whether to give the changes
// up.
class TrainingDeckPageBase : public PageBase<TrainingPreparationPageManager> {
protected:
    using Deck = common_data::UserTrainingDeckData;

    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override { return !choices.AreAny() && Chosen()->IsChanged() && !CanBeSaved(*Chosen()); }

    virtual const List<Ref<Deck>>& Decks() const = 0;
    // The chosen deck. The manager keeps it.
    virtual Ref<Deck>& Chosen() const = 0;
    virtual bool CanBeSaved(const Deck&) const { return true; }
    virtual bool CanGoOn() const { return true; }
    virtual Task<> GoOn(CancellationToken token) = 0;

    Link<common_ui::TrainingDeckEditScroll> decks;
    Link<common_ui::CommonButton> nextButton;
    // Why he can't go on.
    Maybe<OrnTextUI> incompleteText;
    Link<common_ui::CommonButton> skillsButton;

private:
    // False if the server doesn't take it: he has been told why, and the changes stay.
    static Task<bool> Save(Ref<Deck> deck, bool isSelected, CancellationToken token);
    void ShowDecks();
    void ShowWhetherComplete();
    Task<> TurnTo(int32_t page, CancellationToken token);
    // Opens a page on which the player chooses something for a place.
    Task<> Choose(common_ui::TrainingDeckPlace place, CancellationToken token);

    // The changes come along and back.
    Holds choices;
    bool wasRefused = false;  // the deck, since the page opened
};

// The trainee's supporters.
class MainDeckSelectionDeckPage : public TrainingDeckPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    const List<Ref<Deck>>& Decks() const override;
    Ref<Deck>& Chosen() const override { return Manager()->mainDeck; }
    bool CanBeSaved(const Deck& deck) const override;
    bool CanGoOn() const override;
    Task<> GoOn(CancellationToken token) override { return Manager()->DecideSupportMainAndFriendDeckAsync(token); }

private:
    Link<common_ui::CommonButton> cardHandsButton;
    Link<common_ui::CommonButton> rewardSkillsButton;
};

// The trainee's equipment. It may be nothing.
class BoosterDeckSelectionDeckPage : public TrainingDeckPageBase {
protected:
    const List<Ref<Deck>>& Decks() const override;
    Ref<Deck>& Chosen() const override { return Manager()->boosterDeck; }
    Task<> GoOn(CancellationToken token) override { return Manager()->DecideSupportBoosterDeckAsync(token); }
};

}  // namespace engine_core::pages
