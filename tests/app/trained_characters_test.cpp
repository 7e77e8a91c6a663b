#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/lists/selectable_pool_scroll_grid.h"
#include "engine_core/networking/records/battle/characters.h"
#include "platform/ui/pointers.h"
#include "tests/app/played_game.h"

namespace app {

using namespace common_data;
using engine_core::common_ui::UntypedPoolScrollGrid;

class TrainedCharacterPages : public PlayedGame {
protected:
    void SetUp() override { BeginAtHome(); }
    // Touches the character at this place in the list.
    void TapCharacter(const std::string& page, int32_t index) {
        See(page + "/UserTrainedCharacterScrollItem");
        Ref<SceneObject> list = ResultOf(tour->See(page + "/List"));
        Settle();
        const ScrollGrid& grid = *list->Get<UntypedPoolScrollGrid>()->scrollGrid;
        Tap(grid.GetItem(grid.GetItems()[index])->Owner());
    }
};

TEST_F(TrainedCharacterPages, AreLeftInPeaceWhileTheServerIsSilent) {
    std::string errors;
    int listener = Log::AddListener([&](const LogLine& line) {
        bool isOfRequest = line.text.find("[API]") != std::string::npos;
        if (line.kind != LogKind::Message && line.kind != LogKind::Warning && !isOfRequest) errors += line.text;
    });
    Tap("Footer/Team");
    Tap("FunctionHubTopPage/Trained");
    Tap("TrainedCharacterHubTopPage/Inventory");
    TapCharacter("TrainedCharacterInventoryPage", 0);
    See("UserTrainedCharacterDetailModal/SkillScrollItem");
    server.Add({.delaySeconds = 1});
    Tap("UserTrainedCharacterDetailModal/Lock");
    apps::AppManager::ReturnToTitle();
    Tap("LoginPage/LoginButton");
    ComeHome();
    Log::RemoveListener(listener);
    EXPECT_EQ(errors, "");
}

// The record of a match contains the shooting distance, but that of a character doesn't.
TEST_F(TrainedCharacterPages, ShootFromTheSameDistanceInMatches) {
    auto own = User().TrainedCharacterDataTable().DataList();
    own.RemoveAll([](const auto& each) { return each->PlainCharacterData()->IsTrainingPlayerPositionGK(); });
    auto character = own.First();
    int64_t distance = character->PlainCharacterData()->ShootRange();
    ASSERT_GT(distance, 0);
    auto inMatch = New<UserTrainedCharacterData>(
        networking::BattleV2Chara{.mCharaId = character->PlainCharacterMId(), .exParam1 = distance}, 1);
    auto shownOf = [&](Ref<UserTrainedCharacterData> shown) {
        Detach(common_ui::Open<common_ui::UserTrainedCharacterDetailModal>({.pages = shown}, {}));
        See("UserTrainedCharacterDetailModal/Buttons/Close");
        auto items = World::Find<common_ui::CharacterStatusUI>()->items;
        std::string text = items.Last()->value->valueText->Text();
        Tap("UserTrainedCharacterDetailModal/Buttons/Close");
        Run(tour->Gone("UserTrainedCharacterDetailModal"));
        return text;
    };
    EXPECT_EQ(shownOf(inMatch), shownOf(character));
    EXPECT_EQ(inMatch->FullStatus()[CharacterStatusType::Extra1], distance);
}

TEST_F(TrainedCharacterPages, ShowKeepAndSell) {
    auto countOf = [&] { return User().TrainedCharacterDataTable().DataList().Count(); };
    auto lockedCount = [&] {
        auto all = User().TrainedCharacterDataTable().DataList();
        return std::ranges::count_if(all, [](const auto& each) { return each->IsLocked().Value(); });
    };
    Tap("Footer/Team");
    Tap("FunctionHubTopPage/Trained");
    See("TrainedCharacterHubTopPage/Inventory");
    Tap("TrainedCharacterHubTopPage/Inventory");
    See("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem");

    // At the beginning, the strongest character is a favorite.
    TapCharacter("TrainedCharacterInventoryPage", 0);
    See("UserTrainedCharacterDetailModal/SkillScrollItem");
    EXPECT_EQ(lockedCount(), 1);
    Tap("UserTrainedCharacterDetailModal/Lock");
    Run(tour->Until("no favourite", [&] { return lockedCount() == 0; }));
    Tap("UserTrainedCharacterDetailModal/Tabs/Deck");
    See("UserTrainedCharacterDetailModal/Characters");
    Tap("UserTrainedCharacterDetailModal/Aptitude");
    See("StageAptitudeListModal/StageAptitudeScrollItem");
    Tap("StageAptitudeListModal/Close");
    Tap("UserTrainedCharacterDetailModal/Buttons/Close");

    Tap("TrainedCharacterInventoryPage/Favorites");
    TapCharacter("TrainedCharacterFavoritePage", 0);
    Tap("TrainedCharacterFavoritePage/Back");
    Tap("SystemConfirmationModal/First");
    Tap("TrainedCharacterFavoritePage/Confirm");

    Tap("TrainedCharacterInventoryPage/Sell");
    EXPECT_EQ(lockedCount(), 1);
    int32_t before = countOf();
    // Favorites can't be sold, so a touch opens their details.
    TapCharacter("TrainedCharacterSellPage", 0);
    Tap("UserTrainedCharacterDetailModal/Buttons/Close");
    TapCharacter("TrainedCharacterSellPage", 1);
    // After a visit to the favorites, the same character is still selected for sale.
    Tap("TrainedCharacterSellPage/Buttons/Favorites");
    Tap("TrainedCharacterFavoritePage/Back");
    Tap("TrainedCharacterSellPage/Buttons/Sell");
    See("UserTrainedCharacterSellConfirmationModal/UserTrainedCharacterScrollItem");
    Tap("UserTrainedCharacterSellConfirmationModal/Confirm");
    See("RewardGotModal/Close");
    EXPECT_EQ(countOf(), before - 1);
}

}  // namespace app
