#include "framework/api/api_request.h"

#include "framework/api/envelope.h"

namespace framework {

std::string APIRequestBase::CreateRawPostData() const {
    std::string json = WriteJson(PostEnvelope{rootPostData, {PostJson()}});
    return isEncrypt ? WriteJson(EncryptJson(json, encryptKey)) : json;
}

void APIRequestBase::OnReceivedData(std::string_view json) {
    ReadResponse(json);
    OnAPIReceived();
}

}  // namespace framework
