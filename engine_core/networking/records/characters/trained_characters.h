/*
 * Describes trained characters in several forms. CharaVariableBase and CharaVariableMinimum agree
 * from id on, and the base puts a rank record, party numbers and a name in front. The recommend
 * form adds the owner and the guild, and the archive form adds a state. None inherits from
 * another, so a stat they share is declared anew in each struct. The profile form is the smallest
 * and has the only method, which turns its textual combat power into a number.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/characters/combinations.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::networking {

struct CharaVariableBase {
    // The full rank record, besides the plain number in rank further down. The two are filled
    // separately, so one can be set while the other is still 0.
    ModelsMCharaRank mCharaRank;
    // A list, because one character can have several party numbers; empty means none.
    List<int64_t> partyNumberList;
    std::string name;
    int64_t id = 0;
    int64_t uMasterId = 0;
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
    int64_t combatPower = 0;
    int64_t rank = 0;
    int64_t mTrainingScenarioId = 0;
    bool isLocked = false;
    List<WrapperIntList> paramList;
    // An entry holding 120 and 3 stands for ability 120 at level 3. The order inside the entry
    // carries the meaning, so it must not be sorted.
    List<WrapperIntList> abilityList;  // each: ability, level
    List<WrapperIntList> abilityPassiveList;
    // Holds TrainingSupport records, not raw JSON text, in spite of its name.
    List<TrainingSupport> supportDetailJson;
    List<CombinationOpenedMinimum> comboBuffList;
    List<int64_t> mTrainingCardIdList;
    int64_t difficultyLevel = 0;
    List<int64_t> featureLockTypeList;
};
RECORD(CharaVariableBase, mCharaRank, partyNumberList, name, id, uMasterId, mCharaId, visualKey, hp, mp, atk, def, spd,
       tec, param1, param2, param3, param4, param5, combatPower, rank, mTrainingScenarioId, isLocked, paramList,
       abilityList, abilityPassiveList, supportDetailJson, comboBuffList, mTrainingCardIdList, difficultyLevel,
       featureLockTypeList)

// A trained character in short form.
struct CharaVariableMinimum {
    // The fields match CharaVariableBase from id on, in the same order, so a change to the shared
    // part has to be made in both structs. BattleReserveFormationSubstitution embeds this form.
    int64_t id = 0;
    int64_t uMasterId = 0;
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
    int64_t combatPower = 0;
    int64_t rank = 0;
    int64_t mTrainingScenarioId = 0;
    bool isLocked = false;
    List<WrapperIntList> paramList;
    List<WrapperIntList> abilityList;  // each: ability, level
    List<WrapperIntList> abilityPassiveList;
    List<TrainingSupport> supportDetailJson;
    List<CombinationOpenedMinimum> comboBuffList;
    List<int64_t> mTrainingCardIdList;
    // This is the difficulty, not the character's level, for which this form has no field.
    int64_t difficultyLevel = 0;
    List<int64_t> featureLockTypeList;
};
RECORD(CharaVariableMinimum, id, uMasterId, mCharaId, visualKey, hp, mp, atk, def, spd, tec, param1, param2, param3,
       param4, param5, combatPower, rank, mTrainingScenarioId, isLocked, paramList, abilityList, abilityPassiveList,
       supportDetailJson, comboBuffList, mTrainingCardIdList, difficultyLevel, featureLockTypeList)

struct CharaVariableProfileStatus {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mCharaId = 0;
    std::string visualKey;
    int64_t roleNumber = 0;  // a UnitCharacterPositionType
    // The other trained-character forms hold combatPower as int64_t, so go through
    // CombatPowerAsLong before comparing with them. Comparing the text would put 900 above 1000.
    std::string combatPower;  // decimal text
    int64_t rank = 0;

    // Parses the text anew on each call and stores nothing. When ParseInteger yields no value,
    // ValueOr supplies 0, so the text 12500 gives 12500 while abc gives 0. A result of 0 can
    // therefore mean a real zero or unreadable text, and a caller that needs the difference has to
    // look at combatPower itself.
    int64_t CombatPowerAsLong() const { return ParseInteger(combatPower).ValueOr(0); }
};
RECORD(CharaVariableProfileStatus, id, uMasterId, mCharaId, visualKey, roleNumber, combatPower, rank)

struct CharaVariableRecommendStatus {
    int64_t id = 0;
    int64_t uMasterId = 0;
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
    int64_t combatPower = 0;
    int64_t rank = 0;
    // The base, minimum, profile and archive forms have no such field, so the level is lost when a
    // character is copied into one of them.
    int64_t level = 0;
    // There is no paramList before this one, and the lock flag, training card ids, difficulty and
    // feature locks of the minimum form are left out as well.
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityPassiveList;
    List<TrainingSupport> supportDetailJson;
    List<CombinationOpenedMinimum> comboBuffList;
    // The fields from here to guildRole describe the owner and the guild, not the character. The
    // last field, mTrainingScenarioId, belongs to the character again.
    std::string userName;
    int64_t mIconId = 0;
    int64_t gMasterId = 0;
    std::string guildName;
    int64_t guildRole = 0;
    int64_t mTrainingScenarioId = 0;
};
RECORD(CharaVariableRecommendStatus, id, uMasterId, mCharaId, visualKey, hp, mp, atk, def, spd, tec, param1, param2,
       param3, param4, param5, combatPower, rank, level, abilityList, abilityPassiveList, supportDetailJson,
       comboBuffList, userName, mIconId, gMasterId, guildName, guildRole, mTrainingScenarioId)

struct DTOCharaVariableArchive {
    // The archive form has no id of its own, unlike the other forms. The user and character ids
    // together need not be unique, since one user can have trained the same character more than
    // once.
    int64_t uMasterId = 0;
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
    int64_t combatPower = 0;
    int64_t rank = 0;
    int64_t mTrainingScenarioId = 0;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityPassiveList;
    // Plain integer lists here, whereas the base, minimum and recommend forms hold
    // CombinationOpenedMinimum records, so this field cannot be assigned to theirs without
    // converting each entry.
    List<WrapperIntList> comboBuffList;
    List<TrainingSupport> supportDetailJson;
    List<int64_t> mTrainingCardIdList;
    // Found only in the archive form. The default 0 cannot be told from a state of 0 that was
    // really set.
    int64_t state = 0;
};
RECORD(DTOCharaVariableArchive, uMasterId, mCharaId, visualKey, hp, mp, atk, def, spd, tec, param1, param2, param3,
       param4, param5, combatPower, rank, mTrainingScenarioId, abilityList, abilityPassiveList, comboBuffList,
       supportDetailJson, mTrainingCardIdList, state)

}  // namespace engine_core::networking
