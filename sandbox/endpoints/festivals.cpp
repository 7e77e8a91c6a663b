#include "engine_core/networking/endpoints/festival.h"

#include "sandbox/training/festivals.h"

using namespace sandbox;

ANSWER(FestivalGetFestivalDetail) {
    reply.userStatus = StandingIn(call, post.mFestivalTimetableId);
}
