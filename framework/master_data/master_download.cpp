#include "framework/master_data/master_download.h"

#include "framework/api/api_manager.h"
#include "framework/api/http_connector.h"
#include "framework/master_data/master_exception.h"

namespace framework {

Task<std::string> DownloadMasterFile(std::string url) {
    auto connector = New<HTTPConnector>(std::move(url));
    connector->timeoutSecond = APIManager::Instance().Setting().timeoutSecond;
    HTTPResponseData response = co_await connector->Connect();
    if (response.result != HTTPResult::Success || response.statusCode != 200) {
        throw MasterException("[Master] download Master file Error");
    }
    co_return std::move(response.data);
}

}  // namespace framework
