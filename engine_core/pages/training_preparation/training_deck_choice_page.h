#pragma once

#include "engine_core/common_data/characters/plain_character_sorter.h"
#include "engine_core/common_data/equipment/assist_equipment_sorter.h"
#include "engine_core/common_data/scene_cards/scene_card_sorter.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace engine_core::pages {

// Something that the player could put into a deck: a character, a scene card or a piece of equipment.
template <class T>
class TrainingDeckChoice : public Object {
public:
    using Thing = T;

    explicit TrainingDeckChoice(Ref<T> thing) : targetData(std::move(thing)) {}

    const Ref<T> targetData;
    List<common_ui::LabelBadgeType> labels = List<common_ui::LabelBadgeType>::Empty();
    bool canBeChosen = true;
};
using CharacterChoice = TrainingDeckChoice<common_data::UserPlainCharacterData>;
using SceneCardChoice = TrainingDeckChoice<common_data::UserSceneCardData>;
using EquipmentChoice = TrainingDeckChoice<common_data::UserAssistEquipmentData>;

template <class TIcon, class TChoice>
class TrainingDeckChoiceItem : public common_ui::ScrollItemBase<TChoice> {
public:
    Link<TIcon> iconUI;
    Link<OrnTextUI> nameText;
    Link<common_ui::LabelBadgeUI> labelBadge;

protected:
    void SetDataProtected(const Ref<TChoice>& choice, CancellationToken rxToken) override;
};
class CharacterChoiceItem : public TrainingDeckChoiceItem<common_ui::UserPlainCharacterIconUI, CharacterChoice> {};
class SceneCardChoiceItem : public TrainingDeckChoiceItem<common_ui::UserSceneCardIconUI, SceneCardChoice> {};
class EquipmentChoiceItem : public TrainingDeckChoiceItem<common_ui::UserAssistEquipmentIconUI, EquipmentChoice> {};

class CharacterChoiceScroll
    : public common_ui::SortFilterScrollBase<CharacterChoiceItem, CharacterChoice, common_data::PlainCharacterSorter> {
};
class SceneCardChoiceScroll
    : public common_ui::SortFilterScrollBase<SceneCardChoiceItem, SceneCardChoice, common_data::SceneCardSorter> {};
class EquipmentChoiceScroll
    : public common_ui::SortFilterScrollBase<EquipmentChoiceItem, EquipmentChoice, common_data::AssistEquipmentSorter> {
};

// The player chooses something for a place of the deck. At first the present one is selected. If the place is empty,
// the first possible one is, unless the list has `beginsFocused=false`. The button "decide" takes the selected one and
// returns to the page of the deck, which saves it.
template <class TScroll>
class TrainingDeckChoicePage : public PageBase<TrainingPreparationPageManager, common_ui::TrainingDeckPlace> {
protected:
    using Choice = typename TScroll::Data::element_type;
    using Thing = typename Choice::Thing;

    Task<PageResult> OnPreOpen() override;
    // The player may have changed a card on another page, for example its level.
    Task<PageResult> OnBeforeFadeIn() override;

    virtual typename TScroll::Usage Usage() const = 0;
    virtual Task<> LoadChoices(CancellationToken token) = 0;
    void SetChoices(const List<Ref<Thing>>& things);

    virtual common_data::TrainingSupportDeck& Deck() const { return Manager()->mainDeck->deck; }
    // The present members of the deck by place; null where it is empty.
    virtual List<Ref<Thing>> InDeck() const;
    virtual Ref<Thing> InPlace() const { return InDeck()[Arguments().index]; }
    virtual bool CanBeChosen(const Thing&) const { return true; }
    virtual bool CanDecide(const Ref<Choice>& focused) const { return focused && focused->canBeChosen; }
    virtual void AddLabels(Choice&) const {}

    // Shows the details of the selected thing. The token is canceled when the player selects something else.
    virtual void Show(const Ref<Thing>& thing, CancellationToken token) = 0;
    virtual Task<> ShowDetail(Ref<Thing> thing, CancellationToken token) = 0;
    virtual Task<> Decide(Ref<Thing> thing, CancellationToken token);

    Link<TScroll> choices;
    // Contains all details of the entry with the focus.
    Link<SceneObject> focusedObject;
    // Further details of it in another place of the page.
    Maybe<SceneObject> focusedStatus;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CommonButton> detailButton;
    Link<common_ui::CommonButton> decideButton;

private:
    void ShowFocused(const Ref<Choice>& focused);

    RenewableSource watch;
};

// Characters -----------------------------------------------------------------------------------------

