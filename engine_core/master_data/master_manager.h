#pragma once

#include "engine_core/engine_core.h"
#include "framework/master_data/master_manager_base.h"
#include "platform/objects/singleton.h"

// Put this into the .cpp of a table. It defines how the manager makes and finds the table.
#define DEFINE_MASTER_TABLE(Name)                                                                  \
    Ref<MasterContainer> MasterManager::Make##Name##Master() {                                     \
        return New<Name##MasterContainer>();                                                       \
    }                                                                                              \
    Name##MasterContainer& MasterManager::Name##Master() {                                         \
        return static_cast<Name##MasterContainer&>(ContainerAt(static_cast<size_t>(Table::Name))); \
    }                                                                                              \
    Ref<const Name##MasterObject> Name##MasterObject::FindRow(int64_t id) {                        \
        return Tables().Name##Master().FindData(id);                                               \
    }

namespace engine_core::master_data {

#define TABLE(Name) struct Name##MasterContainer;
#include "engine_core/master_data/master_tables.inc"
#undef TABLE

// All tables of game data that the server publishes:
//
//     Ref<const CharaMasterObject> chara = Tables().CharaMaster().FindData(id);
//
// The header of the table is needed, too. Keep rows if you like, but not tables: a login replaces them.
class MasterManager final : public Singleton<MasterManager, MasterManagerBase> {
public:
    MasterManager();

#define TABLE(Name) Name##MasterContainer& Name##Master();
#include "engine_core/master_data/master_tables.inc"
#undef TABLE

    // Functions that make the tables, in the order of `master_tables.inc`.
    static std::vector<MakeContainer> MakeTables();

private:
    enum class Table : uint16_t {
#define TABLE(Name) Name,
#include "engine_core/master_data/master_tables.inc"
#undef TABLE
    };

#define TABLE(Name) static Ref<MasterContainer> Make##Name##Master();
#include "engine_core/master_data/master_tables.inc"
#undef TABLE
};

}  // namespace engine_core::master_data

namespace engine_core {

inline master_data::MasterManager& Tables() {
    return master_data::MasterManager::Instance();
}

}  // namespace engine_core
