/*
 * Sells packs through the store, for points or for free, and has the server deliver what was paid
 * for. A store purchase opens the store, announces the choice to the server, starts the payment
 * and waits until the Listener writes a result into the current order. DeliverAsync then sends the
 * receipt to the server and confirms the purchase to the store, in that order. Paid products that
 * no order awaits, or whose delivery failed without a refusal, gather in `pending`, which
 * ResolvePendingAsync works off later.
 */
#include "engine_core/services/purchase_manager.h"

#include "engine_core/common_data/shop/billing_reward_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/services/adjust_manager.h"
#include "framework/api/api_exception.h"
#include "platform/loop/frame_loop.h"

namespace engine_core::services {

using namespace networking;
using common_data::BillingRewardData;

namespace {

constexpr double TimeoutSecond = 5;
// Codes from this one on mean that the server has refused the purchase. Lower ones are errors of the server itself.
constexpr int64_t FirstRefusal = 2000;

// The first value of each item is the appProductId as text. BuyInStoreAsync builds the same text
// to find the product, so both must keep the same form.
List<StoreService::Item> ItemsOfThisStore() {
    constexpr int64_t Google = 2;
    auto items = List<StoreService::Item>::Empty();
    for (const auto& row : Tables().BillingRewardMaster().Values()) {
        if (row.storeType == Google && !row.googleProductKey.empty())
            items.Add({std::to_string(row.appProductId), row.googleProductKey});
    }
    return items;
}

}  // namespace

// Turns the store's callbacks into changes of the manager's state, order and pending list. The
// coroutines of the manager poll these fields, so nothing is awaited or thrown here.
struct PurchaseManager::Listener final : Object, StoreListener {
    explicit Listener(PurchaseManager& manager) : manager(manager) {}
    void OnStoreReady(const List<StoreProduct>&) override { manager.state = State::Initialized; }
    void OnStoreFailed(StoreInitFailureReason, const std::string& text) override {
        Log::Warning("The store can't be opened: " + text);
        manager.state = State::InitializeFailed;
    }
    // A product that nobody is waiting for belongs to an earlier purchase.
    void OnPurchased(const StoreProduct& product) override {
        // The server needs the receipt to deliver, so a purchase without one is treated as failed.
        if (product.receipt.empty()) {
            OnPurchaseFailed(product, StoreFailureReason::Unknown);
        } else if (IsAwaited(product)) {
            // Ends the wait in BuyInStoreAsync, which then delivers the product itself. It
            // therefore must not enter `pending` as well.
            manager.order->paid = product;
        } else if (!manager.pending.Any(&StoreProduct::transactionId, product.transactionId)) {
            // The transaction id keeps a purchase that is reported twice from being listed twice.
            manager.pending.Add(product);
        }
    }
    void OnPurchaseFailed(const StoreProduct& product, StoreFailureReason reason) override {
        if (IsAwaited(product)) manager.order->failure = reason;
    }
    // An order accepts one result only. Once it is paid or failed, a further purchase of the same
    // product goes to `pending` instead of overwriting the first.
    bool IsAwaited(const StoreProduct& product) const {
        const auto& order = manager.order;
        return order && !order->paid && !order->failure && order->applicationId == product.applicationId;
    }

