#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace sandbox {

// Something that goes wrong on purpose, to see what the game makes of it.
//
//     server.Add({.path = "home/getData", .code = 1001, .data = R"({"errorMessage":"Back at noon"})"});
struct Fault {
    // Of the request, "user/login", or of a file, "/asset/Android/1.0.0/catalog_tzlo.bin". A folder, "/web/", stands
    // for all in it. Empty for all.
    std::string path;
    // So many requests suffer from it; after them all is well again.
    int32_t count = 1;

    // The request is carried out, but the answer comes late.
    double delaySeconds = 0;
    // The same, but the connection ends in the middle of the answer.
    bool isCutOff = false;

    // In place of carrying it out: a status without an answer.
    int32_t httpStatus = 0;
    // A result code, with the data that the client reads for it, as JSON.
    int64_t code = 0;
    std::string data = "{}";
    // The whole body, such as rubbish.
    std::string body = {};
};

// What servers do on bad days, each with its words: "is late".
const std::vector<std::pair<const char*, Fault>>& UsualFaults();

}  // namespace sandbox
