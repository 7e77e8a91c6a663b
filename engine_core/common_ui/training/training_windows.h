#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/training/cards.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::common_data {
class OwnedExerciseCardData;
class OwnedTrainingBoardItemData;
class PlainCharacterMasterWrapData;
class SugorokuBoardMapData;
class SugorokuBoardPieceData;
class TrainingBoardEventStatusMasterWrapData;
class TrainingProgressData;
class TrainingScenarioMasterWrapData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {

// Reserved for the rewards that a festival adds to a scenario. The window has no content yet.
WINDOW(TrainingScenarioAdditionalReward)

// Shows a practice card, with the skills that it can teach.
struct OwnedExerciseCardDetailModalArgs {
    Ref<common_data::OwnedExerciseCardData> firstData;
};
WINDOW(OwnedExerciseCardDetail, OwnedExerciseCardDetailModalArgs)

// Lists the items that can be used for exercises in a running training, and shows one of them.
struct OwnedTrainingBoardItemListModalArgs {
    List<Ref<common_data::OwnedTrainingBoardItemData>> items;
};
WINDOW(OwnedTrainingBoardItemList, OwnedTrainingBoardItemListModalArgs)
struct OwnedTrainingBoardItemDetailModalArgs {
    Ref<common_data::OwnedTrainingBoardItemData> item;
};
WINDOW(OwnedTrainingBoardItemDetail, OwnedTrainingBoardItemDetailModalArgs)

// Lists hands of cards: those that the characters of a deck can complete, all that exist, or those that certain cards
// complete.
struct TrainingCardHandsModalArgs {
    enum class OpenType { ComboAble, TabSheets, Established };
    OpenType type = OpenType::ComboAble;
    // The master ids of the trainee and his supporters, also of a borrowed character. Used for the first two lists.
    List<int64_t> characters = List<int64_t>::Empty();
    List<networking::TrainingCard> hand = List<networking::TrainingCard>::Empty();
};
WINDOW(TrainingCardHands, TrainingCardHandsModalArgs)

// Shows what lies on a space of the board.
struct TrainingBoardPieceDetailModalArgs {
    Ref<const common_data::SugorokuBoardPieceData> pieceData;
};
WINDOW(TrainingBoardPieceDetail, TrainingBoardPieceDetailModalArgs)

// Lists the effects that make practice better at the moment.
struct TrainingBoardPieceEffectListModalArgs {
    List<Ref<common_data::TrainingBoardEventStatusMasterWrapData>> boardEventStatusList;
};
WINDOW(TrainingBoardPieceEffectList, TrainingBoardPieceEffectListModalArgs)

// Shows a map of the whole board.
struct TrainingSugorokuBoardLargeMapModalArgs {
    Ref<common_data::PlainCharacterMasterWrapData> trainingCharacterData;
    Ref<const common_data::SugorokuBoardMapData> mapData;
    List<int64_t> moveGoals = List<int64_t>::Empty();
};
WINDOW(TrainingSugorokuBoardLargeMap, TrainingSugorokuBoardLargeMapModalArgs)

// Shows what a festival has given in a training.
struct TrainingFestivalRewardModalArgs {
    List<networking::FestivalPrizeContentPending> prizes = List<networking::FestivalPrizeContentPending>::Empty();
    int64_t points = 0;
};
WINDOW(TrainingFestivalReward, TrainingFestivalRewardModalArgs)

// Lists a festival's rewards that don't depend on its points.
struct TrainingFestivalExtraRewardListModalArgs {
    networking::FestivalPrizeStatus offered;
};
WINDOW(TrainingFestivalExtraRewardList, TrainingFestivalExtraRewardListModalArgs)
// The same list, with the rewards that the running training will bring.
struct TrainingFestivalExtraRewardPredictionListModalArgs {
    networking::FestivalPrizeStatus offered;
    networking::TrainingPrizePending expected;
};
WINDOW(TrainingFestivalExtraRewardPredictionList, TrainingFestivalExtraRewardPredictionListModalArgs)
// The same after a training, with the rewards that it has brought.
WINDOW(TrainingFestivalExtraRewardListFromResult, TrainingFestivalExtraRewardPredictionListModalArgs)
// The arguments for both windows, for the festival to which the training belongs.
TrainingFestivalExtraRewardPredictionListModalArgs FestivalPrizesOf(const common_data::TrainingProgressData& progress);

// Describes a scenario, with buttons to all further details.
struct TrainingScenarioModalArgs {
    Ref<common_data::TrainingScenarioMasterWrapData> scenario;
};
WINDOW(TrainingScenarioDetail, TrainingScenarioModalArgs)
WINDOW(TrainingScenarioGoalDescription, TrainingScenarioModalArgs)
// Lists the cards that are more effective in this scenario.
WINDOW(TrainingScenarioBoostSkillList, TrainingScenarioModalArgs)

}  // namespace engine_core::common_ui
