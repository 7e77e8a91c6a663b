/*
 * Describes the rows for ad rewards, purchasable products, their prices in other points, and login
 * passes. An alternative price refers to its product by id, so a product can have several of them,
 * each with its own dates. The rows hold no logic: time limits, counts and prizes are all applied
 * by the code that reads them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct AdRewardMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t paramId = 0;
    int64_t intervalSecond = 0;
    int64_t limit = 0;
    ServerDate startAt;
    ServerDate endAt;
    // Plain text here, while BillingReward has a list of PrizeJsonWrap under the same name. Code
    // written for one doesn't work for the other without parsing.
    std::string prizeJson;
    // A single string despite its name, so the ids have to be split out before they can be
    // compared with a tag id.
    std::string adminTagIdListCanSkip;
    int64_t clientHandlingType = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(AdRewardMasterValueObject, id, type, paramId, intervalSecond, limit, startAt, endAt, prizeJson,
       adminTagIdListCanSkip, clientHandlingType, description, deleteFlg)
MASTER_TABLE(AdReward)

struct BillingRewardMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t storeType = 0;
    int64_t appProductId = 0;
    int64_t price = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t paidPointValue = 0;
    // The only floating-point field of these rows. Multiplying it with an integer amount can leave
    // a fraction, so the caller has to decide how to round.
    double pointGemRate = 0;
    // The keys are kept apart for each platform's store, with a second one for each, so a lookup
    // by product key must use the fields of the store in question.
    std::string appleProductKey;
    std::string appleProductKeySub;
    std::string googleProductKey;
    std::string googleProductKeySub;
    bool displayFlg = false;
    int64_t displayPriority = 0;
    bool deleteFlg = false;
};
RECORD(BillingRewardMasterValueObject, id, name, storeType, appProductId, price, prizeJson, paidPointValue,
       pointGemRate, appleProductKey, appleProductKeySub, googleProductKey, googleProductKeySub, displayFlg,
       displayPriority, deleteFlg)
MASTER_TABLE(BillingReward)

struct BillingRewardAlternativePointMasterValueObject {
    int64_t id = 0;
    // The link goes from the alternative to the product; the product row doesn't show whether it
    // has any alternatives.
    int64_t mBillingRewardId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    // These dates limit the alternative price alone. The product row has no dates of its own.
    ServerDate startAt;
    ServerDate endAt;
    int64_t mServerId = 0;
    bool deleteFlg = false;
};
RECORD(BillingRewardAlternativePointMasterValueObject, id, mBillingRewardId, mPointId, value, startAt, endAt, mServerId,
       deleteFlg)
MASTER_TABLE(BillingRewardAlternativePoint)

struct LoginPassMasterValueObject {
    int64_t id = 0;
    // Not the id of a BillingReward row: BillingRewardAlternativePoint uses mBillingRewardId for
    // that.
    int64_t mBillingRewardBonusId = 0;
    int64_t adminTagId = 0;
    std::string name;
    int64_t pointDaily = 0;
    int64_t pointTotal = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(LoginPassMasterValueObject, id, mBillingRewardBonusId, adminTagId, name, pointDaily, pointTotal, description,
       deleteFlg)
MASTER_TABLE(LoginPass)

}  // namespace engine_core::master_data
