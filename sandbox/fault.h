#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine_core/networking/error_codes.h"

namespace sandbox {

using engine_core::networking::ErrorCode;

// A fault that the server makes on purpose, to test how the game copes with it.
//
//     server.Add({.path = "home/getData", .code = ErrorCode::Maintenance, .data = R"({"errorMessage":"Back at
//     noon"})"});
struct Fault {
    // The path of a request, "user/login", or of a file, "/asset/Android/1.0.0/catalog_tzlo.bin". A folder, "/web/",
    // stands for everything in it. Empty for all requests.
    std::string path;
    // The number of requests that are affected. Later ones are answered as usual. If no real answer comes, the game
    // repeats a request three times before it tells the player.
    int32_t count = 1;

    // The request is carried out, but the answer comes late.
    double delaySeconds = 0;
    // The request is carried out, but the connection ends in the middle of the answer.
    bool isCutOff = false;

    // If set, the request isn't carried out: this status is sent without an answer.
    int32_t httpStatus = 0;
    // If set, the request is refused with this result code, and with the data that the client reads for it, as JSON.
    int64_t code = 0;
    std::string data = "{}";
    // If set, replaces the whole body of the answer, for instance by rubbish.
    std::string body = {};
};

// The faults that real servers have on bad days, each with a short description such as "is late".
const std::vector<std::pair<const char*, Fault>>& UsualFaults();

}  // namespace sandbox
