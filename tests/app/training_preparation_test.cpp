/*
 * Walks through the pages before a training as a player would: scenario, character to train, then
 * deck. The fixture begins on the home page, GoToDeck goes forward to the deck page, and Clear
 * empties the deck shown there. The tests touch controls by path, wait for the screen or the data,
 * and several compare the edited deck with what Saved() returns. Server errors and delays are
 * queued with server.Add, which has to happen before the touch that sends the request.
 */
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/master_data/config.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/characters/plain_character_growth_pages.h"
#include "engine_core/pages/training/training_entrance.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

using common_data::UserTrainingDeckData;

// The pages before a training, forward and back. The pictures can be looked at.
class TrainingPreparation : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Preparation", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }

    void GoToDeck() {
        Tap("HomePage/Training");
        Tap("TrainingPreparationSelectionScenarioPage/Next");
        Tap("TrainingPreparationSelectionTrainingCharacterPage/Decide");
        See("MainDeckSelectionDeckPage/Recommended");
    }
    // The question is answered with Second, and its window must have gone before the method
    // returns. Tests open the same SystemConfirmationModal again, and a touch meant for the new
    // window could otherwise meet the old one.
    void Clear() {
        Tap("MainDeckSelectionDeckPage/Clear");
        Tap("SystemConfirmationModal/Second");
        Run(tour->Gone("SystemConfirmationModal"));
    }
};

// The player is told this before he chooses anything. The message leads to the list where he can dismiss characters.
TEST_F(TrainingPreparation, NeedsRoomForWhoWillBeTrained) {
    networking::AppAPIResponseBase owned;
    owned.itemContainer = networking::NativeApiItemContainer();
    // Ids run from 1 up to and including the maximum, so the list is exactly full: a maximum of 3
    // would give ids 1, 2 and 3, and no place for a fourth character.
    for (int64_t i = 1; i <= Tables().ConfigMaster().FindUserTrainedCharacterCountMax(); ++i)
        owned.itemContainer->charaVariable.Add({.id = i, .mCharaId = 10012001});
    User().UpdateFromEveryReply(owned);
    Tap("HomePage/Training");
    See("SystemConfirmationModal/Second");
    Picture("no_room_for_a_training");
    Tap("SystemConfirmationModal/Second");
    See("TrainedCharacterSellPage");
}

// Going back stores the built deck at once, but an empty one raises a question. First keeps the
// empty deck on the screen, and Second brings the stored one back.
TEST_F(TrainingPreparation, SavesWhatTrainingsTakeAndAsksAboutTheRest) {
    GoToDeck();
    const Ref<UserTrainingDeckData>& deck = User().TrainingSupportMainDeckEquipmentData().Decks()[0];
    const auto before = deck->Saved();
    Tap("MainDeckSelectionDeckPage/Best");
    Tap("TrainingSupportMainDeckAutoBuildModal/Item");
    // The deck may change some frames after the touch. Reading it too early would put the old
    // contents into best.
    Run(tour->Until("another deck", [&] { return deck->IsChanged(); }));
    const auto best = deck->deck;

    // Back saves the deck.
    Tap("MainDeckSelectionDeckPage/Back");
    See("TrainingPreparationSelectionTrainingCharacterPage/Decide");
    EXPECT_EQ(deck->Saved(), best);
    EXPECT_NE(deck->Saved(), before);

    // A training needs supporters. Without any, the player can stay or undo the change.
    Tap("TrainingPreparationSelectionTrainingCharacterPage/Decide");
    Clear();
    Tap("MainDeckSelectionDeckPage/Back");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("SystemConfirmationModal"));
    EXPECT_TRUE(deck->IsChanged());
    Tap("MainDeckSelectionDeckPage/Back");
    Tap("SystemConfirmationModal/Second");
    See("TrainingPreparationSelectionTrainingCharacterPage/Decide");
    // Undoing returns to the deck stored by the first Back, not to the one from before the
    // automatic build.
    EXPECT_EQ(deck->deck, best);

    // From the first page, Back leads to the home page.
    Tap("TrainingPreparationSelectionTrainingCharacterPage/Back");
    Tap("TrainingPreparationSelectionScenarioPage/Back");
    See("HomePage/Training");
}

