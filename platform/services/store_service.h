#pragma once

#include "platform/data/decimal.h"
#include "platform/list.h"
#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

enum class StoreInitFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown };

enum class StoreFailureReason {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
    NoAnswer,  // it may have been paid: see `Settle`
};

struct StoreProduct {
    std::string applicationId;  // the game's id of the product
    std::string storeId;  // the store's
    std::string priceText;  // as players of this country read it
    Decimal price;
    bool isAvailable = false;
    // Of a purchase that was paid. Never log the receipt.
    std::string transactionId;
    std::string receipt;
};

// Told what happens in the store.
class StoreListener {
public:
    virtual ~StoreListener() = default;
    virtual void OnStoreReady(const List<StoreProduct>& products) = 0;
    virtual void OnStoreFailed(StoreInitFailureReason reason, const std::string& text) = 0;
    // Paid. Until it is confirmed it stays open, and is delivered again at the next start.
    virtual void OnPurchased(const StoreProduct& product) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& product, StoreFailureReason reason) = 0;
};

// The device's shop for real money.
class StoreService : public Service<StoreService> {
public:
    struct Item {
        std::string applicationId;
        std::string storeId;
    };

    // The base of the store; it comes first.
    virtual Task<> StartOnlineServices(CancellationToken token = {}) = 0;
    // One answer, ready or failed; then the purchases that are still open. The store doesn't keep its listener.
    virtual void Start(List<Item> items, Ref<StoreListener> listener) = 0;

    // By the game's id; none before the store is ready.
    virtual Optional<StoreProduct> Find(const std::string& applicationId) const = 0;
    // One answer, purchased or failed. An invalid operation before the store is ready, as is `Confirm`.
    virtual void Buy(const std::string& applicationId) = 0;
    virtual void Confirm(const StoreProduct& product) = 0;
    // Finds out what became of purchases whose answers got lost. What was paid has been delivered when this ends, and
    // the others never will be; those that the store still says nothing about can't be bought again.
    virtual Task<> Settle(CancellationToken token = {}) = 0;
    // The player has chosen to pay later, outside of the game.
    virtual bool IsDeferred(const StoreProduct& product) const = 0;

    // Of the player's store account, like "JP".
    virtual Task<std::string> Country(CancellationToken token = {}) = 0;

    static Ref<StoreService> MakeStandIn();
};

// Always ready; every purchase succeeds unless told otherwise. Open purchases are kept in a file.
class LocalStore final : public StoreService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    Optional<StoreFailureReason> failure;  // of every purchase
    bool defersPayments = false;  // purchases fail as pending until `PayDeferred`
    std::string country = "JP";
    std::map<std::string, int32_t> prices;  // in yen, by the store's id; 160 where none is given

    // The player has paid, outside of the game, what was deferred.
    void PayDeferred();

    Task<> StartOnlineServices(CancellationToken token = {}) override;
    void Start(List<Item> items, Ref<StoreListener> listener) override;
    Optional<StoreProduct> Find(const std::string& applicationId) const override;
    void Buy(const std::string& applicationId) override;
    void Confirm(const StoreProduct& product) override;
    Task<> Settle(CancellationToken token = {}) override;
    bool IsDeferred(const StoreProduct& product) const override;
    Task<std::string> Country(CancellationToken token = {}) override;

private:
    Task<> AnswerStart(List<Item> items);
    Task<> AnswerBuy(StoreProduct product);
    void Deliver(StoreProduct product);
    StoreProduct MakeProduct(const Item& item) const;
    void CheckReady() const;

    Link<StoreListener> listener;
    bool isReady = false;
    List<StoreProduct> products;
    List<StoreProduct> deferred;
};

}  // namespace platform
