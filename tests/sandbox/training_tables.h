#pragma once

#include <gmock/gmock.h>

#include "sandbox/client_tables.h"

namespace engine_core::common_data {

using sandbox::Fill;

// The client's tables for trainings, with the rows of the server on this machine. They are removed after each test.
struct TrainingTables : testing::Test {
    TrainingTables();
    ~TrainingTables() override;
};

}  // namespace engine_core::common_data
