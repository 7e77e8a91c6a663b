#pragma once

#include "engine_core/save_data/local_save_data.h"
#include "framework/local_data/local_save_manager.h"

// Compiled once, in local_save_manager.cpp.
extern template class platform::Singleton<
    framework::LocalSaveManager<engine_core::save_data::LocalSaveData, engine_core::save_data::ImmutableSaveData>>;
extern template class framework::LocalSaveManager<engine_core::save_data::LocalSaveData,
                                                  engine_core::save_data::ImmutableSaveData>;

namespace engine_core::save_data {

// Where this game keeps its saves.
struct LocalSaveSetting : framework::LocalSaveSetting {
    LocalSaveSetting();
};

// The game's saves:
//
//     LocalSaveManager::SaveData().SelectLanguage = language;
//     LocalSaveManager::SaveSoon();
class LocalSaveManager : public framework::LocalSaveManager<LocalSaveData, ImmutableSaveData> {
public:
    // Once at the end of the frame, however often it is asked. `Save` is for what must be kept before a request leaves.
    static void SaveSoon();

    // Also one that can't be read any more: the player can still delete it and begin anew.
    static bool HasAccount();
    // Neither of its files can be read.
    static bool IsAccountDamaged();

    // The account goes first; a save with default options is left.
    static void DeleteAllSaveData();
    static void DeleteSaveData();
    // Back to the default options, at once and in the file.
    static void ResetAllConfig();
};

}  // namespace engine_core::save_data
