#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/item_container.h"
#include "engine_core/networking/records/prizes.h"
#include "platform/record.h"

namespace engine_core::networking {

// The part that all requests have in common.
struct AppAPIPostBase {
    List<int64_t> tutorialNumberList;
};
RECORD(AppAPIPostBase, tutorialNumberList)

// The part that all replies have in common. It contains what the call has changed in the player's possessions.
struct AppAPIResponseBase {
    Optional<NativeApiItemContainer> itemContainer;
    List<PrizeJsonWrap> prizeJsonList;
    Optional<NativeApiAutoSell> autoSell;
    List<int64_t> finishedTutorialNumberList;
};
RECORD(AppAPIResponseBase, itemContainer, prizeJsonList, autoSell, finishedTutorialNumberList)

}  // namespace engine_core::networking

// These types consist of a hundred others, so the description of their members is compiled only once, in
// app_api_records.cpp.
extern template const platform::RecordInfo& platform::RecordOf<engine_core::networking::AppAPIPostBase>();
extern template const platform::RecordInfo& platform::RecordOf<engine_core::networking::AppAPIResponseBase>();
