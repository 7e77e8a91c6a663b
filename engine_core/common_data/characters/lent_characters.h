#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"

namespace engine_core::common_data {

// A character that another player lends for a training.
struct LentCharacter {
    Ref<UserPlainCharacterData> character;
    // The owner and the player follow each other.
    bool isMutualFollowers = false;
};
// Loads characters that the player can borrow. The server chooses other ones each time.
Task<List<LentCharacter>> LoadLentCharacters(CancellationToken token);

}  // namespace engine_core::common_data
