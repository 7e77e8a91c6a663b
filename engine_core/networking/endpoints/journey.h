#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/events/journeys.h"
#include "engine_core/networking/records/prizes.h"

namespace engine_core::networking {

struct JourneyBossFinishAPIPost : AppAPIPostBase {
    int64_t mJourneyId = 0;
    int64_t progress = 0;
};
RECORD_DERIVED(JourneyBossFinishAPIPost, AppAPIPostBase, mJourneyId, progress)
struct JourneyBossFinishAPIResponse : AppAPIResponseBase {
    JourneyJourneyStatus journeyStatus;
    JourneyJourneyChapter journeyChapter;
    List<PrizeJsonWrap> prizeList;
};
RECORD_DERIVED(JourneyBossFinishAPIResponse, AppAPIResponseBase, journeyStatus, journeyChapter, prizeList)
ENDPOINT(JourneyBossFinish, "journey/bossFinish")

struct JourneyGetDataAPIPost : AppAPIPostBase {};
RECORD_DERIVED(JourneyGetDataAPIPost, AppAPIPostBase)
struct JourneyGetDataAPIResponse : AppAPIResponseBase {
    List<JourneyJourneyStatus> journeyStatusList;
};
RECORD_DERIVED(JourneyGetDataAPIResponse, AppAPIResponseBase, journeyStatusList)
ENDPOINT(JourneyGetData, "journey/getData")

struct JourneyGetEnemyDataAPIPost : AppAPIPostBase {
    int64_t mJourneyId = 0;
};
RECORD_DERIVED(JourneyGetEnemyDataAPIPost, AppAPIPostBase, mJourneyId)
struct JourneyGetEnemyDataAPIResponse : AppAPIResponseBase {
    JourneyJourneyChapter journeyChapter;
};
RECORD_DERIVED(JourneyGetEnemyDataAPIResponse, AppAPIResponseBase, journeyChapter)
ENDPOINT(JourneyGetEnemyData, "journey/getEnemyData")

struct JourneyWaveFinishAPIPost : AppAPIPostBase {
    int64_t mJourneyId = 0;
    int64_t progress = 0;
    int64_t waveKillCount = 0;
};
RECORD_DERIVED(JourneyWaveFinishAPIPost, AppAPIPostBase, mJourneyId, progress, waveKillCount)
struct JourneyWaveFinishAPIResponse : AppAPIResponseBase {
    JourneyJourneyStatus journeyStatus;
    List<PrizeJsonWrap> prizeList;
};
RECORD_DERIVED(JourneyWaveFinishAPIResponse, AppAPIResponseBase, journeyStatus, prizeList)
ENDPOINT(JourneyWaveFinish, "journey/waveFinish")

}  // namespace engine_core::networking
