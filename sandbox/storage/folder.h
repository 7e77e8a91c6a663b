#pragma once

#include "sandbox/storage/part_store.h"

namespace sandbox {

// What players own lies in `players.db`, beside a copy that each start and each normal end make. A damaged database is
// repaired with it, and stays in a folder beside this one. Without a folder the store is in memory.
std::unique_ptr<PartStore> OpenStore(const std::string& folder);
// Makes the copy. If the store has been damaged since it was opened, the last copy stays.
void CopyStore(const PartStore& store, const std::string& folder);
// Removes players who have left from the copy too: a repair would bring them back.
void RemoveFromCopy(const std::string& folder, const std::set<int64_t>& owners);

// Renames what is at this path to `kept`, or to the first name with a number behind it that is free: "players.old2".
void SetAside(const std::string& path, const std::string& kept);

}  // namespace sandbox
