/*
 * Opens the game's windows from the home page, saves a picture of them in Japanese and English,
 * and plays through flows that lead over several windows. In the picture tests, control goes
 * through Show, which calls an opener, runs frames until the window stands on top, saves the
 * picture, closes the window and waits for the opener's task. The flow tests hold on to the task
 * that Open returns, tap and type by the path of a control, and then compare what the user data,
 * the save data or the server's folder holds. A window has to be open before its controls can be
 * named, so the order of the taps is part of what is tested.
 */
#include <gmock/gmock.h>

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/account/transfer_windows.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/energies/energy_windows.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/lists/sort_filter_windows.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/common_ui/training_decks/training_deck_windows.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"
#include "platform/render/screen.h"
#include "platform/ui/input_field.h"
#include "tests/app/played_game.h"

namespace app {

using namespace common_ui;

// Every window of the game above the home page. The pictures can be looked at.
class Windows : public PlayedGame {
protected:
    // The screen is opened before the game begins, so the home page comes up on a portrait screen
    // of 540 by 960.
    void SetUp() override {
        Screen::Open({.title = "Windows", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }

    // Takes a function and not a task, because the window has to be opened anew for each language,
    // after the locale is selected. The name "profile" gives window_profile_ja.png and
    // window_profile_en.png in the temporary folder. Afterwards the locale stays at "en", the last
    // one of the loop.
    void Show(const std::string& name, std::function<Task<>()> open) {
        for (const char* language : {"ja", "en"}) {
            StringTables::SelectLocale(language);
            Task<> shown = open();
            // The loop below waits for two things: a window on the stack, and the end of the touch
            // guard. It has no limit of its own, so an opener that brings up no window keeps it
            // turning.
            auto windows = apps::UIManager::Instance()->modalManager;
            while (!windows->GetTopModalWindow() || apps::UIManager::Instance()->IsActiveTouchGuard()) Frame();
            // A few long frames are faster than many short ones, because drawing takes most of the time.
            for (int i = 0; i < 8; ++i) FrameLoop::RunFrame(0.2);
            // The eight frames of 0.2 above add up to 1.6 of game time for the window to finish
            // opening. The picture is saved before the state is checked, so there is also a
            // picture of a window that fails the check.
            Screen::SavePicture(testing::TempDir() + "window_" + name + "_" + language + ".png");
            EXPECT_EQ(windows->GetTopModalWindow()->State(), framework::ModalState::Opened) << name;
            // Closing comes from outside here, without a button of the window. Run then waits for
            // the opener's task, so the window of one language has ended before the next one
            // opens.
            windows->CloseTopModalWindow();
            Run(shown);
        }
    }
    // Lets a test name the window type and write its arguments in braces. The lambda borrows the
    // arguments by reference, which holds because the other Show has gone through both languages
    // by the time it returns.
    template <class TWindow>
    void Show(const std::string& name, ArgumentsOf<TWindow> arguments) {
        Show(name, [&] { return Plain(Open<TWindow>(arguments, {})); });
    }
    // Puts the whole text into the field in one step, without going through single key strokes.
    void Type(const std::string& name, const std::string& text) {
        ResultOf(tour->See(name))->Get<InputField>()->SetText(text);
    }
    // The two Plain functions bring tasks of different result types to Task<>, the type that
    // Show's std::function returns. A Task<> goes through this one unchanged, since a plain
    // function is preferred to a template that fits equally well.
    static Task<> Plain(Task<> task) { return task; }
    template <class T>
    static Task<> Plain(Task<T> task) {
        // The result is dropped. The task is a parameter by value, so it lives in the coroutine's
        // frame for as long as the wait lasts.
        co_await std::move(task);
    }
};

TEST_F(Windows, Show) {
    Show<UserProfileModal>("profile", {});
    Show<TrainingScenarioAdditionalRewardModal>("scenario_additional_reward", {});
    // The same window as "profile", but with the id of another user, so that both variants get
    // their picture under different names.
    Show<UserProfileModal>("profile_of_another", {.uMasterId = 2008});
    Show<UserIconChangeModal>("icon_change", {.iconMId = 1});
    Show<UserTitleChangeModal>("title_change", {.titleMId = 1});
    Show<UserIconDetailModal>("icon_detail", {.iconMId = 4});
    Show<UserTitleDetailModal>("title_detail", {.titleMId = 2});
    Show<UserRegionSelectModal>("region_select", {});
    Show<UserRegionPrivacySettingModal>("region_privacy", {});
    Show<TeamDetailGuildModal>("team_detail", {.uMasterId = 2007});
    Show<UserIntroductionEditModal>("introduction_edit", {.introduction = "Hello!"});
    Show<UserNameChangeModal>("name_change", {});
    Show<UserNameChangeConfirmationModal>("name_change_confirmation", {"Captain Harbor"});
    Show<EnergyCureItemAmountSelectionModal>("energy_cure", {.staminaCureMId = 1});
    Show<CommunityFollowModal>("follow", {});
    Show<CommunityFollowSearchModal>("follow_search", {});
    Show<UserTransferenceMethodSettingModal>("transfer_settings", {});
    Show<UserTransferenceSettingModal>("transfer_password", {});
    Show<UserDataTransferenceSettingModal>("transfer_mail", {});
    Show<UserTransferencePasswordResetInputModal>("password_reset", {});
    Show<UserTransferenceInputModal>("transfer_input", {});
    Show<SystemConfigurationModal>("configuration", {});
    Show<SystemConfigurationModal>("configuration_training", {.type = LocalConfigType::Training});
    Show<InquirySelectionCategoryModal>("inquiry", {});
    Show<InquiryPreCheckModal>("inquiry_before", {});
    Show<InquiryInputModal>("inquiry_input", {.inquiryType = InquiryType::BugReport});
    // The texts are handed over directly, so the confirmation can be shown without filling in the
    // input window first.
    Show<InquiryInputConfirmationModal>(
        "inquiry_confirmation",
        {.inquiryType = InquiryType::BugReport,
         .mailAddressText = "captain@example.com",
         .bodyText = "The goalkeeper celebrates our goals, but from the wrong end of the pitch."});
    // The end is counted from the game's own clock, so the campaign still has three hours to go
    // whenever the test runs.
    Show<SystemCampaignModal>("campaign",
                              {.imagePath = "news/banner_welcome.png",
                               .description = R"({"layout": 2, "strings": ["Harbor Cup", "{1} {0} wait for you."]})",
                               .endAt = apps::AppTime::Now() + TimeSpan::FromHours(3),
                               .hasDetail = true,
                               .prizeName = "gems",
                               .prizeCount = 300});
    std::string article;
    // Forty numbered lines make a long text, and the numbers in the picture tell how far down it
    // can be seen.
    for (int i = 1; i <= 40; ++i) article += std::to_string(i) + ". Whoever finds the ball may keep on playing.\n";
    Show<SystemArticleModal>("article", {.title = "Licences", .content = article});
}

// Most of the data comes from the tables of the user who is logged in, so this test relies on that
// user owning a trained character and equipment.
TEST_F(Windows, ShowCardsAndTheirSkills) {
    auto linkSkills = common_data::LinkSkill::FindAll(common_data::LinkSkill::Kind::Collection);
    auto deck = common_data::TrainingDeckOf(User().TrainedCharacterDataTable().DataList().First()->TrainedSupports());
    auto rewards = common_data::RewardData::ListOf({{.type = "point", .args = {.mPointId = 1, .value = 300}}});

    // Worked out once, before Show changes the locale, so the "how_to_play" window has the same
    // picture in both languages.
    std::string picture =
        addressables::AddressableAddressGetter::GetIntroductionImageAddress("img_introduction_assistequipment_1");

    Show<PlainCharacterSortFilterModal>("sort_characters", {});
    Show<TrainedCharacterSortFilterModal>("sort_trained_characters", {});
    Show<SceneCardSortFilterModal>("sort_scene_cards", {});
    Show<AssistEquipmentSortFilterModal>("sort_equipment", {});
    Show<AssistEquipmentBulkSellFilterModal>("sell_equipment", {});
    Show<TrainingRewardBattleSkillsSortFilterModal>("sort_skills", {});
    Show<ActiveBattleCombinationLinkSkillListModal>("active_link_skills", {linkSkills});
    Show<UserTrainingLinkSkillListNewlyUnlockableModal>("new_link_skills", {linkSkills});
    Show<OwnedTrainingLinkSkillListInDeckModal>("link_skills_of_deck", {deck});
    Show<OwnedTrainingSkillListInDeckModal>("skills_of_deck", {deck});
    Show<TrainingRewardBattleSkillsModal>("skills_to_learn", {deck});
    Show<TrainingSupportMainDeckAutoFormFailureModal>("deck_with_gaps", {deck});
    Show<SpecialSkillDescriptionModal>("special_skill", {"Plays on with one boot."});
    Show<SceneCardPieceDetailModal>("scene_card_pieces", {20020001});
    Show<UserAssistEquipmentDetailModal>(
        "equipment", {.pages = User().AssistEquipmentDataTable().DataList().First(), .canSell = true});
    // More than two sub skills are required because the lines below change the entries 0, 1 and 2.
    // The result of Find is dereferenced at once, so the user's data must contain such a piece.
    auto gear = *User().AssistEquipmentDataTable().DataList().Find(
        [](const auto& each) { return each->CanRelottery() && each->GetSubSkillDataList().Count() > 2; });
    Show<UserAssistEquipmentRelotteryPointSelectionModal>("reroll", {gear});
    // The first skill gets better, the second one is replaced, and the third one gets worse.
    auto before = gear->GetSubSkillDataList();
    // The changes go into the state before the reroll, so they work the other way round: if the
    // gear has 5 now, 4 before makes it a gain, and 6 before makes it a loss.
    before[0].values[0] -= 1;
    before[1].types = {0};
    before[2].values[0] += 1;
    Show<UserAssistEquipmentRelotteryResultModal>("rerolled", {gear, before});
    Show<SkillDetailModal>("skill", {{.name = "Fog horn", .value = "+12%", .exerciseCardMIds = {101, 102}}});
    Show<CharacterPieceDetailModal>("character_pieces", {10011001});
    Show<ChatStampDetailModal>("chat_stamp", {1});
    Show<ExternalPaymentPointBreakdownModal>("web_point", {1});
    Show<UniformDetailModal>("uniform", {New<common_data::DeckSkinMasterWrapData>(11)});
    Show<CharacterLibraryViewExpansionModal>("picture", {.cardMId = 10001001});
    // One reward list serves as both the things sold and the points earned, as the picture needs
    // no real sale.
    Show<AutoSellConfirmationModal>("sold", {.sold = rewards, .earned = rewards});
    Show<TutorialHowToPlayModal>("how_to_play", {.title = "Towers", .pages = {{picture, "Every floor is harder."}}});
}

// Applies the window twice on the same stored settings: once untouched, and once after the filter
// is reset.
TEST_F(Windows, AFilterIsWhatItsWindowShowsAndEndsWithoutTheOrder) {
    using Modal = SceneCardSortFilterModal;
    constexpr auto Usage = save_data::SceneCardSortFilterUsageType::SceneCardGrowthSelectionPage;
    // A reference into the save data, so the checks below read what the window has stored there.
    auto& settings = Save::SaveData().SortFilterSaveData.GetSortFilterData(Usage);
    settings.SortData.SortPriorityType = save_data::SceneCardSortPriorityType::Level;
    // The 77 is a rarity that the window is expected not to offer, while 3 is one that it does.
    settings.FilterData.RarityList = {77, 3};
    // Opens the window, taps the control named by the argument if there is one, then applies and
    // waits for the end. An empty name means that Apply is the one thing tapped.
    auto apply = [this](const std::string& before) {
        Task<bool> window = Open<Modal>({Usage}, {});
        See("SceneCardSortFilterModal/Apply");
        if (!before.empty()) Tap(before);
        Tap("SceneCardSortFilterModal/Apply");
        Run(Plain(std::move(window)));
    };
    // Opening and applying is enough to turn {77, 3} into {3}: what the window can't show doesn't
    // survive.
    apply("");
    EXPECT_EQ(settings.FilterData.RarityList, List<int64_t>{3});
    apply("SceneCardSortFilterModal/Resets/Filter");
    EXPECT_TRUE(settings.FilterData.RarityList.IsEmpty());
    // The reset empties the rarities but leaves the sort order at Level, as it was set above.
    EXPECT_EQ(settings.SortData.SortPriorityType, save_data::SceneCardSortPriorityType::Level);
}

TEST_F(Windows, OthersCanBeFollowedAndPlayedAgainstFromTheirProfile) {
    constexpr int64_t somebody = 2007;
    Task<> profile = Plain(Open<UserProfileModal>({.uMasterId = somebody}, {}));
    Tap("UserProfileModal/Follow");
    const auto& community = User().CommunityData();
    while (!community.IsFollowing(somebody)) Frame();
    // A count of one also requires that the user follows nobody when the test begins.
    EXPECT_EQ(community.Followed().Count(), 1);
    Tap("UserProfileModal/Block");
    // This confirmation takes a held button, unlike the simple taps around it. The loop below then
    // waits until the user data knows of the block.
    Hold("SystemConfirmationModal/Second");
    while (!community.IsBlocking(somebody)) Frame();
    Settle();
    // Blocking disables the chat button, while the practice button tapped next still works.
    EXPECT_FALSE(See("UserProfileModal/Chat")->Get<CommonButton>()->IsInteractable());
    Tap("UserProfileModal/Practice");
    See("PracticeFormationTeamConfirmPage/Play");
    // Nothing here closes the profile. Its task has to end by itself after the way to the practice
    // page.
    Run(profile);
}

// The server stores its data, so that they can be read later.
class Letters : public PlayedGame {
protected:
    Letters() : PlayedGame({.dataFolder = NewFolder()}) {}
    // Deletes what an earlier run has left, because the test expects exactly one letter. It is
    // static, as it runs before the base class is constructed.
    static std::string NewFolder() {
        Files::DeleteFolder(Folder());
        return Folder();
    }
    static std::string Folder() { return testing::TempDir() + "letters"; }
};

TEST_F(Letters, ReachTheMakersAsTheyWereWritten) {
    BeginAtHome();
    // Contains "<3" and "<Send>", which look like markup, to show that the text arrives character
    // by character as it was written.
    const std::string body = "I <3 this game. But <Send> does nothing.";
    Task<> writing = Open<InquiryInputModal>({.inquiryType = InquiryType::BugReport}, {});
    // The space at the end is intended: the letter is expected to have the address without it.
    See("InquiryInputModal/Address")->Get<InputField>()->SetText("mio@harbor.example ");
    // The tap chooses the message field, and the typing that follows goes there.
    Tap("InquiryInputModal/Message");
    Run(tour->Type(body));
    Tap("InquiryInputModal/Next");
    Tap("InquiryInputConfirmationModal/Send");
    Tap("SystemConfirmationModal/First");
    Run(writing);
    const std::string mails = Files::Join(Folder(), "mails");
    // An ASSERT and not an EXPECT, because the next line reads the first name of this list.
    ASSERT_EQ(Files::FileNames(mails).Count(), 1);
    const std::string letter = Files::ReadText(Files::Join(mails, Files::FileNames(mails)[0]));
    EXPECT_THAT(letter, testing::HasSubstr("From: mio@harbor.example\n"));
    // An empty line separates the head of the letter from the body, and one line break ends it.
    EXPECT_THAT(letter, testing::EndsWith("\n\n" + body + "\n"));
}

TEST_F(Windows, AProfileTellsHowClubsOpenBeforeItLeadsThere) {
    auto& locks = User().ContentLockStatusData();
    // Clears the unlocked contents, so that the first tap on Wishes meets a locked one and brings
    // up a dialog instead of the settings.
    locks = {};
    Task<> profile = Plain(Open<UserProfileModal>({}, {}));
    Tap("UserProfileModal/Wishes");
    Tap("SystemConfirmationModal/First");
    // The dialog has to be gone before the second tap on the same button, or it could still be in
    // the way.
    Run(tour->Gone("SystemConfirmationModal"));
    locks.AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
    Tap("UserProfileModal/Wishes");
    See("GuildSolicitationSettingsModal");
}

TEST_F(Windows, WhoHasCheeredIsTold) {
    const auto& community = User().CommunityData();
    constexpr int64_t somebody = 2007;
    Run(Plain(Follow({.uMasterId = somebody}, {})));
    // The server's clock moves on after the follow, so that a cheer from the followed user is
    // there to be listed when the window opens.
    server.AddTime(TimeSpan::FromDays(3));
    Task<> window = Open<CommunityFollowModal>({}, {});
    Tap("CommunityFollowModal/Cheers");
    See("CommunityFollowModal/Received/Item");
    Picture("window_cheers");
    // Cheering everybody leads to a second window with its own Send button. The loop below ends
    // when nobody is left to cheer.
    Tap("CommunityFollowModal/CheerAll");
    Tap("CommunityYellAllModal/Follow/Send");
    while (community.CanCheerAnybody()) Frame();
    Tap("CommunityFollowModal/Close");
    Run(window);
}

TEST_F(Windows, AnAccountIsTakenAlongByItsLink) {
    Task<> settings = Open<UserTransferenceMethodSettingModal>({}, {});
    // Links, unlinks and links again, which shows that unlinking leaves the way free for a new
    // link. The last link is the one used for the transfer below.
    Tap("UserTransferenceMethodSettingModal/Account/Link");
    Tap("UserTransferenceMethodSettingModal/Account/Unlink");
    Hold("SystemConfirmationModal/Second");
    Tap("UserTransferenceMethodSettingModal/Account/Link");

    Tap("UserTransferenceMethodSettingModal/Password/Change");
    // The password has spaces and a "<", and both fields must get the same text.
    Type("UserTransferenceSettingModal/Password/Password", "gull <3 fish");
    Type("UserTransferenceSettingModal/Password/Again", "gull <3 fish");
    Tap("UserTransferenceSettingModal/Save");
    Tap("SystemConfirmationModal/First");

    Tap("UserTransferenceMethodSettingModal/Mail/Change");
    Type("UserDataTransferenceSettingModal/Mail/Address", "mio@harbor.example");
    Tap("UserDataTransferenceSettingModal/Mail/Send");
    Tap("UserDataTransferenceSettingModal/Close");
    Tap("UserTransferenceMethodSettingModal/Close");
    Run(settings);

    // A copy, because the token in the save data is compared with it after the transfer has
    // replaced it.
    const std::string token = Save::ImmutableData().appToken;
    apps::AppManager::ReturnToTitle();
    Tap("LoginPage/MenuButton");
    Tap("TitlePageMenuModal/Transfer");
    Tap("UserTransferenceInputModal/LinkedAccount");
    Hold("SystemConfirmationModal/Second");
    Tap("SystemConfirmationModal/First");
    // After the transfer the game is back at its login page, and the checks below look at what has
    // become of the save data.
    See("LoginPage/MenuButton");
    EXPECT_EQ(Save::SaveData().SelectLanguage, localizations::SupportedLanguage::ja) << "The reader is the same";
    EXPECT_NE(Save::ImmutableData().appToken, "");
    // The account keeps going under a new token: it is neither empty nor the one from before the
    // transfer.
    EXPECT_NE(Save::ImmutableData().appToken, token);
}

}  // namespace app
