#pragma once

#include "engine_core/common_data/gacha/gacha_pick_up_data.h"
#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/gacha.h"

namespace engine_core::pages {

// Asks before a draw is paid. If the player has too little, it offers other ways.
struct GachaExecuteConfirmationModalArgs {
    common_data::PointPayment payment;
    int64_t prizeCount = 1;
    // An advert that can be watched in place of paying; null if there is none.
    Ref<common_data::AdRewardMasterWrapData> adReward = {};
    // When a single prize is drawn again, this is the one that the player gives up.
    Optional<common_data::GachaPrize> replaced = {};
};
enum class GachaDecision { TurnBack, Pay, WatchVideo, GoToShop };
WINDOW(GachaExecuteConfirmation, GachaExecuteConfirmationModalArgs, GachaDecision)

// The player chooses which prizes come more often. No value if he keeps his choice.
struct GachaPickUpModalArgs {
    common_data::GachaPickUpData pickUp;
};
WINDOW(GachaPickUp, GachaPickUpModalArgs, Optional<common_data::GachaPickUpData::Selections>)
// The player chooses the prize for one place. Answers with its id; 0 if he changes nothing.
struct GachaPickUpSelectModalArgs {
    common_data::GachaPickUpData pickUp;
    common_data::GachaPickUpData::Element element;
    List<int64_t> selected;
};
WINDOW(GachaPickUpSelect, GachaPickUpSelectModalArgs, int64_t)

// Shows what is left in a crate. If the player begins the next one there, it answers with the server's reply.
struct GachaBoxDetailModalArgs {
    int64_t gachaCategoryMId = 0;
};
WINDOW(GachaBoxDetail, GachaBoxDetailModalArgs, Optional<networking::GachaBoxResetAPIResponse>)
// The best prizes of each crate, including those to come.
struct GachaBoxHighlightRewardConfirmationModalArgs {
    networking::BoxInfo boxes;
};
WINDOW(GachaBoxHighlightRewardConfirmation, GachaBoxHighlightRewardConfirmationModalArgs)

// The chances of all prizes, in a table for each kind of draw.
struct GachaProbabilityListModalArgs {
    int64_t gachaSettingMId = 0;
    std::string title;
};
WINDOW(GachaProbabilityList, GachaProbabilityListModalArgs)
struct GachaProbabilityDetailModalArgs {
    networking::ProbabilityTable table;
};
WINDOW(GachaProbabilityDetail, GachaProbabilityDetailModalArgs)

}  // namespace engine_core::pages
