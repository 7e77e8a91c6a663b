#include "framework/master_data/master_download.h"

#include "framework/api/api_manager.h"
#include "framework/api/http_connector.h"
#include "framework/master_data/master_exception.h"
#include "platform/data/gzip.h"
#include "platform/tasks/thread_pool.h"

namespace framework {

namespace {

Task<std::string> Download(std::string url) {
    auto connector = New<HTTPConnector>(std::move(url));
    connector->timeoutSecond = APIManager::Instance().Setting().timeoutSecond;
    HTTPResponseData response = co_await connector->Connect();
    if (response.result != HTTPResult::Success || response.statusCode != 200) {
        throw MasterException("[Master] download Master file Error");
    }
    co_return std::move(response.data);
}

}  // namespace

Task<> DownloadMasterFiles(MasterVersionInfo info,
                           std::function<void(const std::string& json, const std::string& fileName)> apply,
                           CancellationToken token) {
    for (const std::string& name : info.fileList) {
        token.ThrowIfCancelled();
        std::string file = co_await Download(info.cdnPath + name);
        try {
            co_await RunOnPool([apply, name, file = std::move(file)] { apply(DecompressGzip(file), name); });
        } catch (const std::exception& failure) {
            throw MasterException("[Master] Master update Error : " + std::string(failure.what()));
        }
    }
}

}  // namespace framework
