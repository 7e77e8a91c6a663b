#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::common_data {
enum class BillingRewardBonusCategory : int32_t;
enum class BillingRewardBonusSubCategory : int32_t;
}  // namespace engine_core::common_data

namespace engine_core::networking {

// An offer of the shop: a pack or a bonus.
struct BillingRewardBonusDetail {
    int64_t mBillingRewardBonusId = 0;
    int64_t mBillingRewardId = 0;
    std::string name;
    std::string groupName;
    std::string description;
    std::string groupDescription;
    std::string appealText;
    int64_t category = 0;  // a BillingRewardBonusCategory
    int64_t subCategory = 0;  // a BillingRewardBonusSubCategory
    int64_t imageNumber = 0;
    int64_t priority = 0;
    int64_t stepGroup = 0;  // 0 if the offer is no step of a series
    int64_t stepNumber = 0;  // place in the series
    List<PrizeJsonWrap> prizeJsonList;
    std::string releaseDatetime;
    std::string closedDatetime;
    int64_t buyLimit = 0;
    int64_t buyCount = 0;
    ServerDate buyCountNextResetDateTime;
    int64_t mBillingRewardBonusCategoryId = 0;
    std::string detailUrl;
    int64_t sectionNumber = 0;
    int64_t emphasisType = 0;
    int64_t emphasisOptionValue = 0;
    int64_t mSaleIntroductionId = 0;
    bool saleIntroductionActiveFlg = false;

    common_data::BillingRewardBonusCategory GetCategory() const {
        return static_cast<common_data::BillingRewardBonusCategory>(category);
    }
    common_data::BillingRewardBonusSubCategory GetSubCategory() const {
        return static_cast<common_data::BillingRewardBonusSubCategory>(subCategory);
    }
    // Whether another offer of the series has to be bought first. The argument contains all offers of the same series.
    bool IsStepUpLocked(const List<BillingRewardBonusDetail>& sameGroupBonus) const;
};
RECORD(BillingRewardBonusDetail, mBillingRewardBonusId, mBillingRewardId, name, groupName, description,
       groupDescription, appealText, category, subCategory, imageNumber, priority, stepGroup, stepNumber, prizeJsonList,
       releaseDatetime, closedDatetime, buyLimit, buyCount, buyCountNextResetDateTime, mBillingRewardBonusCategoryId,
       detailUrl, sectionNumber, emphasisType, emphasisOptionValue, mSaleIntroductionId, saleIntroductionActiveFlg)

struct BillingRewardBonusRecommended {
    int64_t mBillingRewardBonusId = 0;
};
RECORD(BillingRewardBonusRecommended, mBillingRewardBonusId)

struct StoreBuyingInfo {
    int64_t mCommonStoreId = 0;
    int64_t boughtCount = 0;
};
RECORD(StoreBuyingInfo, mCommonStoreId, boughtCount)

}  // namespace engine_core::networking
