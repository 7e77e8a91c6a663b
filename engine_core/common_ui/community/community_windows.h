#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/community/users.h"

namespace engine_core::common_data {
class UserPlainCharacterData;
}

namespace engine_core::common_ui {

struct UserProfileModalArgs {
    // 0 for the player himself.
    int64_t uMasterId = 0;
    // Whether the window has buttons to follow, cheer and block.
    bool showsActions = true;
    // Whether the window has a button for a match against him. It doesn't depend on `showsActions`.
    bool offersPractice = false;
};
// A player's profile. True if the player has invited him into his guild there.
WINDOW(UserProfile, UserProfileModalArgs, bool)

// Lets the player choose one of his icons. No value if he keeps the old one.
struct UserIconChangeModalArgs {
    int64_t iconMId = 0;
    bool isFirst = false;  // the player has no icon yet: he can take the preselected one, too
};
WINDOW(UserIconChange, UserIconChangeModalArgs, Optional<int64_t>)

// Lets the player choose one of his titles.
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
// When the country is known already, this only asks whether others see it.
struct UserRegionPrivacySettingModalArgs {
    bool isPrivate = false;
};
WINDOW(UserRegionPrivacySetting, UserRegionPrivacySettingModalArgs, Optional<bool>)

// No value if the player keeps his text.
struct UserIntroductionEditModalArgs {
    std::string introduction;
};
WINDOW(UserIntroductionEdit, UserIntroductionEditModalArgs, Optional<std::string>)

// Asks for a new name, which costs points. True if the player has one.
WINDOW(UserNameChange, NoArguments, bool)
// Shows the new name and its price before the player pays.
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

// A player's team on its pitch.
struct TeamDetailGuildModalArgs {
    int64_t uMasterId = 0;
};
WINDOW(TeamDetailGuild, TeamDetailGuildModalArgs)

// Three lists: whom the player follows, whom he has blocked, and who has cheered him on.
struct CommunityFollowModalArgs {
    bool showsCheers = false;
};
WINDOW(CommunityFollow, CommunityFollowModalArgs)
WINDOW(CommunityFollowSearch)

// Shows what a cheer has brought, and lets the player write a line to go with it.
struct CommunityYellSendModalArgs {
    int64_t uMasterId = 0;
    std::string name;
    int64_t pointMId = 0;
    int64_t pointCount = 0;
};
WINDOW(CommunityYellSend, CommunityYellSendModalArgs)
// Cheers on all members of the club, or all whom the player follows.
WINDOW(CommunityYellAll)

}  // namespace engine_core::common_ui
