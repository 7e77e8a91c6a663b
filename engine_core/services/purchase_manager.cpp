#include "engine_core/services/purchase_manager.h"

#include "platform/loop/frame_loop.h"

namespace engine_core::services {

namespace {

constexpr double TimeoutSecond = 5;

}  // namespace

struct PurchaseManager::Listener final : Object, StoreListener {
    explicit Listener(PurchaseManager& manager) : manager(manager) {}
    void OnStoreReady(const List<StoreProduct>&) override { manager.state = State::Initialized; }
    void OnStoreFailed(StoreInitFailureReason, const std::string& text) override {
        Log::Warning("The store can't be opened: " + text);
        manager.state = State::InitializeFailed;
    }
    // Nothing is for sale yet; what is still open in the store stays open.
    void OnPurchased(const StoreProduct&) override {}
    void OnPurchaseFailed(const StoreProduct&, StoreFailureReason) override {}

    PurchaseManager& manager;
};

Task<> PurchaseManager::InitializeAsync(CancellationToken token) {
    if (state == State::Initialized) co_return;
    if (state != State::Initializing) {
        state = State::Initializing;
        listener = New<Listener>(*this);
        StoreService::Instance().Start(List<StoreService::Item>::Empty(), listener);
    }
    double start = Clock::RealTime();
    co_await WaitUntil([&] { return state != State::Initializing || Clock::RealTime() - start > TimeoutSecond; },
                       token);
    if (state == State::Initializing) throw PurchaseException("購入システム初期化でタイムアウトしました");
    if (state == State::InitializeFailed) throw PurchaseException("購入システム初期化に失敗しました");
}

Task<Optional<StoreFailureReason>> BuyAsync(int64_t, int64_t, PurchaseType, CancellationToken) {
    co_return StoreFailureReason::PurchasingUnavailable;
}

Task<int32_t> ResolvePendingProductsAsync(CancellationToken) {
    co_return 0;
}

}  // namespace engine_core::services
