/*
 * Walks through the player's collections and takes named pictures on the way. Three coroutines
 * share one Tour and are awaited in turn, because each taps onward from whatever page is open.
 * Each starts with the footer's Team button and ends by waiting for HomePage/Club, so the next one
 * begins on a known page. Steps name page elements by path, so a path has to change here when its
 * element does.
 */
#include "app/tour/tour.h"
#include "engine_core/navigation/go_to.h"

namespace app {

namespace {

// Shows how characters grow.
Task<> RaiseCharacters(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Show("FunctionHubTopPage/Tiles", "team");
    co_await tour.Tap("FunctionHubTopPage/Characters");
    co_await tour.Tap("PlainCharacterHubTopPage/Inventory");
    co_await tour.Show("PlainCharacterInventoryPage/Item", "characters");
    co_await tour.Tap("PlainCharacterInventoryPage/Item");
    co_await tour.Show("UserPlainCharacterDetailModal/Close", "character");
    co_await tour.Tap("UserPlainCharacterDetailModal/Close");
    co_await tour.Tap("PlainCharacterInventoryPage/Back");
    co_await tour.Tap("PlainCharacterHubTopPage/Growth");
    co_await tour.Tap("PlainCharacterGrowthSelectionPage/Item");
    co_await tour.Tap("PlainCharacterGrowthDetailPage/Max");
    // Max leaves the same page open, so no new element marks the moment when its values have
    // changed. The fixed wait stands in for one. Without it the picture could still show the old
    // values.
    co_await Delay(800);
    co_await tour.SavePicture("growth");
    co_await tour.Tap("PlainCharacterGrowthDetailPage/Grow");
    co_await tour.Show("PlainCharacterLevelUpConfirmationModal/Yes", "growth_question");
    co_await tour.Tap("PlainCharacterLevelUpConfirmationModal/Yes");
    // The cover is both what the walk waits for and what it taps to end the effect. That tap has
    // to come before the one on the footer.
    co_await tour.Show("Effect/Cover", "level_up", 1200);
    co_await tour.Tap("Effect/Cover");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Library");
    co_await tour.Show("CharacterLibrarySelectionPage/Item", "library");
    // Both characters are opened by id and not by a tap on a library item, so the pictures don't
    // depend on how the library is sorted.
    constexpr int64_t Idris = 10011001;
    co_await engine_core::GoToLibrary(Idris);
    co_await tour.ReadIntroduction(1);
    co_await tour.Show("CharacterLibraryDetailPage/Present", "library_character");
    co_await tour.Tap("CharacterLibraryDetailPage/Present");
    co_await tour.Show("PresentSendModal/Item", "present");
    co_await tour.Tap("PresentSendModal/Buttons/Close");
    // Waits for the window to go, since GoToLibrary changes the page without a tap that would need
    // the window out of the way.
    co_await tour.Gone("PresentSendModal");
    constexpr int64_t Kofi = 10018001;
    // No tap stands between this call and the wait for Effect/Rewards, so the effect has to open
    // with the page. Another id works here only if that character's page also opens with rewards.
    co_await engine_core::GoToLibrary(Kofi);
    co_await tour.Show("Effect/Rewards", "trust", 1500);
    co_await tour.Tap("Effect/Cover");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

// Shows what else the player collects: moments on cards, and equipment for trainings.
Task<> LookAtCollections(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/SceneCards");
    // The picture comes before ReadIntroduction, which deals with the window itself.
    co_await tour.Show("SystemImageModal/Close", "introduction");
    co_await tour.ReadIntroduction(2);
    co_await tour.Show("SceneCardGrowthSelectionPage/Item", "scene_cards");
    co_await tour.Tap("SceneCardGrowthSelectionPage/Item");
    co_await tour.Tap("SceneCardGrowthDetailPage/Max");
    co_await Delay(800);
    co_await tour.SavePicture("scene_card_growth");
    co_await tour.Tap("SceneCardGrowthDetailPage/Detail");
    co_await tour.Show("UserSceneCardDetailModal/Close", "scene_card");
    co_await tour.Tap("UserSceneCardDetailModal/Close");
    co_await tour.Tap("Footer/Home");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Equipment");
    co_await tour.Show("AssistEquipmentInventoryPage/Item", "equipment");
    co_await tour.Tap("AssistEquipmentInventoryPage/Item");
    // Next keeps the same window open and changes its content, so a fixed wait comes before the
    // picture here too.
    co_await tour.Tap("UserAssistEquipmentDetailModal/Next");
    co_await Delay(800);
    co_await tour.SavePicture("equipment_detail");
    co_await tour.Tap("UserAssistEquipmentDetailModal/Relottery");
    co_await tour.Show("UserAssistEquipmentRelotteryPointSelectionModal/Confirm", "new_draw");
    co_await tour.Tap("UserAssistEquipmentRelotteryPointSelectionModal/Confirm");
    co_await tour.Tap("UserAssistEquipmentRelotteryConfirmationModal/Confirm");
    // No tap lies between the flash and the result window: the flash passes by itself. Its value
    // of 400 is small beside the 1200 and 1500 of effects that stay until they are tapped.
    co_await tour.Show("UserAssistEquipmentRelotteryConfirmationModal/Flash", "new_draw_moment", 400);
    co_await tour.Show("UserAssistEquipmentRelotteryResultModal/Close", "new_draw_result");
    // The windows are closed from the top down: the result, the choice of points, then the
    // equipment's details.
    co_await tour.Tap("UserAssistEquipmentRelotteryResultModal/Close");
    co_await tour.Tap("UserAssistEquipmentRelotteryPointSelectionModal/Cancel");
    co_await tour.Tap("UserAssistEquipmentDetailModal/Close");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

// Shows the characters that trainings have produced.
Task<> LookAtTrainedCharacters(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Trained");
    co_await tour.Show("TrainedCharacterHubTopPage/Inventory", "trained");
    co_await tour.Tap("TrainedCharacterHubTopPage/Inventory");
    co_await tour.Show("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem", "trained_characters");
    co_await tour.Tap("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem");
    co_await tour.Show("UserTrainedCharacterDetailModal/SkillScrollItem", "trained_character");
    co_await tour.Tap("UserTrainedCharacterDetailModal/SkillScrollItem");
    co_await tour.Show("SkillDetailModal/Close", "skill");
    co_await tour.Tap("SkillDetailModal/Close");
    co_await tour.Tap("UserTrainedCharacterDetailModal/Tabs/Deck");
    co_await Delay(500);
    co_await tour.SavePicture("trained_character_deck");
    co_await tour.Tap("UserTrainedCharacterDetailModal/Buttons/Close");
    co_await tour.Tap("TrainedCharacterInventoryPage/Favorites");
    co_await tour.Tap("TrainedCharacterFavoritePage/UserTrainedCharacterScrollItem");
    co_await Delay(500);
    co_await tour.SavePicture("favorites");
    co_await tour.Tap("TrainedCharacterFavoritePage/Confirm");
    co_await tour.Tap("TrainedCharacterInventoryPage/Sell");
    // The sell page is only looked at. Nothing on it is tapped, so this walk sells no character.
    co_await tour.See("TrainedCharacterSellPage/UserTrainedCharacterScrollItem");

    co_await tour.Tap("Footer/Home");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/LinkSkills");
    co_await tour.ReadIntroduction(4);
    co_await tour.Tap("LinkSkillHubTopPage/Collection");
    co_await tour.Show("LinkSkillTrainingCollectionPage/LinkSkillScrollItem", "link_skills");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

}  // namespace

// Shows all characters and things of the player, and how they grow.
CHAPTER(Characters) {
    // RaiseCharacters taps the footer at once and doesn't wait for a page first, so home has to be
    // open before it starts.
    co_await tour.BeginAtHome();
    co_await RaiseCharacters(tour);
    co_await LookAtCollections(tour);
    co_await LookAtTrainedCharacters(tour);
}

}  // namespace app
