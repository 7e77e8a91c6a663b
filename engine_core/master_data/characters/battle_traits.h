/*
 * Describes the rows of seven master tables about characters in battle, among them animation
 * times, stage aptitude, bench policy and NPC values. Each struct is plain data; the RECORD after
 * it lists its fields, and MASTER_TABLE or MASTER_TABLE_WITH declares the table that holds such
 * rows. The three belong together: a field that is renamed in a struct has to be renamed in its
 * RECORD list too. The tables for ability motions and war fields declare a lookup of their own, so
 * that callers needn't search the rows themselves.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::in_games {
// With their underlying type given, both enums can be passed and returned by value without
// including the header that defines them. The type must be int32_t in the definitions as well, or
// the declarations conflict.
enum class BattleStageType : int32_t;
enum class BattleStageAptitudeType : int32_t;
}  // namespace engine_core::in_games

namespace engine_core::master_data {

struct CharaAbilityMotionMasterValueObject {
    int64_t id = 0;
    // The id of the parent, not of a single card. FindTiming takes it as well, so a caller that
    // holds a card passes the card's parentMCharaId.
    int64_t parentMCharaId = 0;
    int64_t mAbilityId = 0;
    int64_t totalDurationMilliseconds = 0;
    int64_t hitTimingMilliseconds = 0;
    std::string appearanceType;
    std::string motionType;
    bool deleteFlg = false;
};
RECORD(CharaAbilityMotionMasterValueObject, id, parentMCharaId, mAbilityId, totalDurationMilliseconds,
       hitTimingMilliseconds, appearanceType, motionType, deleteFlg)
MASTER_TABLE_WITH(CharaAbilityMotion) {
    // The times of an ability's animation in milliseconds. The hit is never after the end.
    struct Timing {
        int64_t hit = 0;
        int64_t duration = 0;
    };
    // The times of a character's ability. If there are several rows, the last one counts.
    Optional<Timing> FindTiming(int64_t parentMCharaId, int64_t mAbilityId) const;
};

struct CharaBattleTagMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    List<int64_t> mBattleTagIdList;
    bool deleteFlg = false;
};
RECORD(CharaBattleTagMasterValueObject, id, mCharaId, mBattleTagIdList, deleteFlg)
MASTER_TABLE(CharaBattleTag)

struct CharaBattleWarFieldMasterValueObject {
    int64_t id = 0;
    int64_t mCharaBattleWarFieldGroup = 0;
    // An id, whereas FindAptitudeType takes a BattleStageType; the two are not interchangeable.
    int64_t mBattleWarFieldId = 0;
    // Kept as a plain number in the row, while callers of FindAptitudeType get a
    // BattleStageAptitudeType.
    int64_t appropriateType = 0;
    bool deleteFlg = false;
};
RECORD(CharaBattleWarFieldMasterValueObject, id, mCharaBattleWarFieldGroup, mBattleWarFieldId, appropriateType,
       deleteFlg)
MASTER_TABLE_WITH(CharaBattleWarField) {
    // How well the characters of a group play on this stage.
    in_games::BattleStageAptitudeType FindAptitudeType(int64_t charaBattleWarFieldGroup,
                                                       in_games::BattleStageType stage) const;
};

struct CharaBenchPolicyMasterValueObject {
    int64_t id = 0;
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    int64_t policy = 0;
    int64_t mCharaId = 0;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(CharaBenchPolicyMasterValueObject, id, battleContentType, battleContentMasterId, policy, mCharaId, priority,
       deleteFlg)
MASTER_TABLE(CharaBenchPolicy)

struct CharaDeckTacticsAbilityMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t charaLevelMin = 0;
    int64_t mDeckTacticsId = 0;
    int64_t tacticsLevel = 0;
    std::string description;
    // Text in this table, unlike the abilityList of CharaNpcMasterValueObject, which is a list of
    // number lists.
    std::string abilityList;
    bool deleteFlg = false;
};
RECORD(CharaDeckTacticsAbilityMasterValueObject, id, mCharaId, charaLevelMin, mDeckTacticsId, tacticsLevel, description,
       abilityList, deleteFlg)
MASTER_TABLE(CharaDeckTacticsAbility)

struct CharaNpcMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    std::string visualKey;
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
    List<WrapperIntList> abilityPassiveList;
    bool deleteFlg = false;
    // From here to abilityListLevelAdd, the fields have the same names, types and order as in
    // CharaExtensionParamMasterValueObject and AbilitySummonMasterValueObject, so a change to this
    // format concerns all three.
    int64_t levelBase = 0;
    List<WrapperIntList> paramListBase;
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityListLevelAdd;
};
RECORD(CharaNpcMasterValueObject, id, mCharaId, visualKey, hp, mp, atk, def, spd, tec, param1, param2, param3, param4,
       param5, abilityPassiveList, deleteFlg, levelBase, paramListBase, paramListLevelAdd, paramListLevelMulti,
       abilityList, abilityListLevelAdd)
MASTER_TABLE(CharaNpc)

struct CharaVariableConditionElementMasterValueObject {
    int64_t id = 0;
    int64_t mCharaVariableConditionId = 0;
    // Column and operator are both plain text, so the compiler can't catch a wrong one.
    std::string targetColumn;
    std::string operatorType;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(CharaVariableConditionElementMasterValueObject, id, mCharaVariableConditionId, targetColumn, operatorType, value,
       deleteFlg)
MASTER_TABLE(CharaVariableConditionElement)

}  // namespace engine_core::master_data
