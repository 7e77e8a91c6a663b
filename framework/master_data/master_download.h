#pragma once

#include "framework/framework.h"
#include "platform/record.h"

namespace framework {

// The server's answer to the question for new master data.
struct MasterVersionInfo {
    int64_t serverMasterVer = 0;
    int64_t size = 0;
    std::string cdnPath;
    List<std::string> fileList;
};
RECORD(MasterVersionInfo, serverMasterVer, size, cdnPath, fileList)

// Downloads the files one after the other, and lets a worker apply the JSON text of each. Canceling breaks off a
// download, but a file that is being applied is finished.
//
// An incomplete answer, or one with a status other than 200, raises "[Master] download Master file Error". Errors in a
// file's content raise "[Master] Master update Error : " with the reason.
Task<> DownloadMasterFiles(MasterVersionInfo info,
                           std::function<void(const std::string& json, const std::string& fileName)> apply,
                           CancellationToken token);

}  // namespace framework
