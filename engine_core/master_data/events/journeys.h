/*
 * Lays out journeys and the rows that hang off them. Chapters, chapter layers and prizes carry an
 * mJourneyId, so the Journey row is the parent and the others are found by that key. Progress is a
 * second link: a chapter holds one progress value, while a prize holds a range of them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct JourneyMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t journeyType = 0;
    bool deleteFlg = false;
};
RECORD(JourneyMasterValueObject, id, name, journeyType, deleteFlg)
MASTER_TABLE(Journey)

struct JourneyChapterMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mJourneyId = 0;
    int64_t progress = 0;
    // A list of integer lists, so the grouping into waves is kept, whereas the boss ids below are
    // one flat list.
    List<WrapperIntList> mCharaNpcIdListListWave;
    List<int64_t> mCharaNpcIdListBoss;
    int64_t npcLevel = 0;
    int64_t backgroundNumber = 0;
    int64_t musicNumber = 0;
    std::string option;
    bool deleteFlg = false;
};
RECORD(JourneyChapterMasterValueObject, id, name, mJourneyId, progress, mCharaNpcIdListListWave, mCharaNpcIdListBoss,
       npcLevel, backgroundNumber, musicNumber, option, deleteFlg)
MASTER_TABLE(JourneyChapter)

struct JourneyChapterLayerMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mJourneyId = 0;
    int64_t layerLevel = 0;
    int64_t layerLevelIndex = 0;
    int64_t subIndexMin = 0;
    int64_t subIndexMax = 0;
    bool deleteFlg = false;
};
RECORD(JourneyChapterLayerMasterValueObject, id, name, mJourneyId, layerLevel, layerLevelIndex, subIndexMin,
       subIndexMax, deleteFlg)
MASTER_TABLE(JourneyChapterLayer)

struct JourneyPrizeMasterValueObject {
    int64_t id = 0;
    int64_t mJourneyId = 0;
    int64_t prizeType = 0;
    // Forms a range with progressMax, so one prize row can cover many progress values without a
    // row for each.
    int64_t progressMin = 0;
    int64_t progressMax = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t prizeCorrection = 0;
    bool deleteFlg = false;
};
RECORD(JourneyPrizeMasterValueObject, id, mJourneyId, prizeType, progressMin, progressMax, prizeJson, prizeCorrection,
       deleteFlg)
MASTER_TABLE(JourneyPrize)

}  // namespace engine_core::master_data
