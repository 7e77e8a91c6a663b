#include "engine_core/networking/bulk_api.h"

#include "engine_core/networking/app_api_request.h"
#include "engine_core/networking/prepared_replies.h"
#include "framework/api/api_manager.h"

namespace engine_core::networking {

Ref<APIRequestBase> BulkAPIRequest::FindRequestByApiName(const std::string& apiName) const {
    auto* found = apiRequestList.Find(&framework::APIRequestBase::ApiName, apiName);
    return found ? *found : nullptr;
}

std::string BulkAPIRequest::PostJson() const {
    BulkAPIPost post;
    for (const auto& request : apiRequestList) post.requestList.Add({request->ApiName(), {request->PostJson()}});
    return WriteJson(post);
}

void BulkAPIRequest::OnAPIReceived() {
    for (const BulkAPIResponseParam& response : GetResponseData().responseList) {
        Ref<APIRequestBase> request = FindRequestByApiName(response.apiName);
        if (!request) continue;
        RootResponseData header{.code = response.code, .dateTime = RootResponse().dateTime};
        APIManager::Instance().ReceivedDataProcess(*request, std::move(header), response.data.text);
    }
    ApplyCommonPart(RootResponse(), GetResponseData());
}

Task<BulkAPIResponse> BulkAPI::ConnectAsync(List<Ref<APIRequestBase>> requestList, CancellationToken token) {
    auto bulk = New<BulkAPIRequest>();
    for (const auto& request : requestList) {
        if (PreparedReplies::AreFor(request->ApiName())) {
            co_await Cast<AppAPIRequestBase>(request)->Connect(token);
        } else {
            bulk->AddRequest(request);
        }
    }
    if (bulk->IsEmpty()) co_return {};
    co_await APIManager::Instance().Connect(bulk, token);
    token.ThrowIfCancelled();
    co_return std::move(bulk->GetResponseData());
}

}  // namespace engine_core::networking
