/*
 * Plays short stories on the stage of a scene and checks what the player sees and hears and which
 * answer comes back as the result. Play starts a story as a task, the helpers let frames pass
 * until a line is logged or the choices accept touches, and Run waits for the result. The message
 * log is the usual measure of how far a story has come. Before that, the built-in stories are
 * searched for missing pictures and sounds, and the error texts for faulty stories are compared.
 */
#include "engine_core/adv/adv_data_file.h"
#include "engine_core/skeletons/character_model.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/data/text.h"
#include "tests/engine_core/adv/story_test.h"

namespace engine_core::adv {
namespace {

using save_data::TessaroAdvAutoMode;
using testing::ElementsAre;

// The log also gets the text of a chosen answer, so answers appear here between the spoken lines.
List<std::string> Said(const TessaroAdvManager& story) {
    List<std::string> said;
    for (const auto& line : story.MessageLogs()) said.Add(line.message);
    return said;
}

}  // namespace

TEST_F(StoryTest, EveryStoryOfTheGameCanBePlayed) {
    int32_t count = 0;
    for (const std::string& address : BuiltInContent::Addresses()) {
        if (!address.ends_with(".adv.asset")) continue;
        ++count;
        // A mistake in a story makes Commands throw, which ends the test at the first story that
        // can't be read.
        for (const auto& command : AdvDataFile(BuiltInContent::Read(address), address).Commands(*story->config)) {
            for (const std::string& picture : command->Pictures()) {
                EXPECT_TRUE(Assets::Exists(picture)) << command->place << " shows " << picture;
            }
            // A sound names its sheet and its cue with a colon between them. "Harbor:Play" would
            // be looked up in WorkUnit_0/Harbor as the text "cue Play". Without a colon, the whole
            // name serves as both.
            if (std::string sound = command->Sound(); !sound.empty()) {
                std::string sheet = "WorkUnit_0/" + sound.substr(0, sound.find(':'));
                std::string cue = "cue " + sound.substr(sound.find(':') + 1);
                EXPECT_NE(BuiltInContent::Read(sheet).find(cue), std::string::npos) << command->place << ": no " << cue;
            }
        }
    }
    // Without this, the test would also pass if the search found no stories at all.
    EXPECT_GE(count, 5);
}

TEST_F(StoryTest, MistakesNameTheirLine) {
    struct Case {
        const char* text;
        const char* expected;
    };
    const Case cases[] = {
        {"place harbor\n\n# Hello.\nKoffi:\n  en Hi\n", "s:4: Nobody is called \"Koffi\""},
        {"Kofi:\n  ja やあ\n", "s:1: The English text is missing"},
        {"Kofi:\n  en Hi\n  jp Yo\n", "s:3: \"jp\" is no language"},
        {"enter Kofi below\n", "s:1: There is no place called \"below\""},
        {"dance Kofi\n", "s:1: Stories can't \"dance\""},
        {"wait long\n", "s:1: \"long\" is no number"},
        {"wait 1 2\n", "s:1: Nobody knows what \"2\" means here"},
        {"wait\n", "s:1: The line ends where it should say a number"},
        {"go to nowhere\n", "s:1: Nothing is marked \"nowhere\""},
        {"wait 1\n  wait 2\n", "s:2: This doesn't belong to the line above"},
        {"choice\n  Yes\n", "s:2: A choice begins with its number"},
    };
    for (const Case& one : cases) {
        try {
            AdvDataFile(one.text, "s").Commands(*story->config);
            // Reached only if the faulty text is accepted, so a missing error fails the test as
            // well.
            ADD_FAILURE() << one.text;
        } catch (const FormatError& error) {
            EXPECT_EQ(error.Text(), one.expected);
        }
    }
}

// Plays short stories that the tests contain.
class PlayedStoryTest : public StoryTest {
protected:
    // Returns the task without waiting for it, so that a test can tap and look around while the
    // story runs.
    Task<int64_t> Play(const std::string& text, TessaroAdvOptions options = {}) {
        return story->PlayAsync(New<AdvDataFile>(text, "s"), std::move(options), {});
    }
    // Two frames pass before the touch, so that the story can react to whatever came before it.
    void TapNext() {
        Frames(2);
        Tap(story->nextButtonList[0]->Owner());
    }
    // A line is logged as soon as it begins, so its text may still be appearing when this returns.
    // The check for an empty log has to come before Last().
    void UntilSaid(const std::string& message) {
        Until([&] { return !Said(*story).IsEmpty() && Said(*story).Last() == message; });
    }
    // Waits until the choices can be touched, and returns one of them.
    const SceneObject& Choice(int32_t index) {
        // Visible choices aren't enough, because an active touch guard would still keep taps away
        // from them. The index counts from zero: Choice(1) is the second answer.
        Until([&] { return story->choiceUI->Owner().IsActiveSelf() && !ui->IsActiveTouchGuard(); });
        Frames(2);
        return story->choiceUI->Owner().GetAllInChildren<TessaroAdvChoiceButton>()[index]->Owner();
    }
};

// The numbers 10 and 20 are the results of a play in which that answer is chosen. The last line
// stands outside the choice, so it follows either answer.
constexpr const char* Question = R"(
Kofi:
  en Left or right?
choice
  10
    en Left
    Kofi:
      en Left it is.
  20
    en Right
    Kofi:
      en Right it is.
Kofi:
  en Off we go!
)";

