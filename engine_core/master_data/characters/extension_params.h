/*
 * Describes two separate groups of master tables. One holds additional parameters of characters
 * and the definitions of such parameters; the other holds faction tags and their speeches. A
 * speech refers to its tag with mFactionTagId, and a parameter row to its character with mCharaId.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CharaExtensionParamMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    bool deleteFlg = false;
    int64_t type = 0;
    // This field and the five lists after it are also in CharaNpcMasterValueObject and
    // AbilitySummonMasterValueObject, with the same types and order. Code that reads one of the
    // three can serve as a pattern for the others.
    int64_t levelBase = 0;
    List<WrapperIntList> paramListBase;
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityListLevelAdd;
};
RECORD(CharaExtensionParamMasterValueObject, id, mCharaId, deleteFlg, type, levelBase, paramListBase, paramListLevelAdd,
       paramListLevelMulti, abilityList, abilityListLevelAdd)
MASTER_TABLE(CharaExtensionParam)

struct ExtensionParamDefinitionMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t groupNumber = 0;
    int64_t paramType = 0;
    int64_t valueType = 0;
    int64_t combatPowerRate = 0;
    bool deleteFlg = false;
};
RECORD(ExtensionParamDefinitionMasterValueObject, id, name, groupNumber, paramType, valueType, combatPowerRate,
       deleteFlg)
MASTER_TABLE(ExtensionParamDefinition)

struct FactionTagMasterValueObject {
    int64_t id = 0;
    std::string name;
    // A second name beside the one above; take care which of them is shown to players.
    std::string adminName;
    int64_t adminTagId = 0;
    int64_t emblemImageNumber = 0;
    int64_t charaImageNumber = 0;
    bool deleteFlg = false;
};
RECORD(FactionTagMasterValueObject, id, name, adminName, adminTagId, emblemImageNumber, charaImageNumber, deleteFlg)
MASTER_TABLE(FactionTag)

struct FactionTagSpeechMasterValueObject {
    int64_t id = 0;
    int64_t mFactionTagId = 0;
    // Together with the tag, the phase narrows down the speeches. Nothing in the struct limits a
    // phase to one row.
    int64_t phase = 0;
    int64_t rate = 0;
    std::string message;
    bool deleteFlg = false;
};
RECORD(FactionTagSpeechMasterValueObject, id, mFactionTagId, phase, rate, message, deleteFlg)
MASTER_TABLE(FactionTagSpeech)

}  // namespace engine_core::master_data
