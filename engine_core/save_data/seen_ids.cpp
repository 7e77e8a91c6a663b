#include "engine_core/save_data/seen_ids.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::save_data {

SeenIds::SeenIds(std::string& text) : text(text) {
    for (const std::string& piece : Split(text, ",")) {
        if (auto id = ParseInteger<int64_t>(piece)) ids.insert(*id);
    }
}

void SeenIds::Add(const List<int64_t>& seen) {
    bool isAnyNew = false;
    for (int64_t id : seen) {
        if (!ids.insert(id).second) continue;
        text += (text.empty() ? "" : ",") + std::to_string(id);
        isAnyNew = true;
    }
    if (isAnyNew) LocalSaveManager::SaveSoon();
}

}  // namespace engine_core::save_data
