#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/community/users.h"

namespace engine_core::common_data {
class UserPlainCharacterData;
}

namespace engine_core::common_ui {

struct UserProfileModalArgs {
    // 0 for the player's own.
    int64_t uMasterId = 0;
    // Whether he can be followed, cheered and blocked there.
    bool showsActions = true;
    // A match against him, also without those.
    bool offersPractice = false;
};
// True if he has been invited there.
WINDOW(UserProfile, UserProfileModalArgs, bool)

// One of the player's icons: the new one, or none if he keeps his.
struct UserIconChangeModalArgs {
    int64_t iconMId = 0;
    bool isFirst = false;  // he has none yet: this one is as good as the others
};
WINDOW(UserIconChange, UserIconChangeModalArgs, Optional<int64_t>)

// The same with titles.
struct UserTitleChangeModalArgs {
    int64_t titleMId = 0;
};
WINDOW(UserTitleChange, UserTitleChangeModalArgs, Optional<int64_t>)

struct UserIconDetailModalArgs {
    int64_t iconMId = 0;
};
WINDOW(UserIconDetail, UserIconDetailModalArgs)
struct UserTitleDetailModalArgs {
    int64_t titleMId = 0;
};
WINDOW(UserTitleDetail, UserTitleDetailModalArgs)
struct ChatStampDetailModalArgs {
    int64_t chatStampMId = 0;
};
WINDOW(ChatStampDetail, ChatStampDetailModalArgs)

// Where the player lives, and whether others see it.
struct UserRegion {
    int64_t countryIndex = 0;
    bool isPrivate = false;
};
WINDOW(UserRegionSelect, NoArguments, Optional<UserRegion>)
// For a country that has been chosen: only whether others see it.
struct UserRegionPrivacySettingModalArgs {
    bool isPrivate = false;
};
WINDOW(UserRegionPrivacySetting, UserRegionPrivacySettingModalArgs, Optional<bool>)

// The new text, or none.
struct UserIntroductionEditModalArgs {
    std::string introduction;
};
WINDOW(UserIntroductionEdit, UserIntroductionEditModalArgs, Optional<std::string>)

// It costs something; true if the player has a new name.
WINDOW(UserNameChange, NoArguments, bool)
// The last look before it is paid.
struct UserNameChangeConfirmationModalArgs {
    std::string name;
};
WINDOW(UserNameChangeConfirmation, UserNameChangeConfirmationModalArgs, bool)

// A player who has lent a character for a training: the player may follow him.
struct CommunityFriendFollowModalArgs {
    networking::UserCommunityUserStatus user;
    Ref<common_data::UserPlainCharacterData> character;
    bool isFollowerLimitReached = false;
};
WINDOW(CommunityFriendFollow, CommunityFriendFollowModalArgs)

// Somebody's team on its pitch.
struct TeamDetailGuildModalArgs {
    int64_t uMasterId = 0;
};
WINDOW(TeamDetailGuild, TeamDetailGuildModalArgs)

// People whom the player follows and blocks, and who has cheered him on.
struct CommunityFollowModalArgs {
    bool showsCheers = false;
};
WINDOW(CommunityFollow, CommunityFollowModalArgs)
WINDOW(CommunityFollowSearch)

// After a cheer: what it has brought, and a line to go with it.
struct CommunityYellSendModalArgs {
    int64_t uMasterId = 0;
    std::string name;
    int64_t pointCount = 0;
};
WINDOW(CommunityYellSend, CommunityYellSendModalArgs)
// Everybody at once, of the club or of those whom the player follows.
WINDOW(CommunityYellAll)

}  // namespace engine_core::common_ui
