#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_ui/characters/user_plain_character_detail_modal.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/pages/characters/character_library_pages.h"
#include "engine_core/sounds/voice_manager.h"
#include "framework/sound/orn_sound_source.h"
#include "platform/ui/pointers.h"
#include "platform/ui/scroll_view.h"
#include "tests/app/played_game.h"

namespace app {

class CharacterPages : public PlayedGame {
protected:
    void SetUp() override {
        BeginAtHome();
        Tap("Footer/Team");
        Tap("FunctionHubTopPage/Characters");
    }
    // The player's character. Null if he doesn't have it.
    static Ref<common_data::UserPlainCharacterData> Find(int64_t characterMId) {
        auto owned = User().PlainCharacterDataTable().DataList();
        const auto* found = owned.Find(&common_data::UserPlainCharacterData::CharacterMId, characterMId);
        return found ? *found : nullptr;
    }
    // Exchanges the pieces of a new character for him. His film begins.
    void Obtain() {
        Tap("PlainCharacterHubTopPage/Inventory");
        Tap("PlainCharacterInventoryPage/Item");
        while (!World::Find<common_ui::UserPlainCharacterDetailModal>()->CurrentData()->CanBeObtained()) {
            Tap("UserPlainCharacterDetailModal/Previous");
        }
        Tap("UserPlainCharacterDetailModal/Liberate");
        Tap("UserPlainCharacterLiberationConfirmationModal/Yes");
    }
};

TEST_F(CharacterPages, GrowForWhatThePlayerHas) {
    Tap("PlainCharacterHubTopPage/Growth");
    Tap("PlainCharacterGrowthSelectionPage/Item");
    // The arrow leads from the last character to the first, who has enough pieces for two steps.
    Tap("PlainCharacterGrowthDetailPage/Next");
    auto idris = Find(10011001);
    // When the player goes to the next character in the window, the page follows.
    Tap("PlainCharacterGrowthDetailPage/Detail");
    Tap("UserPlainCharacterDetailModal/Next");
    Tap("UserPlainCharacterDetailModal/Close");
    Tap("PlainCharacterGrowthDetailPage/Previous");
    Tap("PlainCharacterGrowthDetailPage/Max");
    int64_t highest = idris->GetAffordableLevel();
    EXPECT_GT(highest, 11);
    Tap("PlainCharacterGrowthDetailPage/Grow");
    Tap("PlainCharacterLevelUpConfirmationModal/Yes");
    Tap("Effect/Cover");
    EXPECT_EQ(idris->CurrentLevel().Value(), highest);
    EXPECT_EQ(idris->GetAffordableLevel(), highest);

    Tap("PlainCharacterGrowthDetailPage/Liberation");
    Tap("PlainCharacterGrowthDetailPage/Max");
    Tap("PlainCharacterGrowthDetailPage/Grow");
    Tap("PlainCharacterLiberationLevelUpConfirmationModal/Yes");
    Tap("Effect/Cover");
    EXPECT_EQ(idris->CurrentLiberationLevel().Value(), 2);
    EXPECT_EQ(idris->GetPieceCount(), 4);
    EXPECT_EQ(idris->GetRarityIncludeLiberation(), 4);
    EXPECT_FALSE(See("PlainCharacterGrowthDetailPage/Grow")->Get<Button>()->IsInteractable()) << "4 pieces are left";
}

TEST_F(CharacterPages, ObtainWhoeverHasEnoughPieces) {
    constexpr int64_t Rune = 10022001;
    EXPECT_FALSE(Find(Rune));
    Obtain();
    Tap("Films/Everywhere");  // the film goes on to where he waits
    Tap("Films/Everywhere");
    See("PlainCharacterInventoryPage/Item");
    EXPECT_EQ(Find(Rune)->GetPieceCount(), 0);
}

TEST_F(CharacterPages, LeaveTheirFilmWithTheirPage) {
    Obtain();
    See("Films/Everywhere");
    Run(GoHome());
    Tap("Footer/Team");
    Tap("FunctionHubTopPage/Characters");
    Tap("PlainCharacterHubTopPage/Inventory");
    See("PlainCharacterInventoryPage/Item");
    Tap("Footer/Team");
}

TEST_F(CharacterPages, TellInTheLibraryWhoHasLearntToTrust) {
    Tap("PlainCharacterHubTopPage/Inventory");
    Tap("PlainCharacterInventoryPage/Item");
    while (World::Find<common_ui::UserPlainCharacterDetailModal>()->CurrentData()->IsUnobtained()) {
        Tap("UserPlainCharacterDetailModal/Previous");
    }
    Tap("UserPlainCharacterDetailModal/Library");
    constexpr int64_t Kofi = 10018001;
    auto shown = [] { return World::Find<pages::CharacterLibraryPageManager>()->entries.FocusedData(); };
    Run(tour->ReadIntroduction(1));
    while (shown()->Parent().ParentMId() != Kofi) Tap("CharacterLibraryDetailPage/Previous");
    Tap("Effect/Rewards");
    Tap("CharacterLibraryRewardListModal/Close");
    // If the player leaves the page meanwhile, he still gets the message about his rewards.
    See("Effect/Cover");
    Tap("Footer/Team");
    Tap("RewardGotModal/Close");
    Run(GoToLibrary(Kofi));
    // The player has two versions of this character.
    auto forms = World::Find<pages::CharacterLibraryKindScroll>();
    Ref<Object> form = forms->FocusedItemData().Value();
    Tap("CharacterLibraryDetailPage/NextForm");
    EXPECT_NE(forms->FocusedItemData().Value(), form);
    Tap("CharacterLibraryDetailPage/NextForm");
    EXPECT_EQ(forms->FocusedItemData().Value(), form);
    // The window also shows the bonds with all characters, and what they bring.
    Tap("CharacterLibraryDetailPage/Trust");
    Tap("CharacterLibraryRewardListModal/Tabs/Bonds");
    Tap("CharacterLibraryRewardListModal/Bonds/Item");
    See("CharacterLibraryRewardListModal/Rewards/Item");
    Tap("CharacterLibraryRewardListModal/Close");
    Tap("CharacterLibraryRewardListModal/Close");
    // Holding the button shows the next reward.
    Hold("CharacterLibraryDetailPage/Trust");
    Tap("PointDetailModal/Close");
    EXPECT_FALSE(shown()->HasTrustPrize());
    EXPECT_FALSE(User().CharacterTrustData().hasTrustReward);
}

TEST_F(CharacterPages, MarkInTheLibraryWhatIsBeingSaid) {
    constexpr int64_t Idris = 10011001;
    Run(GoToLibrary(Idris));
    Run(tour->ReadIntroduction(1));
    Tap("CharacterLibraryDetailPage/Voices/Item");
    auto lines = World::Find<pages::CharacterVoiceScroll>();
    Ref<Object> first = lines->FocusedItemData().Value();
    EXPECT_TRUE(first);
    // Another line replaces the first one. It keeps playing, although the first one ends.
    auto shown = World::FindAll<pages::CharacterVoiceScrollItem>(false);
    const auto* other = shown.Find([&](const auto& line) { return line->CurrentItem() != first; });
    Tap((*other)->Owner());
    Settle();
    EXPECT_EQ(lines->FocusedItemData().Value(), (*other)->CurrentItem());
    auto& voices = sounds::VoiceManager::Instance()->GetOrnSource();
    EXPECT_TRUE(voices.IsPlaying());
    while (voices.IsPlaying()) Frame();
    Frame();
    EXPECT_FALSE(lines->FocusedItemData().Value());
}

TEST_F(CharacterPages, AreFonderOfWhoeverGivesThemPresents) {
    constexpr int64_t Idris = 10011001, Charm = 502, Whistle = 504;
    auto count = [](int64_t pointMId) { return User().PointDataTable().CountOf(pointMId); };
    Run(GoToLibrary(Idris));
    Run(tour->ReadIntroduction(1));
    Tap("CharacterLibraryDetailPage/Present");
    Tap("PresentSendModal/Bond");
    See("CharacterLibraryRewardListModal/Item");
    Tap("CharacterLibraryRewardListModal/Close");
    // The player first gives the last present, which the character doesn't like, and then his favorite.
    Tap("PresentSendModal/Item");
    Tap("PresentSendModal/Give");
    while (count(Whistle) > 0) Frame();
    Tap("PresentSendModal/Item");
    Tap("PresentSendModal/Give");
    PressBackUntil("RewardGotModal/Close");
    Tap("RewardGotModal/Close");
    EXPECT_EQ(count(Charm), 1);
    // The same present is still selected.
    Tap("PresentSendModal/Give");
    while (count(Charm) > 0) Frame();
}

TEST_F(CharacterPages, AreLentThoughAFilterHidesAll) {
    using save_data::PlainCharacterSortFilterUsageType;
    auto& filter = Save::SaveData()
                       .SortFilterSaveData
                       .GetSortFilterData(PlainCharacterSortFilterUsageType::PlainCharacterFriendBorrowingSelectionPage)
                       .FilterData;
    Tap("PlainCharacterHubTopPage/Back");
    Tap("FunctionHubTopPage/Lending");
    See("FriendBorrowingPage/Plate/Detail");
    auto list = World::Find<common_ui::UserPlainCharacterScroll>();
    // If the player leaves with another choice, he is asked about it.
    list->FocusNextData();
    Tap("FriendBorrowingPage/Back");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("SystemConfirmationModal"));
    Tap("FriendBorrowingPage/Back");
    Tap("SystemConfirmationModal/Second");
    Tap("FunctionHubTopPage/Lending");
    See("FriendBorrowingPage/Plate/Detail");
    filter.RarityList = {99};
    list->ReverseSortOrder();
    EXPECT_EQ(list->DataList().Count(), 1) << "The one who is lent stays";
    Tap("FriendBorrowingPage/Plate/Detail");
    Tap("UserPlainCharacterDetailModal/Close");
}

