#pragma once

#include <vector>

#include "framework/master_data/master_table.h"

namespace engine_core::master_data {

// The kinds of tables that the game knows, for those who have no `MasterManager`.
std::vector<const framework::MasterTable*> AllTables();

}  // namespace engine_core::master_data
