#include "app/stand_in_store.h"

#include <fmt/format.h>

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/secrets.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/crypto.h"
#include "platform/data/format.h"
#include "platform/data/json.h"
#include "platform/data/read_limit.h"
#include "platform/data/text.h"
#include "platform/device/disk.h"
#include "platform/device/json_files.h"
#include "platform/log.h"
#include "platform/loop/frame_loop.h"
#include "platform/net/http.h"
#include "sandbox/local_text.h"

namespace app {

using namespace platform;
using namespace engine_core;
using engine_core::utilities::LanguageUtility;
using sandbox::LocalText;
using sandbox::StoreReceipt;
using sandbox::StoreReply;
using sandbox::StoreRequest;

namespace {

// The account of this device. It stays the same as long as the device's data exist. Its file has three copies of it,
// and the one found most often counts: with another account, purchases that have been paid for would never arrive.
std::string Account() {
    constexpr size_t GuidLength = 36;
    const std::string path = Files::Join(Files::PersistentFolder(), "services/store_account.txt");
    const auto text = ReadKeptFile<std::string>(path, Files::ReadText);
    std::map<std::string, int32_t> found;
    std::string account;
    for (const std::string& copy : Split(text, "\n")) {
        if (copy.size() != GuidLength) continue;
        ++found[copy];
        if (found[copy] > found[account]) account = copy;
    }
    if (account.empty()) {
        Log::Message("This device gets a new account in the store");
        account = NewGuid();
    }
    const std::string copies = fmt::format("{0}\n{0}\n{0}", account);
    if (text != copies) Disk::Replace(path, copies);
    return account;
}

// A list that is saved, so that the next run of the game can continue to tell the store what has arrived, and to ask
// for open orders.
template <class T>
class KeptList {
public:
    explicit KeptList(const std::string& name) : path(Files::Join(Files::PersistentFolder(), "services/" + name)) {}
    List<T> Read() const { return ReadKeptFile<List<T>>(path); }
    void Add(const T& entry) const {
        List<T> all = Read();
        all.Add(entry);
        Disk::Replace(path, WriteJson(all));
    }
    void RemoveAll(const std::function<bool(const T&)>& isMeant) const {
        List<T> all = Read();
        if (all.RemoveAll(isMeant) > 0) Disk::Replace(path, WriteJson(all));
    }

private:
    std::string path;
};
// Orders whose outcome is still unknown.
KeptList<StoreOrder> OpenOrders() {
    return KeptList<StoreOrder>("store_orders.json");
}
// Receipts of purchases that the player has received. The store may not know that yet.
KeptList<std::string> Confirmed() {
    return KeptList<std::string>("store_confirmed.json");
}

}  // namespace

Task<> StandInStore::StartOnlineServices(CancellationToken) {
    co_return;
}

void StandInStore::Start(List<Item> newItems, Ref<StoreListener> newListener) {
    if (!newListener) throw ArgumentNullError("listener");
    items = std::move(newItems);
    listener = newListener;
    // The account may now belong to another player. On the way back from the title, nobody is logged in, but the store
    // is still asked for him.
    playerId = User().ProfileData().UMasterId();
    delivered.Clear();
    waiting.Clear();
    knowsPurchases = false;
    Detach(Open());
}

Task<> StandInStore::Open() {
    auto reply = co_await Ask("products", {});
    if (!reply) {
        if (listener) listener->OnStoreFailed(StoreInitFailureReason::PurchasingUnavailable, "It doesn't answer");
        co_return;
    }
    products = List<StoreProduct>::Empty();
    for (const Item& item : items) {
        const auto* offer = reply->offers.Find(&sandbox::StoreOffer::productKey, item.storeId);
        if (!offer) continue;
        products.Add({.applicationId = item.applicationId,
                      .storeId = item.storeId,
                      .priceText = Format("¥{0:N0}", offer->yen),
                      .price = offer->yen,
                      .isAvailable = true});
    }
    isReady = true;
    if (listener) listener->OnStoreReady(products);
    co_await DeliverOpen();
}

// Reports purchases that have been paid for, including those of earlier runs. For those that are paid outside of the
// game, it asks again and again.
Task<> StandInStore::DeliverOpen() {
    constexpr int64_t Pause = 10'000;
    if (std::exchange(isWatching, true)) co_return;
    do {
        co_await FetchPurchases();
        if (!waiting.IsEmpty()) co_await Delay(Pause);
    } while (!waiting.IsEmpty() && listener);
    isWatching = false;
}

Task<> StandInStore::FetchPurchases(CancellationToken token) {
    const int64_t buyer = playerId;
    auto reply = co_await Ask("purchases", {}, token);
    // Another player may have logged in meanwhile.
    if (reply && buyer == playerId) Take(*reply);
}

void StandInStore::Take(const StoreReply& reply) {
    knowsPurchases = true;
    waiting.Clear();
    const List<std::string> received = Confirmed().Read();
    for (const StoreReceipt& purchase : reply.purchases) {
        if (purchase.receipt.empty()) {
            waiting.Add(purchase.productKey);
        } else if (!delivered.Contains(purchase.transactionId) && !received.Contains(purchase.receipt)) {
            delivered.Add(purchase.transactionId);
            const StoreProduct* known = products.Find(&StoreProduct::storeId, purchase.productKey);
            StoreProduct product = known ? *known : StoreProduct{.storeId = purchase.productKey};
            product.transactionId = purchase.transactionId;
            product.receipt = purchase.receipt;
            if (listener) listener->OnPurchased(product);
        }
    }
}

Optional<StoreProduct> StandInStore::Find(const std::string& applicationId) const {
    const StoreProduct* found = products.Find(&StoreProduct::applicationId, applicationId);
    return found ? Optional<StoreProduct>(*found) : Optional<StoreProduct>();
}

void StandInStore::Buy(const std::string& applicationId) {
    if (!isReady) throw InvalidOperationError("The store is not ready");
    Detach(Sell(Find(applicationId).ValueOr({.applicationId = applicationId})));
}

Task<> StandInStore::Sell(StoreProduct product) {
    auto fail = [&](StoreFailureReason reason) {
        if (listener) listener->OnPurchaseFailed(product, reason);
    };
    if (!product.isAvailable) co_return fail(StoreFailureReason::ProductUnavailable);
    if (IsDeferred(product)) co_return fail(StoreFailureReason::ExistingPurchasePending);
    if (OpenOrders().Read().Any(&StoreOrder::productKey, product.storeId)) co_return fail(StoreFailureReason::NoAnswer);
    enum Answer { Cancel, Later, Pay };
    Optional<int32_t> answer = co_await AskForMoney(product);
    if (!answer || *answer == Cancel) co_return fail(StoreFailureReason::UserCancelled);
    StoreRequest order{.productKey = product.storeId, .paysLater = *answer == Later, .orderId = NewGuid()};
    auto reply = co_await Order(order);
    if (!reply) co_return fail(StoreFailureReason::NoAnswer);
    Take(*reply);
    bool isSold = reply->purchases.Any(&sandbox::StoreReceipt::orderId, order.orderId);
    if (isSold && !order.paysLater) co_return;
    fail(StoreFailureReason::ExistingPurchasePending);
    co_await DeliverOpen();
}

// Sends an order, and repeats it while there is no answer: the store sells each order only once.
Task<Optional<StoreReply>> StandInStore::Order(StoreRequest order) {
    constexpr int32_t MostTries = 3;
    constexpr int64_t Pause = 1000;
    ScopedHold loading = apps::UIManager::Instance()->OpenSmallLoadingUI();
    OpenOrders().Add({order.orderId, order.productKey});
    asking.Add(order.orderId);
    Optional<StoreReply> reply = co_await Ask("buy", order);
    for (int32_t tries = 1; !reply && tries < MostTries; ++tries) {
        co_await Delay(Pause);
        reply = co_await Ask("buy", order);
    }
    asking.Remove(order.orderId);
    if (reply) EndOrder(order.orderId);
    co_return reply;
}

void StandInStore::EndOrder(const std::string& id) {
    OpenOrders().RemoveAll([&](const StoreOrder& order) { return order.id == id; });
}

Task<> StandInStore::Settle(CancellationToken token) {
    co_await TellConfirmed(token);
    // The store can't settle an order whose id has been lost in a damaged file.
    EndOrder("");
    for (const StoreOrder& order : OpenOrders().Read()) {
        if (asking.Contains(order.id)) continue;
        auto reply = co_await Ask("settle", {.orderId = order.id}, token);
        if (!reply) co_return;
        EndOrder(order.id);
        Take(*reply);
    }
    if (!knowsPurchases) co_await FetchPurchases(token);
    // Payments outside of the game can take a while, so the game keeps asking for them.
    if (!waiting.IsEmpty()) Detach(DeliverOpen());
}

Task<Optional<int32_t>> StandInStore::AskForMoney(StoreProduct product) {
    using common_ui::ConfirmationLook;
    std::string language = LanguageUtility::GetCurrentLanguageCodeForAPI();
    auto say = [&](const LocalText& text) { return text.In(language); };
    co_return co_await common_ui::Choose(
        // The price has the currency's letters, as not every typeface has its sign.
        {.title = Format("JPY {0:N0}", product.price.ToInt64()),
         .content = say({"これは練習用のストアです。お金はかかりません。", "Stand-in store. No money is charged."}),
         .buttons = {{.text = say({"キャンセル", "Cancel"})},
                     {.text = say({"コンビニであとで払う", "Pay later in a store"})},
                     {.text = say({"支払う", "Pay"}), .look = ConfirmationLook::Positive}}},
        common_ui::WindowStack::Front, {});
}

void StandInStore::Confirm(const StoreProduct& product) {
    if (!isReady) throw InvalidOperationError("The store is not ready");
    Confirmed().Add(product.receipt);
    Detach(TellConfirmed());
}

// Tells the store which purchases have arrived. Until it knows, it counts them as open.
Task<> StandInStore::TellConfirmed(CancellationToken token) {
    for (const std::string& receipt : Confirmed().Read()) {
        if (!co_await Ask("confirm", {.receipt = receipt}, token)) continue;
        Confirmed().RemoveAll([&](const std::string& each) { return each == receipt; });
    }
}

bool StandInStore::IsDeferred(const StoreProduct& product) const {
    return waiting.Contains(product.storeId);
}

Task<std::string> StandInStore::Country(CancellationToken) {
    co_return "JP";
}

Task<Optional<StoreReply>> StandInStore::Ask(std::string what, StoreRequest request, CancellationToken token) {
    // This is shorter than the five seconds that the game waits for the store to open.
    constexpr int32_t LongestSilence = 3;
    request.account = Account();
    request.playerId = playerId;
    const auto& secrets = Secrets::Get().server;
    auto http = New<HttpRequest>(address + "/store/" + what, "POST");
    http->SetHeader("Authorization", "Basic " + ToBase64(secrets.basicUser + ":" + secrets.basicPass));
    http->SetBody(WriteJson(request));
    http->SetSilenceLimit(LongestSilence);
    HttpResponse response = co_await http->Send(token);
    if (!response.IsSuccess()) {
        Log::Warning("The store doesn't answer: " + response.error);
        co_return {};
    }
    try {
        ReadLimit limit;
        co_return ReadJson<StoreReply>(response.body, "store");
    } catch (const FormatError& error) {
        // Some networks answer with a page of their own until the user has logged in.
        Log::Warning("Somebody else answers for the store: " + error.Text());
        co_return {};
    }
}

}  // namespace app