TEST_F(TrainingPreparation, AsksOnceBeforeAnotherDeckHoweverOftenThePageHasOpened) {
    GoToDeck();
    // With the opening in GoToDeck, two visits to the supporter page make three openings of the
    // deck page. If each opening added its own question, three windows would appear below instead
    // of one.
    for (int32_t visit = 0; visit < 2; ++visit) {
        Tap("Characters/Slots/Second");
        Tap("MainDeckSelectionSupportCharacterPage/Back");
        Run(tour->Gone("MainDeckSelectionSupportCharacterPage/Back"));
    }
    Clear();
    const Ref<UserTrainingDeckData>& deck = User().TrainingSupportMainDeckEquipmentData().Decks()[0];
    Run(tour->Until("an empty deck", [&] { return deck->IsChanged(); }));
    World::Find<common_ui::TrainingDeckEditScroll>()->SetPage(1, true);
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("SystemConfirmationModal"));
    // Gives a second question the time to open. Without this, the stack could be empty only
    // because the next window hasn't come yet.
    Settle();
    EXPECT_TRUE(apps::UIManager::Instance()->frontModalManager->ModalStack().IsEmpty());
}

// A second swipe can end while the deck before the first one is still being saved.
TEST_F(TrainingPreparation, FollowsAQuickSecondSwipe) {
    GoToDeck();
    const auto& decks = User().TrainingSupportMainDeckEquipmentData().Decks();
    Tap("MainDeckSelectionDeckPage/Best");
    Tap("TrainingSupportMainDeckAutoBuildModal/Item");
    Run(tour->Until("another deck", [&] { return decks[0]->IsChanged(); }));
    // Queued after the build and before the first swipe, so that the save of the first deck is the
    // request that is held for a second.
    server.Add({.path = "deck/edit", .delaySeconds = 1});
    auto pages = World::Find<common_ui::TrainingDeckEditScroll>();
    // Waits only for the animation and not for the request, on the way from page 0 over page 1 to
    // page 2.
    for (int32_t swipes = 0; swipes < 2; ++swipes) {
        pages->NextPage();
        while (pages->scrollGrid->IsPlayingAnimation()) Frame();
    }
    Settle();
    EXPECT_FALSE(decks[0]->IsChanged());
    constexpr int32_t third = 2;
    EXPECT_EQ(pages->GetPage(), third);
    // The scroll and the page manager each know a current deck. Both must have arrived at index 2;
    // a manager left at index 1 would have missed the swipe that ended during the save.
    EXPECT_EQ(World::Find<pages::TrainingPreparationPageManager>()->mainDeck, decks[third]);
}

TEST_F(TrainingPreparation, SuggestsNobodyForAnEmptyPlace) {
    GoToDeck();
    Clear();
    // See waits until the button is there, so a page that is still opening isn't mistaken for one
    // without a choice.
    auto canDecide = [this](const std::string& page) {
        return See(page + "/Decide")->Get<common_ui::CommonButton>()->IsInteractable();
    };
    Tap("MainDeckSelectionDeckPage/Characters/Slots/First");
    EXPECT_FALSE(canDecide("MainDeckSelectionSupportCharacterPage"));
    Tap("MainDeckSelectionSupportCharacterPage/Sort/Reverse");
    EXPECT_FALSE(canDecide("MainDeckSelectionSupportCharacterPage"));
    // Another order also keeps whom the player has selected.
    Tap("MainDeckSelectionSupportCharacterPage/Item");
    Tap("MainDeckSelectionSupportCharacterPage/Sort/Reverse");
    EXPECT_TRUE(canDecide("MainDeckSelectionSupportCharacterPage"));
    Tap("MainDeckSelectionSupportCharacterPage/Back");
    Tap("MainDeckSelectionDeckPage/Cards/Slots/First");
    EXPECT_FALSE(canDecide("MainDeckSelectionSupportSceneCardPage"));
    Tap("MainDeckSelectionSupportSceneCardPage/Item");
    Tap("MainDeckSelectionSupportSceneCardPage/Decide");
    Tap("MainDeckSelectionDeckPage/Friend/Slot");
    // The friend page differs: Decide is enabled as soon as it opens, without a touch on an item.
    EXPECT_TRUE(canDecide("MainDeckSelectionSupportFriendCharacterPage"));
}

