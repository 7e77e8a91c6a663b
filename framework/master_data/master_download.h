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

// Fetches the files one after the other and has a worker apply the JSON text of each. Cancelling
// breaks off a download; a file that is being applied is finished.
//
// Whatever isn't a complete answer with status 200 fails with "[Master] download Master file Error", and what goes
// wrong with its content with "[Master] Master update Error : " and the reason.
Task<> DownloadMasterFiles(MasterVersionInfo info,
                           std::function<void(const std::string& json, const std::string& fileName)> apply,
                           CancellationToken token);

}  // namespace framework
