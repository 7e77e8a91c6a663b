#include "engine_core/networking/endpoints/training.h"
#include "sandbox/call.h"

namespace sandbox {

// The stories of trainings that a player has read.
struct ReadEvents {
    List<int64_t> readEvents;
};
RECORD(ReadEvents, readEvents)
PLAYER_PART(ReadEvents, "read_events")

ANSWER(TrainingGetEventStatus) {
    reply.eventIdList = call.player->Get<ReadEvents>().readEvents;
}

}  // namespace sandbox
