#pragma once

#include "engine_core/common_data/gacha/gacha_pick_up_data.h"
#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/endpoints/gacha.h"

namespace engine_core::pages {

// What a draw costs, before it happens. Who has too little gets other ways to it.
struct GachaExecuteConfirmationModalArgs {
    common_data::PointPayment payment;
    int64_t prizeCount = 1;
    // A video that may pay instead.
    Ref<common_data::AdRewardMasterWrapData> adReward = {};
    // The prize that is lost, if one of an undecided result is drawn again.
    Optional<common_data::GachaPrize> replaced = {};
};
enum class GachaDecision { TurnBack, Pay, WatchVideo, GoToShop };
WINDOW(GachaExecuteConfirmation, GachaExecuteConfirmationModalArgs, GachaDecision)

// The player chooses what may come more often. None if it stays as it was.
struct GachaPickUpModalArgs {
    common_data::GachaPickUpData pickUp;
};
WINDOW(GachaPickUp, GachaPickUpModalArgs, Optional<common_data::GachaPickUpData::Selections>)
// For one place. The id of the content, or 0.
struct GachaPickUpSelectModalArgs {
    common_data::GachaPickUpData pickUp;
    common_data::GachaPickUpData::Element element;
    List<int64_t> selected;
};
WINDOW(GachaPickUpSelect, GachaPickUpSelectModalArgs, int64_t)

// What is left in a crate. The reply if he has begun the next one.
struct GachaBoxDetailModalArgs {
    int64_t gachaCategoryMId = 0;
};
WINDOW(GachaBoxDetail, GachaBoxDetailModalArgs, Optional<networking::GachaBoxResetAPIResponse>)
// The best of each crate, also of those to come.
struct GachaBoxHighlightRewardConfirmationModalArgs {
    networking::BoxInfo boxes;
};
WINDOW(GachaBoxHighlightRewardConfirmation, GachaBoxHighlightRewardConfirmationModalArgs)

// The rates, a table for each kind of draw.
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
