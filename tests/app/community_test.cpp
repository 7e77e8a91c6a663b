/*
 * Plays the chats, cheers, follow and block lists, the choice of a country and the club's chat, as
 * a player would see them. Each test begins at home in a window of its own. Steps that matter are
 * touched by path, while those that only prepare a state go straight to an endpoint. Results are
 * read from the number of chat lines, from the user's data and from what is shown. Clock changes
 * and prepared replies have to come before the step that asks the server, since they decide what
 * it answers.
 */
#include "engine_core/networking/endpoints/community.h"
#include "app/tour/club_match.h"
#include "engine_core/common_data/community/user_chat_stamp_data.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/chat_lines.h"
#include "engine_core/common_ui/community/community_user_scroll.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/prepared_replies.h"
#include "engine_core/pages/community/community_page.h"
#include "platform/render/screen.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/input_field.h"
#include "platform/ui/toggle.h"
#include "tests/app/played_game.h"

namespace app {

// The player and other players. The pictures can be looked at.
class Community : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Community", .width = 540, .height = 960});
        if (const char* other = std::getenv("PICTURE_LANGUAGE")) {
            using enum localizations::SupportedLanguage;
            language = std::string(other) == "de" ? de : en;
        }
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }

    void Picture(const std::string& name) { PlayedGame::Picture("community_" + name); }
    // The touch gives the field the focus, and the words go to whatever has it.
    void Say(const std::string& field, const std::string& words) {
        Tap(field);
        Run(tour->Type(words));
    }
    // Gives 0 if there is no chat on the screen, so it can be asked before the page is open. It
    // doesn't tell an empty chat from a missing one.
    static int32_t LineCount() {
        Ref<common_ui::ChatScroll> lines = World::Find<common_ui::ChatScroll>();
        return lines ? lines->ItemList().Count() : 0;
    }
    // Waits for at least this many lines and then expects exactly as many, so one line too many
    // fails at once instead of waiting in vain. With 0 the wait is over immediately and just the
    // present number is checked.
    void AwaitLines(int32_t count) {
        Run(tour->Until("line " + std::to_string(count), [count] { return LineCount() >= count; }));
        EXPECT_EQ(LineCount(), count);
    }
};

TEST_F(Community, WhoeverIsWrittenToAnswersWhileThePlayerLooks) {
    Tap("HomePage/Friends");
    See("CommunityPage/Partners");
    Picture("empty");
    Tap("CommunityPage/Search");
    See("CommunityFollowSearchModal/Item");
    Picture("search");
    Tap("CommunityFollowSearchModal/Item/Chat");
    Run(tour->Gone("CommunityFollowSearchModal"));
    Say("CommunityPage/Chat/Message", "Nice goal!");
    Tap("CommunityPage/Chat/Send");
    AwaitLines(1);
    EXPECT_EQ(World::Find<InputField>()->Text(), "");
    Tap("CommunityPage/Chat/Write/Stamp");
    Picture("stamps");
    Tap("CommunityPage/Chat/Stamps/Item");
    AwaitLines(2);
    // Nothing is touched here. The answer is due within a minute of the server's time, and the
    // open page has to fetch it by itself as the third line, after the message and the stamp.
    server.AddTime(TimeSpan(0, 1, 0));
    AwaitLines(3);
    Picture("room");

    // Back leads to the list of partners first, and then away from the page.
    Tap("CommunityPage/Title/Back");
    See("CommunityPage/Partners/Item");
    Picture("partners");
    Tap("CommunityPage/Partners/Item");
    AwaitLines(3);
    Tap("CommunityPage/Chat/Header/Delete");
    // Deleting a conversation takes a long touch, where the other questions in these tests are
    // confirmed with a short one.
    Hold("SystemConfirmationModal/Second");
    Tap("SystemConfirmationModal/First");
    AwaitLines(0);
    Tap("CommunityPage/Title/Back");
    // The deleted conversation leaves the list of partners as well. Only then does Back lead home.
    Run(tour->Gone("CommunityPage/Partners/Item"));
    Tap("CommunityPage/Title/Back");
    See("HomePage/Friends");
}

