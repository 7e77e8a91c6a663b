#include "sandbox/system_locks.h"

#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using engine_core::common_data::LockTargetContentType;

namespace {

// Features that were unlocked since the player last looked.
struct NewSystems {
    List<int64_t> unseenSystems;
};
RECORD(NewSystems, unseenSystems)
PLAYER_PART(NewSystems, "new_systems")

}  // namespace

void OpenSystems(Call& call) {
    int64_t rank = call.player->Get<Profile>().user.maxDeckRank;
    for (const auto& lock : Table<engine_core::master_data::SystemLockMasterContainer>().Values()) {
        if (lock.triggerType != lock.ByTeamRank || lock.triggerValue > rank) continue;
        if (IsUnlocked(*call.player, LockTargetContentType{lock.systemNumber})) continue;
        call.player->Edit<Possessions>().unlockedSystems.Add(lock.systemNumber);
        call.player->Edit<NewSystems>().unseenSystems.Add(lock.systemNumber);
        call.Changes().unlockedSystemNumber.Add(lock.systemNumber);
        Give(call, lock.prizeJson);
    }
}

bool IsUnlocked(const Player& player, LockTargetContentType content) {
    return player.Get<Possessions>().unlockedSystems.Contains(static_cast<int64_t>(content));
}

ADD_TO_ANSWER(HomeGetData) {
    // Unlocks what the player was already strong enough for when it came out: he needn't save his team again.
    OpenSystems(call);
    reply.unViewedSystemLockNumberList = call.player->Get<NewSystems>().unseenSystems;
}

ANSWER(UserUpdateViewedSystemEffect) {
    call.player->Edit<NewSystems>().unseenSystems.Remove(post.systemNumber);
}

}  // namespace sandbox
