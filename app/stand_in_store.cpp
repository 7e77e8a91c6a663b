#include "app/stand_in_store.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/secrets.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/crypto.h"
#include "platform/data/format.h"
#include "platform/data/json.h"
#include "platform/device/files.h"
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

// This device's, as long as its data stay.
std::string Account() {
    std::string path = Files::Join(Files::PersistentFolder(), "services/store_account.txt");
    if (!Files::Exists(path)) Files::Write(path, NewGuid());
    return Files::ReadText(path);
}

}  // namespace

Task<> StandInStore::StartOnlineServices(CancellationToken) {
    co_return;
}

void StandInStore::Start(List<Item> newItems, Ref<StoreListener> newListener) {
    if (!newListener) throw ArgumentNullError("listener");
    items = std::move(newItems);
    listener = newListener;
    Detach(Open());
}

// Without an answer there is nothing for sale: nobody is kept from playing.
Task<> StandInStore::Open() {
    auto reply = co_await Ask("products", {});
    products = List<StoreProduct>::Empty();
    for (const Item& item : items) {
        const auto* offer =
            reply ? reply->offers.Find([&](const auto& each) { return each.productKey == item.storeId; }) : nullptr;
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

// What has been paid, also by an earlier run of the game. Who pays outside of the game is asked about again.
Task<> StandInStore::DeliverOpen() {
    constexpr int64_t Pause = 10'000;
    if (std::exchange(isWatching, true)) co_return;
    do {
        if (auto reply = co_await Ask("purchases", {})) Take(*reply);
        if (!waiting.IsEmpty()) co_await Delay(Pause);
    } while (!waiting.IsEmpty() && listener);
    isWatching = false;
}

void StandInStore::Take(const StoreReply& reply) {
    waiting.Clear();
    for (const StoreReceipt& purchase : reply.purchases) {
        if (purchase.receipt.empty()) {
            waiting.Add(purchase.productKey);
        } else if (!delivered.Contains(purchase.transactionId)) {
            delivered.Add(purchase.transactionId);
            const StoreProduct* known =
                products.Find([&](const auto& product) { return product.storeId == purchase.productKey; });
            StoreProduct product = known ? *known : StoreProduct{.storeId = purchase.productKey};
            product.transactionId = purchase.transactionId;
            product.receipt = purchase.receipt;
            if (listener) listener->OnPurchased(product);
        }
    }
}

Optional<StoreProduct> StandInStore::Find(const std::string& applicationId) const {
    const StoreProduct* found =
        products.Find([&](const StoreProduct& product) { return product.applicationId == applicationId; });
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
    enum Answer { Pay, Later, Cancel };
    Optional<int32_t> answer = co_await AskForMoney(product);
    if (!answer || *answer == Cancel) co_return fail(StoreFailureReason::UserCancelled);
    StoreRequest order{
        .productKey = product.storeId, .playerId = User().ProfileData().UMasterId(), .paysLater = *answer == Later};
    auto reply = co_await Ask("buy", order);
    // Paid or not: if it was, it comes with the next start.
    if (!reply) co_return fail(StoreFailureReason::Unknown);
    Take(*reply);
    if (!order.paysLater) co_return;
    fail(StoreFailureReason::ExistingPurchasePending);
    co_await DeliverOpen();
}

Task<Optional<int32_t>> StandInStore::AskForMoney(StoreProduct product) {
    using common_ui::ConfirmationLook;
    std::string language = LanguageUtility::GetCurrentLanguageCodeForAPI();
    auto say = [&](const LocalText& text) { return text.In(language); };
    co_return co_await common_ui::Choose(
        // Not every typeface has the sign of the currency.
        {.title = "JPY " + product.price.ToDigits(),
         .content = say({"これは練習用のストアです。お金はかかりません。", "Stand-in store. No money is charged."}),
         .buttons = {{.text = say({"支払う", "Pay"}), .look = ConfirmationLook::Positive},
                     {.text = say({"コンビニであとで払う", "Pay later in a store"})},
                     {.text = say({"キャンセル", "Cancel"})}}},
        common_ui::WindowStack::Front, {});
}

void StandInStore::Confirm(const StoreProduct& product) {
    if (!isReady) throw InvalidOperationError("The store is not ready");
    Detach(Settle(product.receipt));
}

Task<> StandInStore::Settle(std::string receipt) {
    co_await Ask("confirm", {.receipt = std::move(receipt)});
}

bool StandInStore::IsDeferred(const StoreProduct& product) const {
    return waiting.Contains(product.storeId);
}

Task<std::string> StandInStore::Country(CancellationToken) {
    co_return "JP";
}

Task<Optional<StoreReply>> StandInStore::Ask(std::string what, StoreRequest request) {
    // The game waits five seconds for the store to open.
    constexpr int32_t LongestSilence = 3;
    request.account = Account();
    const auto& secrets = Secrets::Get().server;
    auto http = New<HttpRequest>(address + "/store/" + what, "POST");
    http->SetHeader("Authorization", "Basic " + ToBase64(secrets.basicUser + ":" + secrets.basicPass));
    http->SetBody(WriteJson(request));
    http->SetSilenceLimit(LongestSilence);
    HttpResponse response = co_await http->Send();
    if (!response.IsSuccess()) {
        Log::Warning("The store doesn't answer: " + response.error);
        co_return {};
    }
    co_return ReadJson<StoreReply>(response.body, "store");
}

}  // namespace app
