#include "sandbox/fault.h"

namespace sandbox {

const std::vector<std::pair<const char*, Fault>>& UsualFaults() {
    static const std::vector<std::pair<const char*, Fault>> faults = {
        {"is late", {.delaySeconds = 0.5}},
        {"doesn't answer", {.delaySeconds = 5}},
        {"breaks off", {.isCutOff = true}},
        {"is broken", {.httpStatus = 500}},
        {"sends rubbish", {.body = "<html>"}},
        {"is in maintenance", {.code = ErrorCode::Maintenance, .data = R"({"errorMessage": "Back at noon"})"}},
        {"wants a newer game",
         {.code = ErrorCode::AppVersion, .data = R"({"errorMessage": "There is a new version"})"}},
        {"has new assets", {.code = ErrorCode::AssetVersion}},
        {"has forgotten the player",
         {.code = ErrorCode::LostLogin, .data = R"({"errorMessage": "You have been logged out"})"}},
        {"says no", {.code = ErrorCode::Refused, .data = R"({"errorMessage": "Not now"})"}},
        {"sends home", {.code = ErrorCode::ToHome, .data = R"({"errorMessage": "That is over"})"}},
        {"fails silently", {.code = ErrorCode::Silent}},
    };
    return faults;
}

}  // namespace sandbox
