#pragma once

#include "platform/record.h"

namespace engine_core::apps {

enum class AppEnvironmentType : int32_t { DEV = 1, PRE, PRD, STG, PLN, VENTIK, EXAM, COP, IDEA, OFE };
ENUM_NAMES(AppEnvironmentType, DEV, PRE, PRD, STG, PLN, VENTIK, EXAM, COP, IDEA, OFE)

// What this build was made for.
struct AppEnvironment {
    static constexpr AppEnvironmentType EnvironmentType() { return AppEnvironmentType::PRD; }
};

}  // namespace engine_core::apps
