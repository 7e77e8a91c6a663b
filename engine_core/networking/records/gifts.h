/*
 * Holds gifts in three states: received, waiting and locked. The prizes are a list in all three,
 * although the field is called prizeJson.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GiftReceived {
    ServerDate receivedAt;
    std::string message;
    List<PrizeJsonWrap> prizeJson;
};
RECORD(GiftReceived, receivedAt, message, prizeJson)

struct GiftUnreceived {
    int64_t uGiftBoxId = 0;
    ServerDate expireAt;
    // A stored flag. ExpireAtDateTime ignores it, so the flag and the date have to be checked
    // separately.
    bool isReceivable = false;
    std::string message;
    List<PrizeJsonWrap> prizeJson;

    // When the gift expires. Without a date it never does.
    DateTime ExpireAtDateTime() const { return expireAt.Or(DateTime::Max()); }
};
RECORD(GiftUnreceived, uGiftBoxId, expireAt, isReceivable, message, prizeJson)

struct GiftUnreceivedLockGift {
    int64_t uGiftBoxLockedId = 0;
    std::string message;
    List<PrizeJsonWrap> prizeJson;
    ServerDate openAt;
    // This record has no helper for a missing date, so the caller must choose the fallback.
    ServerDate expireAt;
    bool isReceivable = false;
};
RECORD(GiftUnreceivedLockGift, uGiftBoxLockedId, message, prizeJson, openAt, expireAt, isReceivable)

}  // namespace engine_core::networking
