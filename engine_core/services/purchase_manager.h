#pragma once

#include "engine_core/common_data/shop/purchase_type.h"
#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"
#include "platform/services/store_service.h"

namespace engine_core::services {

using common_data::PurchaseType;

// A purchase that can't go on. The message is for the player.
class PurchaseException : public InvalidOperationError {
public:
    using InvalidOperationError::InvalidOperationError;
};

// Buys a pack. No value if the player has it now, otherwise the store's reason. Throws a `PurchaseException`, or the
// error of a request.
Task<Optional<StoreFailureReason>> BuyAsync(int64_t billingRewardMId, int64_t packMId, PurchaseType type,
                                            CancellationToken token);
// Brings home what was paid before. Answers what has arrived, by the store's ids; failures have been told.
Task<List<std::string>> ResolvePendingProductsAsync(CancellationToken token);

// The store's door for the game.
class PurchaseManager : public Singleton<PurchaseManager> {
public:
    // Fails with a `PurchaseException` if the store doesn't open within five seconds. The next call waits for it again,
    // or starts it again if it has failed.
    Task<> InitializeAsync(CancellationToken token);
    bool IsInitialized() const { return state == State::Initialized; }

    // Paid in the store, and now the player's.
    Task<Optional<StoreFailureReason>> BuyInStoreAsync(int64_t billingRewardMId, int64_t packMId,
                                                       CancellationToken token);
    Task<List<std::string>> ResolvePendingAsync(CancellationToken token);

private:
    enum class State { None, Initializing, Initialized, InitializeFailed };
    struct Listener;
    // The purchase for which somebody is waiting. It ends with him.
    struct Order : Object {
        std::string applicationId;
        Optional<StoreProduct> paid;
        Optional<StoreFailureReason> failure;
    };

    // Asks the server for what was paid, and only then tells the store that it has been delivered.
    Task<> DeliverAsync(StoreProduct product, CancellationToken token);

    State state = State::None;
    int64_t playerId = 0;  // whose purchases the store tells
    Ref<Listener> listener;
    Link<Order> order;
    // Paid, but not delivered yet: each stays in the store until then.
    List<StoreProduct> pending = List<StoreProduct>::Empty();
};

}  // namespace engine_core::services
