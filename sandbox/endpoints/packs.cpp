#include "sandbox/shop/packs.h"

#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/networking/endpoints/shop.h"
#include "sandbox/master_data.h"
#include "sandbox/payments.h"
#include "sandbox/possessions.h"
#include "sandbox/shop/store.h"

using namespace sandbox;
using namespace engine_core::master_data;

namespace {

[[noreturn]] void RefuseReceipt() {
    throw Refusal{{"購入を確認できませんでした。", "The purchase couldn't be confirmed."}, ErrorCode::NoSuchPurchase};
}

// Receipts whose packs have been given. Each counts once, even if the game or the server is killed in between.
struct UsedReceipts {
    List<std::string> usedTransactions;
};
RECORD(UsedReceipts, usedTransactions)
PLAYER_PART(UsedReceipts, "used_receipts")

int64_t PriceOf(int64_t mBillingRewardId) {
    auto reward = Table<BillingRewardMasterContainer>().FindData(mBillingRewardId);
    return reward ? reward->price : -1;
}

}  // namespace

ANSWER(ShopGetBillingRewardBonusList) {
    reply.billingRewardBonusList = PacksFor(call);
    reply.freeBillingRewardBonusCount = FreePackCount(call);
}

// Checks that the pack is on sale before the player pays. After that only the receipt counts.
ANSWER(ShopSelectBillingReward) {
    const Pack& pack = PackOnSale(call, post.mBillingRewardBonusId, post.mBillingRewardId);
    CheckPayment(call, PriceOf(pack.mBillingRewardId));
}

ANSWER(ShopBuyBillingReward) {
    const StorePurchase* purchase = CheckReceipt(call, post.receipt);
    if (!purchase) RefuseReceipt();
    auto reward = Table<BillingRewardMasterContainer>().FindFirst(
        [&](const auto& row) { return row.googleProductKey == purchase->productKey; });
    const Pack* pack = reward ? FindPack(reward->id) : nullptr;
    if (!pack) RefuseReceipt();
    if (call.player->Get<UsedReceipts>().usedTransactions.Contains(purchase->transactionId)) {
        reply.monthPayment = CountPayment(call, 0);
        return;
    }
    call.player->Edit<UsedReceipts>().usedTransactions.Add(purchase->transactionId);
    reply.monthPayment = CountPayment(call, reward->price);
    GivePack(call, *pack);
}

ANSWER(ShopBuyFreeBillingReward) {
    const Pack& pack = PackOnSale(call, post.mBillingRewardBonusId, post.mBillingRewardId);
    if (PriceOf(pack.mBillingRewardId) != 0) RefusePack();
    GivePack(call, pack);
}

ANSWER(ShopExchangeBillingReward) {
    const Pack& pack = PackOnSale(call, post.mBillingRewardBonusId, post.mBillingRewardId);
    auto offer = Table<BillingRewardAlternativePointMasterContainer>().FindData(post.mBillingRewardAlternativePointId);
    if (!offer || offer->mBillingRewardId != pack.mBillingRewardId ||
        !Period{offer->startAt, offer->endAt}.Contains(call.now)) {
        RefusePack();
    }
    AddPoints(call, offer->mPointId, -offer->value);
    GivePack(call, pack);
}
