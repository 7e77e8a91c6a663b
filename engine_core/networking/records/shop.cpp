/*
 * Decides whether an offer in a step-up series must wait for an earlier step, using only the
 * purchase counts.
 */
#include "engine_core/networking/records/shop.h"

namespace engine_core::networking {

bool BillingRewardBonusDetail::IsStepUpLocked(const List<BillingRewardBonusDetail>& sameGroupBonus) const {
    // An offer outside any series is never locked, and one already bought stays unlocked whatever
    // the other counts say.
    if (stepGroup == 0 || buyCount >= 1) return false;
    // The strict comparison keeps the offer from blocking itself when the list contains it. With
    // steps 1, 2 and 3 where only step 1 was bought, step 2 is open and step 3 is locked by step
    // 2.
    return sameGroupBonus.Any(
        [this](const auto& other) { return other.stepNumber < stepNumber && other.buyCount <= 0; });
}

}  // namespace engine_core::networking