TEST_F(Community, ACheerComesWithALine) {
    // The task ends when the profile closes, so it is kept while the test touches the windows
    // above it.
    Task<bool> profile = common_ui::Open<common_ui::UserProfileModal>({.uMasterId = 2007}, {});
    See("UserProfileModal/Chat");
    Picture("profile");
    Tap("UserProfileModal/Cheer");
    Tap("SystemConfirmationModal/Second");
    See("CommunityYellSendModal/Send");
    Picture("cheer");
    Say("CommunityYellSendModal/Message", "Good luck tonight!");
    Tap("CommunityYellSendModal/Send");
    // No touch closes the profile: sending the cheer ends it and leads to the conversation, where
    // the line is waited for.
    ResultOf(profile);
    AwaitLines(1);
    // If the page is already open, only the conversation changes.
    Run(GoToChat(2008));
    // Nobody has written to or from 2008 yet, so 0 lines after the 1 of 2007 show that the
    // conversation was exchanged.
    AwaitLines(0);
    Tap("CommunityPage/CheerAll");
    See("CommunityYellAllModal/Close");
    Picture("cheer_all");
    Tap("CommunityYellAllModal/Close");
}

// The server may take so long that the touched row doesn't exist any more.
TEST_F(Community, ACheerFromAListIsAnsweredInPlace) {
    // Twelve players make the list long enough to be scrolled to its middle.
    for (int64_t id = 2001; id <= 2012; ++id) {
        ResultOf(common_ui::Follow({.uMasterId = id, .name = "Player"}, {}));
    }
    ResultOf(common_ui::OpenWindow<common_ui::CommunityFollowModal>({}));
    See("CommunityFollowModal/Item");
    Settle();
    Ref<common_ui::CommunityUserScroll> users = World::Find<common_ui::CommunityUserScroll>();
    users->SetScrollValueNormalized(0.5f, true);
    Settle();
    // The reply comes half a second late, so the list can be built anew between the touch and the
    // answer.
    server.Add({.path = "community/sendYell", .delaySeconds = 0.5});
    Tap("CommunityFollowModal/Item/Cheer");
    Tap("SystemConfirmationModal/Second");
    Tap("CommunityYellSendModal/Close");
    Run(tour->Gone("CommunityYellSendModal"));
    Settle();
    // A list that was filled again from the start would stand at its top and not near the middle.
    EXPECT_NEAR(users->GetScrollValueNormalized(), 0.5f, 0.1f);
    const auto& community = User().CommunityData();
    auto cheered = community.Followed();
    // Whoever can still be cheered is taken out, which leaves those who have been cheered already.
    // One of twelve must remain: the touched one and nobody else.
    cheered.RemoveAll([&](const auto& each) { return community.CanCheer(each.uMasterId); });
    ASSERT_EQ(cheered.Count(), 1);

    server.Add({.path = "community/unfollow", .delaySeconds = 0.5});
    Tap("CommunityFollowModal/Item/Unfollow");
    Tap("SystemConfirmationModal/Second");
    Run(tour->Until("one less", [&] { return users->DataList().Count() == 11; }));
    // With 11 rows instead of 12 the same view is at a slightly different fraction of the list,
    // hence the wider tolerance.
    EXPECT_NEAR(users->GetScrollValueNormalized(), 0.5f, 0.15f);
}

// The history only knows who has cheered, and when. A long touch shows more of him.
TEST_F(Community, WhoeverHasCheeredIsCheeredBack) {
    // A day passes first, in which others cheer the player. Without it there might be nobody to
    // cheer back.
    server.AddTime(TimeSpan(1, 0, 0, 0));
    ResultOf(common_ui::OpenWindow<common_ui::CommunityFollowModal>({.showsCheers = true}));
    See("CommunityFollowModal/Received/Item");
    Picture("cheers");
    // With showsCheers the window opens at the received cheers, so the rows of the followed
    // players must not be found.
    EXPECT_FALSE(Pointers::Find("CommunityFollowModal/Follow/Item", true));
    Tap("CommunityFollowModal/Received/Item/Cheer");
    Tap("SystemConfirmationModal/Second");
    Tap("CommunityYellSendModal/Close");
    Run(tour->Gone("CommunityYellSendModal"));
    Hold("CommunityFollowModal/Received/Item");
    See("UserProfileModal/Follow");
    Settle();
    // He has just been cheered from the list, so his profile must not offer it again.
    EXPECT_FALSE(See("UserProfileModal/Cheer")->Get<Button>()->IsInteractable());
}

