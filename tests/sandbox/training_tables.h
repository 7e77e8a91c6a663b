#pragma once

#include <gmock/gmock.h>

#include "sandbox/master_data.h"

namespace engine_core::common_data {

// The rows that clients get of this server.
template <class TContainer>
void Fill(TContainer& table) {
    for (const auto& row : sandbox::Table<TContainer>().Values()) {
        using Object = std::remove_cvref_t<decltype(row)>;
        table.UpdateLocalData(New<Object>(typename Object::RecordType(row)));
    }
}

// What clients know of trainings by the tables on this server. The next test knows nothing of them.
struct TrainingTables : testing::Test {
    TrainingTables();
    ~TrainingTables() override;
};

}  // namespace engine_core::common_data
