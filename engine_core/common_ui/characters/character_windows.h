#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct UserPlainCharacterDetailModalArgs {
    DetailPages<common_data::UserPlainCharacterData> pages;
    // Ways on, for those that the player has.
    bool hasLibraryButton = false;
    bool hasGrowthButton = false;
    // The character in the friend's place of a deck. His page has no buttons that lead elsewhere.
    Ref<common_data::UserPlainCharacterData> friendCharacter = {};
    // Whether the player can get characters whom he doesn't have yet here, for pieces.
    bool hasLiberationButton = false;
};
// Answers with the id of whom the player wants to obtain, or 0.
WINDOW(UserPlainCharacterDetail, UserPlainCharacterDetailModalArgs, int64_t)

struct PlainCharacterGrowthModalArgs {
    Ref<common_data::UserPlainCharacterData> targetData;
    // A level, or a liberation level.
    int64_t afterLevel = 0;
};
// The last look before it is paid. These pay, too, and answer with what that has brought along, or nothing if he
// didn't.
WINDOW(PlainCharacterLevelUpConfirmation, PlainCharacterGrowthModalArgs, Optional<common_data::ReceivedRewards>)
WINDOW(PlainCharacterLiberationLevelUpConfirmation, PlainCharacterGrowthModalArgs,
       Optional<common_data::ReceivedRewards>)

struct UserPlainCharacterLiberationConfirmationModalArgs {
    Ref<common_data::UserPlainCharacterData> targetData;
};
// Pieces become a character; answers whether the player wants it.
WINDOW(UserPlainCharacterLiberationConfirmation, UserPlainCharacterLiberationConfirmationModalArgs, bool)

// The picture of a character or a scene card on the whole screen, as large as one likes.
struct CharacterLibraryViewExpansionModalArgs {
    int64_t cardMId = 0;
};
WINDOW(CharacterLibraryViewExpansion, CharacterLibraryViewExpansionModalArgs)

}  // namespace engine_core::common_ui
