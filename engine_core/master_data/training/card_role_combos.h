#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::common_data {
class TrainingCardHands;
}

namespace engine_core::master_data {

// The conditions for a hand of practice cards: certain characters with certain kinds of practice; cards that are alike
// or all different (OnePair to Absolute); or one particular card.
enum class TrainingCardHandType : int64_t {
    CharacterCombo = 1,
    OnePair,
    TwoPair,
    Synchro,
    ThreeOfAKind,
    FullHouse,
    Rainbow,
    FourOfAKind,
    Gemini,
    Trinity,
    FiveCard,
    Prism,
    Eclipse,
    Imperial,
    Fractal,
    Absolute,
    MTrainingCardId,
};

// How a bonus is applied. All bonuses that add come first, and those that multiply are applied to the sum.
enum class TrainingCardHandCalculationType : int64_t { Add = 1, Multiply };

enum class TrainingCardHandEstablishedAnimationType : int64_t { Normal = 1, Good, Better, Best };

// Bonuses are in ten-thousandths.
struct TrainingCardRoleComboMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t calculationType = 0;
    int64_t bonusValue = 0;
    int64_t mTrainingBoardEventStatusId = 0;
    int64_t rarity = 0;
    std::string description;
    int64_t upgradeMetricPriority = 0;
    int64_t animationType = 0;
    bool isAutoModelCanceled = false;
    List<int64_t> mTrainingCardIdList;
    bool deleteFlg = false;

    TrainingCardHandType HandType() const { return static_cast<TrainingCardHandType>(type); }
    TrainingCardHandCalculationType CalculationType() const {
        return static_cast<TrainingCardHandCalculationType>(calculationType);
    }
    // How the hand is celebrated. Hands of certain characters always get the grandest animation.
    TrainingCardHandEstablishedAnimationType EstablishedAnimationType() const {
        return HandType() == TrainingCardHandType::CharacterCombo
                   ? TrainingCardHandEstablishedAnimationType::Best
                   : static_cast<TrainingCardHandEstablishedAnimationType>(animationType);
    }
};
RECORD(TrainingCardRoleComboMasterValueObject, id, name, type, calculationType, bonusValue, mTrainingBoardEventStatusId,
       rarity, description, upgradeMetricPriority, animationType, isAutoModelCanceled, mTrainingCardIdList, deleteFlg)
MASTER_TABLE_WITH(TrainingCardRoleCombo) {
    // The rules for hands of cards, according to the present tables.
    common_data::TrainingCardHands Hands() const;
};

// A condition that requires one card of each of these characters. A combo is complete when all of its conditions are
// met. The exercises in the list belong to the first characters; all others may have any exercise.
struct TrainingCardRoleComboConditionMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingCardRoleComboId = 0;
    List<int64_t> practiceTypeList;
    List<int64_t> mCharaIdList;
    bool deleteFlg = false;
};
RECORD(TrainingCardRoleComboConditionMasterValueObject, id, mTrainingCardRoleComboId, practiceTypeList, mCharaIdList,
       deleteFlg)
MASTER_TABLE(TrainingCardRoleComboCondition)

struct TrainingCardRoleComboMetricMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t metricType = 0;
    int64_t weakMinScoreDiff = 0;
    int64_t mediumMinScoreDiff = 0;
    int64_t strongMinScoreDiff = 0;
    std::string weights;
    bool deleteFlg = false;
};
RECORD(TrainingCardRoleComboMetricMasterValueObject, id, mTrainingScenarioId, metricType, weakMinScoreDiff,
       mediumMinScoreDiff, strongMinScoreDiff, weights, deleteFlg)
MASTER_TABLE_WITH(TrainingCardRoleComboMetric) {
    // How the scenario compares hands; null if it uses the usual way.
    Ref<const TrainingCardRoleComboMetricMasterObject> FindByScenarioMId(int64_t scenarioMId) const;
};

}  // namespace engine_core::master_data
