#pragma once

#include <typeinfo>

#include "engine_core/networking/app_api_records.h"
#include "framework/api/json_api_request.h"
#include "platform/data/json_text.h"

namespace engine_core::networking {

struct BulkAPIPostParam {
    std::string apiName;
    JsonText param;
};
RECORD(BulkAPIPostParam, apiName, param)
struct BulkAPIPost : AppAPIPostBase {
    List<BulkAPIPostParam> requestList;
    int32_t ignoreError = 0;
};
RECORD_DERIVED(BulkAPIPost, AppAPIPostBase, requestList, ignoreError)

struct BulkAPIResponseParam {
    int32_t code = 0;
    std::string apiName;
    JsonText data;
};
RECORD(BulkAPIResponseParam, code, apiName, data)
struct BulkAPIResponse : AppAPIResponseBase {
    List<BulkAPIResponseParam> responseList;
};
RECORD_DERIVED(BulkAPIResponse, AppAPIResponseBase, responseList)

// Sends several requests together. Each of them gets its reply and applies it as if it had been sent by itself.
class BulkAPIRequest final : public JsonAPIRequest<BulkAPIPost, BulkAPIResponse> {
public:
    BulkAPIRequest() : JsonAPIRequest("bulk/index") {}

    void AddRequest(Ref<APIRequestBase> request) { apiRequestList.Add(std::move(request)); }
    bool IsEmpty() const { return apiRequestList.IsEmpty(); }
    void RemoveRequest(const Ref<APIRequestBase>& request) { apiRequestList.Remove(request); }
    // Null if there is no such request.
    Ref<APIRequestBase> FindRequestByApiName(const std::string& apiName) const;
    template <class T>
    Ref<T> FindRequestByType() const {
        auto* found = apiRequestList.Find([](const auto& request) {
            const APIRequestBase& object = *request;
            return typeid(object) == typeid(T);
        });
        return found ? As<T>(*found) : Ref<T>();
    }

    std::string PostJson() const override;

private:
    void OnAPIReceived() override;

    List<Ref<APIRequestBase>> apiRequestList;
};

struct BulkAPI {
    // If one of the requests fails, the whole call fails, and the requests after it get no reply. Requests with a
    // prepared reply aren't sent.
    static Task<BulkAPIResponse> ConnectAsync(List<Ref<APIRequestBase>> requestList, CancellationToken token);
};

}  // namespace engine_core::networking
