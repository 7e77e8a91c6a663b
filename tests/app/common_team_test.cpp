/*
 * Plays the pages on which the members of a club fill one team together, against a sandbox server
 * whose clock the tests move. Each test first gets the player into a club, then goes on to a match
 * day, and only then opens the formation page or an editor, because the team belongs to the
 * matches of that day. Objects are found by their path, and waiting means turning frames until a
 * condition holds. What the pages show is compared with texts and entry counts, and pictures are
 * saved on the way.
 */
#include "app/tour/club_match.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/formations/formation_candidates_ui.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/guild_battle/common_team_editor.h"
#include "framework/api/api_exception.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/render/screen.h"
#include "sandbox/league/season.h"
#include "tests/app/played_game.h"

namespace app {

// The team that members of a club fill for its matches. The pictures can be looked at.
struct CommonTeamPages : PlayedGame {
    void SetUp() override {
        Screen::Open({.title = "Common team", .width = 540, .height = 960});
        // "de" gives German and any other value English. Without the variable the language stays
        // as it is.
        if (const char* other = std::getenv("PICTURE_LANGUAGE")) {
            using enum localizations::SupportedLanguage;
            language = std::string(other) == "de" ? de : en;
        }
        BeginAtHome();
    }
    void BeginMatchday() {
        // Goes on to the morning of a day with matches.
        sandbox::LeagueCalendar season = sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(Now()).season + 1);
        // The start date plus 34 hours is 10:00 on the following day. The next season is used, so
        // the clock goes forward whatever today's date is. The league is asked for afterwards, at
        // the new time.
        server.AddTime(season.startAt.Date().AddHours(34) - apps::AppTime::Now());
        Run(AskForLeague());
    }
    void TearDown() override { Screen::Close(); }

    // The home data is asked for last, when the player is already a member, so the reply can tell
    // of his club.
    static Task<> JoinClub() {
        co_await FindClubMatch();
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    // Here the player founds the club himself instead of joining one, which the test of the
    // manager's choices starts from.
    static Task<> FoundClub() {
        co_await networking::GuildCreateAPI::ConnectAsync({.name = "Nightwatch", .mGuildEmblemId = 3}, {});
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    static Task<> AskForLeague() { co_await networking::ColosseumGetHomeDataAPI::ConnectAsync({}, {}); }
    static Task<Ref<common_data::GuildData>> AskForGuild() {
        co_return New<common_data::GuildData>(co_await networking::GuildGetGuildAPI::ConnectAsync({}, {}));
    }
    // 40 frames pass first, so that the picture shows what a touch has led to and not the moment
    // of the touch.
    static void Picture(const std::string& name) {
        for (int i = 0; i < 40; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "common_team_" + name + ".png");
    }
    // Waits for the object to appear. AwaitEntries calls this from a condition that is checked
    // within Run, and the frames are turned here by hand until the object is found.
    std::string TextOf(const std::string& name) {
        Task<Ref<SceneObject>> object = tour->See(name);
        while (!object.IsDone()) Frame();
        return object.Result()->Get<OrnTextUI>()->Text();
    }
    // The count is the whole label, such as "1/5", not just the number of entries.
    void AwaitEntries(const std::string& count) {
        Run(tour->Until(count + " entries",
                        [&] { return TextOf("GuildBattleFormationTopPage/Entered/Value") == count; }));
    }
};

TEST_F(CommonTeamPages, TakeMembersCharactersAndLetThemMove) {
    Run(JoinClub());
    BeginMatchday();
    // The page is opened without waiting for GoTo to end. See and AwaitEntries wait for what the
    // test needs of it.
    Detach(GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop})));
    See("GuildBattleFormationTopPage/Pitch");
    AwaitEntries("0/5");
    Picture("empty");
    // Only a goalkeeper can be placed in goal.
    Ref<common_ui::GuildBattleFormationDeckUI> pitch = World::Find<common_ui::GuildBattleFormationDeckUI>();
    auto slots = pitch->Owner().GetAllInChildren<common_ui::GuildBattleFormationCharacterSlotUI>();
    // A slot without a place is on the bench. The negation binds first, so the comparison is
    // (!place) == isOnBench: a bench slot gives true == true if the bench is asked for. With no
    // match it throws, so no caller gets an empty reference.
    auto findEmpty = [&](bool isOnBench) {
        for (const auto& slot : slots) {
            bool isFree = slot->Owner().IsActiveSelf() && slot->IsEmpty() && !slot->Slot().IsKeeper();
            if (isFree && !slot->Slot().place == isOnBench) return slot;
        }
        throw InvalidOperationError("no empty place");
    };
    Tap(findEmpty(false)->Owner());
    See("GuildBattleFormationDeckEditSelectionPage/Item");
    // Only places on the pitch show a position.
    auto tellsPosition = [] {
        return World::Find<common_ui::FormationCandidatesUI>()->Owner().Find("Position")->IsActiveSelf();
    };
    EXPECT_TRUE(tellsPosition());
    Picture("choice");
    // No item is touched before this, and still one entry is counted: the page opens with a
    // candidate already chosen. For the bench an item is touched first.
    Tap("GuildBattleFormationDeckEditSelectionPage/Confirm");
    AwaitEntries("1/5");
    Tap(findEmpty(true)->Owner());
    See("GuildBattleFormationDeckEditSelectionPage/Item");
    EXPECT_FALSE(tellsPosition());
    Tap("GuildBattleFormationDeckEditSelectionPage/Item");
    Tap("GuildBattleFormationDeckEditSelectionPage/Confirm");
    Settle();
    Picture("team");
    // A player is dragged from the bench to the field.
    Ref<common_ui::GuildBattleFormationCharacterSlotUI> sitting, free = findEmpty(false);
    // The player now has one character on the pitch and one on the bench. Both carry the mark of
    // his own, so the missing place tells which one to drag.
    for (const auto& slot : slots) {
        bool isOwn = slot->Owner().Find("Filled/Token/Own")->IsActiveInHierarchy();
        if (!slot->Slot().place && isOwn) sitting = slot;
    }
    Run(TestPointer::Drag(TestPointer::MiddleOf(sitting->Owner()), TestPointer::MiddleOf(free->Owner())));
    // The drag ends before the team has changed, so the target slot is watched until it is filled.
    Run(tour->Until("him on the field", [&] { return !free->IsEmpty(); }));
    Tap("GuildBattleFormationTopPage/Names");
    Picture("names");
    Tap("GuildBattleFormationTopPage/Head/Reset");
    // Reset takes out the character on the pitch as well as the one that was dragged there.
    AwaitEntries("0/5");
}

