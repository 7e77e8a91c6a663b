#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/records/characters/trainers.h"
#include "engine_core/pages/training_preparation/training_deck_choice_page.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

using namespace common_data;
using namespace pages;
using common_ui::LabelBadgeType;
using enum TrainingPreparationPageType;

// The pages where a player chooses cards for his training decks. The pictures can be looked at.
class TrainingChoices : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training choices", .width = 540, .height = 960});
        BeginAtHome();
        own = User().PlainCharacterDataTable().DataList();
        Run(GoTo(MainPageType::TrainingPreparation));
        manager = Cast<TrainingPreparationPageManager>(MainRootPageManager::Instance()->CurrentPageObject());
    }
    void TearDown() override {
        manager = {};
        Screen::Close();
    }

    // Opens a page by touching a place in the deck or another object.
    template <class TScroll>
    Ref<TScroll> Open(const std::string& place, TrainingPreparationPageType page) {
        Tap(place);
        See(NameOf(page) + "Page/Decide");
        while (manager->IsOpenState()) Frame();
        for (const char* language : {"de", "en", "ja"}) {
            StringTables::SelectLocale(language);
            Picture(NameOf(page) + "_" + language);
        }
        return manager->CurrentPageObject()->Owner().GetInChildren<TScroll>();
    }
    void Picture(const std::string& name) { PlayedGame::Picture("choice_" + name); }
    template <class TScroll>
    static auto RowOf(const Ref<TScroll>& scroll, const auto& thing) {
        return *scroll->DataList().Find([&](const auto& row) { return row->targetData == thing; });
    }
    // Leaves the page, and waits until the next one is open.
    void Leave(const std::string& button, TrainingPreparationPageType next) {
        Tap(NameOf(manager->CurrentPageType()) + "Page/" + button);
        while (manager->IsOpenState() || manager->CurrentPageType() != next) Frame();
    }

    List<Ref<UserPlainCharacterData>> own;
    Ref<TrainingPreparationPageManager> manager;
};

TEST_F(TrainingChoices, LandInTheDeck) {
    auto trainees = Open<CharacterChoiceScroll>("TrainingPreparationSelectionScenarioPage/Next",
                                                TrainingPreparationSelectionTrainingCharacter);
    trainees->FocusData(RowOf(trainees, own[3]));
    Leave("Decide", MainDeckSelectionDeck);
    EXPECT_EQ(manager->trainee, own[3]);

    TrainingSupportDeck& deck = manager->mainDeck->deck;
    TrainingSupportDeck& friends = manager->mainDeck->friendDeck;
    deck.Clear();
    deck.Place(0, own[0]);
    friends.Place(0, own[1]);
    auto helpers = Open<CharacterChoiceScroll>("MainDeckSelectionDeckPage/Characters/Slots/First",
                                               MainDeckSelectionSupportCharacter);
    EXPECT_EQ(helpers->FocusedItemData().Value()->targetData, own[0]);
    EXPECT_TRUE(RowOf(helpers, own[0])->labels.Contains(LabelBadgeType::Formed));
    for (const auto& nobody : {own[1], own[3]}) {
        EXPECT_TRUE(RowOf(helpers, nobody)->labels.Contains(LabelBadgeType::NoFormed));
        EXPECT_FALSE(RowOf(helpers, nobody)->canBeChosen);
    }
    helpers->FocusData(RowOf(helpers, own[5]));
    Leave("Decide", MainDeckSelectionDeck);
    EXPECT_EQ(deck.Characters()[0], own[5]);

    auto lent =
        Open<CharacterChoiceScroll>("MainDeckSelectionDeckPage/Friend/Slot", MainDeckSelectionSupportFriendCharacter);
    EXPECT_EQ(lent->FocusedItemData().Value()->targetData, own[1]) << "one of his own";
    Tap("MainDeckSelectionSupportFriendCharacterPage/Switch");
    while (own.Contains(lent->FocusedItemData().Value()->targetData)) Frame();
    Picture("lent");
    Ref<UserPlainCharacterData> chosen = lent->FocusedItemData().Value()->targetData;
    EXPECT_FALSE(deck.Has(*chosen) || chosen->IsSameParent(*own[3]));
    Leave("Decide", MainDeckSelectionDeck);
    EXPECT_EQ(friends.Characters()[0], chosen);

    auto owned = User().SceneCardDataTable().DataList();
    deck.Place(1, owned[2]);
    auto cards =
        Open<SceneCardChoiceScroll>("MainDeckSelectionDeckPage/Cards/Slots/First", MainDeckSelectionSupportSceneCard);
    EXPECT_EQ(cards->DataList()[0]->targetData, owned[2]) << "the deck's come first";
    cards->FocusData(RowOf(cards, owned[2]));
    Leave("Decide", MainDeckSelectionDeck);
    EXPECT_EQ(deck.SceneCards()[0], owned[2]);
    EXPECT_FALSE(deck.SceneCards()[1]) << "it has moved";

    // Without this, the game would ask about the deck, because it can't be saved.
    manager->mainDeck->RollBack();
    Leave("Back", TrainingPreparationSelectionTrainingCharacter);
    EXPECT_EQ(trainees->FocusedItemData().Value()->targetData, own[3]) << "as he left it";
}

TEST_F(TrainingChoices, OfEquipmentForgetWhatIsSold) {
    Run(manager->DecideTrainingScenarioAsync(TrainingScenarioMasterWrapData::OpenOnes()[0], {}));
    Run(manager->DecideTrainingCharacterAsync(own[3], {}));
    manager->OpenPage(BoosterDeckSelectionDeck);
    TrainingSupportDeck& deck = manager->boosterDeck->deck;
    auto owned = User().AssistEquipmentDataTable().DataList();
    deck.Clear();
    deck.Place(1, owned[1]);
    auto pieces = Open<EquipmentChoiceScroll>("BoosterDeckSelectionDeckPage/Slots/First",
                                              BoosterDeckSelectionSupportAssistEquipment);
    EXPECT_EQ(pieces->DataList()[0]->targetData, owned[1]);
    pieces->FocusData(RowOf(pieces, owned[1]));
    Tap("BoosterDeckSelectionSupportAssistEquipmentPage/Detail");
    Tap("UserAssistEquipmentDetailModal/Sell");
    Tap("UserAssistEquipmentSellConfirmationModal/Buttons/Sell");
    Tap("RewardGotModal/Close");
    while (deck.Equipment()[1]) Frame();
    EXPECT_EQ(pieces->DataList().Count(), owned.Count() - 1);
    pieces->FocusData(RowOf(pieces, owned[0]));
    Leave("Decide", BoosterDeckSelectionDeck);
    EXPECT_EQ(deck.Equipment()[0], owned[0]);

    // When the skills are drawn again, the deck shows them at once.
    auto decks = manager->CurrentPageObject()->Owner().GetInChildren<common_ui::TrainingDeckEditScroll>();
    auto skills = decks->GetItemUI(decks->FocusedItemData().Value())->Owner().GetInChildren<common_ui::SkillScroll>();
    const int32_t before = skills->DataList().Count();
    owned[0]->UpdateDataFromApiResponse({.id = owned[0]->AssistEquipmentUId(),
                                         .mCharaId = owned[0]->AssistEquipmentMId(),
                                         .level = 1,
                                         .lotteryProcessJson = {.statusList = {107, 203}}});
    EXPECT_EQ(skills->DataList().Count(), before + 1);
    // If a locked place is held, it also explains how it opens.
    Hold("BoosterDeckSelectionDeckPage/Slots/Fourth");
    Tap("SystemConfirmationModal/First");
}

}  // namespace app
