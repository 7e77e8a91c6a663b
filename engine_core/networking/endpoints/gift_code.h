/*
 * Redeems gift codes by two routes: one names the player by friend code, the other sends the code
 * alone.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "framework/core/server_date.h"

namespace engine_core::networking {

struct GiftCodeUseAPIPost : AppAPIPostBase {
    // Needed only on this route; the in-game post has no such field.
    std::string friendCode;
    std::string giftCode;
};
RECORD_DERIVED(GiftCodeUseAPIPost, AppAPIPostBase, friendCode, giftCode)
struct GiftCodeUseAPIResponse : AppAPIResponseBase {
    // This route alone can report when a lock ends.
    ServerDate lockEndAt;
};
RECORD_DERIVED(GiftCodeUseAPIResponse, AppAPIResponseBase, lockEndAt)
ENDPOINT(GiftCodeUse, "gift-code/use")

struct GiftCodeUseInGameAPIPost : AppAPIPostBase {
    std::string giftCode;
};
RECORD_DERIVED(GiftCodeUseInGameAPIPost, AppAPIPostBase, giftCode)
struct GiftCodeUseInGameAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(GiftCodeUseInGameAPIResponse, AppAPIResponseBase)
ENDPOINT(GiftCodeUseInGame, "gift-code/useInGame")

}  // namespace engine_core::networking
