#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct TranslateTranslateCallApiAPIPost : AppAPIPostBase {
    std::string text;
    int64_t id = 0;
};
RECORD_DERIVED(TranslateTranslateCallApiAPIPost, AppAPIPostBase, text, id)
struct TranslateTranslateCallApiAPIResponse : AppAPIResponseBase {
    std::string translateText;
};
RECORD_DERIVED(TranslateTranslateCallApiAPIResponse, AppAPIResponseBase, translateText)
ENDPOINT(TranslateTranslateCallApi, "translate/translateCallApi")

}  // namespace engine_core::networking