TEST_F(Community, EachStampThatIsOfferedCanBeSent) {
    auto stamps = User().ChatStampDataList().Ids();
    // Without this an empty list would pass, as the loop would have nothing to send.
    ASSERT_FALSE(stamps.IsEmpty());
    for (int64_t id : stamps) {
        // A stamp is sent as a chat line of its own type, with its id as the text. The loop has no
        // expectation and relies on ResultOf to report a refusal.
        ResultOf(networking::CommunitySendChatAPI::ConnectAsync(
            {.type = static_cast<int64_t>(common_data::MessageType::Stamp),
             .targetUMasterId = 2007,
             .body = std::to_string(id)},
            {}));
    }
}

// Some languages can be recognized by their letters. Others share these, so players who read one of them can have each
// line translated.
TEST_F(Community, LinesInOtherLanguagesCanBeTranslated) {
    using enum localizations::SupportedLanguage;
    const std::string simplified = "我们赢了", japanese = "優勝", kana = "やった";
    // Kana and Hangul give their language away, so their own readers get no offer. Chinese
    // characters are shared: a Japanese reader is offered a translation of the simplified line,
    // and a reader of traditional Chinese one of both. The first element fixes the tuple type for
    // the others.
    for (auto [reader, text, canBe] : {std::tuple(zh_Hant, simplified, true),
                                       {zh_Hant, japanese, true},
                                       {zh_Hans, kana, true},
                                       {ja, kana, false},
                                       {ja, simplified, true},
                                       {ko, std::string("이겼다"), false}}) {
        // The language has to be set before the line is made, because the line decides then
        // whether it can be translated.
        Save::SaveData().SelectLanguage = reader;
        common_ui::ChatLine line(
            {.type = static_cast<int64_t>(common_data::MessageType::Message), .message = text, .id = 1}, {});
        EXPECT_EQ(line.canBeTranslated, canBe) << int(reader) << text;
    }

    Save::SaveData().SelectLanguage = ja;
    // The reply must be ready before the chat opens and asks for its lines. It holds a single
    // English line, so the only Translate button belongs to it.
    AnswerOnce("community/getChatDetail", R"({"uChatList": [{"id": 1, "fromUMasterId": 2007, "type": 1,
        "body": "Can't sleep? Count formations. I never get past 4-4-2."}]})");
    Run(GoToChat(2007));
    Tap("CommunityPage/Chat/Translate");
    Settle();
    EXPECT_THAT(See("CommunityPage/Chat/Balloon/Text")->Get<OrnTextUI>()->Text(), testing::StartsWith("寝る前に"));
}

// The country can't be changed later. At first it is the system's.
TEST_F(Community, WhereSomebodyLivesIsAskedInFull) {
    Property<std::string> system = Device::Locale();
    // The locale belongs to the whole process, so it is put back however the test ends. Otherwise
    // later tests would run with "de-AT".
    AtEnd restored = [&system, before = system.Value()] { system.Set(before); };
    system.Set("de-AT");
    // Waits for the window and drops its result. The window is a parameter and not a capture: a
    // parameter lives in the coroutine itself, while a capture would be gone with the lambda at
    // the end of this statement.
    Task<> choice = [](auto window) static -> Task<> {
        co_await std::move(window);
    }(common_ui::Open<common_ui::UserRegionSelectModal>({}, {}));
    See("UserRegionSelectModal/Decide");
    Ref<Dropdown> home = See("UserRegionSelectModal/Country")->Get<Dropdown>();
    // The country comes from the "AT" and not from the language "de", and its name is shown in the
    // language of the game.
    EXPECT_EQ(home->Options()[home->Value()], "オーストリア");
    std::string asked;
    // Both fields are set to their last option. The country comes second, so it is what "asked"
    // holds after the loop, and the region is read separately below.
    for (const char* field : {"UserRegionSelectModal/Region", "UserRegionSelectModal/Country"}) {
        Ref<Dropdown> dropdown = See(field)->Get<Dropdown>();
        dropdown->SetValue(dropdown->Options().Count() - 1);
        asked = dropdown->Options()[dropdown->Value()];
    }
    std::string region = See("UserRegionSelectModal/Region")->Get<Dropdown>()->Options().Last();
    Tap("UserRegionSelectModal/Decide");
    std::string question = See("SystemConfirmationModal/Message")->Get<OrnTextUI>()->Text();
    // The question has to name the region, the country and that they are public, since the answer
    // is final.
    for (const std::string& part : {region, asked, Texts().CommonNoun().Public()}) {
        EXPECT_THAT(question, testing::HasSubstr(part));
    }
    Picture("region");
    Tap("SystemConfirmationModal/Second");
    Run(choice);
}