    PurchaseManager& manager;
};

Task<> PurchaseManager::InitializeAsync(CancellationToken token) {
    // If another player has logged in, he must not get the purchases of the last one.
    const int64_t id = User().ProfileData().UMasterId();
    const bool isOther = std::exchange(playerId, id) != id;
    if (state == State::Initialized && !isOther) co_return;
    // A call for the same player while the store is still opening skips the start and only joins
    // the wait. After a failure, or for another player, everything starts afresh.
    if (state != State::Initializing || isOther) {
        state = State::Initializing;
        pending.Clear();
        listener = New<Listener>(*this);
        StoreService::Instance().Start(ItemsOfThisStore(), listener);
    }
    double start = Clock::RealTime();
    // Running out of time leaves the state at Initializing, so a late OnStoreReady still counts
    // and a later call can succeed without a new start.
    co_await WaitUntil([&] { return state != State::Initializing || Clock::RealTime() - start > TimeoutSecond; },
                       token);
    if (state == State::Initialized) co_return;
    if (state == State::Initializing) Log::Warning("The store doesn't open in time");
    throw PurchaseException(Texts().ModalTitleAndMessage().ErrorAvailableProductMessage());
}

Task<Optional<StoreFailureReason>> PurchaseManager::BuyInStoreAsync(int64_t billingRewardMId, int64_t packMId,
                                                                    CancellationToken token) {
    co_await InitializeAsync(token);
    // Only one purchase is possible at a time, because the store doesn't tell to which purchase a delivery belongs.
    if (order) co_return StoreFailureReason::ExistingPurchasePending;
    std::string id = std::to_string(BillingRewardData(billingRewardMId).Row().appProductId);
    auto product = StoreService::Instance().Find(id);
    if (!product || !product->isAvailable)
        throw PurchaseException(Texts().ModalTitleAndMessage().ErrorAvailableProductMessage());

    // This reference keeps the order alive while the coroutine runs, and `order` is only a link to
    // it. Returning, throwing or being cancelled thus frees the place for the next purchase
    // without a reset.
    auto own = New<Order>();
    own->applicationId = id;
    // Set before the first wait that follows the check above, so a second call during the request
    // already finds the order and is turned away.
    order = own;
    // The delivery request sends only the receipt and the product key, so the chosen reward and
    // bonus must reach the server here. If this throws, the store is never asked for money.
    co_await ShopSelectBillingRewardAPI::ConnectAsync(
        {.mBillingRewardId = billingRewardMId, .mBillingRewardBonusId = packMId}, token);
    StoreService::Instance().Buy(id);
    co_await WaitUntil([&] { return own->paid || own->failure; }, token);
    if (own->failure) co_return own->failure;
    co_await DeliverAsync(*own->paid, token);
    co_return {};
}

Task<> PurchaseManager::DeliverAsync(StoreProduct product, CancellationToken token) {
    try {
        co_await ShopBuyBillingRewardAPI::ConnectAsync({.receipt = product.receipt, .productKey = product.storeId},
                                                       token);
    } catch (const APIException& error) {
        // If the server refuses a purchase, it stays in the store. It is ignored until the game is started again, so
        // that it doesn't block others.
        bool isRefused = error.result == APIResultCode::APIError && error.errorParam >= FirstRefusal;
        // An error parameter of 2000 is a refusal and isn't listed, whereas 1999 or a failure of
        // another kind puts the product back for a later attempt.
        if (!isRefused) pending.Add(product);
        throw;
    }
    StoreService::Instance().Confirm(product);
    common_data::UserPaymentData& payment = User().PaymentData();
    // Must be read before the update below, or no purchase would be reported as the first.
    bool isFirst = !payment.IsPaid();
    payment.UpdateIsPaidValue(true);
    AdjustManager::Instance().TrackEventWhenPurchased(product.storeId, isFirst);
}

Task<List<std::string>> PurchaseManager::ResolvePendingAsync(CancellationToken token) {
    co_await InitializeAsync(token);
    co_await StoreService::Instance().Settle(token);
    auto arrived = List<std::string>::Empty();
    // If a purchase is put back into the list, there was no connection. The others would fail for the same reason.
    for (int32_t left = pending.Count(); left > 0 && !pending.IsEmpty(); --left) {
        StoreProduct product = pending[0];
        // Taken out before the delivery, because DeliverAsync adds the product again if it may be
        // retried. With three products and a failed connection at the second, the first arrives,
        // the second moves to the end, the third isn't tried, and one id is returned.
        pending.RemoveAt(0);
        try {
            co_await DeliverAsync(product, token);
            arrived.Add(product.storeId);
        } catch (const APIException&) {
            if (token.IsCancelled()) throw;
            // A refused product isn't in the list any more, so the loop goes on to the next one.
            bool waitsAgain = pending.Any(&StoreProduct::transactionId, product.transactionId);
            if (waitsAgain) break;
        }
    }
    co_return arrived;
}

// Chooses the request by the type of payment. A free reward of type Price bypasses the store and
// needs no receipt; the other types exchange points and throw if the reward has no such offer.
Task<Optional<StoreFailureReason>> BuyAsync(int64_t billingRewardMId, int64_t packMId, PurchaseType type,
                                            CancellationToken token) {
    BillingRewardData reward(billingRewardMId);
    if (type == PurchaseType::Price) {
        if (!reward.IsFree())
            co_return co_await PurchaseManager::Instance().BuyInStoreAsync(billingRewardMId, packMId, token);
        co_await ShopBuyFreeBillingRewardAPI::ConnectAsync(
            {.mBillingRewardId = billingRewardMId, .mBillingRewardBonusId = packMId}, token);
        co_return {};
    }
    auto offer = type == PurchaseType::ExternalPayment ? reward.WebPointOffer() : reward.PointOffer();
    if (!offer) throw PurchaseException(Texts().ModalTitleAndMessage().ErrorAvailableProductMessage());
    co_await ShopExchangeBillingRewardAPI::ConnectAsync({.mBillingRewardId = billingRewardMId,
                                                         .mBillingRewardBonusId = packMId,
                                                         .mBillingRewardAlternativePointId = offer->id},
                                                        token);
    co_return {};
}

Task<List<std::string>> ResolvePendingProductsAsync(CancellationToken token) {
    return PurchaseManager::Instance().ResolvePendingAsync(std::move(token));
}

}  // namespace engine_core::services
