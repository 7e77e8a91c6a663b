#pragma once

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/guilds/guild_post_ui.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// Somebody in a row of people: who he is, how strong, when he was last here, and his post on his icon. A touch,
// or a long one, opens his profile.
//
//     memberInfo->Show(member.status, common_data::GuildAccessLevelOf(member.status.mGuildRoleId));
//     memberInfo->Show(user);
class GuildMemberInfoUI : public Component, public TapTarget {
public:
    // `TStatus` is any of the server's records about a player.
    template <class TStatus>
    void Show(const TStatus& status, common_data::GuildAccessLevel level = common_data::GuildAccessLevel::None) {
        Show(Person{status.uMasterId, status.name, status.mIconId, status.mTitleId, status.MaxCombatPowerAsLong(),
                    status.lastLogin},
             level);
    }

    // What a touch does, if it isn't to open the usual profile.
    std::function<Task<>(int64_t uMasterId)> showProfile;

protected:
    void OnCreated() override;

private:
    struct Person {
        int64_t uMasterId = 0;
        std::string name;
        int64_t iconMId = 0;
        int64_t titleMId = 0;
        int64_t power = 0;
        std::string lastLogin;
    };
    Task<> OpenProfile();
    void Show(const Person& person, common_data::GuildAccessLevel level);

    int64_t uMasterId = 0;

    Link<UserIconUI> userIcon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Maybe<UserTitleUI> title;
    Maybe<UserRankImageUI> userRank;
    Maybe<OrnTextUI> loginTimeText;
    Maybe<GuildPostUI> post;
    Maybe<CommonButton> profileButton;
};

}  // namespace engine_core::common_ui