TEST_F(PlayedStoryTest, ATouchFinishesTheTextAndTheNextGoesOn) {
    Task<int64_t> play = Play("Kofi:\n  en A long line that takes its time.\nOkan:\n  en Yes.\n");
    UntilSaid("A long line that takes its time.");
    EXPECT_FALSE(story->messageWindow->IsEndMessageAnimation());
    // The first tap only completes the text, so the log still holds one line. It takes a second
    // tap to go on.
    TapNext();
    EXPECT_TRUE(story->messageWindow->IsEndMessageAnimation());
    EXPECT_EQ(Said(*story).Count(), 1);
    TapNext();
    UntilSaid("Yes.");
    // Again one tap completes the text and the next one leaves it, which ends the story.
    TapNext();
    TapNext();
    EXPECT_EQ(Run(play), TessaroAdvManager::NoChoice);
    EXPECT_FALSE(story->IsPlaying());
}

TEST_F(PlayedStoryTest, AChoiceLeadsToItsOwnPart) {
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    Task<int64_t> play = Play(Question);
    // Automatic play doesn't answer questions, so this is the one touch that the story needs.
    // Index 1 is the answer with the number 20, which becomes the result.
    Tap(Choice(1));
    EXPECT_EQ(Run(play), 20);
    EXPECT_THAT(Said(*story), ElementsAre("Left or right?", "Right", "Right it is.", "Off we go!"));
}

TEST_F(PlayedStoryTest, ACaptionStaysUntilItIsTakenAway) {
    Task<int64_t> play = Play("caption\n  en Three days later\nKofi:\n  en One\ncaption\nKofi:\n  en Two\n");
    UntilSaid("One");
    const SceneObject& caption = story->worldUI->caption->Owner();
    EXPECT_TRUE(caption.IsActiveInHierarchy());
    // One tap completes "One" and the next goes on to the caption command without a text, which
    // takes the caption away before "Two" is said.
    for (int i = 0; i < 2; ++i) TapNext();
    UntilSaid("Two");
    EXPECT_FALSE(caption.IsActiveInHierarchy());
}

TEST_F(PlayedStoryTest, TheServerSaysWhatMayBeChosen) {
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    // One of the answers doesn't belong to this question, and only one does. So the player isn't asked.
    EXPECT_EQ(Run(Play(Question, {.relayData = {.advChoiceIdList = {30, 20}}})), 20);
    // The log outlives a play. Without this, the lines of the first one would be part of the
    // comparison below.
    story->ClearMessageLogDataList();
    // None of the answers belongs to the question. The story continues after it, and the training gets an answer that
    // the server accepts.
    EXPECT_EQ(Run(Play(Question, {.relayData = {.advChoiceIdList = {30}}})), 30);
    EXPECT_THAT(Said(*story), ElementsAre("Left or right?", "Off we go!"));
}