TEST_F(CharacterPages, ShowAPictureAsLargeAsTheScreenAlsoOnceThatTurns) {
    Run(GoToLibrary(10011001));
    Run(tour->ReadIntroduction(1));
    Tap("CharacterLibraryDetailPage/Zoom");
    See("CharacterLibraryViewExpansionModal/Close");
    const std::string view = "CharacterLibraryViewExpansionModal/View";
    Device::SetScreen({1920, 1080});
    Settle();
    EXPECT_EQ(Pointers::Find(view + "/Content")->Get<RectTransform>()->Size(),
              Pointers::Find(view)->Get<RectTransform>()->Size());
    Device::SetScreen({1080, 1920});
    Settle();
    Tap("CharacterLibraryViewExpansionModal/Plus");
    Device::SetScreen({1920, 1080});
    Settle();
    EXPECT_NEAR(Pointers::Find(view)->Get<ScrollView>()->NormalizedPosition().x, 0.5f, 0.01f) << "He left the middle";
    Device::SetScreen({1080, 1920});
}

TEST_F(CharacterPages, RememberAMomentAgainAndAgain) {
    constexpr int64_t Idris = 10011001;
    Run(GoToLibrary(Idris));
    Run(tour->ReadIntroduction(1));
    AnswerOnce("training/getEventStatus", R"({"eventIdList": [1, 101]})");
    Tap("CharacterLibraryDetailPage/Memories");
    Tap("CharacterLibraryTrainingMemoryPage/Item");
    // The memory can be played again, whether the player has watched it to the end or not.
    const std::string page = "CharacterLibraryTrainingMemoryPlayerPage/";
    Tap(page + "Play");
    See(page + "Tap");
    for (int32_t taps = 0; taps < 20; ++taps) Tap(page + "Overlay");
    Run(tour->Gone(page + "Tap"));
    Tap(page + "Play");
    See(page + "Tap");
    Tap(page + "Skip");
    See(page + "Play");
}

}  // namespace app
