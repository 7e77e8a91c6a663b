#pragma once

#include "platform/services/store_service.h"
#include "sandbox/shop/store_records.h"

namespace app {

using platform::CancellationToken;
using platform::List;
using platform::Optional;
using platform::Ref;
using platform::StoreListener;
using platform::StoreProduct;
using platform::Task;

struct StoreOrder {
    std::string id;
    std::string productKey;
};
RECORD(StoreOrder, id, productKey)

// Takes the place of a phone's store on this machine. The server at this address keeps the purchases, and takes no
// money.
class StandInStore final : public platform::StoreService {
public:
    explicit StandInStore(std::string serverAddress) : address(std::move(serverAddress)) {}

    Task<> StartOnlineServices(CancellationToken token = {}) override;
    void Start(List<Item> items, Ref<StoreListener> listener) override;
    Optional<StoreProduct> Find(const std::string& applicationId) const override;
    void Buy(const std::string& applicationId) override;
    void Confirm(const StoreProduct& product) override;
    Task<> Settle(CancellationToken token = {}) override;
    bool IsDeferred(const StoreProduct& product) const override;
    Task<std::string> Country(CancellationToken token = {}) override;

private:
    Task<> Open();
    Task<> DeliverOpen();
    Task<> Sell(StoreProduct product);
    Task<Optional<int32_t>> AskForMoney(StoreProduct product);
    Task<Optional<sandbox::StoreReply>> Order(sandbox::StoreRequest order);
    Task<> TellConfirmed(CancellationToken token = {});
    Task<> FetchPurchases(CancellationToken token = {});
    void Take(const sandbox::StoreReply& reply);
    void EndOrder(const std::string& id);
    // Asks the store. No value without an answer.
    Task<Optional<sandbox::StoreReply>> Ask(std::string what, sandbox::StoreRequest request,
                                            CancellationToken token = {});

    const std::string address;
    platform::Link<StoreListener> listener;
    List<Item> items = List<Item>::Empty();
    List<StoreProduct> products = List<StoreProduct>::Empty();
    List<std::string> delivered = List<std::string>::Empty();  // transactions that this run has reported to the game
    List<std::string> waiting = List<std::string>::Empty();  // products that are paid for outside of the game
    List<std::string> asking = List<std::string>::Empty();  // orders whose first answer is still awaited
    int64_t playerId = 0;  // whose purchases these are
    bool knowsPurchases = false;
    bool isReady = false;
    bool isWatching = false;
};

}  // namespace app