TEST_F(PlayedStoryTest, FansTellOnceWhatTheyWouldDo) {
    auto fans = New<TessaroAudienceData>();
    auto votes = [&](List<TessaroAudienceData::Choice> choices) {
        fans->choices = std::move(choices);
        return fans->Votes();
    };
    // The expected shares are eighths of a hundred, rounded to whole numbers. Three equal answers
    // get 3, 3 and 2 eighths, which are 37.5, 37.5 and 25 and become 38, 38 and 25, so the sum can
    // exceed 100. Negative counts and a total of zero have to give usable shares too.
    EXPECT_THAT(votes({{1, 300}, {2, 100}}), ElementsAre(75, 25));
    EXPECT_THAT(votes({{1, 100}, {2, 100}, {3, 100}}), ElementsAre(38, 38, 25));
    EXPECT_THAT(votes({{1, -50}, {2, 7}}), ElementsAre(13, 88));
    EXPECT_THAT(votes({{1, 0}, {2, 0}}), ElementsAre(50, 50));

    // Called for what it stores: the numbers now match the answers of the question. 700 of 800 are
    // 87.5 percent, which the first choice shows as 88 below.
    votes({{10, 700}, {20, 100}});
    fans->maxCount = 1;
    int32_t asked = 0;
    auto answer = CompletionSource<int64_t>();
    // The answer is set before anybody asks, so the story doesn't have to wait for it.
    answer.SetResult(1);
    fans->ask = [&, answer](CancellationToken token) {
        ++asked;
        return answer.Wait(token);
    };
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    Task<int64_t> play = Play(Question, {.relayData = {.audience = fans}});
    // Only the waiting matters here, not the button that it returns.
    Choice(0);
    // The second tap must not ask again, because maxCount allows a single question.
    for (int i = 0; i < 2; ++i) {
        Tap(story->choiceUI->audienceButton->Owner());
        Frames(30);
    }
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(story->choiceUI->choiceList->DataList()[0].votes, 88);
    Tap(Choice(0));
    EXPECT_EQ(Run(play), 10);

    // If no question is allowed, the button is hidden and the choice works without it.
    fans->maxCount = 0;
    play = Play(Question, {.relayData = {.audience = fans}});
    Choice(0);
    EXPECT_FALSE(story->choiceUI->audienceButton->Owner().IsActiveInHierarchy());
    Tap(Choice(0));
    EXPECT_EQ(Run(play), 10);
}

TEST_F(PlayedStoryTest, ASkipStopsWhereThePlayerHasToDecide) {
    Task<int64_t> play = Play(Question);
    UntilSaid("Left or right?");
    // This skip ends at the choice, so the play isn't done. After the answer nothing is left to
    // decide, and the second skip reaches the end.
    Run(story->SkipAsync({}));
    EXPECT_FALSE(play.IsDone());
    Tap(Choice(0));
    UntilSaid("Left it is.");
    Run(story->SkipAsync({}));
    EXPECT_EQ(Run(play), 10);
    EXPECT_THAT(Said(*story), ElementsAre("Left or right?", "Left", "Left it is.", "Off we go!"));
    // No cover was wanted at the end, so the skip must not leave one closed.
    EXPECT_FALSE(story->transitionManagerUI->IsCovered());
}

