#pragma once

#include "sandbox/storage/part_store.h"

namespace sandbox {

// Reads players and worlds from before there was a database: folders with two files for each part, and a journal beside
// them. If no such players are left anywhere, this file and its source can go.
bool HasOldFolders(const std::string& folder);
void TakeOldFolders(PartStore& store, const std::string& folder);

}  // namespace sandbox
