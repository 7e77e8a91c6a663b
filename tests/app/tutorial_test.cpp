#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"
#include "engine_core/pages/tutorial/tutorial_manager.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

using common_data::FirstTutorialStep;

// A new player. He touches whatever is highlighted, reads the texts, and closes windows.
class NewcomersTutorial : public PlayedGame {
protected:
    NewcomersTutorial() : PlayedGame({.beginner = sandbox::Beginner::Newcomer}) {
        language = localizations::SupportedLanguage::en;
    }
    void SetUp() override { Screen::Open({.title = "Tutorial", .width = 540, .height = 960}); }
    void TearDown() override { Screen::Close(); }

    static int64_t Step() { return User().TutorialStatusData().CurrentStep(); }
    static bool IsOver() {
        return User().TutorialStatusData().IsComplete(FirstTutorialStep::EndingAdv) &&
               Step() == FirstTutorialStep::None;
    }

    void Login() {
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
    }
    void Introduce(bool isSkipping) {
        Tap(isSkipping ? "SystemConfirmationModal/First" : "SystemConfirmationModal/Second");
        Tap("TutorialInputUserDataModal/Name");
        Run(tour->Type("Robin"));
        Picture("name");
        Tap("TutorialInputUserDataModal/Decide");
        See("UserIconChangeModal/Apply");
        Settle();
        Picture("face");
        Tap("UserIconChangeModal/Apply");
        Tap("UserRegionSelectModal/Decide");
        Tap("SystemConfirmationModal/Second");
    }
    // Begins as if the player had finished all earlier steps.
    void BeginAt(int64_t begun) {
        Login();
        Introduce(false);
        PlayUntil([] { return Step() == FirstTutorialStep::WorldBuildingAdv; });
        JumpTo(begun);
    }
    void JumpTo(int64_t begun) {
        networking::UserSaveFinishedTutorialAPIPost post;
        post.tutorialNumberList =
            common_data::GetTutorialNumberListInStepRange(FirstTutorialStep::WorldBuildingAdv, begun - 1);
        ResultOf(networking::UserSaveFinishedTutorialAPI::ConnectAsync(post, {}));
        BeginAgain();
        PlayUntil([&] { return Step() == begun; });
    }
    void BeginAgain() {
        apps::AppManager::ReturnToTitle();
        Tap("LoginPage/LoginButton");
    }
    // Touches the object that has to be touched next, unless `isThere` holds before.
    void GoOn(const std::function<bool()>& isThere = [] { return false; }) {
        for (int32_t i = 0; i < 15; ++i) {
            Frame();
            if (isThere()) return;
        }
        if (Ref<SceneObject> ring = Pointers::Find("Guide/Ring")) {
            std::string name = std::to_string(Step()) + "_" + std::to_string(++touches);
            Picture(name);
            Run(TestPointer::Tap(TestPointer::MiddleOf(*ring)));
            return;
        }
        if (Ref<SceneObject> words = Pointers::Find("Guide/Words")) {
            Picture("words_" + std::to_string(Step()));
            Run(TestPointer::Tap(TestPointer::MiddleOf(*words)));
            return;
        }
        if (AnswerStory()) return;
        if (Pointers::Find("SystemImageModal/Close", true)) Picture("introduction");
        if (auto gain = World::Find<common_ui::TrainingPopupBase>()) TapIfThere(gain->nextButton->Owner());
        for (const char* told : {"SystemConfirmationModal/First", "SystemImageModal/Close",
                                 "TrainingEventAdvPrePerformancePage/Everywhere", "InGameBattleResultPage/Next",
                                 "TrainingSectionResultPage/Next", "Films/Everywhere", "LoginBonusPage/Everywhere"}) {
            if (TapIfThere(told)) return;
        }
    }
    void PlayUntil(const std::function<bool()>& isThere) {
        for (int32_t turn = 0; !isThere(); ++turn) {
            if (turn == 2500) Picture("stuck");
            ASSERT_LT(turn, 2500) << "stuck in step " << Step();
            GoOn(isThere);
        }
    }
    static void Picture(const std::string& name) {
        Screen::SavePicture(testing::TempDir() + "tutorial_" + name + ".png");
    }

