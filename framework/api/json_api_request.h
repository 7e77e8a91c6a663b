#pragma once

#include "framework/api/api_request.h"
#include "platform/data/json.h"

namespace framework {

// A call with known records for its post and reply.
template <class PostType, class ResponseType>
class JsonAPIRequest : public APIRequestBase {
public:
    explicit JsonAPIRequest(std::string_view apiName) : APIRequestBase(apiName) {}

    void SetPostData(PostType data) { postData = std::move(data); }
    const PostType& GetPostData() const { return postData; }
    // The reply. Until it has arrived, it has its default values.
    ResponseType& GetResponseData() { return responseData; }

    std::string PostJson() const override { return WriteJson(postData); }

protected:
    void ReadResponse(std::string_view json) override { responseData = ReadJson<ResponseType>(json, ApiName()); }

private:
    PostType postData;
    ResponseType responseData;
};

}  // namespace framework
