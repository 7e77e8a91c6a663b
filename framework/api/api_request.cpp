#include "framework/api/api_request.h"

namespace framework {

std::string APIRequestBase::CreateRawPostData() const {
    std::string json = WriteJson(PostEnvelope{rootPostData, {PostJson()}});
    return isEncrypt ? WriteJson(EncryptJson(json, encryptKey)) : json;
}

void APIRequestBase::OnReceivedData(std::string_view json) {
    ReadJson(responseType, NewResponseRecord(), json, apiName);
    OnAPIReceived();
}

}  // namespace framework
