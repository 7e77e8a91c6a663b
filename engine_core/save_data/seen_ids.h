#pragma once

#include <unordered_set>

#include "engine_core/engine_core.h"

namespace engine_core::save_data {

// The ids of things that the player has looked at. The save stores them as a text such as "3,17".
//
//     SeenIds seen(LocalSaveManager::SaveData().ShopSaveData.shopConfirmedBillingRewardIdString);
//     bool isNew = !seen.Contains(packId);
class SeenIds {
public:
    // Parts of the text that aren't numbers are ignored. The text has to exist as long as this object.
    explicit SeenIds(std::string& text);

    bool Contains(int64_t id) const { return ids.contains(id); }
    // Adds ids. If any of them is new, the save is written.
    void Add(const List<int64_t>& seen);

private:
    std::string& text;
    std::unordered_set<int64_t> ids;
};

}  // namespace engine_core::save_data
