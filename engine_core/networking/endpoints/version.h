#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct VersionGetAppVerAPIPost : AppAPIPostBase {};
RECORD_DERIVED(VersionGetAppVerAPIPost, AppAPIPostBase)
struct VersionGetAppVerAPIResponse : AppAPIResponseBase {
    std::string minimum;
    std::string latest;
    std::string preview;
};
RECORD_DERIVED(VersionGetAppVerAPIResponse, AppAPIResponseBase, minimum, latest, preview)
ENDPOINT(VersionGetAppVer, "version/getAppVer")

struct VersionGetAssetVerAPIPost : AppAPIPostBase {};
RECORD_DERIVED(VersionGetAssetVerAPIPost, AppAPIPostBase)
struct VersionGetAssetVerAPIResponse : AppAPIResponseBase {
    int64_t assetVer = 0;
};
RECORD_DERIVED(VersionGetAssetVerAPIResponse, AppAPIResponseBase, assetVer)
ENDPOINT(VersionGetAssetVer, "version/getAssetVer")

struct VersionGetVariousVerAPIPost : AppAPIPostBase {
    int64_t currentMasterVer = 0;
};
RECORD_DERIVED(VersionGetVariousVerAPIPost, AppAPIPostBase, currentMasterVer)
struct VersionGetVariousVerAPIResponse : AppAPIResponseBase {
    int64_t assetVer = 0;
    int64_t serverMasterVer = 0;
    int64_t masterSize = 0;
    std::string cdnPath;
    List<std::string> masterFileList;
};
RECORD_DERIVED(VersionGetVariousVerAPIResponse, AppAPIResponseBase, assetVer, serverMasterVer, masterSize, cdnPath,
               masterFileList)
ENDPOINT(VersionGetVariousVer, "version/getVariousVer")

}  // namespace engine_core::networking
