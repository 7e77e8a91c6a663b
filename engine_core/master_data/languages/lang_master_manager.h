#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"

namespace engine_core::master_data {

// Keeps the texts behind the keys of server data on the device, in the player's language. They are read through
// LanguageDictionaryMasterManager.
class LangMasterManager final : public Singleton<LangMasterManager> {
public:
    // Loads the texts at the start of the game. If that fails they are deleted, and the next login downloads them.
    void Prepare();
    // Asks the server whether its texts are others than ours, and fetches what has changed.
    Task<> DownloadMasterAsync(CancellationToken token);
    // Deletes the texts. The next login downloads them again, also if the language has changed.
    void DeleteMaster();
};

}  // namespace engine_core::master_data
