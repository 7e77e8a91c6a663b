#pragma once

#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/json.h"

namespace engine_core::common_data {

// Tables and possessions for a test. They are removed after it.
struct MadeUpData : testing::Test {
    ~MadeUpData() override {
        UserDataManager::ReleaseInstance();
        master_data::MasterManager::ReleaseInstance();
        save_data::LocalSaveManager::ReleaseInstance();
        apps::AppTime::InitializeStaticFields();
    }
    template <class TObject>
    static void Add(framework::MasterContainerBase<TObject>& table, typename TObject::RecordType row) {
        table.UpdateLocalData(New<TObject>(std::move(row)));
    }
    // Changes the player's possessions, as each reply of the server can.
    void Reply(const std::string& itemContainer) {
        User().UpdateFromEveryReply(
            ReadJson<networking::AppAPIResponseBase>(R"({"itemContainer": )" + itemContainer + "}"));
    }
};

}  // namespace engine_core::common_data
