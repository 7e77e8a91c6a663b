#pragma once

#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows what the player has just got.
struct RewardGotModalArgs {
    List<common_data::RewardData> rewardDataList;
};
WINDOW(RewardGot, RewardGotModalArgs)

// Shows rewards for which there was no room, and the points that the player got in place of them.
struct AutoSellConfirmationModalArgs {
    List<common_data::RewardData> sold;
    List<common_data::RewardData> earned;
};
WINDOW(AutoSellConfirmation, AutoSellConfirmationModalArgs)

// Opens both windows if they have something to show, and returns when the player has closed them.
Task<> ShowReceived(common_data::ReceivedRewards rewards, CancellationToken token);

// Shows a card whose pieces are a reward, and how many of them the player has.
struct CardPieceDetailModalArgs {
    int64_t cardMId = 0;
};
WINDOW(CharacterPieceDetail, CardPieceDetailModalArgs)
WINDOW(SceneCardPieceDetail, CardPieceDetailModalArgs)

// The buttons in the details of a reward that is a character.
struct RewardDetailButtons {
    // A character whom the player has gets the buttons to the library and to his aptitude.
    bool leadsToLibrary = false;
    // Any character gets the button to his aptitude.
    bool alwaysShowsAptitude = false;
};
Task<> ShowRewardDetail(common_data::RewardData reward, CancellationToken token, RewardDetailButtons buttons = {});

}  // namespace engine_core::common_ui