    static int64_t SecondsToRead(const std::string& story) {
        constexpr int64_t LettersInASecond = 12;
        std::string text = Files::ReadText("content/assets/TzLo/AdvData/" + story + ".adv.asset");
        int64_t letters = 0;
        for (const std::string& line : Split(text, "\n")) {
            if (std::string_view words = Trim(line); words.starts_with("en ")) letters += int64_t(words.size());
        }
        return letters / LettersInASecond;
    }

    int32_t touches = 0;
};

TEST_F(NewcomersTutorial, LeadsFromHisNameToHome) {
    Login();
    Introduce(false);
    PlayUntil([] { return Step() == FirstTutorialStep::TrainingDeck && Pointers::Find("HomePage/Training"); });
    EXPECT_FALSE(Pointers::Find("Gacha/Offers/Point")) << "nothing calls him elsewhere";
    PlayUntil([] { return Step() == FirstTutorialStep::TrainingSugoroku; });
    EXPECT_LT(touches, 15) << "then he rolls for the first time";
    EXPECT_LT(SecondsToRead("tutorial_ferry") + SecondsToRead("tutorial_lamp"), 150);
    PlayUntil([] { return IsOver() && Pointers::Find("HomePage/Club"); });
    EXPECT_EQ(User().ProfileData().Name(), "Robin");
    EXPECT_FALSE(User().FormationDeckEquipmentData().SelectedDeck()->Formation().HasEmptySlot());
    EXPECT_TRUE(
        User().PlainCharacterDataTable().DataList().Any(&common_data::UserPlainCharacterData::CharacterMId, 10022001));
    EXPECT_LE(touches, 40);
    for (int32_t i = 0; i < 20; ++i) {
        GoOn();
        TapIfThere("SystemCampaignModal/Buttons/Close");
    }
    Picture("home");
    EXPECT_TRUE(Pointers::Find("HomePage/Match", true)) << "he can touch whatever he likes";
}

TEST_F(NewcomersTutorial, CountsTheFirstPush) {
    BeginAt(FirstTutorialStep::TrainingInGame);
    Ref<pages::InGameActivateAbilityUI> ability;
    PlayUntil([&] {
        ability = World::Find<pages::InGameActivateAbilityUI>();
        return ability && ability->toActivateSlider->IsInteractable();
    });
    ASSERT_TRUE(ability);
    // It may have appeared during a touch, which takes a few frames.
    EXPECT_GE(ability->timeLimitText->Text(), "02:50") << "no time passes before the panel opens";
    Picture("push");
    Vector2 handle = TestPointer::MiddleOf(*Pointers::Find("Ability/Card/Swipe/Way/Handle"));
    Run(TestPointer::Drag(handle, handle + Vector2{400, 0}));
    EXPECT_GT(ability->toActivateSlider->Value(), 0.9f);
}