class CharacterChoicePage : public TrainingDeckChoicePage<CharacterChoiceScroll> {
protected:
    Task<> LoadChoices(CancellationToken token) override;
    void Show(const Ref<common_data::UserPlainCharacterData>& character, CancellationToken token) override;
    Task<> ShowDetail(Ref<common_data::UserPlainCharacterData> character, CancellationToken token) override;

private:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> namePlateUI;
    Link<common_ui::ExerciseCardListUI> exerciseCards;
};

// The choice of the trainee.
class TrainingPreparationSelectionTrainingCharacterPage : public CharacterChoicePage {
protected:
    CharacterChoiceScroll::Usage Usage() const override;
    List<Ref<common_data::UserPlainCharacterData>> InDeck() const override {
        return List<Ref<common_data::UserPlainCharacterData>>::Empty();
    }
    Ref<common_data::UserPlainCharacterData> InPlace() const override { return Manager()->trainee; }
    void Show(const Ref<common_data::UserPlainCharacterData>& character, CancellationToken token) override;
    Task<> Decide(Ref<common_data::UserPlainCharacterData> character, CancellationToken token) override;

private:
    Link<common_ui::CharacterStatusUI> statusUI;
};

// The choice of a supporter.
class MainDeckSelectionSupportCharacterPage : public CharacterChoicePage {
protected:
    Task<PageResult> OnPreOpen() override;
    CharacterChoiceScroll::Usage Usage() const override;
    bool CanBeChosen(const common_data::UserPlainCharacterData& character) const override;
    Ref<common_data::UserPlainCharacterData> InPlace() const override {
        auto current = CharacterChoicePage::InPlace();
        return current ? current : Manager()->suggested;
    }
    // Another deck whose members can't be chosen here.
    virtual const common_data::TrainingSupportDeck& OtherDeck() const { return Manager()->mainDeck->friendDeck; }
};

// The choice of a borrowed character. The player can also use another one of his own.
class MainDeckSelectionSupportFriendCharacterPage : public MainDeckSelectionSupportCharacterPage {
protected:
    Task<PageResult> OnPreOpen() override;
    CharacterChoiceScroll::Usage Usage() const override;
    Task<> LoadChoices(CancellationToken token) override;
    common_data::TrainingSupportDeck& Deck() const override { return Manager()->mainDeck->friendDeck; }
    const common_data::TrainingSupportDeck& OtherDeck() const override { return Manager()->mainDeck->deck; }
    void AddLabels(CharacterChoice& choice) const override;
    Task<> ShowDetail(Ref<common_data::UserPlainCharacterData> character, CancellationToken token) override;

private:
    Task<> ChangeTo(bool lentOnes, CancellationToken token);

    Link<common_ui::CommonButton> switchButton;
    Link<OrnTextUI> switchText;

    bool listsLentOnes = true;
    // The ids of characters that are lent by players who follow the player and whom he follows.
    std::unordered_set<int64_t> mutualFollowers;
};

// Things ---------------------------------------------------------------------------------------------

class MainDeckSelectionSupportSceneCardPage : public TrainingDeckChoicePage<SceneCardChoiceScroll> {
protected:
    SceneCardChoiceScroll::Usage Usage() const override;
    Task<> LoadChoices(CancellationToken token) override;
    void Show(const Ref<common_data::UserSceneCardData>& card, CancellationToken token) override;
    Task<> ShowDetail(Ref<common_data::UserSceneCardData> card, CancellationToken token) override;

private:
    Link<common_ui::SceneCardLargeImageUI> cardImage;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<common_ui::ExerciseCardListUI> exerciseCards;
};

class BoosterDeckSelectionSupportAssistEquipmentPage : public TrainingDeckChoicePage<EquipmentChoiceScroll> {
protected:
    EquipmentChoiceScroll::Usage Usage() const override;
    Task<> LoadChoices(CancellationToken token) override;
    common_data::TrainingSupportDeck& Deck() const override { return Manager()->boosterDeck->deck; }
    // The player can also choose nothing. The place is then empty.
    bool CanDecide(const Ref<EquipmentChoice>&) const override { return true; }
    void Show(const Ref<common_data::UserAssistEquipmentData>& piece, CancellationToken token) override;
    Task<> ShowDetail(Ref<common_data::UserAssistEquipmentData> piece, CancellationToken token) override;

private:
    Link<common_ui::UserAssistEquipmentIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // The piece's own skills, the drawn ones, and its practice cards.
    Link<common_ui::SkillGroupScroll> powers;
};

}  // namespace engine_core::pages
