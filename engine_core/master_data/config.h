#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct ConfigMasterValueObject {
    int64_t id = 0;
    std::string keyName;
    std::string value;
    bool deleteFlg = false;
};
RECORD(ConfigMasterValueObject, id, keyName, value, deleteFlg)

// Limits and switches from the server, by their names. Each function returns its default if the table doesn't have the
// entry, or if it can't be read.
MASTER_TABLE_WITH(Config) {
    int64_t FindGoldPointMId(int64_t defaultValue) const;
    int32_t FindYellLimit(int32_t defaultValue = 10) const;
    int32_t FindFollowingMaxCount(int32_t defaultValue = 50) const;
    int32_t FindGuildMemberCountMax(int32_t defaultValue = 30) const;
    int64_t FindMainMCharaId1(int64_t defaultValue) const;
    int64_t FindMainMCharaId2(int64_t defaultValue) const;
    int64_t FindChangeUserNamePointMId(int64_t defaultValue) const;
    int64_t FindChangeUserNamePointValue(int64_t defaultValue) const;
    int64_t FindUserTrainedCharacterCountMax(int64_t defaultValue = 300) const;
    int64_t FindUserAssistEquipmentCountMax(int64_t defaultValue = 300) const;
    bool FindEnableCombatPowerCoefficient(bool defaultValue) const;
    // A list of number pairs.
    List<WrapperIntList> FindCombatPowerCoefficientList(List<WrapperIntList> defaultValue) const;
    List<int64_t> FindUniqueSettingKissSceneTapCountList(List<int64_t> defaultValue) const;
    // The versions of this application that must not offer payment on the web.
    List<std::string> FindWebPaymentDisableVersionList() const;
    // The payment page in the player's language; empty without one.
    std::string FindWebPaymentUrl() const;
    List<int64_t> FindMissionCategoryIdForHomeActionAList() const;
    int32_t FindBattleHighlightLogCountMax(int32_t defaultValue) const;

private:
    // Null without such an entry.
    const std::string* FindValue(std::string_view keyName) const;
    template <class T>
    T FindNumber(std::string_view keyName, T defaultValue) const;
    template <class T>
    List<T> FindList(std::string_view keyName, List<T> defaultValue) const;

    // Made for the first search, when the table is complete.
    mutable std::unordered_map<std::string_view, const std::string*> values;
};

}  // namespace engine_core::master_data
