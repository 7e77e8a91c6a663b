/*
 * Puts the controls for training decks and guild formations on a canvas above a running game and
 * works them as a player would. The fixture starts the game at home and adds the canvas; the tests
 * load a control from its prefab, copy it onto that canvas and give it data. The training deck
 * views edit the same deck objects that the test holds, so it can tap a button and read the result
 * from the data.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/lists/side_scroll.h"
#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/common_ui/training_decks/training_deck_windows.h"
#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "platform/ui/image.h"
#include "tests/app/played_game.h"

namespace app {

using namespace common_data;
using common_ui::TrainingDeckDraft;
using common_ui::TrainingDeckEditScroll;

// The player's training decks on a screen of their own. The pictures can be looked at.
class TrainingDeckViews : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training decks", .width = 540, .height = 960});
        BeginAtHome();
        canvas = SceneObject::CreateRectangle("Pages");
        canvas->Add<Canvas>()->sortingLayer = "Page";
        canvas->Get<Canvas>()->order = 10;
        canvas->Add<CanvasScaler>();
        auto background = SceneObject::CreateRectangle("Background", canvas.get());
        background->Add<Image>()->SetStyle("background");
        auto& place = static_cast<RectTransform&>(background->GetTransform());
        place.SetAnchors({0, 0}, {1, 1});
        place.SetSizeDelta({0, 0});
    }
    void TearDown() override {
        canvas = {};
        Screen::Close();
    }

    // Hangs a copy of the control under the canvas and wraps each deck in a draft together with
    // trainee, so trainee has to be set before the call. The copy stays on the canvas until it is
    // destroyed; dropping the returned reference doesn't remove it.
    Ref<TrainingDeckEditScroll> Show(const std::string& control, const List<Ref<UserTrainingDeckData>>& decks) {
        auto loaded = Assets::Load<TrainingDeckEditScroll>("Controls/" + control + ".prefab");
        loaded.WaitInPlace();
        Ref<TrainingDeckEditScroll> scroll = Copy(loaded.Result(), canvas.get());
        auto drafts = List<Ref<TrainingDeckDraft>>::Empty();
        for (const auto& deck : decks) drafts.Add(New<TrainingDeckDraft>(deck, trainee));
        scroll->SetItemDataList(drafts);
        return scroll;
    }
    void Picture(const std::string& name) { PlayedGame::Picture("training_decks_" + name); }

    Ref<UserPlainCharacterData> trainee;
    Ref<SceneObject> canvas;
};

TEST_F(TrainingDeckViews, FillThemselvesAndAreSaved) {
    auto own = User().PlainCharacterDataTable().DataList();
    trainee = own[9];
    const auto& decks = User().TrainingSupportMainDeckEquipmentData().Decks();
    auto main = Show("TrainingSupportMainDeckEditScroll", decks);
    Picture("main");

    Tap("TrainingSupportMainDeckEditScroll/Best");
    See("TrainingSupportMainDeckAutoBuildModal/Item");
    Picture("types");
    // The build ends some frames after the tap. The deck in the user's data reports the change, so
    // the window works on this object and not on a copy.
    Tap("TrainingSupportMainDeckAutoBuildModal/Item");
    while (!decks[0]->IsChanged()) Frame();
    EXPECT_TRUE(decks[0]->deck.CanHelp(*trainee));
    EXPECT_TRUE(decks[0]->friendDeck.CanHelp(*trainee));

    Tap("TrainingSupportMainDeckEditScroll/Recommended");
    See("TrainingSupportMainDeckAutoFormConfirmationModal/Apply");
    Picture("question");
    // A copy by value, since a reference would follow the deck and the loop below would never see
    // a difference. The recommended deck must differ from this one, or the loop wouldn't end.
    TrainingSupportDeck best = decks[0]->deck;
    Tap("TrainingSupportMainDeckAutoFormConfirmationModal/Apply");
    while (decks[0]->deck == best) Frame();
    Picture("recommended");
    Run(SaveTrainingDeck(decks[0], true, {}));
    EXPECT_FALSE(decks[0]->IsChanged());

    // The window of the friend's character has no button that leads on. The others do.
    decks[0]->friendDeck.Place(0, own[7]);
    // The friend's slot was changed in the data, behind the view. A new draft of the same deck
    // makes the list show it.
    main->SetItemDataList({New<TrainingDeckDraft>(decks[0], trainee)});
    Hold("Friend/Slot");
    See("UserPlainCharacterDetailModal/Buttons/Close");
    // The close button is awaited first, because a button that is absent before the window is open
    // would prove nothing.
    EXPECT_FALSE(Pointers::Find("UserPlainCharacterDetailModal/Buttons/Library"));
    Tap("UserPlainCharacterDetailModal/Stage/Flipper/Next");
    See("UserPlainCharacterDetailModal/Buttons/Library");
    Tap("UserPlainCharacterDetailModal/Buttons/Close");

    // The task ends when the window is closed, so it is kept here and run to its end after the tap
    // on Close.
    Task<> details = common_ui::Open<common_ui::TrainingDeckDetailModal>(
        {.deck = main->DataList()[0]->Contents(), .boosted = {own[2]->CharacterMId()}}, {});
    See("TrainingDeckDetailModal/Close");
    Picture("details");
    Tap("TrainingDeckDetailModal/Close");
    Run(details);
    Destroy(&main->Owner());

    const auto& boosters = User().TrainingSupportBoosterDeckEquipmentData().Decks();
    auto equipment = User().AssistEquipmentDataTable().DataList();
    for (int32_t i = 0; i < 3; ++i) boosters[0]->deck.Place(i, equipment[i]);
    Show("TrainingSupportBoosterDeckEditScroll", boosters);
    Picture("booster");
}

// If there are more cards than fit, a swipe scrolls them. If they all fit, it scrolls the list around them.
TEST_F(TrainingDeckViews, PushAlongMoreCardsThanFit) {
    auto loaded = Assets::Load<common_ui::ExerciseCardListUI>("Controls/ExerciseCardListUI.prefab");
    loaded.WaitInPlace();
    Ref<common_ui::ExerciseCardListUI> list = Copy(loaded.Result(), canvas.get());
    list->tellsEquipment = true;
    auto cards = List<Ref<OwnedExerciseCardData>>::Empty();
    // Six different cards: the first number runs 101, 102, 103, 201, 202, 203, the second goes up
    // by one after two cards, and subNumber alternates between 0 and 1. For i = 4 that gives 202,
    // 30001003 and 0.
    for (int32_t i = 0; i < 6; ++i)
        cards.Add(New<OwnedExerciseCardData>(101 + i % 3 + i / 3 * 100, 30001001 + i / 2))->subNumber = i % 2;
    list->Show({cards[0], cards[1]});
    Settle();
    Ref<common_ui::SideScroll> row = list->Get<common_ui::SideScroll>();
    EXPECT_FALSE(row->view->horizontal);
    list->Show(cards);
    Picture("exercise_cards");
    EXPECT_FALSE(row->leftButton->Owner().IsActiveSelf());
    Tap(row->rightButton->Owner());
    EXPECT_NEAR(row->view->NormalizedPosition().x, 1, 0.01);
    EXPECT_TRUE(row->leftButton->Owner().IsActiveSelf());
    EXPECT_FALSE(row->rightButton->Owner().IsActiveSelf());
    Tap("Entries/Item");
    See("OwnedExerciseCardDetailModal/Close");
    Picture("exercise_card");
}

TEST_F(TrainingDeckViews, OfGuildsTellWhoseCharactersPlay) {
    // The pointer is there so that the compiler can deduce T from the call. It is null and isn't
    // read.
    auto load = [&]<class T>(const std::string& control, T*) {
        auto loaded = Assets::Load<T>("Controls/" + control + ".prefab");
        loaded.WaitInPlace();
        return Copy(loaded.Result(), canvas.get());
    };
    const Formation& team = User().FormationDeckEquipmentData().SelectedDeck()->Formation();
    auto pitch = load("GuildBattleFormationDeckUI", static_cast<common_ui::GuildBattleFormationDeckUI*>(nullptr));
    auto sendAll = [&](const Formation& players) {
        networking::BattleReserveFormationMemberDeckInfo sent{.optionId = players.FormationMId()};
        for (int32_t i = 0; i < players.Slots().Count(); ++i) {
            auto& place = sent.slotList.Add({.entryType = 1, .userName = i % 3 == 0 ? "Harbor" : "ナギサ"});
            if (!players.Slots()[i].character) continue;
            // Owners go round as 1, 2, 3. Slots 0, 3, 6 and 9 belong to user 1, who is also the
            // player given to CommonTeam and Show, so 4 of the 11 slots can be dragged below.
            place.uMasterId = 1 + i % 3;
            place.isFilled = true;
            place.charaVariable.mCharaId = players.Slots()[i].character->PlainCharacterData().MId();
            place.permanentDamage = i * 9;
        }
        return CommonTeam(sent, 1);
    };
    pitch->isEditable = true;
    pitch->Show(sendAll(team), 1, false);
    auto icon = load("GuildBattleCharacterIconUI", static_cast<common_ui::GuildBattleCharacterIconUI*>(nullptr));
    icon->GetTransform().SetLocalPosition({0, -640, 0});
    Detach(icon->SetDataAsync(New<PlainCharacterMasterWrapData>(team.CharacterMIds()[0]), 40, {}));
    Picture("guild");
    auto drags = pitch->Owner().GetAllInChildren<common_ui::FormationSlotDrag>();
    auto countOpen = [&] { return std::ranges::count_if(drags, [](const auto& drag) { return drag->IsEnabled(); }); };
    EXPECT_EQ(countOpen(), 4);
    // A copy, because team refers to the player's own deck, which must keep its characters. With
    // the slots empty, nobody else owns one, and all 11 are open to the player.
    Formation nobody = team;
    nobody.RemoveAll();
    pitch->Show(sendAll(nobody), 1, false);
    EXPECT_EQ(countOpen(), 11);
}

}  // namespace app
