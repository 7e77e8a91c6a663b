#include "app/tour/club_match.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/controls/choice_dropdown.h"
#include "engine_core/common_ui/guilds/guild_actions.h"
#include "engine_core/common_ui/guilds/guild_member_scroll.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/main/home_league_button.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/format.h"
#include "platform/ui/input_field.h"
#include "sandbox/league/season.h"
#include "tests/app/played_game.h"

namespace app {

using common_data::VersusGuildMatchState;

struct Clubs : PlayedGame {
    void SetUp() override { BeginAtHome(); }
    static Task<> JoinClub() {
        co_await FindClubMatch();
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    static Task<> AskForLeague() { co_await networking::ColosseumGetHomeDataAPI::ConnectAsync({}, {}); }
    // The window of the player's profile stays open.
    void LeaveByWayOfProfile() {
        ResultOf(common_ui::OpenWindow<common_ui::UserProfileModal>({}));
        Tap("UserProfileModal/Own");
        Tap("GuildInfoModal/Leave");
        Hold("SystemConfirmationModal/Second");
        Run(tour->Until("he has left", [] { return !User().ProfileData().IsCurrentlyInGuild(); }));
        Tap("SystemConfirmationModal/First");
    }
};

// The server sends the times of the matches, and the game works out the phase of the season.
TEST_F(Clubs, HomeKnowsEachPhaseOfASeason) {
    Run(JoinClub());
    sandbox::LeagueCalendar season = sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(Now()).season + 1);
    DateTime day = season.startAt.Date();
    using enum VersusGuildMatchState;
    for (auto [hours, state] : {std::pair(8.0, BattleEntry),
                                {11.9, BattleEntranceCountdown},
                                {12.05, BattleStarted},
                                {13.0, BattleEnded},
                                {21.5, BattleEnded},
                                {6 * 24 + 22.0, SeasonBattleEnded}}) {
        server.AddTime(day.AddHours(hours) - apps::AppTime::Now());
        Run(AskForLeague());
        EXPECT_EQ(int(pages::LeagueNews().state), int(state)) << hours;
    }
    // On the eighth day, the first two and the last two clubs play for another grade.
    server.AddTime(day.AddHours(7 * 24 + 9.0) - apps::AppTime::Now());
    Run(AskForLeague());
    const auto& status = *User().ColosseumSeasonDataTable().DataList().First()->status;
    bool playsOn = status.groupSeasonStatus.shiftMatchInfo.sColosseumGroupStatusId > 0;
    EXPECT_EQ(int(pages::LeagueNews().state), int(playsOn ? ShiftBattleEntry : SeasonEnded));
}

// A new player looks for a club, joins one, leaves it, and founds his own.
TEST_F(Clubs, AreFoundJoinedLeftAndFounded) {
    auto choose = [this](const std::string& name, int64_t value) {
        See(name)->Get<common_ui::ChoiceDropdown>()->Choose(value);
    };
    auto type = [this](const std::string& name, const char* text) { See(name)->Get<InputField>()->SetText(text); };
    auto nameOf = [this](const std::string& name) {
        Ref<OrnTextUI> label = See(name)->Get<OrnTextUI>();
        Run(tour->Until("a name", [&] { return !label->Text().empty(); }));
        return label->Text();
    };
    auto isInGuild = [] { return User().ProfileData().IsCurrentlyInGuild(); };

    Run(GoToGuild());
    choose("GuildFindGuildPage/Approval", 1);
    choose("GuildFindGuildPage/Recruitment", 1);
    Tap("GuildFindGuildPage/Find");
    Tap("GuildFindGuildPage/Item");
    std::string joined = nameOf("GuildInfoModal/ClubName");
    Tap("GuildInfoModal/Join");
    Tap("SystemConfirmationModal/Second");
    EXPECT_EQ(nameOf("GuildMemberTopPage/Club/Name"), joined);
    EXPECT_TRUE(isInGuild());

    Tap("GuildMemberTopPage/Information");
    Tap("GuildInfoModal/Leave");
    Hold("SystemConfirmationModal/Second");
    Run(tour->Until("he has left", [&] { return !isInGuild(); }));
    Tap("SystemConfirmationModal/First");
    Tap("GuildFindGuildPage/Tabs/Create");
    type("GuildFindGuildPage/Create/Form/Name", "Nightwatch");
    type("GuildFindGuildPage/Create/Form/Introduction", "We play until the lamps go out.");
    Tap("GuildFindGuildPage/Create/Found");
    Tap("GuildCreateGuildConfirmModal/Create");
    // The text that he has typed before doesn't keep him on the page.
    EXPECT_EQ(nameOf("GuildMemberTopPage/Club/Name"), "Nightwatch");

    // The editor stays open after saving, and the board below it has the new text.
    Tap("GuildMemberTopPage/Board");
    Tap("GuildInformationBoardModal/Edit");
    type("GuildEditInformationBoardModal/Board", "Bring a lantern.");
    Tap("GuildEditInformationBoardModal/Save");
    Tap("SystemConfirmationModal/Second");
    Ref<Button> save = See("GuildEditInformationBoardModal/Save")->Get<Button>();
    Run(tour->Until("it is saved", [&] { return !save->IsInteractable(); }));
    Tap("GuildEditInformationBoardModal/Close");
    EXPECT_EQ(nameOf("GuildInformationBoardModal/Scroll/Rows/Text"), "Bring a lantern.");
    Tap("GuildInformationBoardModal/Close");

    // Two people of the town have joined him. He expels one of them, and gives the other one a post.
    server.AddTime(TimeSpan(0, 10, 0));
    Detach(common_ui::OpenGuildInfo(User().ProfileData().CurrentGuildId().Value(), {}));
    auto members = See("GuildInfoModal/People")->Get<common_ui::GuildMemberScroll>();
    ASSERT_EQ(members->DataList().Count(), 3);
    const int64_t expelled = members->DataList().Last().member.uMasterId;
    for (const char* change : {"Expel", "MakeSubMaster", "Dismiss", "MakeSubMaster"}) {
        Tap("GuildInfoModal/Item/Manage");
        Tap(std::string("GuildMemberPostManageModal/") + change);
        Hold("SystemConfirmationModal/Second");
        Run(tour->Until("two to be left", [&] { return members->DataList().Count() == 2; }));
    }
    Tap("GuildInfoModal/Close");
    Detach(common_ui::Open<common_ui::UserProfileModal>({.uMasterId = expelled}, {}));
    Tap("UserProfileModal/Invite");
    Tap("GuildInvitationUserModal/Send");
    Run(tour->Gone("GuildInvitationUserModal"));
}

// The club decides while the player looks at his requests.
TEST_F(Clubs, WhoIsAcceptedHearsOfItAndEnters) {
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    Run(GoToGuild());
    See("GuildFindGuildPage/Approval")->Get<common_ui::ChoiceDropdown>()->Choose(2);
    See("GuildFindGuildPage/Recruitment")->Get<common_ui::ChoiceDropdown>()->Choose(1);
    Tap("GuildFindGuildPage/Find");
    Tap("GuildFindGuildPage/Item");
    Tap("GuildInfoModal/Join");
    Tap("SystemConfirmationModal/Second");
    Tap("GuildInfoModal/Close");
    server.AddTime(TimeSpan(0, 5, 0));
    Tap("GuildFindGuildPage/Tabs/Requested");
    See("GuildMemberTopPage/Club/Name");
    EXPECT_TRUE(User().ProfileData().IsCurrentlyInGuild());
}

// The player leaves his club while no page of the club is open. The windows have to notice that themselves.
TEST_F(Clubs, WhoLeavesByWayOfHisProfileIsInNoneThere) {
    Run(JoinClub());
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    LeaveByWayOfProfile();
    See("UserProfileModal/Find");
    EXPECT_EQ(apps::UIManager::Instance()->modalManager->ModalStack().Count(), 1);
}

// He was looking at other clubs when he went to the chat, and left his own from there.
TEST_F(Clubs, WhoLeavesOnAnotherPageFindsHisWayBack) {
    Run(JoinClub());
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    Run(GoToGuild());
    Tap("GuildMemberTopPage/Ways/Clubs");
    See("GuildFindGuildPage/Find");
    Run(GoToChat(0));
    See("CommunityPage");
    LeaveByWayOfProfile();
    Tap("UserProfileModal/Close");
    for (int32_t visit = 0; visit < 2; ++visit) {
        Settle();
        Device::BackKey().Send();
        See("GuildFindGuildPage/Find");
        Settle();
        Run(GoToChat(0));
        See("CommunityPage");
    }
}

// The player opens one window from another, and goes back in the same way.
TEST_F(Clubs, ShowTheirMembersAgainAfterAProfile) {
    Run(JoinClub());
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    ResultOf(common_ui::OpenWindow<common_ui::UserProfileModal>({}));
    Tap("UserProfileModal/Own");
    Tap("GuildInfoModal/Info");
    See("UserProfileModal/Follow");
    Tap("UserProfileModal/Close");
    See("GuildInfoModal/Leave");
}

// Requests to join and invitations are news of two different tabs.
TEST_F(Clubs, NewsOfInvitationsWaitOnTheirOwnTab) {
    Run(JoinClub());
    User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    Run(GoToGuild());
    See("GuildMemberTopPage/Ways/Members");
    Save::SaveData().GuildSaveData.GuildCheckNotificationData.SendSolicitation.latestUpdateDate =
        Format("{0:MM/dd/yyyy HH:mm:ss}", apps::AppTime::Now());
    News::Refresh();
    auto isRed = [this](const std::string& button, const char* dot) {
        Ref<SceneObject> owner = See(button);
        Settle();
        return owner->Find(dot)->IsActiveSelf();
    };
    EXPECT_TRUE(isRed("GuildMemberTopPage/Ways/Members", "Badge"));
    Tap("GuildMemberTopPage/Ways/Members");
    EXPECT_FALSE(isRed("GuildFindMemberPage/Tabs/Requests", "New"));
    EXPECT_TRUE(isRed("GuildFindMemberPage/Tabs/Invited", "New"));
    Tap("GuildFindMemberPage/Tabs/Requests");
    EXPECT_TRUE(isRed("GuildFindMemberPage/Tabs/Invited", "New"));
    Tap("GuildFindMemberPage/Tabs/Invited");
    EXPECT_FALSE(isRed("GuildFindMemberPage/Tabs/Invited", "New"));
}

}  // namespace app
