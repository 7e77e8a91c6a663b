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
    // In the money of the player's country. What the store doesn't know costs what the tables say, and can't be bought.
    Decimal Price() const;
    std::string PriceText() const;

    // A point that may pay for it now, of several the one whose offer ends first; none otherwise.
    Ref<const master_data::BillingRewardAlternativePointMasterObject> PointOffer() const;
    // The same of the point that the player buys on the website.
    Ref<const master_data::BillingRewardAlternativePointMasterObject> WebPointOffer() const;
};

// The point that is bought on the website; 0 where there is none.
int64_t WebPaymentPointMId();

}  // namespace engine_core::common_data
