#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

struct UserPlainCharacterDetailModalArgs {
    DetailPages<common_data::UserPlainCharacterData> pages;
    // Whether the window has buttons that lead to further pages. Characters whom the player doesn't have never show
    // them.
    bool hasLibraryButton = false;
    bool hasGrowthButton = false;
    // The ids of those to whom the player can turn on the page for growth. Without a value, all of his characters.
    Optional<List<int64_t>> growthCandidateMIds = {};
    // The borrowed character in the player's deck. His window has no buttons that lead elsewhere, nor to his aptitude.
    Ref<common_data::UserPlainCharacterData> friendCharacter = {};
    // Whether the player can get characters whom he doesn't have yet here, for pieces.
    bool hasLiberationButton = false;
    bool hasAptitudeButton = true;
};
// Details about a character. Returns the id of the character whom the player wants to get for pieces; 0 if he doesn't.
WINDOW(UserPlainCharacterDetail, UserPlainCharacterDetailModalArgs, int64_t)

struct PlainCharacterGrowthModalArgs {
    Ref<common_data::UserPlainCharacterData> targetData;
    // The level or the liberation level to which the character is to grow.
    int64_t afterLevel = 0;
};
// These windows ask before a character grows, send the request, and return the additional rewards. They return no value
// if the player declines.
WINDOW(PlainCharacterLevelUpConfirmation, PlainCharacterGrowthModalArgs, Optional<common_data::ReceivedRewards>)
WINDOW(PlainCharacterLiberationLevelUpConfirmation, PlainCharacterGrowthModalArgs,
       Optional<common_data::ReceivedRewards>)

struct UserPlainCharacterLiberationConfirmationModalArgs {
    Ref<common_data::UserPlainCharacterData> targetData;
};
// Asks whether the player wants to exchange pieces for the character. True if he does.
WINDOW(UserPlainCharacterLiberationConfirmation, UserPlainCharacterLiberationConfirmationModalArgs, bool)

// Shows the picture of a character or a scene card on the whole screen. The player can enlarge it.
struct CharacterLibraryViewExpansionModalArgs {
    int64_t cardMId = 0;
};
WINDOW(CharacterLibraryViewExpansion, CharacterLibraryViewExpansionModalArgs)

}  // namespace engine_core::common_ui
