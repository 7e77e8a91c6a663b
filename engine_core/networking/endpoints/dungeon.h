/*
 * Carries a dungeon run from start to finish as pairs of post and response records, each pair
 * bound to a server path. A run is started by mDungeonId, and from then on the stage choice,
 * resume and finish calls are keyed by dungeonPendingId instead. The two detail calls stand
 * outside that sequence and only read the user's dungeon data.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/events/dungeons.h"

namespace engine_core::networking {

struct DungeonFinishAPIPost : AppAPIPostBase {
    int64_t dungeonPendingId = 0;
    int64_t finishType = 0;
    // The caller supplies the life value, as it also does with each stage choice.
    int64_t playerLife = 0;
    int64_t additionalPrizeTakeIndex = 0;
};
RECORD_DERIVED(DungeonFinishAPIPost, AppAPIPostBase, dungeonPendingId, finishType, playerLife, additionalPrizeTakeIndex)
struct DungeonFinishAPIResponse : AppAPIResponseBase {
    DungeonUserData uDungeon;
    DungeonFinishReward reward;
};
RECORD_DERIVED(DungeonFinishAPIResponse, AppAPIResponseBase, uDungeon, reward)
ENDPOINT(DungeonFinish, "dungeon/finish")

struct DungeonGetDetailAPIPost : AppAPIPostBase {
    int64_t mDungeonId = 0;
};
RECORD_DERIVED(DungeonGetDetailAPIPost, AppAPIPostBase, mDungeonId)
struct DungeonGetDetailAPIResponse : AppAPIResponseBase {
    DungeonUserData uDungeon;
};
RECORD_DERIVED(DungeonGetDetailAPIResponse, AppAPIResponseBase, uDungeon)
ENDPOINT(DungeonGetDetail, "dungeon/getDetail")

struct DungeonGetDetailListAPIPost : AppAPIPostBase {
    List<int64_t> mDungeonIdList;
};
RECORD_DERIVED(DungeonGetDetailListAPIPost, AppAPIPostBase, mDungeonIdList)
struct DungeonGetDetailListAPIResponse : AppAPIResponseBase {
    // Nothing in these two records promises one entry per requested id, or entries in the order of
    // mDungeonIdList.
    List<DungeonUserData> uDungeonList;
};
RECORD_DERIVED(DungeonGetDetailListAPIResponse, AppAPIResponseBase, uDungeonList)
ENDPOINT(DungeonGetDetailList, "dungeon/getDetailList")

struct DungeonGetPendingStageDataAPIPost : AppAPIPostBase {
    int64_t dungeonPendingId = 0;
};
RECORD_DERIVED(DungeonGetPendingStageDataAPIPost, AppAPIPostBase, dungeonPendingId)
struct DungeonGetPendingStageDataAPIResponse : AppAPIResponseBase {
    // These four fields match DungeonStartAPIResponse, so the same handling can serve a fresh
    // start and a resumed run.
    DungeonPending dungeonPending;
    BattleV2ClientDataSingle clientDataSingle;
    // stageCommon and stageData have the same type, so swapping them still compiles; only the
    // names keep them apart.
    DungeonStageData stageCommon;
    DungeonStageData stageData;
};
RECORD_DERIVED(DungeonGetPendingStageDataAPIResponse, AppAPIResponseBase, dungeonPending, clientDataSingle, stageCommon,
               stageData)
ENDPOINT(DungeonGetPendingStageData, "dungeon/getPendingStageData")

struct DungeonStageChoiceAPIPost : AppAPIPostBase {
    int64_t dungeonPendingId = 0;
    int64_t depth = 0;
    int64_t stageNumber = 0;
    int64_t playerLife = 0;
    int64_t additionalPrizeTakeIndex = 0;
};
RECORD_DERIVED(DungeonStageChoiceAPIPost, AppAPIPostBase, dungeonPendingId, depth, stageNumber, playerLife,
               additionalPrizeTakeIndex)
struct DungeonStageChoiceAPIResponse : AppAPIResponseBase {
    // This answer has no clientDataSingle or stageCommon. A caller that still needs them must keep
    // the ones from the start or getPendingStageData answer.
    DungeonStageData stageData;
    DungeonPending dungeonPending;
};
RECORD_DERIVED(DungeonStageChoiceAPIResponse, AppAPIResponseBase, stageData, dungeonPending)
ENDPOINT(DungeonStageChoice, "dungeon/stageChoice")

struct DungeonStartAPIPost : AppAPIPostBase {
    int64_t mDungeonId = 0;
};
RECORD_DERIVED(DungeonStartAPIPost, AppAPIPostBase, mDungeonId)
struct DungeonStartAPIResponse : AppAPIResponseBase {
    DungeonPending dungeonPending;
    BattleV2ClientDataSingle clientDataSingle;
    DungeonStageData stageCommon;
    DungeonStageData stageData;
};
RECORD_DERIVED(DungeonStartAPIResponse, AppAPIResponseBase, dungeonPending, clientDataSingle, stageCommon, stageData)
ENDPOINT(DungeonStart, "dungeon/start")

}  // namespace engine_core::networking
