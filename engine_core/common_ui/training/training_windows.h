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

// The name of what a festival adds to a scenario, and nothing else yet.
WINDOW(TrainingScenarioAdditionalReward)

// A card of a training, and what playing it can teach.
struct OwnedExerciseCardDetailModalArgs {
    Ref<common_data::OwnedExerciseCardData> firstData;
};
WINDOW(OwnedExerciseCardDetail, OwnedExerciseCardDetailModalArgs)

// Items that exercises of a running training are played with, and one of them.
struct OwnedTrainingBoardItemListModalArgs {
    List<Ref<common_data::OwnedTrainingBoardItemData>> items;
};
WINDOW(OwnedTrainingBoardItemList, OwnedTrainingBoardItemListModalArgs)
struct OwnedTrainingBoardItemDetailModalArgs {
    Ref<common_data::OwnedTrainingBoardItemData> item;
};
WINDOW(OwnedTrainingBoardItemDetail, OwnedTrainingBoardItemDetailModalArgs)

// Hands of cards: those that a deck's characters can complete, all that there are, or those that some cards complete.
struct TrainingCardHandsModalArgs {
    enum class OpenType { ComboAble, TabSheets, Established };
    OpenType type = OpenType::ComboAble;
    // Master ids: the trainee and his supporters, without a friend's character. For the first two.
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

// The whole board from above.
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
// The same list, with those that the running training will bring.
struct TrainingFestivalExtraRewardPredictionListModalArgs {
    networking::FestivalPrizeStatus offered;
    networking::TrainingPrizePending expected;
};
WINDOW(TrainingFestivalExtraRewardPredictionList, TrainingFestivalExtraRewardPredictionListModalArgs)
// The same after the training: lists what it has brought.
WINDOW(TrainingFestivalExtraRewardListFromResult, TrainingFestivalExtraRewardPredictionListModalArgs)
// The arguments for both windows, for the festival to which the training belongs.
TrainingFestivalExtraRewardPredictionListModalArgs FestivalPrizesOf(const common_data::TrainingProgressData& progress);

// Describes a scenario, with buttons to all further details.
struct TrainingScenarioModalArgs {
    Ref<common_data::TrainingScenarioMasterWrapData> scenario;
};
WINDOW(TrainingScenarioDetail, TrainingScenarioModalArgs)
WINDOW(TrainingScenarioGoalDescription, TrainingScenarioModalArgs)
// Cards whose skills count more in it.
WINDOW(TrainingScenarioBoostSkillList, TrainingScenarioModalArgs)

}  // namespace engine_core::common_ui
