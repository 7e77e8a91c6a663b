#pragma once

#include "engine_core/master_data/account/profile_extensions.h"
#include "engine_core/networking/records/users/users.h"

namespace engine_core::extensions {

using ProfileExtensionRecord = networking::UserProfileUserStatusExtension;

// Null if the profile has no entry of this type.
const ProfileExtensionRecord* GetExtension(const List<ProfileExtensionRecord>& extensions,
                                           master_data::UserProfileExtensionType extensionType);

// The number of the country's flag; -1 if the player doesn't tell his country, or if it is unknown.
int64_t GetCountryId(const ProfileExtensionRecord* extension);
int64_t GetCountryId(const List<ProfileExtensionRecord>& extensions);
int64_t GetCountryId(const networking::UserProfileUserStatus& userStatus);

}  // namespace engine_core::extensions
