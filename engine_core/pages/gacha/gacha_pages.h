#pragma once

#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/navigation/destination.h"
#include "engine_core/pages/child_page_manager_base.h"

namespace engine_core::pages {

ENUM(GachaPageType, GachaTop, GachaResult, GachaReset)

// The section of lotteries, as its pages know it.
using GachaSection = ChildPageManagerBase<GachaPageType>;

// What a draw has brought, or one that was left undecided. It isn't put on the way back: that leads to the lotteries.
struct GachaResultPageArgs {
    Ref<common_data::GachaResultData> result;
};
PAGE(GachaPageType::GachaResult, GachaResultPageArgs)

}  // namespace engine_core::pages