// The server stores the blocked players, so the game knows them after a restart.
TEST_F(Community, BlockedPeopleCountAndShowNowhere) {
    constexpr int64_t somebody = 2007;
    ResultOf(networking::CommunitySendChatAPI::ConnectAsync(
        {.type = static_cast<int64_t>(common_data::MessageType::Message), .targetUMasterId = somebody, .body = "Hi!"},
        {}));
    // The number of unread lines comes with the home data, so it is asked for anew each time.
    auto unread = [this] {
        ResultOf(networking::HomeGetDataAPI::ConnectAsync({}, {}));
        return User().CommunityData().UnreadChatCount();
    };
    // Five minutes are enough for an answer to "Hi!" to arrive, which is the one unread line.
    server.AddTime(TimeSpan(0, 5, 0));
    ASSERT_EQ(unread(), 1);
    ResultOf(networking::CommunityBlockAPI::ConnectAsync({.targetUMasterId = somebody}, {}));
    EXPECT_EQ(unread(), 0);
    // The request went past the windows, so the game's own data doesn't know of the block. That is
    // the state after a restart, and the page has to learn of it from the server.
    ASSERT_FALSE(User().CommunityData().IsBlocking(somebody));
    Tap("HomePage/Friends");
    See("CommunityPage/Partners");
    Settle();
    auto partners = World::Find<pages::ChatPartnerScroll>();
    EXPECT_TRUE(partners->DataList().IsEmpty());
    Tap("CommunityPage/Follow");
    Tap("CommunityFollowModal/Tabs/Block");
    Tap("CommunityFollowModal/Item/Unblock");
    Tap("SystemConfirmationModal/Second");
    Tap("CommunityFollowModal/Close");
    // The conversation comes back as soon as the block is lifted: it was hidden and not deleted.
    Run(tour->Until("the conversation", [&] { return partners->DataList().Count() == 1; }));
}

TEST_F(Community, TheClubsChatTellsWhatHasHappened) {
    ResultOf(FindClubMatch());
    ResultOf(networking::HomeGetDataAPI::ConnectAsync({}, {}));
    ASSERT_TRUE(User().ProfileData().IsCurrentlyInGuild());
    Tap("HomePage/Friends");
    // No tab is touched before: for a member of a club the page opens with the club's chat.
    Say("CommunityPage/Chat/Message", "Hello, everybody!");
    Tap("CommunityPage/Chat/Send");
    Picture("club");
    EXPECT_EQ(User().CommunityData().UnreadGuildChatCount(), 0);

    // The player asks for new lines himself. Then he has to wait for a moment.
    Tap("CommunityPage/Chat/Refresh");
    Ref<Button> refresh = See("CommunityPage/Chat/Refresh")->Get<Button>();
    // First the button has to be locked and then free again. The order matters, because a button
    // that never locks would pass a check for the end of the pause alone.
    for (bool canRefresh : {false, true}) {
        Run(tour->Until("the pause", [&] { return refresh->IsInteractable() == canRefresh; }));
    }

    // Even if there are many lines, the newest one is visible at once.
    networking::CommunityGetGuildChatAPIResponse told;
    for (int64_t i = 0; i < 500; ++i) {
        networking::ModelsGChat& line = told.gChatList.Add({});
        line.id = 1'000'000 + i;
        line.type = static_cast<int64_t>(common_data::MessageType::Message);
        // The lengths go from 0 to 89 letters and start again, so the lines differ in height and
        // the end of the list can't be found by counting rows.
        line.message = std::string(static_cast<size_t>(i % 90), 'a');
    }
    // Each later request for the club's chat gets these lines for as long as the hold exists, that
    // is to the end of the test.
    ScopedHold replies =
        networking::PrepareReplies({{.path = "community/getGuildChat", .reply = {WriteJson(told)}, .repeats = true}});
    Tap("CommunityPage/Tabs/Rooms");
    // The chat has to be gone before the tab is touched again, so that it is built anew with the
    // long reply.
    Run(tour->Gone("CommunityPage/Chat/Message"));
    Tap("CommunityPage/Tabs/Club");
    AwaitLines(500);
    EXPECT_TRUE(World::Find<common_ui::ChatScroll>()->IsAtEnd(1));
    // Objects exist just for a small part of the 500 lines, near what is visible.
    EXPECT_LT(World::Find<common_ui::ChatScroll>()->GetScrollDynamicItems().Count(), 100);
    Picture("long");

    // The player can leave the club in a window above the page.
    ResultOf(networking::GuildWithdrawAPI::ConnectAsync({}, {}));
    // The page is open all the time and has to turn to the partners by itself, with the club's tab
    // locked.
    See("CommunityPage/Partners/Refresh");
    EXPECT_FALSE(See("CommunityPage/Tabs/Club")->Get<Toggle>()->IsInteractable());
}

