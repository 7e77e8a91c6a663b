/*
 * Drives a single training by simulated touches and saves pictures on the way. The windows around
 * the board are opened and closed before the first roll, while nothing else moves the training on.
 * Each step is awaited, so a touch begins only after the step before it is done.
 */
#include "app/tour/peaks.h"
#include "app/tour/tour.h"
#include "engine_core/save_data/local_save_manager.h"

namespace app {

// Plays a training in the shortest scenario, from the first roll to the new character in the list.
CHAPTER(Training) {
    co_await tour.BeginAtHome();
    co_await tour.BeginTraining();
    co_await tour.GoOnTo("Bar/Go", "training");
    co_await tour.Show("Bar/Go", "training_board", 2500);
    co_await ShowPeaks(tour);
    co_await tour.Tap("Header/Way");
    co_await tour.Show("TrainingSugorokuBoardLargeMapModal/Close", "training_map");
    co_await tour.Tap("TrainingSugorokuBoardLargeMapModal/Close");
    co_await tour.Tap("Hand/All");
    co_await tour.Show("TrainingCardHandsModal/Close", "training_hands");
    co_await tour.Tap("TrainingCardHandsModal/Close");
    co_await tour.Tap("Bar/Menu");
    co_await tour.Show("TrainingPageMenuModal/Close", "training_menu");
    co_await tour.Tap("TrainingPageMenuModal/Close");
    co_await tour.Tap("Bar/Stock");
    co_await tour.Tap("Dice/Dice/One");
    co_await tour.Show("Dice/Dice/One", "training_stock_dice");
    co_await tour.Tap("Dice/Around");
    co_await tour.Tap("Bar/Go");
    // No object is waited for here, so this delay alone decides which moment of the roll the
    // picture shows.
    co_await Delay(900);
    co_await tour.SavePicture("training_roll");
    co_await tour.GoOnTo("Show/Root", "training");
    co_await Delay(2600);
    co_await tour.SavePicture("training_practice");
    // The rest plays by itself, as fast as it can.
    auto& options = engine_core::save_data::LocalSaveManager::SaveData().LocalConfigData;
    // This writes through a reference into the save manager's own data, so it outlasts this
    // function. It comes after the practice picture, which needs the earlier speed.
    options.trainingData.playSpeedMode = 2;
    options.inGameBattleData.isSkipBattle = true;
    co_await tour.GoOnTo("Bar/Go", "training");
    co_await tour.Hold("Bar/Go");
    co_await tour.GoOnTo("HomePage/Training", "training");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Trained");
    co_await tour.Tap("TrainedCharacterHubTopPage/Inventory");
    co_await tour.Show("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem", "training_new_character");
}

}  // namespace app
