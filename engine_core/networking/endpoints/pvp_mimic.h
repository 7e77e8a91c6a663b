#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/colosseum/decks.h"

namespace engine_core::networking {

struct PvpMimicGetBattleDataAPIPost : AppAPIPostBase {
    int64_t opponentUMasterId = 0;
};
RECORD_DERIVED(PvpMimicGetBattleDataAPIPost, AppAPIPostBase, opponentUMasterId)
struct PvpMimicGetBattleDataAPIResponse : AppAPIResponseBase {
    BattleV2ClientData clientData;
};
RECORD_DERIVED(PvpMimicGetBattleDataAPIResponse, AppAPIResponseBase, clientData)
ENDPOINT(PvpMimicGetBattleData, "pvp-mimic/getBattleData")

struct PvpMimicGetPreparationDetailAPIPost : AppAPIPostBase {
    int64_t opponentUMasterId = 0;
};
RECORD_DERIVED(PvpMimicGetPreparationDetailAPIPost, AppAPIPostBase, opponentUMasterId)
struct PvpMimicGetPreparationDetailAPIResponse : AppAPIResponseBase {
    ColosseumDeck deck;
};
RECORD_DERIVED(PvpMimicGetPreparationDetailAPIResponse, AppAPIResponseBase, deck)
ENDPOINT(PvpMimicGetPreparationDetail, "pvp-mimic/getPreparationDetail")

}  // namespace engine_core::networking
