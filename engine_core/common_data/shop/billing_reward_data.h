#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "platform/data/decimal.h"

namespace engine_core::common_data {

// Something that the store sells for money.
class BillingRewardData : public MasterWrapData<BillingRewardData, master_data::BillingRewardMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    std::string Name() const { return ServerText(Row().name); }
    bool IsFree() const { return Row().price < 1; }
    // The price in the currency of the player's country. For a product that the store doesn't know it is the price in
    // the tables, and nobody can buy it.
    Decimal Price() const;
    std::string PriceText() const;

    // The offer to pay with a point in place of money. If there are several at the moment, the one that ends first;
    // null without any.
    Ref<const master_data::BillingRewardAlternativePointMasterObject> PointOffer() const;
    // The same for the point that players buy on the website.
    Ref<const master_data::BillingRewardAlternativePointMasterObject> WebPointOffer() const;
};

// The id of the point that players buy on the website; 0 if there is none.
int64_t WebPaymentPointMId();

}  // namespace engine_core::common_data
