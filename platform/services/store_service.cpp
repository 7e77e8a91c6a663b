#include "platform/services/store_service.h"

#include "platform/data/crypto.h"
#include "platform/device/json_files.h"

namespace platform {

// A purchase that has been paid but not confirmed yet, as it is stored in the stand-in's file.
struct OpenPurchase {
    std::string applicationId;
    std::string storeId;
    std::string transactionId;
};
RECORD(OpenPurchase, applicationId, storeId, transactionId)

namespace {

std::string PathOfOpenPurchases() {
    return Files::Join(Files::PersistentFolder(), "services/open_purchases.json");
}

List<OpenPurchase> ReadOpenPurchases() {
    return ReadKeptFile<List<OpenPurchase>>(PathOfOpenPurchases());
}

void WriteOpenPurchases(const List<OpenPurchase>& purchases) {
    Files::Write(PathOfOpenPurchases(), WriteJson(purchases));
}

}  // namespace

Ref<StoreService> StoreService::MakeStandIn() {
    return New<LocalStore>();
}

Task<> LocalStore::StartOnlineServices(CancellationToken token) {
    co_await Delay(answerDelay, token);
}

void LocalStore::Start(List<Item> items, Ref<StoreListener> newListener) {
    if (!newListener) throw ArgumentNullError("listener");
    listener = newListener;
    isReady = false;
    Detach(AnswerStart(std::move(items)));
}

Task<> LocalStore::AnswerStart(List<Item> items) {
    co_await Delay(answerDelay);
    products = List<StoreProduct>::Empty();
    for (const Item& item : items) products.Add(MakeProduct(item));
    isReady = true;
    if (listener) listener->OnStoreReady(products);
    for (const OpenPurchase& purchase : ReadOpenPurchases()) {
        StoreProduct product = MakeProduct({purchase.applicationId, purchase.storeId});
        product.transactionId = purchase.transactionId;
        Deliver(std::move(product));
    }
}

StoreProduct LocalStore::MakeProduct(const Item& item) const {
    auto price = prices.find(item.storeId);
    StoreProduct product{.applicationId = item.applicationId, .storeId = item.storeId, .isAvailable = true};
    product.price = price == prices.end() ? 160 : price->second;
    product.priceText = "¥" + product.price.ToDigits();
    return product;
}

void LocalStore::CheckReady() const {
    if (!isReady) throw InvalidOperationError("The store is not ready");
}

Optional<StoreProduct> LocalStore::Find(const std::string& applicationId) const {
    const StoreProduct* found = products.Find(&StoreProduct::applicationId, applicationId);
    return isReady && found ? Optional<StoreProduct>(*found) : Optional<StoreProduct>();
}

void LocalStore::Buy(const std::string& applicationId) {
    CheckReady();
    Detach(AnswerBuy(Find(applicationId).ValueOr({.applicationId = applicationId})));
}

Task<> LocalStore::AnswerBuy(StoreProduct product) {
    co_await Delay(answerDelay);
    if (!listener) co_return;
    if (!product.isAvailable) {
        listener->OnPurchaseFailed(product, StoreFailureReason::ProductUnavailable);
    } else if (failure) {
        listener->OnPurchaseFailed(product, *failure);
    } else if (defersPayments) {
        deferred.Add(product);
        listener->OnPurchaseFailed(product, StoreFailureReason::ExistingPurchasePending);
    } else {
        product.transactionId = NewGuid();
        List<OpenPurchase> open = ReadOpenPurchases();
        open.Add({product.applicationId, product.storeId, product.transactionId});
        WriteOpenPurchases(open);
        Deliver(std::move(product));
    }
}

void LocalStore::Deliver(StoreProduct product) {
    product.receipt = "local:" + product.transactionId;
    if (listener) listener->OnPurchased(product);
}

void LocalStore::Confirm(const StoreProduct& product) {
    CheckReady();
    List<OpenPurchase> open = ReadOpenPurchases();
    if (open.RemoveAll(&OpenPurchase::transactionId, product.transactionId) > 0) WriteOpenPurchases(open);
}

// The stand-in's answers are never lost, so there is nothing to do.
Task<> LocalStore::Settle(CancellationToken) {
    co_return;
}

bool LocalStore::IsDeferred(const StoreProduct& product) const {
    return deferred.Any(&StoreProduct::storeId, product.storeId);
}

void LocalStore::PayDeferred() {
    defersPayments = false;
    for (StoreProduct& product : std::exchange(deferred, {})) Detach(AnswerBuy(std::move(product)));
}

Task<std::string> LocalStore::Country(CancellationToken token) {
    co_await Delay(answerDelay, token);
    co_return country;
}

}  // namespace platform