// Growth that begins at a deck is about this deck.
TEST_F(TrainingPreparation, LeadsToTheGrowthOfItsSupporters) {
    GoToDeck();
    const auto supporters = User().TrainingSupportMainDeckEquipmentData().Decks()[0]->deck.Characters();
    Hold("MainDeckSelectionDeckPage/Characters/Slots/First");
    Tap("UserPlainCharacterDetailModal/Growth");
    See("PlainCharacterGrowthDetailPage/Grow");
    // As many cards as the deck has supporters, so the growth pages don't simply list every
    // character the player owns.
    EXPECT_EQ(World::Find<pages::PlainCharacterGrowthPageManager>()->cards.Count(), supporters.Count());
}

// The player is on the supporter page here, so the deck page's own Back isn't used. Leaving by the
// footer has to store the deck as well.
TEST_F(TrainingPreparation, SavesTheDeckAlsoFromAChoiceForIt) {
    GoToDeck();
    const Ref<UserTrainingDeckData>& deck = User().TrainingSupportMainDeckEquipmentData().Decks()[0];
    Tap("MainDeckSelectionDeckPage/Best");
    Tap("TrainingSupportMainDeckAutoBuildModal/Item");
    Run(tour->Until("another deck", [&] { return deck->IsChanged(); }));
    const auto best = deck->deck;
    Tap("MainDeckSelectionDeckPage/Characters/Slots/First");
    See("MainDeckSelectionSupportCharacterPage/Decide");
    Tap("Footer/Home");
    See("HomePage/Training");
    EXPECT_EQ(deck->Saved(), best);
}

TEST_F(TrainingPreparation, AsksWhatBecomesOfAnOpenRun) {
    Run(tour->BeginTraining());
    Run(tour->GoOnTo("Bar/Go", "preparation"));
    Tap("Bar/Menu");
    Tap("TrainingPageMenuModal/Ways/Interrupt");
    Tap("HomePage/Training");
    // The player cancels once, and then confirms.
    Tap("SystemConfirmationModal/Second");
    // First leaves the confirmation and shows the earlier question again, which is why Second
    // follows once more. The confirmation itself takes a hold and not a tap.
    Tap("SystemConfirmationModal/First");
    Tap("SystemConfirmationModal/Second");
    Hold("SystemConfirmationModal/Second");
    Tap("TrainingPreparationSelectionScenarioPage/Next");
    // Asks the server itself, since reaching the next page doesn't prove that the old run is gone
    // there.
    EXPECT_FALSE(ResultOf(networking::TrainingConfirmAPI::ConnectAsync({}, {})).HasInterruptedTrainingData());
}

TEST_F(TrainingPreparation, RepairsADamagedRun) {
    server.Add({.path = "training/confirm", .code = sandbox::ErrorCode::DamagedTraining});
    Tap("HomePage/Training");
    // The first message tells what has happened, and the second one that the training can continue.
    Tap("SystemConfirmationModal/First");
    Tap("SystemConfirmationModal/First");
    Tap("TrainingPreparationSelectionScenarioPage/Next");
    See("TrainingPreparationSelectionTrainingCharacterPage/Decide");
}