// One story takes a place, a background sound, a zoom, a person and a cover. It is ended in
// different ways, and expectTidy checks each time that nothing of it remains. The final wait keeps
// the story running behind its closed cover, so that it can be canceled there.
TEST_F(PlayedStoryTest, GivesBackWhatItTookHoweverItEnds) {
    const char* text =
        "place harbor\nambience Harbor\nzoom left 1.5\nenter Kofi left\nKofi:\n  en Hi.\ncover\nwait 5\n";
    auto play = [&](bool wantsCover, CancellationToken token) {
        return story->PlayAsync(New<AdvDataFile>(text, "s"), {.wantFadeOutOnEnd = wantsCover}, token);
    };
    // This link doesn't keep the picture alive. It turns false once nothing else holds the
    // picture, which shows that the story has let go of it.
    Link<Sprite> harbor;
    auto expectTidy = [&] {
        Frames(40);
        EXPECT_FALSE(story->IsPlaying());
        EXPECT_FALSE(story->screen->IsActiveSelf());
        EXPECT_FALSE(story->transitionManagerUI->IsCovered());
        EXPECT_FALSE(story->worldUI->Find("Kofi"));
        // The story zooms to 1.5, so a scale of 1 means that the zoom was taken back.
        EXPECT_EQ(story->worldUI->GetTransform().LocalScale().x, 1);
        EXPECT_FALSE(harbor) << "The picture stays in memory";
    };
    auto untilSaid = [&] {
        // The same text is played several times. An old "Hi." in the log would end the wait before
        // the new story has said anything.
        story->ClearLog();
        UntilSaid("Hi.");
        harbor = story->worldUI->background->GetSprite();
        EXPECT_TRUE(harbor);
    };
    // The story is canceled in the middle of a text. It may be the first one of the scene.
    CancellationSource leaving;
    Task<int64_t> left = play(false, leaving.Token());
    untilSaid();
    leaving.Cancel();
    Until([&] { return left.IsDone(); });
    EXPECT_THROW(Run(left), CancelledError);
    expectTidy();

    // The story is canceled while its own cover is closed.
    CancellationSource covered;
    left = play(false, covered.Token());
    untilSaid();
    // One tap completes "Hi." and the next lets the story go on to its cover.
    TapNext();
    TapNext();
    Until([&] { return story->transitionManagerUI->IsCovered(); });
    covered.Cancel();
    Until([&] { return left.IsDone(); });
    EXPECT_THROW(Run(left), CancelledError);
    expectTidy();

    // The next story begins as soon as this one is skipped.
    left = play(true, {});
    untilSaid();
    // The skip isn't awaited yet, so it may still be at work when the next story begins.
    Task<> skip = story->SkipAsync({});
    Run(left);
    EXPECT_TRUE(story->transitionManagerUI->IsCovered());
    // Starts behind the cover that the skipped story left closed, and before the skip has been
    // waited for.
    left = play(false, {});
    Run(skip);
    // The log wasn't cleared in between, so it holds one "Hi." from each of the two plays.
    Until([&] { return story->MessageLogs().Count() == 2; });
    // The end of the old skip must not hide the window in which the new story is speaking.
    EXPECT_TRUE(story->messageWindow->Owner().IsActiveSelf());
    Run(story->SkipAsync({}));
    Run(left);
    expectTidy();
}

TEST_F(PlayedStoryTest, RemembersWhatWasChosen) {
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    // The question ends with a line break, so the added commands begin on a line of their own. Of
    // the two parts, only the one with the chosen number may run. If both did, "Still right."
    // would be the last line.
    std::string text =
        std::string(Question) + "chosen 10\n  Kofi:\n    en Still left.\nchosen 20\n  Kofi:\n    en Still right.\n";
    Task<int64_t> play = Play(text);
    Tap(Choice(0));
    Run(play);
    EXPECT_EQ(Said(*story).Last(), "Still left.");
}

TEST_F(PlayedStoryTest, PeopleHaveOtherNamesAndSpeakByThemselves) {
    Task<int64_t> play = Play(R"(
meanwhile Kofi as Old Friend, smiling:
  en Psst.
  as ja むかしの友だち
chat
  meanwhile Kofi:
    en On my way.
  Okan:
    en Good.
)");
    // No tap is needed up to here: the lines marked with "meanwhile" and those in a chat go on by
    // themselves.
    UntilSaid("Good.");
    // The other name comes from the indented "as ja" line, so the log shows the Japanese form and
    // not "Old Friend".
    EXPECT_EQ(story->MessageLogs()[0].speaker, "むかしの友だち");
    EXPECT_THAT(Said(*story), ElementsAre("Psst.", "On my way.", "Good."));
    Run(story->SkipAsync({}));
    Run(play);
}

TEST_F(PlayedStoryTest, WhoeverIsTrainedPlaysTheTrainee) {
    // The trainee is another version of a character, and this version has no name of its own in the cast.
    Task<int64_t> play = Play("enter Trainee left\nTrainee:\n  en Me!\nleave Trainee\nOkan:\n  en Him.\n",
                              {.traineeMCharaId = 10020002});
    UntilSaid("Me!");
    // The icon has to belong to the version in the options, even though the story only speaks of
    // "Trainee".
    EXPECT_THAT(story->IconAddressOf(story->MessageLogs()[0].speakerId), testing::HasSubstr("10020002"));
    TapNext();
    TapNext();
    UntilSaid("Him.");
    EXPECT_FALSE(story->worldUI->Find("Trainee"));
    Run(story->SkipAsync({}));
}

