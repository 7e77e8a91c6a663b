/*
 * Describes a box lottery: the current box and a list of further box entries, both built from the
 * same content record of prizes and counts.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BoxBoxContent {
    List<PrizeJsonWrap> prizeList;
    bool isFeatured = false;
    int64_t initialCount = 0;
    int64_t count = 0;
};
RECORD(BoxBoxContent, prizeList, isFeatured, initialCount, count)

struct BoxCurrentBox {
    int64_t boxNumber = 0;
    List<BoxBoxContent> contentList;
    bool canReset = false;
};
RECORD(BoxCurrentBox, boxNumber, contentList, canReset)

struct BoxBox {
    // An entry covers a span of box numbers, where the current box has a single one.
    int64_t boxNumberMin = 0;
    int64_t boxNumberMax = 0;
    List<BoxBoxContent> contentList;
};
RECORD(BoxBox, boxNumberMin, boxNumberMax, contentList)

struct BoxInfo {
    BoxCurrentBox currentBox;
    List<BoxBox> boxList;
};
RECORD(BoxInfo, currentBox, boxList)

}  // namespace engine_core::networking
