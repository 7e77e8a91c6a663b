/*
 * Creates the manager from a list of functions generated from `master_tables.inc`. The enum behind
 * the accessors is generated from it too, so that the positions agree.
 */
#include "engine_core/master_data/master_manager.h"

#include "engine_core/master_data/all_tables.h"
#include "engine_core/secrets.h"

namespace engine_core::master_data {

MasterManager::MasterManager() : Singleton({.saveKey = Secrets::Get().masterData}, MakeTables()) {}

std::vector<MasterManager::MakeContainer> MasterManager::MakeTables() {
    return {
#define TABLE(Name) Make##Name##Master,
#include "engine_core/master_data/master_tables.inc"
#undef TABLE
    };
}

std::vector<const framework::MasterTable*> AllTables() {
    std::vector<const framework::MasterTable*> all;
    // The container is only temporary here, so what Table() returns must outlive it.
    for (auto make : MasterManager::MakeTables()) all.push_back(&make()->Table());
    return all;
}

}  // namespace engine_core::master_data
