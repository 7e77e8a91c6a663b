#pragma once

#include <gmock/gmock.h>

#include "sandbox/client_tables.h"

namespace engine_core::common_data {

using sandbox::Fill;

// What clients know of trainings by the tables on this server. The next test knows nothing of them.
struct TrainingTables : testing::Test {
    TrainingTables();
    ~TrainingTables() override;
};

}  // namespace engine_core::common_data