// Without a place, people appear as models whose lips move while their text is appearing. In a
// place they are drawn, and no model is loaded for them.
TEST_F(PlayedStoryTest, OnTheBoardPeopleAreSolidAndMoveTheirLips) {
    Task<int64_t> play = Play("enter Gen left, proud\nGen, smiling:\n  en A long line that takes its time.\n");
    UntilSaid("A long line that takes its time.");
    const skeletons::CharacterModel& gen = story->worldUI->Find("Gen")->character3DModelRenderer->Model();
    auto face = gen.Model()->GetInChildren<skeletons::CharacterFace>();
    Frames(1);
    EXPECT_TRUE(face->isSpeaking);
    // Gen enters proud but speaks smiling, so the first expression must have been replaced.
    EXPECT_FALSE(gen.IsPlaying("proud"));
    // Completing the text also has to stop the lips, although the line is still shown.
    TapNext();
    Frames(1);
    EXPECT_FALSE(face->isSpeaking);
    Run(story->SkipAsync({}));
    Run(play);

    play = Play("place harbor\nenter Gen left\nGen:\n  en Here I am drawn.\n");
    UntilSaid("Here I am drawn.");
    EXPECT_FALSE(story->worldUI->Find("Gen")->character3DModelRenderer->HasModel());
    Run(story->SkipAsync({}));
}

TEST_F(PlayedStoryTest, WhoIsTiedToAThingGoesWithIt) {
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    // The left is at -250, the center at 0 and the right at 250. Kofi is tied while he is 250 left
    // of the seagull, so moving it from 0 to 250 takes him from -250 to 0. The second tie points
    // back at him and must not make the two chase each other forever.
    Task<int64_t> play = Play(R"(
place harbor
put seagull center
enter Kofi left
look Kofi random
tie Kofi to seagull
tie seagull to Kofi
move seagull right
zoom to Kofi 2
wait 1
untie Kofi
move Kofi farright
tie Kofi to seagull
move Kofi left
wait 1
leave seagull
wait 1
)");
    TessaroAdvWorldUI& world = story->World();
    // The zoom comes after the move in the story, so its final scale is the sign to compare
    // positions. The wait that follows leaves time for this before Kofi is untied.
    Until([&] { return world.GetTransform().LocalScale().x == 2; });
    EXPECT_NEAR(world.Find("Kofi")->Position(), 0, 1);
    EXPECT_NEAR(world.Find("seagull")->Position(), 250, 1);
    // Kofi was at 0 and goes to the far right first, so only his last move can bring him here.
    Until([&] { return world.Find("Kofi")->Position() < -249; });
    EXPECT_NEAR(world.Find("Kofi")->Position(), -250, 1);
    // Kofi is tied to the seagull again by now, so he has to disappear together with it.
    Until([&] { return !world.Find("seagull"); });
    EXPECT_FALSE(world.Find("Kofi"));
    Run(play);
}

TEST_F(PlayedStoryTest, StandsStillWhileATestRunIsExplained) {
    Task<int64_t> play = Play("wait 0.1\nNarration:\n  en Now.\n");
    Task<> notice = story->TellOfTestRunAsync(*MakeAdvCommand("shake"), "Hello", {});
    const SceneObject& ok = ButtonOf(*ui->modalManager, "OK");
    // These frames are enough for the short wait in the story. The log stays empty because the
    // open window holds the story back.
    Frames(30);
    EXPECT_TRUE(Said(*story).IsEmpty());
    Tap(ok);
    Run(notice);
    UntilSaid("Now.");
    Run(story->SkipAsync({}));
    Run(play);
}

TEST_F(PlayedStoryTest, GoesOnByItselfOnceItIsRead) {
    story->SetAutoMode(TessaroAdvAutoMode::AutoOnly);
    Task<int64_t> play = Play("Kofi:\n  en One.\nKofi:\n  en Two.\n");
    UntilSaid("One.");
    // The story stands still while this hold exists, so even 300 frames don't bring the second
    // line.
    ScopedHold pause = story->Pause();
    Frames(300);
    EXPECT_EQ(Said(*story).Count(), 1);
    pause.Release();
    Run(play);
    EXPECT_EQ(Said(*story).Count(), 2);
}

