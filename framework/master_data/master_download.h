#pragma once

#include "framework/framework.h"
#include "platform/record.h"

namespace framework {

// What the server answers to the question for new master data.
struct MasterVersionInfo {
    int64_t serverMasterVer = 0;
    int64_t size = 0;
    std::string cdnPath;
    List<std::string> fileList;
};
RECORD(MasterVersionInfo, serverMasterVer, size, cdnPath, fileList)

// Fetches one of the files, still packed. Whatever isn't a complete answer with status 200 fails with "[Master]
// download Master file Error". A download that has begun runs to its end.
Task<std::string> DownloadMasterFile(std::string url);

}  // namespace framework
