#pragma once

#include "engine_core/save_data/local_save_data.h"
#include "framework/local_data/local_save_manager.h"

// Compiled once, in local_save_manager.cpp.
extern template class platform::Singleton<
    framework::LocalSaveManager<engine_core::save_data::LocalSaveData, engine_core::save_data::ImmutableSaveData>>;
extern template class framework::LocalSaveManager<engine_core::save_data::LocalSaveData,
                                                  engine_core::save_data::ImmutableSaveData>;

namespace engine_core::save_data {

// The names and keys of this game's saves.
struct LocalSaveSetting : framework::LocalSaveSetting {
    LocalSaveSetting();
};

// The game's saves:
//
//     LocalSaveManager::SaveData().SelectLanguage = language;
//     LocalSaveManager::SaveSoon();
class LocalSaveManager : public framework::LocalSaveManager<LocalSaveData, ImmutableSaveData> {
public:
    // Saves at the end of the frame, once for all calls. Use `Save` for what must be stored before a request is sent.
    static void SaveSoon();

    // Whether there is an account. A damaged one counts, so that the player can delete it and begin again.
    static bool HasAccount();
    // Whether the account has two files that can't be read.
    static bool IsAccountDamaged();

    // The account goes first; a save with default options is left.
    static void DeleteAllSaveData();
    static void DeleteSaveData();
    // Restores the default options, at once and in the file.
    static void ResetAllConfig();
};

}  // namespace engine_core::save_data
