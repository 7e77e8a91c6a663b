#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/results.h"

namespace engine_core::networking {

// Has the server's battle logic play a match, to try it out.
struct DummyLambdaBattleLogicAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DummyLambdaBattleLogicAPIPost, AppAPIPostBase)
struct DummyLambdaBattleLogicAPIResponse : AppAPIResponseBase {
    LambdaResult result;
    LambdaSummary summary;
};
RECORD_DERIVED(DummyLambdaBattleLogicAPIResponse, AppAPIResponseBase, result, summary)
ENDPOINT(DummyLambdaBattleLogic, "dummy/lambdaBattleLogic")

}  // namespace engine_core::networking