// Skipping stops at the choice. The last story is followed by windows, which mustn't stay covered.
TEST_F(NewcomersTutorial, LetsHimSkipAStory) {
    BeginAt(FirstTutorialStep::EndingAdv);
    See("Footer/Skip");
    EXPECT_FALSE(Pointers::Find("Footer/Menu"));
    Tap("Footer/Log");
    Tap("AdvMessageLogModal/Close");
    Tap("Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    Tap("Choices/Item");
    Tap("Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    PlayUntil([] { return IsOver() && Pointers::Find("HomePage/Club"); });
}

// If the player closes the game, he continues with the same step.
class TutorialStep : public NewcomersTutorial, public testing::WithParamInterface<int64_t> {
protected:
    TutorialStep() { language = localizations::SupportedLanguage::ja; }
};

TEST_P(TutorialStep, BeginsAnewAfterARestart) {
    BeginAt(GetParam());
    PlayUntil([] { return Step() != GetParam(); });
}

INSTANTIATE_TEST_SUITE_P(, TutorialStep,
                         testing::Values(FirstTutorialStep::TrainingDeck, FirstTutorialStep::TrainingInGame,
                                         FirstTutorialStep::VersusEnemyInGame, FirstTutorialStep::EndingAdv));

TEST_F(NewcomersTutorial, RepeatsALessonWhoseRequestIsRefused) {
    Login();
    Introduce(false);
    PlayUntil([] { return Step() == FirstTutorialStep::WorldBuildingAdv; });
    networking::UserSaveFinishedTutorialAPIPost post;
    post.tutorialNumberList = {FirstTutorialStep::WorldBuildingAdv, FirstTutorialStep::TrainingIntroAdv,
                               FirstTutorialStep::TrainingDeck};
    ResultOf(networking::UserSaveFinishedTutorialAPI::ConnectAsync(post, {}));
    apps::AppManager::ReturnToTitle();
    server.Add({.path = "training/getEventStatus", .code = sandbox::ErrorCode::Silent});
    Tap("LoginPage/LoginButton");
    PlayUntil([] { return Step() >= FirstTutorialStep::TrainingSugoroku && Pointers::Find("Bar/Go"); });
    EXPECT_EQ(Step(), FirstTutorialStep::TrainingSugoroku);
}

TEST_F(NewcomersTutorial, LetsThroughWhoFailsAgainAndAgain) {
    Login();
    Introduce(false);
    auto reach = [&](int64_t step, const char* place) {
        Run(tour->Until("the next step", [&] { return Step() == step && Pointers::Find(place); }));
    };
    for (int32_t i = 0; i < 3; ++i) {
        reach(FirstTutorialStep::WorldBuildingAdv, "TutorialAdvPage");
        BeginAgain();
    }
    reach(FirstTutorialStep::TrainingIntroAdv, "TutorialAdvPage");
    // Without a team, he couldn't play the match that follows.
    JumpTo(FirstTutorialStep::VersusEnemyDeck);
    for (int32_t i = 0; i < 3; ++i) {
        reach(FirstTutorialStep::VersusEnemyDeck, "Guide/Ring");
        BeginAgain();
    }
    reach(FirstTutorialStep::VersusEnemy, "Guide/Ring");
    ASSERT_FALSE(User().FormationDeckEquipmentData().SelectedDeck()->Formation().HasEmptySlot());
    PlayUntil([] { return Step() == FirstTutorialStep::VersusEnemyInGame; });
}

TEST_F(NewcomersTutorial, HearsWhoHasJoinedIfTheBackKeyEndsHisFilm) {
    BeginAt(FirstTutorialStep::CharacterEnhancement);
    auto isPlaying = [] { return bool(Pointers::Find("Films/Everywhere")); };
    for (PlayUntil(isPlaying); isPlaying(); Frame()) Device::BackKey().Send();
    PlayUntil([] { return Step() == FirstTutorialStep::EndingAdv; });
}

// This also works if the connection fails between two of the requests.
TEST_F(NewcomersTutorial, CanBeSkippedWithoutALoss) {
    for (const char* request : {"deck/editForTutorial", "chara/pieceToCharaForTutorial"}) {
        server.Add({.path = request,
                    .code = sandbox::ErrorCode::LostLogin,
                    .data = R"({"errorMessage": "You have been logged out"})"});
    }
    Login();
    // The back key doesn't skip it: that couldn't be undone.
    auto isAsked = [] {
        auto question = World::Find<common_ui::SystemConfirmationModal>();
        return question &&
               question->messageText->Text() == Texts().ModalTitleAndMessage().TutorialSkipConfirmationContent();
    };
    Run(tour->Until("the question", isAsked));
    Settle();
    Device::BackKey().Send();
    Settle();
    ASSERT_TRUE(isAsked());
    Introduce(true);
    for (int32_t cut = 0; cut < 2; ++cut) {
        Tap("SystemConfirmationModal/First");
        Tap("LoginPage/LoginButton");
    }
    ComeHome();
    EXPECT_TRUE(IsOver());
    EXPECT_FALSE(User().FormationDeckEquipmentData().SelectedDeck()->Formation().HasEmptySlot());
    EXPECT_TRUE(
        User().PlainCharacterDataTable().DataList().Any(&common_data::UserPlainCharacterData::CharacterMId, 10022001));
}

}  // namespace app