// Another member may take a place in the meantime. Whoever has already left his own for it gets that back.
TEST_F(CommonTeamPages, ChangeNothingIfOnlyAPartIsAccepted) {
    const std::string path = "battle-reserve-formation/editDeckMember";
    Run(JoinClub());
    BeginMatchday();
    auto season = New<common_data::LeagueSeason>();
    Run(season->RefreshAsync({}));
    auto editor = New<pages::CommonTeamEditor>(season);
    Run(editor->LoadAsync({}));
    // Two versions of the same person.
    List<Ref<common_data::FormationCharacterData>> versions;
    for (const auto& trained : User().TrainedCharacterDataTable().DataList()) {
        auto player = New<common_data::FormationCharacterData>(trained);
        if (player->PlainCharacterData().ParentMId() == 10018001) versions.Add(player);
    }
    ASSERT_EQ(versions.Count(), 2);
    const int64_t me = User().ProfileData().UMasterId();
    List<int32_t> free;
    // Index 0 is left out. The first version goes to free[0], and free[1] is the place that the
    // second one is refused.
    for (int32_t i = 1; i < 11; ++i) {
        if (editor->Team().Places()[i].IsEmpty()) free.Add(i);
    }
    auto enter = [&](int32_t version, int32_t place) {
        return editor->ChangeAsync(editor->Team().Enter(me, versions[version], place), {});
    };
    // Both versions are the same person, so the id of the trained character is compared. A check
    // of the person alone would also pass with the wrong version.
    auto isThere = [&] {
        const auto& place = editor->Team().Places()[free[0]];
        return place.IsOf(me) && place.slot.character->TrainedCharacterUId() == versions[0]->TrainedCharacterUId();
    };
    Task<bool> first = enter(0, free[0]);
    while (!first.IsDone()) Frame();
    ASSERT_TRUE(isThere());
    // The exchange takes more than one request to this path. The first is accepted after 0.1
    // seconds, so the old place is already given up when the second is refused with
    // TeamHasChanged.
    server.Add({.path = path, .delaySeconds = 0.1});
    server.Add({.path = path, .code = sandbox::ErrorCode::TeamHasChanged, .data = R"({"errorMessage":"Taken"})"});
    Task<bool> second = enter(1, free[1]);
    Tap("SystemConfirmationModal/Second");
    while (!second.IsDone()) {
        // The message about the refusal appears at a frame that isn't known beforehand, so each
        // frame tries to close it. Without that touch the change could go on waiting for an
        // answer.
        TapIfThere("SystemConfirmationModal/First");
        Frame();
    }
    EXPECT_THROW(second.Result(), APIException);
    // The team is loaded again, so that the expectations look at what the server holds and not at
    // the editor's own copy. A count of 1 rules out that both versions have stayed.
    Run(editor->LoadAsync({}));
    EXPECT_TRUE(isThere());
    EXPECT_EQ(editor->Team().CountOf(me), 1);
}

