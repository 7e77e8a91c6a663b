#pragma once

#include "sandbox/storage/part_store.h"

namespace sandbox {

// Players and the world once lay in folders of their own, with two files for each part and a journal beside them.
// Without such players anywhere, this file and its source can go.
bool HasOldFolders(const std::string& folder);
void TakeOldFolders(PartStore& store, const std::string& folder);

}  // namespace sandbox
