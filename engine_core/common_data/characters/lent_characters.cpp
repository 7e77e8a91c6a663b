/*
 * Asks the server for the characters that friends lend and wraps those that the tables know. The
 * others are logged and left out, so the list can be shorter than the reply, or empty.
 */
#include "engine_core/common_data/characters/lent_characters.h"

#include "engine_core/common_data/community/friend_follow_type.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

Task<List<LentCharacter>> LoadLentCharacters(CancellationToken token) {
    auto reply = co_await networking::TrainingGetFriendListAPI::ConnectAsync({}, token);
    auto characters = List<LentCharacter>::Empty();
    for (const auto& lent : reply.friendCharaList) {
        // Checked before wrapping, so that one unknown character doesn't cost the player the rest
        // of the list.
        if (UserPlainCharacterData::CanWrap(lent.mCharaId)) {
            characters.Add({New<UserPlainCharacterData>(lent),
                            FriendFollowType(lent.relationType) == FriendFollowType::MutualFollow});
        } else {
            // The owner's game may have newer tables than this one.
            Log::Warning(Format("The lent character {0} is unknown", lent.mCharaId));
        }
    }
    co_return characters;
}

}  // namespace engine_core::common_data