// The tables don't contain its scenario, but the next ones may.
TEST_F(TrainingPreparation, DeletesAnUnknownRunOnlyIfThePlayerWants) {
    // The prepared answer serves a single request, so each visit to the page has to set it again.
    auto meetIt = [this] {
        AnswerOnce("training/confirm", R"({"pending": {"mTrainingScenarioId": 99}})");
        Tap("HomePage/Training");
        See("SystemConfirmationModal/First");
    };
    meetIt();
    Picture("unknown_run");
    // Third is the button that continues an interrupted run. It must be absent for a scenario that
    // can't be played.
    EXPECT_FALSE(Pointers::Find("SystemConfirmationModal/Third"));
    Device::BackKey().Send();
    See("HomePage/Training");
    // Read before the second visit, because that one does send the abort. The back key has to
    // count as no decision.
    EXPECT_FALSE(server.TakeRequests().Contains("training/abort"));
    meetIt();
    Tap("SystemConfirmationModal/Second");
    Hold("SystemConfirmationModal/Second");
    Tap("TrainingPreparationSelectionScenarioPage/Next");
    See("TrainingPreparationSelectionTrainingCharacterPage/Decide");
    EXPECT_TRUE(server.TakeRequests().Contains("training/abort"));
}

TEST_F(TrainingPreparation, ARefusedDeckKeepsNobodyForGood) {
    GoToDeck();
    const Ref<UserTrainingDeckData>& deck = User().TrainingSupportMainDeckEquipmentData().Decks()[0];
    Tap("MainDeckSelectionDeckPage/Best");
    Tap("TrainingSupportMainDeckAutoBuildModal/Item");
    Run(tour->Until("another deck", [&] { return deck->IsChanged(); }));
    // One refusal for each of the two attempts. The first keeps the player on the deck page, and
    // the second lets him go home although neither save was accepted.
    server.Add({.path = "deck/edit", .count = 2, .code = sandbox::ErrorCode::Refused});
    Tap("Footer/Home");
    Tap("SystemConfirmationModal/First");
    See("MainDeckSelectionDeckPage/Recommended");
    Tap("Footer/Home");
    Tap("SystemConfirmationModal/First");
    See("HomePage/Training");
}

TEST_F(TrainingPreparation, WhoDoesntGetInStillFindsBack) {
    Run(GoTo(MainPageType::RecommendCharacter));
    server.Add({.path = "training/confirm", .code = sandbox::ErrorCode::Refused});
    // Run would wait for the end of the way, which needs an answer to the message first. The task
    // is therefore kept, and frames pass by hand until it is done.
    Task<> way = GoTo(MainPageType::TrainingPreparation);
    Tap("SystemConfirmationModal/First");
    while (!way.IsDone()) Frame();
    pages::MainRootPageManager::Instance()->BackPage();
    See("HomePage/Training");
}

TEST_F(TrainingPreparation, WhoIsSentAwayOnTheWayInReachesTheTitle) {
    server.Add({.path = "training/confirm", .code = sandbox::ErrorCode::ToHome});
    Tap("HomePage/Training");
    Tap("SystemConfirmationModal/First");
    See("LoginPage/LoginButton");
}

TEST_F(TrainingPreparation, WithoutFriendsHeStaysOnHisDeck) {
    GoToDeck();
    server.Add({.path = "training/getFriendList", .code = sandbox::ErrorCode::Refused});
    Tap("MainDeckSelectionDeckPage/Friend/Slot");
    Tap("SystemConfirmationModal/First");
    // Another choice opens and closes first, to show that the deck page still reacts after the
    // refusal. Then the friends are requested again, and this time the page opens.
    Tap("MainDeckSelectionDeckPage/Characters/Slots/First");
    Tap("MainDeckSelectionSupportCharacterPage/Back");
    Tap("MainDeckSelectionDeckPage/Friend/Slot");
    See("MainDeckSelectionSupportFriendCharacterPage/Decide");
}

}  // namespace app
