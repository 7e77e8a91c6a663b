#pragma once

#include <unordered_set>

#include "engine_core/engine_core.h"

namespace engine_core::save_data {

// Things that the player has looked at, by their ids. The save keeps them as a text: "3,17".
//
//     SeenIds seen(LocalSaveManager::SaveData().ShopSaveData.shopConfirmedBillingRewardIdString);
//     bool isNew = !seen.Contains(packId);
class SeenIds {
public:
    // Words that are no numbers are left out. The text must stay while this is used.
    explicit SeenIds(std::string& text);

    bool Contains(int64_t id) const { return ids.contains(id); }
    // Writes the save if one of them is new.
    void Add(const List<int64_t>& seen);

private:
    std::string& text;
    std::unordered_set<int64_t> ids;
};

}  // namespace engine_core::save_data
