/*
 * Defines the profile extension tables and their lookups. Options and groups are both filtered by
 * the extension they belong to and then sorted, and a group refers to its options by index, not by
 * id.
 */
#include "engine_core/master_data/account/profile_extensions.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(UserProfileExtension)
DEFINE_MASTER_TABLE(UserProfileExtensionOption)
DEFINE_MASTER_TABLE(UserProfileExtensionOptionGrouping)

List<Ref<const UserProfileExtensionOptionMasterObject>> UserProfileExtensionOptionMasterContainer::FindOptions(
    UserProfileExtensionType type) const {
    auto options = FindAll([&](const auto& row) { return row.mUserProfileExtensionId == static_cast<int64_t>(type); });
    // A stable sort keeps options with the same index in the order in which FindAll returned them.
    std::ranges::stable_sort(options, {}, [](const auto& option) { return option->index; });
    return options;
}

List<Ref<const UserProfileExtensionOptionGroupingMasterObject>>
UserProfileExtensionOptionGroupingMasterContainer::FindGroups(UserProfileExtensionType type) const {
    auto groups = FindAll([&](const auto& row) { return row.mUserProfileExtensionId == static_cast<int64_t>(type); });
    // Groups also have an index, but the order comes from sortNumber.
    std::ranges::stable_sort(groups, {}, [](const auto& group) { return group->sortNumber; });
    return groups;
}

Ref<const UserProfileExtensionOptionGroupingMasterObject>
UserProfileExtensionOptionGroupingMasterContainer::FindGroupOf(
    const UserProfileExtensionOptionMasterValueObject& option) const {
    return FindFirst([&](const auto& group) {
        // Both conditions are needed, because options of different extensions may share an index.
        // If several groups list the option, the first one found is returned.
        return group.mUserProfileExtensionId == option.mUserProfileExtensionId &&
               group.includingOptionIndexList.Contains(option.index);
    });
}

}  // namespace engine_core::master_data
