/*
 * Trades a token for a one-time token: the post sends the first in token, and the response brings
 * the second in oneTimeToken, next to the fields of the common bases.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct WebAccountGenerateOneTimeTokenAPIPost : AppAPIPostBase {
    std::string token;
};
RECORD_DERIVED(WebAccountGenerateOneTimeTokenAPIPost, AppAPIPostBase, token)
struct WebAccountGenerateOneTimeTokenAPIResponse : AppAPIResponseBase {
    std::string oneTimeToken;
};
RECORD_DERIVED(WebAccountGenerateOneTimeTokenAPIResponse, AppAPIResponseBase, oneTimeToken)
ENDPOINT(WebAccountGenerateOneTimeToken, "web-account/generateOneTimeToken")

}  // namespace engine_core::networking
