#pragma once

#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace engine_core::pages {

// The player's decks of one kind, with a page for each. The visible one is used for the training. Changes are saved
// when the player turns to another deck or leaves. Invalid decks can't be saved, so he is asked whether to discard his
// changes.
class TrainingDeckPageBase : public PageBase<TrainingPreparationPageManager> {
protected:
    using Deck = common_data::UserTrainingDeckData;

    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override { return !choices.AreAny() && Chosen()->IsChanged() && !CanBeSaved(*Chosen()); }

    virtual const List<Ref<Deck>>& Decks() const = 0;
    // The chosen deck, which the manager keeps.
    virtual Ref<Deck>& Chosen() const = 0;
    virtual bool CanBeSaved(const Deck&) const { return true; }
    virtual bool CanGoOn() const { return true; }
    virtual Task<> GoOn(CancellationToken token) = 0;

    Link<common_ui::TrainingDeckEditScroll> decks;
    Link<common_ui::CommonButton> nextButton;
    // The reason why the player can't continue.
    Maybe<OrnTextUI> incompleteText;
    Link<common_ui::CommonButton> skillsButton;

private:
    // Saves the deck. False if the server refuses it: the player has been told why, and his changes are kept.
    static Task<bool> Save(Ref<Deck> deck, bool isSelected, CancellationToken token);
    void ShowDecks();
    void ShowWhetherComplete();
    Task<> TurnTo(int32_t page, CancellationToken token);
    // Opens a page on which the player chooses something for a place.
    Task<> Choose(common_ui::TrainingDeckPlace place, CancellationToken token);

    // The changes stay, because the player takes them along to the other page and back.
    Holds choices;
    bool wasRefused = false;  // whether the server has refused the deck since the page was opened
};

// The deck with the trainee's supporters.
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

// The deck with the trainee's equipment. It may be empty.
class BoosterDeckSelectionDeckPage : public TrainingDeckPageBase {
protected:
    const List<Ref<Deck>>& Decks() const override;
    Ref<Deck>& Chosen() const override { return Manager()->boosterDeck; }
    Task<> GoOn(CancellationToken token) override { return Manager()->DecideSupportBoosterDeckAsync(token); }
};

}  // namespace engine_core::pages
