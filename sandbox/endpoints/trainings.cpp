#include "engine_core/networking/endpoints/training.h"

#include "engine_core/common_data/community/friend_follow_type.h"
#include "sandbox/community.h"
#include "sandbox/people.h"
#include "sandbox/possessions.h"
#include "sandbox/training/beginning.h"
#include "sandbox/training/course.h"
#include "sandbox/training/result.h"

using namespace sandbox;

namespace {

constexpr int64_t RunIsOver = 99, NobodyTrains = 1;

// All replies of a run say the same things of it.
template <class Reply>
void Tell(const TrainingRun& run, Reply& reply) {
    reply.pending = run.pending;
    reply.charaVariable = run.character;
    reply.trainingEvent = run.event;
    reply.battlePending = run.match;
    reply.friend_ = run.lender;
}

}  // namespace

ANSWER(TrainingStart) {
    TrainingRun run = BeginRun(call, post);
    Tell(run, reply);
    call.player->Edit<Trainings>().trainingRun = std::move(run);
}

ANSWER(TrainingConfirm) {
    const TrainingRun& run = call.player->Get<Trainings>().trainingRun;
    if (run.IsOpen())
        Tell(run, reply);
    else
        reply.code = NobodyTrains;
}

ANSWER(TrainingProgress) {
    TrainingRun& run = call.player->Edit<Trainings>().trainingRun;
    if (!run.IsOpen()) throw Refusal{2030, call.In({"育成は終わっています。", "This training has ended already."})};
    TrainingStep step(call, run);
    const bool goesOn = TakeStep(step, post.value, post.args);
    Rate(run.character);
    if (!goesOn) {
        reply.code = RunIsOver;
        run.character.uCharaVariableId =
            KeepResult(call, {run.pending.mTrainingScenarioId, run.character, run.pending.supportDetailList});
    }
    Tell(run, reply);
    reply.eventReward = std::move(step.reward);
    reply.coachReward = std::move(step.coachReward);
    if (!goesOn) run = {};
}

ANSWER(TrainingAbort) {
    call.player->Edit<Trainings>().trainingRun = {};
}

// Whom the player follows, and then some whom he may get to know so.
ANSWER(TrainingGetFriendList) {
    constexpr int32_t Most = 10;
    const List<int64_t>& followed = call.player->Get<Community>().followed;
    const List<int64_t>& blocked = call.player->Get<Community>().blocked;
    for (bool isFriend : {true, false}) {
        for (const auto& [id, person] : People::All()) {
            if (reply.friendCharaList.Count() == Most) return;
            if (followed.Contains(id) != isFriend || blocked.Contains(id)) continue;
            using Type = engine_core::common_data::FriendFollowType;
            auto lent = LentCharacter(person);
            reply.friendCharaList.Add({.lastLogin = LastSeen(call, person),
                                       .userName = person.Get<Profile>().user.name,
                                       .relationType = static_cast<int64_t>(isFriend ? Type::FollowOnly : Type::None),
                                       .id = lent.id,
                                       .uMasterId = id,
                                       .combatPower = lent.combatPower,
                                       .mCharaId = lent.mCharaId,
                                       .level = lent.level,
                                       .newLiberationLevel = lent.newLiberationLevel});
        }
    }
}
