#pragma once

#include "platform/record.h"

// The messages between the store and the devices that buy there. Receipts are signed; nobody logs them.
namespace sandbox {

struct StoreRequest {
    std::string account;
    std::string productKey;
    std::string receipt;
    int64_t playerId = 0;
    bool paysLater = false;
    std::string orderId;  // chosen by the device: an order that comes twice is sold once
};
RECORD(StoreRequest, account, productKey, receipt, playerId, paysLater, orderId)

struct StoreOffer {
    std::string productKey;
    int64_t yen = 0;
};
RECORD(StoreOffer, productKey, yen)

struct StoreReceipt {
    std::string productKey;
    std::string transactionId;
    std::string receipt;  // empty until it is paid
    std::string orderId;
};
RECORD(StoreReceipt, productKey, transactionId, receipt, orderId)

struct StoreReply {
    platform::List<StoreOffer> offers;
    platform::List<StoreReceipt> purchases;  // those that nobody has confirmed, the newest last
};
RECORD(StoreReply, offers, purchases)

}  // namespace sandbox
