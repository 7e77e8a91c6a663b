/*
 * Checks how the flag number is found for a user's profile: an entry of the profile list is
 * matched with a master row, and -1 stands for no match.
 */
#include "engine_core/extensions/user_profile_extensions.h"

#include <gtest/gtest.h>

#include "engine_core/master_data/master_manager.h"

using namespace engine_core;
using namespace engine_core::master_data;

TEST(UserProfileExtensionsTest, TheFlagOfAProfile) {
    UserProfileExtensionOptionMasterContainer& options = Tables().UserProfileExtensionOptionMaster();
    // Both rows share the value 5 and differ in the number before it, so a lookup by value alone
    // could return 70 instead of 81.
    options.UpdateLocalData(New<UserProfileExtensionOptionMasterObject>(
        UserProfileExtensionOptionMasterValueObject{11, 2, 5, "other", "", 70, false}));
    options.UpdateLocalData(New<UserProfileExtensionOptionMasterObject>(
        UserProfileExtensionOptionMasterValueObject{12, 1, 5, "japan", "JP", 81, false}));
    networking::UserProfileUserStatus user;
    EXPECT_EQ(extensions::GetCountryId(user), -1);
    struct {
        const char* value;
        int64_t accessLevel;
        int64_t flag;
    } const cases[] = {{"5", 1, 81}, {"5", 2, -1}, {"6", 1, -1}, {"five", 1, -1}};
    for (const auto& c : cases) {
        // The first entry has a fitting value but type 7, so it must be passed over. Of the four
        // cases only the first gives 81; another access level, a value without a row and text that
        // is no number give -1.
        user.profileExtensionList = {{7, "5", 1}, {1, c.value, c.accessLevel}};
        EXPECT_EQ(extensions::GetCountryId(user), c.flag) << c.value << ' ' << c.accessLevel;
    }
    MasterManager::ReleaseInstance();
}
