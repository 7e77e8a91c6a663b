/*
 * Follows purchases in the local store from the order to the confirmation. The store tells its
 * listener everything in a later frame, so the tests act, run one frame and compare what was
 * heard. A purchase that isn't confirmed is delivered again at the next start, which lets an
 * application that stopped halfway still hand out the goods.
 */
#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/services/store_service.h"
#include "tests/support/own_folders.h"

using namespace platform;
using testing::ElementsAre;

namespace {

struct Listener : Object, StoreListener {
    std::vector<std::string> heard;
    List<StoreProduct> purchased;

    void OnStoreReady(const List<StoreProduct>& products) override {
        heard.push_back("ready " + std::to_string(products.Count()));
    }
    void OnStoreFailed(StoreInitFailureReason, const std::string&) override { heard.push_back("not ready"); }
    void OnPurchased(const StoreProduct& product) override {
        heard.push_back("purchased " + product.applicationId);
        purchased.Add(product);
    }
    void OnPurchaseFailed(const StoreProduct& product, StoreFailureReason reason) override {
        heard.push_back("failed " + product.applicationId + " " + std::to_string(static_cast<int>(reason)));
    }
    // Clears the list while handing it over, so each check covers one frame only.
    std::vector<std::string> HeardInNextFrame() {
        FrameLoop::RunFrame(0.1);
        return std::exchange(heard, {});
    }
};

}  // namespace

TEST(Store, DeliversAPurchaseAtEveryStartUntilItIsConfirmed) {
    OwnFolders folders;
    List<StoreService::Item> items = {{"1", "gem_100"}, {"2", "gem_500"}};
    auto listener = New<Listener>();
    auto store = New<LocalStore>();
    store->prices["gem_500"] = 800;
    EXPECT_THROW(store->Buy("1"), InvalidOperationError);
    store->Start(items, listener);
    // Products are known only once the store is ready, one frame after the start.
    EXPECT_FALSE(store->Find("2").HasValue());
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("ready 2"));
    EXPECT_EQ(store->Find("2")->priceText, "¥800");

    store->Buy("1");
    store->Buy("2");
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("purchased 1", "purchased 2"));
    StoreProduct first = listener->purchased[0], second = listener->purchased[1];
    EXPECT_NE(first.transactionId, second.transactionId);
    EXPECT_FALSE(first.receipt.empty());
    // Only the first is confirmed, so the second stays open for the next run.
    store->Confirm(first);

    // A new store acts as the next run and finds the open purchase with the same receipt.
    auto nextRun = New<LocalStore>();
    nextRun->Start(items, listener);
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("ready 2", "purchased 2"));
    EXPECT_EQ(listener->purchased.Last().receipt, second.receipt);
    nextRun->Confirm(second);
    // Starting again after the confirmation delivers nothing more.
    nextRun->Start(items, listener);
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("ready 2"));
}

TEST(Store, AnswersEveryPurchaseOnce) {
    OwnFolders folders;
    auto listener = New<Listener>();
    auto store = New<LocalStore>();
    store->Start({{"1", "gem_100"}}, listener);
    listener->HeardInNextFrame();

    store->Buy("unknown");
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("failed unknown 2"));
    store->failure = StoreFailureReason::UserCancelled;
    store->Buy("1");
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("failed 1 4"));

    // Without this, the purchase below would be answered with the cancellation again.
    store->failure.Reset();
    // A payment that comes later is first told as a failure with reason 1, then as a purchase once
    // it is paid.
    store->defersPayments = true;
    store->Buy("1");
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("failed 1 1"));
    EXPECT_TRUE(store->IsDeferred(*store->Find("1")));
    store->PayDeferred();
    EXPECT_THAT(listener->HeardInNextFrame(), ElementsAre("purchased 1"));
    EXPECT_FALSE(store->IsDeferred(*store->Find("1")));

    store->Buy("1");
    // Lets go of the listener while an answer is still on its way. The frame has to run without
    // it.
    listener = nullptr;
    FrameLoop::RunFrame(0.1);
}
