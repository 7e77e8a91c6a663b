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
    NoAnswer,  // the purchase may have been paid; see `Settle`
};

struct StoreProduct {
    std::string applicationId;  // the game's id of the product
    std::string storeId;  // the store's id of the product
    std::string priceText;  // in the format of the player's country
    Decimal price;
    bool isAvailable = false;
    // Only set for a purchase that was paid. Never log the receipt.
    std::string transactionId;
    std::string receipt;
};

// Gets the store's events.
class StoreListener {
public:
    virtual ~StoreListener() = default;
    virtual void OnStoreReady(const List<StoreProduct>& products) = 0;
    virtual void OnStoreFailed(StoreInitFailureReason reason, const std::string& text) = 0;
    // Called when a purchase has been paid. Until it is confirmed, this is repeated each time the game starts.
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

    // Starts the services that the store needs. Call it first.
    virtual Task<> StartOnlineServices(CancellationToken token = {}) = 0;
    // Starts the store. The listener is told once whether that has succeeded, and then about purchases that are still
    // open. The store doesn't keep the listener alive.
    virtual void Start(List<Item> items, Ref<StoreListener> listener) = 0;

    // The product with the game's id. No value until the store is ready.
    virtual Optional<StoreProduct> Find(const std::string& applicationId) const = 0;
    // Buys a product. The listener is told once whether that has succeeded. Until the store is ready, `Buy` and
    // `Confirm` are invalid operations.
    virtual void Buy(const std::string& applicationId) = 0;
    virtual void Confirm(const StoreProduct& product) = 0;
    // Finds out the results of purchases whose answers were lost. When this returns, those that were paid have been
    // delivered. The others won't be paid any more, unless the store can't tell yet: these products can't be bought
    // again until it can.
    virtual Task<> Settle(CancellationToken token = {}) = 0;
    // Whether the player has chosen to pay later, outside of the game.
    virtual bool IsDeferred(const StoreProduct& product) const = 0;

    // The country of the player's store account, such as "JP".
    virtual Task<std::string> Country(CancellationToken token = {}) = 0;

    static Ref<StoreService> MakeStandIn();
};

// Is always ready. Every purchase succeeds, unless `failure` or `defersPayments` is set. Open purchases are kept in a
// file.
class LocalStore final : public StoreService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    Optional<StoreFailureReason> failure;  // the result of every purchase
    bool defersPayments = false;  // purchases fail as pending until `PayDeferred` is called
    std::string country = "JP";
    std::map<std::string, int32_t> prices;  // in yen, by the store's id; the price of all others is 160

    // Pays for everything that the player wanted to pay outside of the game.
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
