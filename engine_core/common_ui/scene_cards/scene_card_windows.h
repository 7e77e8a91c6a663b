#pragma once

#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct UserSceneCardDetailModalArgs {
    DetailPages<common_data::UserSceneCardData> pages;
    // Whether the window has a button to the page on which cards grow. It is only shown if the player has the card.
    bool hasGrowthButton = false;
};
WINDOW(UserSceneCardDetail, UserSceneCardDetailModalArgs)

struct SceneCardGrowthModalArgs {
    Ref<common_data::UserSceneCardData> targetData;
    // The level or the liberation level to which the card is to grow.
    int64_t afterLevel = 0;
};
// These windows ask before a card grows, send the request, and return the additional rewards. They return no value if
// the player declines.
WINDOW(SceneCardLevelUpConfirmation, SceneCardGrowthModalArgs, Optional<common_data::ReceivedRewards>)
WINDOW(SceneCardLiberationLevelUpConfirmation, SceneCardGrowthModalArgs, Optional<common_data::ReceivedRewards>)

}  // namespace engine_core::common_ui
