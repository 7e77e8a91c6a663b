#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/results.h"

namespace engine_core::networking {

// Lets the server play a match with its own battle logic, as a test.
struct DummyLambdaBattleLogicAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DummyLambdaBattleLogicAPIPost, AppAPIPostBase)
struct DummyLambdaBattleLogicAPIResponse : AppAPIResponseBase {
    LambdaResult result;
    LambdaSummary summary;
};
RECORD_DERIVED(DummyLambdaBattleLogicAPIResponse, AppAPIResponseBase, result, summary)
ENDPOINT(DummyLambdaBattleLogic, "dummy/lambdaBattleLogic")

}  // namespace engine_core::networking
