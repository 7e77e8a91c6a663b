#pragma once

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// A trained character in full: what he can do, and how he became so.
struct UserTrainedCharacterDetailModalArgs {
    DetailPages<common_data::UserTrainedCharacterData> pages;
    // Whether the player can protect the character here. Only for his own ones, and where no other screen depends on
    // it.
    bool canLock = false;
    bool showsLibrary = false;
    std::string title = {};  // instead of the usual one
};
WINDOW(UserTrainedCharacterDetail, UserTrainedCharacterDetailModalArgs)

// The positions that a character can play, and how well. Those that he has learned in his training are highlighted.
struct StageAptitudeListModalArgs {
    Ref<common_data::PlainCharacterMasterWrapData> character;
    Ref<common_data::UserTrainedCharacterData> trained = {};
};
WINDOW(StageAptitudeList, StageAptitudeListModalArgs)

// Whether to sell them, with what the player gets.
struct UserTrainedCharacterSellConfirmationModalArgs {
    List<Ref<common_data::UserTrainedCharacterData>> characters;
};
WINDOW(UserTrainedCharacterSellConfirmation, UserTrainedCharacterSellConfirmationModalArgs, bool)

}  // namespace engine_core::common_ui
