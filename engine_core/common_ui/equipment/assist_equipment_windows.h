#pragma once

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

class RelotteryOffer;

struct UserAssistEquipmentDetailModalArgs {
    DetailPages<common_data::UserAssistEquipmentData> pages;
    bool canLock = false;
    bool canSell = false;
    bool canRelottery = false;
};
WINDOW(UserAssistEquipmentDetail, UserAssistEquipmentDetailModalArgs)

struct UserAssistEquipmentSellConfirmationModalArgs {
    List<Ref<common_data::UserAssistEquipmentData>> equipment;
};
WINDOW(UserAssistEquipmentSellConfirmation, UserAssistEquipmentSellConfirmationModalArgs, bool)

// Asks the player, sells the equipment, and shows what he got. True if it has been sold. `onSold` is called as soon as
// that has happened, so that lists below can remove it.
Task<bool> SellEquipment(List<Ref<common_data::UserAssistEquipmentData>> equipment, std::function<void()> onSold,
                         CancellationToken token);

// The three windows of a new draw: the price, the last question, the result.
struct UserAssistEquipmentRelotteryPointSelectionModalArgs {
    Ref<common_data::UserAssistEquipmentData> targetData;
};
WINDOW(UserAssistEquipmentRelotteryPointSelection, UserAssistEquipmentRelotteryPointSelectionModalArgs)

struct UserAssistEquipmentRelotteryConfirmationModalArgs {
    Ref<common_data::UserAssistEquipmentData> targetData;
    Ref<RelotteryOffer> offer;
};
// Returns the additional rewards; no value if the player didn't draw.
WINDOW(UserAssistEquipmentRelotteryConfirmation, UserAssistEquipmentRelotteryConfirmationModalArgs,
       Optional<List<common_data::RewardData>>)

struct UserAssistEquipmentRelotteryResultModalArgs {
    Ref<common_data::UserAssistEquipmentData> newData;
    List<common_data::TrainingSkillData> oldSkills;
    List<common_data::RewardData> prizes = List<common_data::RewardData>::Empty();
};
WINDOW(UserAssistEquipmentRelotteryResult, UserAssistEquipmentRelotteryResultModalArgs)

}  // namespace engine_core::common_ui
