/*
 * Describes the rows of the practice card tables: the cards, their levels, points and abilities,
 * the characters tied to them, the combos they form, and the inspire tables. A row is a plain
 * struct whose numbers start at zero and whose flags start at false. RECORD then names its fields
 * in the order of the struct, and the table is declared from the same base name. Rows refer to one
 * another by id and not by pointer, so a reader has to look up the other row in its own table.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

// The source of a practice card: a card of the deck, or a space of the board.
enum class ExerciseCardSourceType : int64_t { Character = 1, Piece };

struct TrainingCardMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string rubyName;
    std::string practiceName;
    std::string alterName;
    int64_t mRarityId = 0;
    int64_t cardGroupType = 0;
    int64_t practiceType = 0;
    int64_t imageId = 0;
    int64_t nameImageId = 0;
    int64_t backgroundId = 0;
    // The raw number behind ExerciseCardSourceType(): 1 is a card of the deck and 2 a space of the
    // board.
    int64_t routeType = 0;
    int64_t priority = 0;
    int64_t exp = 0;
    int64_t cost = 0;
    int64_t grade = 0;
    int64_t inspireRate = 0;
    int64_t coachEnhanceRate = 0;
    std::string description;
    int64_t optionNumber = 0;
    int64_t optionExtraId = 0;
    int64_t useLimit = 0;
    int64_t mEnhanceId = 0;
    // Separate from mRarityId above, which refers to a rarity by id. Setting one leaves the other
    // as it was, so be sure which of them a reader uses.
    int64_t rarity = 0;
    bool deleteFlg = false;

    // The method has the same name as the enum, so inside the struct the enum must be written with
    // master_data:: in front. The cast checks nothing: a routeType of 2 becomes Piece, but the
    // default 0 is neither of the two enumerators, so a switch on the result must allow for other
    // values.
    master_data::ExerciseCardSourceType ExerciseCardSourceType() const {
        return static_cast<master_data::ExerciseCardSourceType>(routeType);
    }
};
// Repeats the fields in the order of the struct. A field that is added or renamed above has to be
// changed here too.
RECORD(TrainingCardMasterValueObject, id, name, rubyName, practiceName, alterName, mRarityId, cardGroupType,
       practiceType, imageId, nameImageId, backgroundId, routeType, priority, exp, cost, grade, inspireRate,
       coachEnhanceRate, description, optionNumber, optionExtraId, useLimit, mEnhanceId, rarity, deleteFlg)
MASTER_TABLE(TrainingCard)

struct TrainingCardCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    // The row joins a character to a card. It has an id of its own, so one character can have
    // several rows, each with another card.
    int64_t mTrainingCardId = 0;
    int64_t groupId = 0;
    int64_t displayEnhanceLevel = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardCharaMasterValueObject, id, mCharaId, level, newLiberationLevel, mTrainingCardId, groupId,
       displayEnhanceLevel, deleteFlg)
MASTER_TABLE(TrainingCardChara)

struct TrainingCardComboMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t groupId = 0;
    int64_t baseStatusRate = 0;
    int64_t comboBonusRate = 0;
    int64_t forceRate = 0;
    int64_t forceLimit = 0;
    int64_t priority = 0;
    int64_t effectNumber = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardComboMasterValueObject, id, name, groupId, baseStatusRate, comboBonusRate, forceRate, forceLimit,
       priority, effectNumber, deleteFlg)
MASTER_TABLE(TrainingCardCombo)

struct TrainingCardComboElementMasterValueObject {
    int64_t id = 0;
    // One row holds one card of a combo. A combo of three cards takes three rows with the same
    // mTrainingCardComboId and different values of mTrainingCardId.
    int64_t mTrainingCardComboId = 0;
    int64_t mTrainingCardId = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardComboElementMasterValueObject, id, mTrainingCardComboId, mTrainingCardId, deleteFlg)
MASTER_TABLE(TrainingCardComboElement)

struct TrainingCardConditionEffectMasterValueObject {
    int64_t id = 0;
    int64_t mCharaVariableConditionId = 0;
    int64_t type = 0;
    int64_t minCondition = 0;
    int64_t rate = 0;
    int64_t effectRate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardConditionEffectMasterValueObject, id, mCharaVariableConditionId, type, minCondition, rate,
       effectRate, deleteFlg)
MASTER_TABLE(TrainingCardConditionEffect)

struct TrainingCardInspireMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string description;
    int64_t grade = 0;
    int64_t priority = 0;
    int64_t imageId = 0;
    int64_t effectNumber = 0;
    // The maps of this row are held as text. The struct doesn't parse them, so a reader has to do
    // so before it can use a value.
    std::string practiceParamAddBonusMap;
    std::string practiceParamAddMap;
    int64_t conditionRecoverUp = 0;
    std::string getAbilityRateMap;
    int64_t occursMTrainingEventId = 0;
    int64_t rarePracticeEnhanceRate = 0;
    std::string invokeCondition;
    int64_t exp = 0;
    bool canDuplicate = false;
    int64_t mTrainingCardInspireGradeLotteryGroup = 0;
    // One string in spite of its name, unlike typeList and valueList below, which are already
    // lists of numbers.
    std::string targetMCharaIdList;
    List<int64_t> typeList;
    // A field separate from typeList, with nothing here to tie their lengths. Code that pairs the
    // two by index has to allow for lists of different lengths.
    List<int64_t> valueList;
    // A number, where canDuplicate is a bool. A comparison with true would match 1 but not 2, so
    // compare with 0 to test whether it is set.
    int64_t isConditionExpend = 0;
    std::string addConcentrationExp;
    std::string addConcentrationExpRate;
    std::string addConcentrationTotalExpRate;
    bool deleteFlg = false;
};
RECORD(TrainingCardInspireMasterValueObject, id, name, description, grade, priority, imageId, effectNumber,
       practiceParamAddBonusMap, practiceParamAddMap, conditionRecoverUp, getAbilityRateMap, occursMTrainingEventId,
       rarePracticeEnhanceRate, invokeCondition, exp, canDuplicate, mTrainingCardInspireGradeLotteryGroup,
       targetMCharaIdList, typeList, valueList, isConditionExpend, addConcentrationExp, addConcentrationExpRate,
       addConcentrationTotalExpRate, deleteFlg)
MASTER_TABLE(TrainingCardInspire)

struct TrainingCardInspireLevelMasterValueObject {
    int64_t id = 0;
    int64_t level = 0;
    int64_t exp = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardInspireLevelMasterValueObject, id, level, exp, deleteFlg)
MASTER_TABLE(TrainingCardInspireLevel)

struct TrainingCardInspireLotteryMasterValueObject {
    int64_t id = 0;
    // Rows with the same value form one group, and each offers one mTrainingCardInspireId at its
    // own rate. The struct sets no total for the rates of a group, so adding a row may change what
    // the others amount to.
    int64_t mTrainingCardInspireLotteryGroup = 0;
    int64_t mTrainingCardInspireId = 0;
    int64_t rate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardInspireLotteryMasterValueObject, id, mTrainingCardInspireLotteryGroup, mTrainingCardInspireId, rate,
       deleteFlg)
MASTER_TABLE(TrainingCardInspireLottery)

struct TrainingCardLevelMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingCardId = 0;
    // FindByCardMid takes the row with level 1 for the whole card, so a change in how levels are
    // numbered must be made there too.
    int64_t level = 0;
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    // This pair is one range, and the excessive pair below is another. By default both run from 0
    // to 0, and nothing here keeps the minimum below the maximum.
    int64_t conditionMin = 0;
    int64_t conditionMax = 0;
    int64_t excessiveConditionMin = 0;
    int64_t excessiveConditionMax = 0;
    int64_t conditionFreeRate = 0;
    int64_t specialPracticeRate = 0;
    std::string conditionEffectGradeUpMapOnType;
    int64_t turnAddRate = 0;
    int64_t turnAddMin = 0;
    int64_t turnAddMax = 0;
    int64_t concentrationEnhanceRate = 0;
    int64_t mTrainingConcentrationLotteryGroup = 0;
    int64_t inspireRate = 0;
    // A string in spite of its name; it has to be split before its ids can be compared with those
    // of TrainingCardInspire.
    std::string mTrainingCardInspireIdList;
    std::string additionConditionEffectGradeUpRateMap;
    std::string boardEventStatusJson;
    std::string addConcentrationExp;
    std::string addConcentrationExpRate;
    std::string addConcentrationTotalExpRate;
    std::string draftStatusList;
    int64_t cost = 0;
    int64_t rate = 0;
    List<DTOLevelUpEffectLabel> levelUpEffectLabelList;
    bool deleteFlg = false;
};
RECORD(TrainingCardLevelMasterValueObject, id, mTrainingCardId, level, hp, mp, atk, def, spd, tec, param1, param2,
       param3, param4, param5, conditionMin, conditionMax, excessiveConditionMin, excessiveConditionMax,
       conditionFreeRate, specialPracticeRate, conditionEffectGradeUpMapOnType, turnAddRate, turnAddMin, turnAddMax,
       concentrationEnhanceRate, mTrainingConcentrationLotteryGroup, inspireRate, mTrainingCardInspireIdList,
       additionConditionEffectGradeUpRateMap, boardEventStatusJson, addConcentrationExp, addConcentrationExpRate,
       addConcentrationTotalExpRate, draftStatusList, cost, rate, levelUpEffectLabelList, deleteFlg)
MASTER_TABLE_WITH(TrainingCardLevel) {
    // The card's first level, which stands for the whole card. Null for an unknown card.
    Ref<const TrainingCardLevelMasterObject> FindByCardMid(int64_t trainingCardMId) const;
};

// A row gives the value of one kind of point for one card. A card with two kinds has two rows,
// told apart by mPointId.
struct TrainingCardPointMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingCardId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardPointMasterValueObject, id, mTrainingCardId, mPointId, value, deleteFlg)
MASTER_TABLE(TrainingCardPoint)

struct TrainingCardRewardAbilityMasterValueObject {
    int64_t id = 0;
    int64_t mTrainingCardId = 0;
    // Goes with the card, while abilityLevel goes with the ability in abilityId. A row may have
    // level 3 and abilityLevel 1, so the two must not be swapped.
    int64_t level = 0;
    int64_t abilityId = 0;
    int64_t abilityLevel = 0;
    int64_t abilityRate = 0;
    bool deleteFlg = false;
};
RECORD(TrainingCardRewardAbilityMasterValueObject, id, mTrainingCardId, level, abilityId, abilityLevel, abilityRate,
       deleteFlg)
MASTER_TABLE(TrainingCardRewardAbility)

}  // namespace engine_core::master_data
