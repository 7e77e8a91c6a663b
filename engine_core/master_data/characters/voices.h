#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct CharaLibraryVoiceMasterValueObject {
    int64_t id = 0;
    int64_t masterType = 0;
    int64_t masterId = 0;
    std::string adminName;
    std::string name;
    int64_t voiceCharaNumber = 0;
    int64_t charaVoiceFileIndex = 0;
    int64_t locationType = 0;
    List<int64_t> receivedLocationTypeList;
    int64_t voiceType = 0;
    int64_t useType = 0;
    int64_t opponentMasterType = 0;
    int64_t opponentMasterId = 0;
    int64_t groupNumber = 0;
    int64_t priority = 0;
    std::string message;
    int64_t releaseTrustLevel = 0;
    int64_t mCharaLibraryVoiceEffectId = 0;
    int64_t mProfilePartId = 0;
    bool isPrimary = false;
    int64_t description = 0;
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    std::string announceText;
    bool isAddAnnounceNameVoice = false;
    bool isShowDirectory = false;
    bool deleteFlg = false;
};
RECORD(CharaLibraryVoiceMasterValueObject, id, masterType, masterId, adminName, name, voiceCharaNumber,
       charaVoiceFileIndex, locationType, receivedLocationTypeList, voiceType, useType, opponentMasterType,
       opponentMasterId, groupNumber, priority, message, releaseTrustLevel, mCharaLibraryVoiceEffectId, mProfilePartId,
       isPrimary, description, conditionTypeList, conditionTypeSubList, conditionValueList, conditionTextList,
       announceText, isAddAnnounceNameVoice, isShowDirectory, deleteFlg)
MASTER_TABLE(CharaLibraryVoice)

struct CharaLibraryVoiceEffectMasterValueObject {
    int64_t id = 0;
    std::string effectPatternJson;
    bool deleteFlg = false;
};
RECORD(CharaLibraryVoiceEffectMasterValueObject, id, effectPatternJson, deleteFlg)
MASTER_TABLE(CharaLibraryVoiceEffect)

}  // namespace engine_core::master_data
