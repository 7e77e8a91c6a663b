/*
 * Finds entries in a player's profile and turns the country entry into the number of its flag
 * through the master table of options. The overloads for a list and for a whole user status only
 * look up the entry and pass it on.
 */
#include "engine_core/extensions/user_profile_extensions.h"

#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::extensions {

using master_data::UserProfileExtensionAccessLevel;
using master_data::UserProfileExtensionType;

const ProfileExtensionRecord* GetExtension(const List<ProfileExtensionRecord>& extensions,
                                           UserProfileExtensionType extensionType) {
    return extensions.Find(&ProfileExtensionRecord::mUserProfileExtensionId, static_cast<int64_t>(extensionType));
}

int64_t GetCountryId(const ProfileExtensionRecord* extension) {
    constexpr auto Private = static_cast<int64_t>(UserProfileExtensionAccessLevel::Private);
    constexpr auto Country = static_cast<int64_t>(UserProfileExtensionType::Country);
    if (!extension || extension->accessLevel == Private) return -1;
    // A value that isn't a number counts as index 0, which can still match an option.
    int64_t index = ParseInteger<int64_t>(extension->value).ValueOr(0);
    // Options of other extensions can have the same index, so the extension's id must match too.
    auto option = Tables().UserProfileExtensionOptionMaster().FindFirst(
        [index](const auto& row) { return row.mUserProfileExtensionId == Country && row.index == index; });
    return option ? option->visualNumber : -1;
}

int64_t GetCountryId(const List<ProfileExtensionRecord>& extensions) {
    return GetCountryId(GetExtension(extensions, UserProfileExtensionType::Country));
}

int64_t GetCountryId(const networking::UserProfileUserStatus& userStatus) {
    return GetCountryId(userStatus.profileExtensionList);
}

}  // namespace engine_core::extensions
