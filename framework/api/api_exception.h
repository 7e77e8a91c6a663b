#pragma once

#include "framework/framework.h"
#include "platform/record.h"

namespace framework {

class APIRequestBase;

ENUM(APIResultCode, None, Success, Cancel, TimeOut, NoneConnectNetwork,
     APIError,  // the server answered with a code that is no success
     HTTPError, UnknownError)

// The reason why a request has ended without a reply for its caller.
class APIException : public Error {
public:
    // `errorParam` is the server's code for an APIError.
    APIException(APIResultCode result, int64_t errorParam, Ref<APIRequestBase> request, const std::string& message,
                 std::source_location origin = std::source_location::current())
        : APIException(result, errorParam, std::move(request), message, message, origin) {}
    APIException(APIResultCode result, int64_t errorParam, Ref<APIRequestBase> request, const std::string& message,
                 std::string apiErrorMessage, std::source_location origin = std::source_location::current())
        : Error("[API] " + message, origin),
          result(result),
          errorParam(errorParam),
          request(std::move(request)),
          apiErrorMessage(std::move(apiErrorMessage)) {}

    APIResultCode result;
    int64_t errorParam;
    Ref<APIRequestBase> request;
    std::string apiErrorMessage;  // shown to the player
};

}  // namespace framework
