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

// The compiler ignores access rights in an explicit instantiation, so this can call a private function.
std::vector<Ref<MasterContainer> (*)()> NewTables();
template <auto makeTables>
struct PrivateFunction {
    friend std::vector<Ref<MasterContainer> (*)()> NewTables() { return makeTables(); }
};
template struct PrivateFunction<&MasterManager::MakeTables>;

std::vector<const framework::MasterTable*> AllTables() {
    std::vector<const framework::MasterTable*> all;
    for (auto make : NewTables()) all.push_back(&make()->Table());
    return all;
}

}  // namespace engine_core::master_data
