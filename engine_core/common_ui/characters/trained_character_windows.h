#pragma once

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows all details about a trained character: his abilities, and his training.
struct UserTrainedCharacterDetailModalArgs {
    DetailPages<common_data::UserTrainedCharacterData> pages;
    // Whether the player can protect the character here. Use it only for his own characters, and where no other screen
    // depends on the protection.
    bool canLock = false;
    bool showsLibrary = false;
    std::string title = {};  // replaces the usual title
};
WINDOW(UserTrainedCharacterDetail, UserTrainedCharacterDetailModalArgs)

// The positions that a character can play, and how well. Those that he has learned in his training are highlighted.
struct StageAptitudeListModalArgs {
    Ref<common_data::PlainCharacterMasterWrapData> character;
    Ref<common_data::UserTrainedCharacterData> trained = {};
};
WINDOW(StageAptitudeList, StageAptitudeListModalArgs)

// Asks whether the player wants to sell these characters, and shows what he would get.
struct UserTrainedCharacterSellConfirmationModalArgs {
    List<Ref<common_data::UserTrainedCharacterData>> characters;
};
WINDOW(UserTrainedCharacterSellConfirmation, UserTrainedCharacterSellConfirmationModalArgs, bool)

}  // namespace engine_core::common_ui