// What he writes after coming back would otherwise go to his whole club.
TEST_F(Community, AMemberOfAClubComesBackToHisFriend) {
    ResultOf(FindClubMatch());
    ResultOf(networking::HomeGetDataAPI::ConnectAsync({}, {}));
    constexpr int64_t friendId = 2007;
    // Goes to another page and back through the page manager. Settle lets the chat page finish its
    // return before anything is checked.
    auto goAwayAndBack = [this] {
        Run(GoToPracticeMatch(friendId));
        See("PracticeFormationTeamConfirmPage/Tools/Other");
        pages::MainRootPageManager::Instance()->BackPage();
        Run(tour->Gone("PracticeFormationTeamConfirmPage"));
        Settle();
    };
    Tap("HomePage/Friends");
    See("CommunityPage/Chat/Message");
    // The page has opened with the club's chat, so the conversation with the friend is a choice
    // that could get lost on the way back.
    Run(GoToChat(friendId));
    Say("CommunityPage/Chat/Message", "Hello, my friend!");
    Tap("CommunityPage/Chat/Send");
    AwaitLines(1);
    goAwayAndBack();
    // Delete in the header belongs to a conversation with one person. With exactly one line it
    // shows that the friend's chat is back and not the club's.
    EXPECT_TRUE(Pointers::Find("CommunityPage/Chat/Header/Delete"));
    EXPECT_EQ(LineCount(), 1);

    // The list of his conversations stays, too.
    Tap("CommunityPage/Title/Back");
    See("CommunityPage/Partners/Item");
    goAwayAndBack();
    EXPECT_TRUE(Pointers::Find("CommunityPage/Partners/Item"));
}

// Other members may expel the player while he looks at a page of the club.
TEST_F(Community, WhoeverHasLostHisClubHearsOfItAndFindsAnother) {
    auto joined = FindClubMatch();
    while (!joined.IsDone()) Frame();
    auto home = networking::HomeGetDataAPI::ConnectAsync({}, {});
    while (!home.IsDone()) Frame();
    const int64_t club = User().ProfileData().CurrentGuildId().Value();
    // The club pages can be locked for a beginner, so they are unlocked before he goes there.
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    Run(GoToGuild());
    See("GuildMemberTopPage/Item");
    Picture("members");
    auto left = networking::GuildWithdrawAPI::ConnectAsync({}, {});
    while (!left.IsDone()) Frame();
    // The player has left on the server, but the old id is put back into the game's data. So the
    // game still takes him for a member, just as after being expelled, until its next request is
    // refused.
    User().ProfileData().UpdateGuildId(club);
    Tap("GuildMemberTopPage/Ways/Members");
    Tap("SystemConfirmationModal/First");
    // After the message the game leads on to the search for a club, and the expectation below
    // shows that the stale id is gone.
    See("GuildFindGuildPage/Find");
    Picture("clubs");
    EXPECT_FALSE(User().ProfileData().IsCurrentlyInGuild());
}

}  // namespace app
