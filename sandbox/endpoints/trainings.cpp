#include "engine_core/networking/endpoints/training.h"

#include "engine_core/common_data/community/friend_follow_type.h"
#include "sandbox/community.h"
#include "sandbox/people.h"
#include "sandbox/possessions.h"

using namespace sandbox;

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
