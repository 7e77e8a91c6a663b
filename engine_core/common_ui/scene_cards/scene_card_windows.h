#pragma once

#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct UserSceneCardDetailModalArgs {
    DetailPages<common_data::UserSceneCardData> pages;
    // A way to where cards grow, for those that the player has.
    bool hasGrowthButton = false;
};
WINDOW(UserSceneCardDetail, UserSceneCardDetailModalArgs)

struct SceneCardGrowthModalArgs {
    Ref<common_data::UserSceneCardData> targetData;
    // A level, or a liberation level.
    int64_t afterLevel = 0;
};
// The last look before it is paid. These pay, too, and answer with what that has brought along, or nothing if he
// didn't.
WINDOW(SceneCardLevelUpConfirmation, SceneCardGrowthModalArgs, Optional<common_data::ReceivedRewards>)
WINDOW(SceneCardLiberationLevelUpConfirmation, SceneCardGrowthModalArgs, Optional<common_data::ReceivedRewards>)

}  // namespace engine_core::common_ui