TEST_F(PlayedStoryTest, ItsCoverWaitsUntilTheMenuIsClosed) {
    for (bool isSkipped : {false, true}) {
        ScopedHold menu = story->Pause();
        // An empty story has nothing to play and goes straight to the cover that it wants at the
        // end. In the second round the cover is still closed from the first, so the start has to
        // open it.
        Task<int64_t> play = story->PlayAsync(New<AdvDataFile>("", "s"), {.wantFadeOutOnEnd = true}, {});
        Frames(60);
        EXPECT_FALSE(story->transitionManagerUI->IsCovered());
        // A skip gets through although the menu is still held. Otherwise the hold must be released
        // first.
        isSkipped ? Run(story->SkipAsync({})) : menu.Release();
        Run(play);
        EXPECT_TRUE(story->transitionManagerUI->IsCovered());
    }
}

// An unknown speaker, a jump that goes round in circles and an absent story all have to end. No
// answer was chosen in them, so the result is the first one that the server accepts.
TEST_F(PlayedStoryTest, DamagedAndEndlessStoriesEnd) {
    TessaroAdvOptions options{.relayData = {.advChoiceIdList = {7, 8}}};
    EXPECT_EQ(Run(Play("Nobody:\n  en Hi\n", options)), 7);
    EXPECT_EQ(Run(Play("mark a\ngo to a\n", options)), 7);
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    EXPECT_EQ(Run(story->PlayAsync("never_written", options, {})), 7);
    // The name is that of the story played last. A marker that has no replacement stays in the
    // text as it is.
    EXPECT_EQ(story->ReplaceText("{Debug_AdvFileName} {TrainingTips}"), "never_written {TrainingTips}");
}

TEST_F(PlayedStoryTest, NamesOfPlayersAreShownAsTheyAre) {
    // This name looks like a mark for the text size. It has to appear letter by letter and must
    // not change how the text looks.
    story->SetMessageReplaceString(TessaroAdvMessageReplaceMarkerType::UserName, "<size=9>R</size>");
    Task<int64_t> play = Play("You:\n  en I'm {UserName}.\n");
    Until([&] { return !story->MessageLogs().IsEmpty(); });
    Frames(2);
    std::string shown = ToUtf8(story->messageWindow->text->GetTextLayout().Text());
    // U+2060 is an invisible word joiner. It may stand between the letters shown and is removed
    // before the comparison.
    EXPECT_EQ(ReplaceAll(shown, "\u2060", ""), "I'm <size=9>R</size>.");
    Run(story->SkipAsync({}));
}

TEST_F(PlayedStoryTest, AnybodyCanGiveAdviceAndSpeaksOnce) {
    Task<int64_t> play = Play("Kofi:\n  en Eat.\nKofi:\n  en Sleep.\n",
                              {.replacedCharacterMId = 10013001, .voiceCueOverride = "sys10013001_0005_01"});
    OrnSoundSource& voice = sounds::VoiceManager::Instance()->GetOrnSource();
    Until([&] { return voice.IsPlaying(); });
    EXPECT_THAT(Said(*story), ElementsAre("Eat."));
    Until([&] { return !voice.IsPlaying(); });
    TapNext();
    // The given voice belongs to the first line alone, so the second one has to stay silent.
    UntilSaid("Sleep.");
    Frames(10);
    EXPECT_FALSE(voice.IsPlaying());
    // Both lines carry the same speaker, so the replacement lasts for the whole story and not just
    // for the line with the voice.
    for (const auto& line : story->MessageLogs()) EXPECT_EQ(line.speakerId, 3);
    Run(story->SkipAsync({}));
}

TEST_F(PlayedStoryTest, TheLogOfATrainingOutlivesTheGame) {
    story->config->maxLogCount = 3;
    // Five lines are added but only three are kept, so "0" and "1" drop out. The empty message
    // below must not be logged, or it would push out "2" as well.
    for (int32_t i = 0; i < 5; ++i) story->AddMessageLog("Kofi", std::to_string(i), 8);
    story->AddMessageLog("Kofi", "", 8);
    story->SaveMessageLogDataList();
    // This line comes after the saving. Loading replaces the log instead of adding to it, so the
    // line is gone afterwards.
    story->AddMessageLog("", "later", 0);
    story->LoadMessageLogDataList();
    EXPECT_THAT(Said(*story), ElementsAre("2", "3", "4"));
    EXPECT_FALSE(story->IconAddressOf(8).empty());
    EXPECT_TRUE(story->IconAddressOf(0).empty());
}

}  // namespace engine_core::adv
