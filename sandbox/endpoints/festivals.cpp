#include "engine_core/networking/endpoints/festival.h"

#include "sandbox/training/festivals.h"

using namespace sandbox;

ANSWER(FestivalGetFestivalDetail) {
    reply.userStatus = StandingIn(call, post.mFestivalTimetableId);
}

ANSWER(FestivalGetPrizeStatusList) {
    reply.prizeStatusList = PrizesOf(call, FestivalOf(post.mTrainingScenarioId, call.now));
}

ANSWER(FestivalUseFestivalItem) {
    reply.effectStatus = UseLantern(call, post.mFestivalItemId);
}
