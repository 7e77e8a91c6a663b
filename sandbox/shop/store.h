#pragma once

#include "sandbox/call.h"
#include "sandbox/shop/store_records.h"
#include "sandbox/world.h"

// The store that takes the money, like those of the makers of phones. It knows products and receipts, but no packs.
namespace sandbox {

struct StorePurchase {
    std::string transactionId;
    std::string productKey;
    int64_t playerId = 0;
    std::string account;  // the digest of the account that the device names
    framework::ServerDate paidAt;  // in the future if he pays later, outside of the game
    bool isConfirmed = false;
    std::string orderId;
};
RECORD(StorePurchase, transactionId, productKey, playerId, account, paidAt, isConfirmed, orderId)

struct StoreBook {
    std::string receiptKey;  // the key that signs receipts, different in each store
    List<StorePurchase> purchases;
    List<std::string> ordersGivenUp;  // the digests of orders that will never buy anything

    void Begin();
};
RECORD(StoreBook, receiptKey, purchases, ordersGivenUp)
WORLD_PART(StoreBook, "store", StandsAlone)

// Answers a device that buys something. `what` is "products", "buy", "settle", "purchases" or "confirm". The first
// returns what is on sale, the others the player's open purchases. A product with an open purchase can't be bought
// again. An order that has bought nothing by the time it is settled never will. No value for any other word.
Optional<StoreReply> AskStore(Players& players, std::string_view what, const StoreRequest& request,
                              platform::DateTime now);
// The purchase that a receipt proves. Null if it is forged, unpaid or somebody else's.
const StorePurchase* CheckReceipt(const Call& call, std::string_view receipt);

}  // namespace sandbox
