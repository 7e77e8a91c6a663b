/*
 * Holds the odds shown for lotteries as nested tables. A simple lottery goes from info to table,
 * frame group, frame and content, and the prizes hang on the content. Grow-up lotteries and prize
 * packs share another pair of frame and content records; the former arrange them in pages by
 * level, the latter in frame groups. The odds are stored as given at every level, and nothing here
 * multiplies, sums or checks them. Definitions run from the innermost record outwards, so each
 * type is known before it is used.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "platform/record.h"

namespace engine_core::networking {

struct MasterDetailContent {
    int64_t id = 0;
    List<PrizeJsonWrap> prizeList;
};
RECORD(MasterDetailContent, id, prizeList)

struct MasterDetailElement {
    int64_t id = 0;
    std::string name;
    int64_t choiceCount = 0;
    int64_t priority = 0;
    List<MasterDetailContent> contentList;
};
RECORD(MasterDetailElement, id, name, choiceCount, priority, contentList)

struct MasterDetailDetail {
    int64_t id = 0;
    List<MasterDetailElement> elementList;
};
RECORD(MasterDetailDetail, id, elementList)

struct Qnd5ComponentsSimpleGachaProbabilityContent {
    int64_t id = 0;
    double percentage = 0;
    // A number, not a bool, so it should be compared with a number.
    int64_t picked = 0;
    List<PrizeJsonWrap> prizeList;
};
RECORD(Qnd5ComponentsSimpleGachaProbabilityContent, id, percentage, picked, prizeList)

struct Qnd5ComponentsSimpleGachaProbabilityFrame {
    int64_t id = 0;
    std::string name;
    double percentage = 0;
    // A second odds value beside percentage. Neither is computed from the other, so a change to
    // one leaves the other as it was.
    double choicePercentage = 0;
    List<Qnd5ComponentsSimpleGachaProbabilityContent> contentList;
};
RECORD(Qnd5ComponentsSimpleGachaProbabilityFrame, id, name, percentage, choicePercentage, contentList)

struct Qnd5ComponentsSimpleGachaProbabilityFrameGroup {
    int64_t mCommonPrizeId = 0;
    int64_t mCommonPrizeFrameGroupId = 0;
    std::string name;
    int64_t count = 0;
    List<Qnd5ComponentsSimpleGachaProbabilityFrame> frameList;
    // Stored at group level too. It isn't summed from the frames, so code that edits a frame must
    // not expect this value to follow.
    double percentage = 0;
};
RECORD(Qnd5ComponentsSimpleGachaProbabilityFrameGroup, mCommonPrizeId, mCommonPrizeFrameGroupId, name, count, frameList,
       percentage)

struct ProbabilityTable {
    std::string name;
    int64_t count = 0;
    List<Qnd5ComponentsSimpleGachaProbabilityFrameGroup> frameGroupList;
};
RECORD(ProbabilityTable, name, count, frameGroupList)

struct Qnd5ComponentsSimpleGachaProbabilityInfo {
    int64_t mGachaSettingId = 0;
    std::string name;
    List<ProbabilityTable> tableList;
    int64_t mGachaChoiceId = 0;
};
RECORD(Qnd5ComponentsSimpleGachaProbabilityInfo, mGachaSettingId, name, tableList, mGachaChoiceId)

struct Qnd5ComponentsSimplePrizeProbabilityContent {
    int64_t id = 0;
    double percentage = 0;
    // Kept in addition to percentage rather than worked out when needed. If the two are ever
    // changed, they have to be changed together.
    double percentageInAll = 0;
    List<PrizeJsonWrap> prizeList;
};
RECORD(Qnd5ComponentsSimplePrizeProbabilityContent, id, percentage, percentageInAll, prizeList)

struct Qnd5ComponentsSimplePrizeProbabilityFrame {
    std::string name;
    // Named probability here but percentage in the content records. Both are doubles, so the
    // compiler won't notice if values of different scale are mixed.
    double probability = 0;
    int64_t designNumber = 0;
    List<Qnd5ComponentsSimplePrizeProbabilityContent> contentList;
};
RECORD(Qnd5ComponentsSimplePrizeProbabilityFrame, name, probability, designNumber, contentList)

struct ProbabilityPage {
    int64_t level = 0;
    List<Qnd5ComponentsSimplePrizeProbabilityFrame> frameList;
};
RECORD(ProbabilityPage, level, frameList)

struct ProbabilityPageRush {
    std::string name;
    // Separate from level below, so a page has to be picked by both numbers: rushLevel 2 with
    // level 5 is not the same page as rushLevel 5 with level 2.
    int64_t rushLevel = 0;
    int64_t level = 0;
    List<Qnd5ComponentsSimplePrizeProbabilityFrame> frameList;
};
RECORD(ProbabilityPageRush, name, rushLevel, level, frameList)

struct ProbabilityPageAddition {
    double probability = 0;
    int64_t additionLotteryNumber = 0;
    int64_t level = 0;
    List<Qnd5ComponentsSimplePrizeProbabilityFrame> frameList;
};
RECORD(ProbabilityPageAddition, probability, additionLotteryNumber, level, frameList)

struct Qnd5ComponentsSimpleGachaGrowUpProbabilityInfo {
    int64_t mGachaGrowUpId = 0;
    List<ProbabilityPage> pageList;
    List<ProbabilityPageRush> pageRushList;
    List<ProbabilityPageAddition> pageAdditionList;
    // Written like constants, but these are ordinary fields that each object carries and RECORD
    // lists. Both start at 0, so in a default object they are equal and can't tell the two filter
    // types apart. Read them from a filled-in record.
    int64_t FILTER_TYPE_NONE = 0;
    int64_t FILTER_TYPE_NEARBY_LEVEL = 0;
};
RECORD(Qnd5ComponentsSimpleGachaGrowUpProbabilityInfo, mGachaGrowUpId, pageList, pageRushList, pageAdditionList,
       FILTER_TYPE_NONE, FILTER_TYPE_NEARBY_LEVEL)

struct Qnd5ComponentsSimplePrizeProbabilityFrameGroup {
    std::string name;
    List<Qnd5ComponentsSimplePrizeProbabilityFrame> frameList;
};
RECORD(Qnd5ComponentsSimplePrizeProbabilityFrameGroup, name, frameList)

struct Qnd5ComponentsSimplePrizePackProbabilityInfo {
    int64_t mCommonPrizePackId = 0;
    List<Qnd5ComponentsSimplePrizeProbabilityFrameGroup> frameGroupList;
};
RECORD(Qnd5ComponentsSimplePrizePackProbabilityInfo, mCommonPrizePackId, frameGroupList)

}  // namespace engine_core::networking
