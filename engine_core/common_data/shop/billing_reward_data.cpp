/*
 * Works out what a reward in the shop costs, in money and in points. Price and PriceText ask the
 * store through FindProduct and fall back on the table's price. PointOffer and WebPointOffer share
 * FindOffer and differ only in the points that they accept.
 */
#include "engine_core/common_data/shop/billing_reward_data.h"

#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"
#include "platform/data/text.h"
#include "platform/services/store_service.h"
#include "platform/text/font.h"

namespace engine_core::common_data {

using namespace master_data;
using Offer = Ref<const BillingRewardAlternativePointMasterObject>;

namespace {

// What is free comes from the game's server: the store has no such products.
Optional<StoreProduct> FindProduct(const BillingRewardData& reward) {
    if (reward.IsFree()) return {};
    return StoreService::Instance().Find(std::to_string(reward.Row().appProductId));
}

// Looks for an offer that is open now, has a known point and satisfies `isMeant`. Of two that end
// on the 10th and the 20th, the one of the 10th is returned; with equal ends the earlier row
// stays. Null if there is none.
template <class IsMeant>
Offer FindOffer(int64_t billingRewardMId, IsMeant isMeant) {
    Offer first;
    for (const auto& row : Tables().BillingRewardAlternativePointMaster().RowsBy(
             &BillingRewardAlternativePointMasterValueObject::mBillingRewardId, billingRewardMId)) {
        Period period{row.startAt, row.endAt};
        bool isKnown = Tables().PointMaster().Contains(row.mPointId);
        bool isFirst = !first || period.endAt < first->endAt.Or(DateTime::Min());
        if (period.IsOpen() && isKnown && isMeant(row) && isFirst) first = &row;
    }
    return first;
}

}  // namespace

Decimal BillingRewardData::Price() const {
    auto product = FindProduct(*this);
    // The store's price goes before the table's. A negative price in the table counts as 0.
    return product ? product->price : Decimal(std::max<int64_t>(Row().price, 0));
}

std::string BillingRewardData::PriceText() const {
    auto product = FindProduct(*this);
    // If the font lacks the currency's sign, the plain number is shown: the sign would be an empty box.
    bool isReadable = product && std::ranges::all_of(ToCharacters(product->priceText),
                                                     [](char32_t letter) { return Font::Bold()->HasGlyph(letter); });
    // `isReadable` is also false without a product, so the product's text is only read if there is
    // one.
    return isReadable ? product->priceText : Price().ToDigits();
}

Offer BillingRewardData::PointOffer() const {
    return FindOffer(MId(), [](const auto&) { return true; });
}

Offer BillingRewardData::WebPointOffer() const {
    return FindOffer(MId(), [](const auto& offer) { return offer.mPointId == WebPaymentPointMId(); });
}

// The server's configuration names this point, so WebPointOffer follows it without a change to the
// tables.
int64_t WebPaymentPointMId() {
    return User().ConfigData().Conf().realMoneyAlternativeMPointId;
}

}  // namespace engine_core::common_data