// If entry closes while the player is still choosing, he is told so and sees the match.
TEST_F(CommonTeamPages, EndWithEntry) {
    Run(JoinClub());
    BeginMatchday();
    Detach(GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop})));
    AwaitEntries("0/5");
    for (const auto& slot : World::FindAll<common_ui::GuildBattleFormationCharacterSlotUI>()) {
        if (!slot->Owner().IsActiveInHierarchy() || !slot->IsEmpty()) continue;
        Tap(slot->Owner());
        // One touch is enough. It opens the selection page, so the loop must not go on to further
        // slots.
        break;
    }
    See("GuildBattleFormationDeckEditSelectionPage/Item");
    // The match day begins at 10:00, so it is now about 11:55 and entry has closed, while the
    // selection page is still open.
    server.AddTime(TimeSpan::FromMinutes(115));
    Run(AskForLeague());
    Tap("GuildBattleFormationDeckEditSelectionPage/Confirm");
    EXPECT_EQ(TextOf("SystemConfirmationModal/Message"), Texts().ModalTitleAndMessage().GuildBattleRegisterOvertime());
    Picture("closed");
    Tap("SystemConfirmationModal/First");
    See("GuildBattleRankingBoardPage/Buttons/Menu");
    Picture("board");
}

// Whoever comes back after the match still sees the team that has played, and not the next one without a word.
TEST_F(CommonTeamPages, StayWhenThePlayerComesBackAfterTheMatch) {
    Run(JoinClub());
    BeginMatchday();
    Detach(GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop})));
    AwaitEntries("0/5");
    // Returns after the first empty slot, on the pitch or on the bench.
    auto tapEmpty = [&] {
        for (const auto& slot : World::FindAll<common_ui::GuildBattleFormationCharacterSlotUI>()) {
            if (slot->Owner().IsActiveInHierarchy() && slot->IsEmpty()) return Tap(slot->Owner());
        }
    };
    tapEmpty();
    Tap("GuildBattleFormationDeckEditSelectionPage/Confirm");
    AwaitEntries("1/5");
    Run(GoTo(MainPageType::Community));
    See("CommunityPage/Search");
    // From 10:00 this leads to about 12:20, when the match is over. The formation page isn't
    // visible meanwhile and has to notice the change on return.
    server.AddTime(TimeSpan::FromMinutes(140));
    Run(AskForLeague());
    Device::BackKey().Send();
    // The next team would be empty and show "0/5", so "1/5" proves that the played one is still
    // there.
    AwaitEntries("1/5");
    Picture("played");
    // The old team can be looked at but not changed: Reset gets the same message as an entry that
    // comes too late.
    Tap("GuildBattleFormationTopPage/Head/Reset");
    EXPECT_EQ(TextOf("SystemConfirmationModal/Message"), Texts().ModalTitleAndMessage().GuildBattleRegisterOvertime());
}

TEST_F(CommonTeamPages, LetManagersChooseHowItPlays) {
    Run(FoundClub());
    BeginMatchday();
    Detach(GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop})));
    Tap("GuildBattleFormationTopPage/Tools/Strategy");
    Tap("StrategySelectModal/Item");
    Run(tour->Gone("StrategySelectModal"));
    Settle();
    Picture("manager");
    Tap("GuildBattleFormationTopPage/Tools/Uniform");
    Tap("GuildBattleUniformPage/Keeper");
    See("GuildBattleUniformSettingPage/Item");
    Tap("GuildBattleUniformSettingPage/Item");
    Picture("uniforms");
    Task<Ref<common_data::GuildData>> asked = AskForGuild();
    while (!asked.IsDone()) Frame();
    Ref<common_data::GuildData> guild = asked.Result();
    // The window gets the same guild object that the test keeps, so the conditions below can read
    // from it what each touch has changed. The task ends when the window closes, so it is held
    // here and awaited at the end.
    Task<> settings = common_ui::Open<common_ui::VersusGuildSettingModal>({guild}, {});
    See("VersusGuildSettingModal/Item");
    Tap("VersusGuildSettingModal/Item/Action");
    Run(tour->Until("a defender", [&] { return guild->Members()[0].isDefenseMember; }));
    Picture("flags_defense");
    Tap("VersusGuildSettingModal/Tabs/Roles");
    Tap("VersusGuildSettingModal/Item/S1");
    Tap("VersusGuildBattleRoleUserSettingModal/Item/Action");
    Tap("SystemConfirmationModal/Second");
    // A role id of 0 means that the member has no role.
    Run(tour->Until("somebody with a role", [&] { return guild->Members()[0].battleRoleMId != 0; }));
    Picture("flags_holder");
    Tap("VersusGuildBattleRoleUserSettingModal/Close");
    Picture("flags_roles");
    Tap("VersusGuildSettingModal/Tabs/Symbols");
    Picture("flags_symbols");
    Tap("VersusGuildSettingModal/Close");
    Run(settings);
}

}  // namespace app
