#include "engine_core/networking/endpoints/master_download.h"

#include "engine_core/networking/endpoints/version.h"
#include "sandbox/call.h"
#include "sandbox/master_data.h"
#include "sandbox/static_files.h"

using namespace sandbox;

ANSWER_TO_ANYONE(MasterDownloadCheckFile) {
    const MasterData& data = MasterData::Get();
    reply.serverMasterVer = data.Version();
    reply.cdnPath = call.address + StaticFiles::MasterFolder;
    if (post.currentMasterVer == data.Version()) return;
    reply.size = static_cast<int64_t>(data.TablesFile().size());
    reply.fileList = {StaticFiles::TablesFileName()};
}

ANSWER_TO_ANYONE(MasterDownloadCheckLangFile) {
    const MasterData& data = MasterData::Get();
    reply.serverMasterVer = data.Version();
    reply.cdnPath = call.address + StaticFiles::MasterFolder;
    if (post.currentMasterVer == data.Version()) return;
    reply.size = static_cast<int64_t>(data.TextsFile(call.header.lang).size());
    reply.fileList = {StaticFiles::TextsFileName(call.header.lang)};
}

ANSWER_TO_ANYONE(VersionGetVariousVer) {
    const MasterData& data = MasterData::Get();
    reply.serverMasterVer = data.Version();
    reply.masterSize = static_cast<int64_t>(data.TablesFile().size());
    reply.cdnPath = call.address + StaticFiles::MasterFolder;
    reply.masterFileList = {StaticFiles::TablesFileName()};
}
