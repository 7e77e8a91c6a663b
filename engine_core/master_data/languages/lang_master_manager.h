#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"

namespace engine_core::master_data {

// Stores the texts for the keys in the server's data on this device, in the player's language. Use
// LanguageDictionaryMasterManager to read them.
class LangMasterManager final : public Singleton<LangMasterManager> {
public:
    // Loads the texts at the start of the game. If that fails they are deleted, and the next login downloads them.
    void Prepare();
    // Checks whether the server has newer texts, and downloads those that have changed.
    Task<> DownloadMasterAsync(CancellationToken token);
    // Deletes the texts. The next login downloads them again, also if the language has changed.
    void DeleteMaster();
};

}  // namespace engine_core::master_data
