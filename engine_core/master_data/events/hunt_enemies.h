/*
 * Describes the teams that players meet in a hunt, along with their difficulties, challenges,
 * conditions, scenarios and the hunt's stages. Teams and stages name their hunt with `mHuntId`,
 * and the rows about a single team name it with `mHuntEnemyId`. HuntEnemyMasterValueObject is also
 * the input of FindObtainable in the prize table, which reads its id, hunt, difficulty and rarity
 * to choose the rewards.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct HuntDifficultyMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t difficulty = 0;
    // The recommended power is text, so comparing two of them goes character by character: "9000"
    // counts as greater than "10000". Convert them to numbers before ordering.
    std::string combatPowerRecommended;
    int64_t imageId = 0;
    int64_t targetType = 0;
    bool deleteFlg = false;
};
RECORD(HuntDifficultyMasterValueObject, id, name, difficulty, combatPowerRecommended, imageId, targetType, deleteFlg)
MASTER_TABLE(HuntDifficulty)

struct HuntEnemyMasterValueObject {
    // A prize row can name this id to belong to one team alone. There 0 stands for all teams, so a
    // real team can't use 0 as its id.
    int64_t id = 0;
    int64_t mHuntId = 0;
    std::string name;
    std::string subName;
    // FindObtainable requires the difficulty and rarity of a prize to be equal to these. A team
    // with difficulty 3 doesn't get the prizes of difficulty 2, so changing either value changes
    // the rewards.
    int64_t difficulty = 0;
    int64_t rarity = 0;
    std::string combatPowerRecommended;
    std::string specialDisplay;
    int64_t progress = 0;
    int64_t keyMPointValue = 0;
    int64_t mHuntDeckRegulationId = 0;
    ServerDate startAt;
    ServerDate endAt;
    // The ids, levels, roles and further numbers of the characters are held in separate lists. The
    // struct doesn't check their lengths, so code that pairs them by index has to.
    List<int64_t> mCharaNpcIdList;
    List<int64_t> mCharaNpcLevelList;
    List<int64_t> roleNumberList;
    List<int64_t> unitNumberList;
    List<int64_t> dutyNumberList;
    // Separate from `mCharaNpcIdList`, with a role list of its own but without a level list.
    List<int64_t> mCharaNpcIdListInvariable;
    List<int64_t> roleNumberListInvariable;
    List<int64_t> choiceNumberList;
    int64_t mBattleWarFieldId = 0;
    int64_t mDeckTacticsId = 0;
    int64_t battleSecond = 0;
    int64_t ranking = 0;
    std::string enemyName;
    int64_t enemyMIconId = 0;
    int64_t scoreMax = 0;
    List<int64_t> mBattleEffectSettingIdList;
    int64_t mBattleFbDeckFormationId = 0;
    List<int64_t> mDeckSkinIdList;
    bool deleteFlg = false;
};
RECORD(HuntEnemyMasterValueObject, id, mHuntId, name, subName, difficulty, rarity, combatPowerRecommended,
       specialDisplay, progress, keyMPointValue, mHuntDeckRegulationId, startAt, endAt, mCharaNpcIdList,
       mCharaNpcLevelList, roleNumberList, unitNumberList, dutyNumberList, mCharaNpcIdListInvariable,
       roleNumberListInvariable, choiceNumberList, mBattleWarFieldId, mDeckTacticsId, battleSecond, ranking, enemyName,
       enemyMIconId, scoreMax, mBattleEffectSettingIdList, mBattleFbDeckFormationId, mDeckSkinIdList, deleteFlg)
MASTER_TABLE(HuntEnemy)

struct HuntEnemyChallengeMasterValueObject {
    int64_t id = 0;
    int64_t mHuntEnemyId = 0;
    // A challenge can be in several categories at once, so look for a number in the list instead
    // of comparing one value.
    List<int64_t> challengeCategoryNumberList;
    int64_t index = 0;
    int64_t conditionType = 0;
    int64_t conditionValue = 0;
    int64_t conditionValueAddition = 0;
    std::string description;
    int64_t requireCount = 0;
    bool deleteFlg = false;
};
RECORD(HuntEnemyChallengeMasterValueObject, id, mHuntEnemyId, challengeCategoryNumberList, index, conditionType,
       conditionValue, conditionValueAddition, description, requireCount, deleteFlg)
MASTER_TABLE(HuntEnemyChallenge)

struct HuntEnemyConditionMasterValueObject {
    int64_t id = 0;
    int64_t mHuntEnemyId = 0;
    // One row can hold several conditions, spread over four lists. Check the sizes before using
    // one index for all of them.
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    bool deleteFlg = false;
};
RECORD(HuntEnemyConditionMasterValueObject, id, mHuntEnemyId, conditionTypeList, conditionTypeSubList,
       conditionValueList, conditionTextList, deleteFlg)
MASTER_TABLE(HuntEnemyCondition)

struct HuntEnemyScenarioMasterValueObject {
    int64_t id = 0;
    int64_t mHuntEnemyId = 0;
    int64_t beforeScenarioNumber = 0;
    int64_t afterScenarioNumber = 0;
    bool deleteFlg = false;
};
RECORD(HuntEnemyScenarioMasterValueObject, id, mHuntEnemyId, beforeScenarioNumber, afterScenarioNumber, deleteFlg)
MASTER_TABLE(HuntEnemyScenario)

struct HuntStageMasterValueObject {
    int64_t id = 0;
    int64_t mHuntId = 0;
    std::string name;
    std::string subName;
    // The row doesn't ensure that the minimum is below the maximum, nor that the ranges of two
    // stages don't overlap.
    int64_t progressMin = 0;
    int64_t progressMax = 0;
    bool deleteFlg = false;
};
RECORD(HuntStageMasterValueObject, id, mHuntId, name, subName, progressMin, progressMax, deleteFlg)
MASTER_TABLE(HuntStage)

}  // namespace engine_core::master_data
