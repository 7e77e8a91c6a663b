#include "sandbox/fault.h"

namespace sandbox {

const std::vector<std::pair<const char*, Fault>>& UsualFaults() {
    static const std::vector<std::pair<const char*, Fault>> faults = {
        {"is late", {.delaySeconds = 0.5}},
        {"doesn't answer", {.delaySeconds = 5}},
        {"breaks off", {.isCutOff = true}},
        {"is broken", {.httpStatus = 500}},
        {"sends rubbish", {.body = "<html>"}},
        {"is in maintenance", {.code = 1001, .data = R"({"errorMessage": "Back at noon"})"}},
        {"wants a newer game", {.code = 1003, .data = R"({"errorMessage": "There is a new version"})"}},
        {"has new assets", {.code = 1004}},
        {"has forgotten the player", {.code = 1005, .data = R"({"errorMessage": "You have been logged out"})"}},
        {"says no", {.code = 2005, .data = R"({"errorMessage": "Not now"})"}},
        {"sends home", {.code = 3005, .data = R"({"errorMessage": "That is over"})"}},
        {"fails silently", {.code = 92601}},
    };
    return faults;
}

}  // namespace sandbox
