#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

// Additional entries of a profile. The values are ids of rows.
enum class UserProfileExtensionType : int64_t { Country = 1 };
enum class UserProfileExtensionAccessLevel : int64_t { Public = 1, Private };

struct UserProfileExtensionMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    int64_t valueType = 0;
    int64_t lengthMin = 0;
    int64_t lengthMax = 0;
    int64_t updateType = 0;
    bool deleteFlg = false;
};
RECORD(UserProfileExtensionMasterValueObject, id, adminName, name, valueType, lengthMin, lengthMax, updateType,
       deleteFlg)
MASTER_TABLE(UserProfileExtension)

struct UserProfileExtensionOptionMasterValueObject {
    int64_t id = 0;
    int64_t mUserProfileExtensionId = 0;
    int64_t index = 0;
    std::string label;
    std::string clientRelationKey;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(UserProfileExtensionOptionMasterValueObject, id, mUserProfileExtensionId, index, label, clientRelationKey,
       visualNumber, deleteFlg)
MASTER_TABLE_WITH(UserProfileExtensionOption) {
    // The options that players can choose from, by their index.
    List<Ref<const UserProfileExtensionOptionMasterObject>> FindOptions(UserProfileExtensionType type) const;
};

struct UserProfileExtensionOptionGroupingMasterValueObject {
    int64_t id = 0;
    int64_t mUserProfileExtensionId = 0;
    std::string label;
    int64_t index = 0;
    List<int64_t> includingOptionIndexList;
    int64_t sortNumber = 0;
    bool deleteFlg = false;
};
RECORD(UserProfileExtensionOptionGroupingMasterValueObject, id, mUserProfileExtensionId, label, index,
       includingOptionIndexList, sortNumber, deleteFlg)
MASTER_TABLE_WITH(UserProfileExtensionOptionGrouping) {
    // The groups of the options, such as the regions of the countries, in the order of the screens.
    List<Ref<const UserProfileExtensionOptionGroupingMasterObject>> FindGroups(UserProfileExtensionType type) const;
    // The group that contains the option; null if it isn't in any.
    Ref<const UserProfileExtensionOptionGroupingMasterObject> FindGroupOf(
        const UserProfileExtensionOptionMasterValueObject& option) const;
};

}  // namespace engine_core::master_data
