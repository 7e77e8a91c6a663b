#pragma once

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/training_decks/training_deck_links_ui.h"
#include "engine_core/common_ui/training_decks/training_support_deck_ui.h"

namespace engine_core::common_ui {

// One of the player's decks while he prepares a training.
class TrainingDeckDraft : public Object {
public:
    TrainingDeckDraft(const Ref<common_data::UserTrainingDeckData>& deck,
                      const Ref<common_data::UserPlainCharacterData>& trainee, std::unordered_set<int64_t> boosted = {})
        : deck(deck), trainee(trainee), boosted(std::move(boosted)) {}

    const Ref<common_data::UserTrainingDeckData> deck;
    const Ref<common_data::UserPlainCharacterData> trainee;
    // The master ids of cards that are more effective in this training.
    const std::unordered_set<int64_t> boosted;

    common_data::TrainingDeckData Contents() const;
};

// A page for one deck, with buttons for actions on the whole deck. Main decks can be filled automatically. Booster
// decks show the effects of their equipment.
class TrainingDeckEditScrollItem : public ScrollItemBase<TrainingDeckDraft> {
public:
    Link<TrainingSupportDeckUI> deckUI;
    Stream<> OnDeckChanged() const { return changed.Of(*this); }

protected:
    void SetDataProtected(const Ref<TrainingDeckDraft>& draft, CancellationToken rxToken) override;

private:
    void ShowDeck();
    // Shows the effects of the equipment.
    void ShowPowers();
    Task<> Rename(std::string name, CancellationToken token);
    Task<> Clear(CancellationToken token);
    // Fills the deck with the player's best cards.
    Task<> BuildBest(CancellationToken token);
    // Fills the deck with the game's recommendation for the trainee.
    Task<> BuildRecommended(CancellationToken token);
    void Take(const Ref<TrainingDeckDraft>& draft, const common_data::TrainingDeckData& contents);

    Link<TextInput> nameField;
    Maybe<SkillScroll> skills;
    Maybe<ExerciseCardListUI> exerciseCards;
    Maybe<TrainingDeckLinksUI> linksUI;
    Link<CommonButton> clearDeckButton;
    Maybe<CommonButton> autoEditDeckButton;
    // A glow on the button for automatic filling. It is shown while a character is missing.
    Maybe<SceneObject> autoEditGleam;
    Maybe<CommonButton> autoFormDeckButton;
    ComponentEvent<> changed;
    RenewableSource pieces;
};

// The player's decks of one kind, with a page for each.
class TrainingDeckEditScroll : public BannerScrollBase<TrainingDeckEditScrollItem, TrainingDeckDraft> {};

}  // namespace engine_core::common_ui
