#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/master_data_pack.h"

namespace engine_core::networking {

struct MasterDownloadCheckAPIPost : AppAPIPostBase {
    int64_t currentMasterVer = 0;
};
RECORD_DERIVED(MasterDownloadCheckAPIPost, AppAPIPostBase, currentMasterVer)
struct MasterDownloadCheckAPIResponse : AppAPIResponseBase {
    int64_t serverMasterVer = 0;
    List<std::string> tableNames;
    int64_t size = 0;
};
RECORD_DERIVED(MasterDownloadCheckAPIResponse, AppAPIResponseBase, serverMasterVer, tableNames, size)
ENDPOINT(MasterDownloadCheck, "master-download/check")

struct MasterDownloadCheckFileAPIPost : AppAPIPostBase {
    int64_t currentMasterVer = 0;
};
RECORD_DERIVED(MasterDownloadCheckFileAPIPost, AppAPIPostBase, currentMasterVer)
struct MasterDownloadCheckFileAPIResponse : AppAPIResponseBase {
    int64_t serverMasterVer = 0;
    int64_t size = 0;
    std::string cdnPath;
    List<std::string> fileList;
};
RECORD_DERIVED(MasterDownloadCheckFileAPIResponse, AppAPIResponseBase, serverMasterVer, size, cdnPath, fileList)
ENDPOINT(MasterDownloadCheckFile, "master-download/checkFile")

struct MasterDownloadCheckLangFileAPIPost : AppAPIPostBase {
    int64_t currentMasterVer = 0;
};
RECORD_DERIVED(MasterDownloadCheckLangFileAPIPost, AppAPIPostBase, currentMasterVer)
struct MasterDownloadCheckLangFileAPIResponse : AppAPIResponseBase {
    int64_t serverMasterVer = 0;
    int64_t size = 0;
    std::string cdnPath;
    List<std::string> fileList;
};
RECORD_DERIVED(MasterDownloadCheckLangFileAPIResponse, AppAPIResponseBase, serverMasterVer, size, cdnPath, fileList)
ENDPOINT(MasterDownloadCheckLangFile, "master-download/checkLangFile")

struct MasterDownloadExecuteAPIPost : AppAPIPostBase {
    int64_t currentMasterVer = 0;
};
RECORD_DERIVED(MasterDownloadExecuteAPIPost, AppAPIPostBase, currentMasterVer)
struct MasterDownloadExecuteAPIResponse : AppAPIResponseBase {
    int64_t serverMasterVer = 0;
    List<NativeMasterMasterDataPack> masterDataPackList;
};
RECORD_DERIVED(MasterDownloadExecuteAPIResponse, AppAPIResponseBase, serverMasterVer, masterDataPackList)
ENDPOINT(MasterDownloadExecute, "master-download/execute")

}  // namespace engine_core::networking
