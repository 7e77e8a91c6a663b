#pragma once

#include "sandbox/call.h"
#include "sandbox/shop/store_records.h"
#include "sandbox/world.h"

// The store that takes the money, as the makers of phones have one. It knows products and receipts, nothing of packs.
namespace sandbox {

struct StorePurchase {
    std::string transactionId;
    std::string productKey;
    int64_t playerId = 0;
    std::string account;  // the digest of what the device names
    framework::ServerDate paidAt;  // in the future: he pays outside of the game
    bool isConfirmed = false;
    std::string orderId;
};
RECORD(StorePurchase, transactionId, productKey, playerId, account, paidAt, isConfirmed, orderId)

struct StoreBook {
    std::string receiptKey;  // of this store alone
    List<StorePurchase> purchases;
    List<std::string> ordersGivenUp;  // digests

    void Begin();
};
RECORD(StoreBook, receiptKey, purchases, ordersGivenUp)
WORLD_PART(StoreBook, "store")

// "products", "buy", "settle", "purchases" and "confirm". The first answers what is on sale, the others what
// of this player's is open. What is open can't be bought again. An order that has bought nothing by the time that it is
// settled never will. None for what the store doesn't do.
Optional<StoreReply> AskStore(Players& players, std::string_view what, const StoreRequest& request,
                              platform::DateTime now);
// None for a receipt that is forged, unpaid or somebody else's.
const StorePurchase* CheckReceipt(const Call& call, std::string_view receipt);

}  // namespace sandbox
