#pragma once

#include "engine_core/common_data/shop/purchase_type.h"
#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"
#include "platform/services/store_service.h"

namespace engine_core::services {

using common_data::PurchaseType;

// Thrown if a purchase can't be continued. The message is for the player.
class PurchaseException : public InvalidOperationError {
public:
    using InvalidOperationError::InvalidOperationError;
};

// Buys a pack. No value if the player has it now; otherwise the reason from the store. Throws a `PurchaseException`, or
// the error of a request.
Task<Optional<StoreFailureReason>> BuyAsync(int64_t billingRewardMId, int64_t packMId, PurchaseType type,
                                            CancellationToken token);
// Delivers earlier purchases that were paid for. Returns the store's ids of those that have arrived. If some have
// failed, the player has been told.
Task<List<std::string>> ResolvePendingProductsAsync(CancellationToken token);

// Connects the game with the store.
class PurchaseManager : public Singleton<PurchaseManager> {
public:
    // Opens the store. Throws a `PurchaseException` if it doesn't open within five seconds. The next call continues to
    // wait, or starts it again after a failure.
    Task<> InitializeAsync(CancellationToken token);
    bool IsInitialized() const { return state == State::Initialized; }

    // Lets the player pay in the store, and delivers the purchase.
    Task<Optional<StoreFailureReason>> BuyInStoreAsync(int64_t billingRewardMId, int64_t packMId,
                                                       CancellationToken token);
    Task<List<std::string>> ResolvePendingAsync(CancellationToken token);

private:
    enum class State { None, Initializing, Initialized, InitializeFailed };
    struct Listener;
    // The purchase for which somebody is waiting. It is removed when nobody waits any more.
    struct Order : Object {
        std::string applicationId;
        Optional<StoreProduct> paid;
        Optional<StoreFailureReason> failure;
    };

    // Requests the purchase from the server. Only then tells the store that it has been delivered.
    Task<> DeliverAsync(StoreProduct product, CancellationToken token);

    State state = State::None;
    int64_t playerId = 0;  // the player to whom the store's purchases belong
    Ref<Listener> listener;
    Link<Order> order;
    // Purchases that are paid for but not delivered. Each stays in the store until it is delivered.
    List<StoreProduct> pending = List<StoreProduct>::Empty();
};

}  // namespace engine_core::services
