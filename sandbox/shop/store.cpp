#include "sandbox/shop/store.h"

#include "engine_core/master_data/economy/billing_rewards.h"
#include "platform/data/crypto.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace platform;
using engine_core::master_data::BillingRewardMasterContainer;

namespace {

constexpr int64_t ForThisStore = 2;
constexpr double MinutesToPayLater = 2;

std::string ReceiptOf(const StoreBook& book, const StorePurchase& purchase) {
    return purchase.transactionId + '.' +
           ToHex(
               HmacSha256(purchase.transactionId + ' ' + purchase.productKey + ' ' + std::to_string(purchase.playerId),
                          FromBase64(book.receiptKey)));
}

// Compares signatures in a time that doesn't tell how many letters were right.
bool IsSame(std::string_view a, std::string_view b) {
    return Sha256(a) == Sha256(b);
}

bool IsPaid(const StorePurchase& purchase, DateTime now) {
    return purchase.paidAt.Or(DateTime::Max()) <= now;
}

const StorePurchase* FindByReceipt(const StoreBook& book, std::string_view receipt) {
    std::string id(receipt.substr(0, receipt.find('.')));
    const StorePurchase* purchase = book.purchases.Find(&StorePurchase::transactionId, id);
    return purchase && IsSame(ReceiptOf(book, *purchase), receipt) ? purchase : nullptr;
}

const engine_core::master_data::BillingRewardMasterObject* ProductWith(std::string_view key) {
    return Table<BillingRewardMasterContainer>()
        .FindFirst([&](const auto& row) {
            return row.storeType == ForThisStore && row.price > 0 && row.googleProductKey == key;
        })
        .get();
}

std::string DigestOf(const StoreRequest& request) {
    return Players::DigestOf(request.account + ' ' + request.orderId);
}

bool MaySell(const StoreBook& book, const StoreRequest& request, const std::string& account) {
    bool isGivenUp = !request.orderId.empty() && book.ordersGivenUp.Contains(DigestOf(request));
    return !isGivenUp && !book.purchases.Any([&](const StorePurchase& each) {
        bool isSameOrder = !request.orderId.empty() && each.orderId == request.orderId;
        bool isOpen = !each.isConfirmed && each.playerId == request.playerId && each.productKey == request.productKey;
        return each.account == account && (isSameOrder || isOpen);
    });
}

}  // namespace

void StoreBook::Begin() {
    receiptKey = ToBase64(SecureBytes(32));
}

Optional<StoreReply> AskStore(Players& players, std::string_view what, const StoreRequest& request, DateTime now) {
    StoreReply reply;
    reply.offers = List<StoreOffer>::Empty();
    reply.purchases = List<StoreReceipt>::Empty();
    if (what == "products") {
        for (const auto& row : Table<BillingRewardMasterContainer>().Values()) {
            if (row.storeType == ForThisStore && row.price > 0) reply.offers.Add({row.googleProductKey, row.price});
        }
        return reply;
    }
    if (request.account.empty()) return {};
    World& world = players.TheWorld();
    const std::string account = Players::DigestOf(request.account);
    if (what == "buy") {
        if (!ProductWith(request.productKey)) return {};
    }
    if (what == "buy" && MaySell(world.Get<StoreBook>(), request, account)) {
        DateTime paidAt = request.paysLater ? now.AddMinutes(MinutesToPayLater) : now;
        world.Edit<StoreBook>().purchases.Add({.transactionId = NewGuid(),
                                               .productKey = request.productKey,
                                               .playerId = request.playerId,
                                               .account = account,
                                               .paidAt = framework::ServerDate(paidAt),
                                               .orderId = request.orderId});
    } else if (what == "settle") {
        if (request.orderId.empty()) return {};
        bool isKnown = world.Get<StoreBook>().purchases.Any(
            [&](const auto& each) { return each.account == account && each.orderId == request.orderId; });
        std::string order = DigestOf(request);
        if (!isKnown && !world.Get<StoreBook>().ordersGivenUp.Contains(order))
            world.Edit<StoreBook>().ordersGivenUp.Add(order);
    } else if (what == "confirm") {
        const StorePurchase* paid = FindByReceipt(world.Get<StoreBook>(), request.receipt);
        if (!paid || paid->account != account) return {};
        std::string id = paid->transactionId;
        world.Edit<StoreBook>().purchases.Find(&StorePurchase::transactionId, id)->isConfirmed = true;
    } else if (what != "buy" && what != "purchases") {
        return {};
    }
    const StoreBook& book = world.Get<StoreBook>();
    for (const StorePurchase& purchase : book.purchases) {
        bool isOwn = purchase.account == account && purchase.playerId == request.playerId;
        if (!isOwn || purchase.isConfirmed) continue;
        reply.purchases.Add({purchase.productKey, purchase.transactionId,
                             IsPaid(purchase, now) ? ReceiptOf(book, purchase) : std::string(), purchase.orderId});
    }
    return reply;
}

const StorePurchase* CheckReceipt(const Call& call, std::string_view receipt) {
    const StorePurchase* purchase = FindByReceipt(call.world.Get<StoreBook>(), receipt);
    bool isGood = purchase && purchase->playerId == call.player->Id() && IsPaid(*purchase, call.now);
    return isGood ? purchase : nullptr;
}

}  // namespace sandbox
