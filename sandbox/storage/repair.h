#pragma once

#include "sandbox/storage/part_store.h"

namespace sandbox {

// Fills an empty store with whatever can still be read in the damaged file, and with what only the copy has.
void Repair(PartStore& store, const std::string& damaged, const std::string& copy);
// Gives missing parts their initial content. A player without an account is lost: nobody could log in as him.
void BeginLostParts(PartStore& store);

}  // namespace sandbox
