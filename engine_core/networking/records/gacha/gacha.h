/*
 * Describes lotteries and the draws made from them. A setting contains one multi and one single
 * category by value, and each category carries its own discount, rush and ad reward. Because these
 * nested records exist even when they don't apply, an id of 0 stands for absence, and the IsValid
 * methods test for that. Separate records hold pending results, rush states and the contents a
 * user has chosen.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct TopChoiceElement {
    int64_t id = 0;
    int64_t choiceCount = 0;
    List<int64_t> contentIdList;
    std::string releasedRecently;
    int64_t mCommonPrizeFrameId = 0;
    // Three id lists sit side by side in this record: the contents, the selected ones and the
    // defaults. Nothing here falls back from an empty selection to the defaults; the reader has to
    // do that.
    List<int64_t> contentIdListSelected;
    List<int64_t> defaultContentIdList;
};
RECORD(TopChoiceElement, id, choiceCount, contentIdList, releasedRecently, mCommonPrizeFrameId, contentIdListSelected,
       defaultContentIdList)

struct TopChoice {
    int64_t id = 0;
    std::string releasedRecently;
    // A number, not a bool, unlike flags such as canRush, so a comparison with true matches only
    // the value 1.
    int64_t isSelected = 0;
    List<TopChoiceElement> elementList;
};
RECORD(TopChoice, id, releasedRecently, isSelected, elementList)

struct TopDiscount {
    int64_t id = 0;
    std::string description;
    int64_t price = 0;
    int64_t restCount = 0;
    int64_t mGachaCategoryId = 0;
    int64_t sortNumber = 0;
    int64_t useCountType = 0;
    int64_t availableCount = 0;
    int64_t conditionType = 0;
    int64_t conditionValue = 0;
    // Kept as raw text beside the typed condition fields; nothing here parses it.
    std::string conditionJson;
};
RECORD(TopDiscount, id, description, price, restCount, mGachaCategoryId, sortNumber, useCountType, availableCount,
       conditionType, conditionValue, conditionJson)

struct TopSubPoint {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t priority = 0;
    bool displayFlg = false;
};
RECORD(TopSubPoint, id, mPointId, value, priority, displayFlg)

struct TopRush {
    int64_t mGachaRushId = 0;  // 0 if there is no rush
    ServerDate expiredAt;
    int64_t effectNumber = 0;
    int64_t imageNumber = 0;
    std::string description;

    // Ask this before EndAt, which looks only at the date. A rush with id 0 and no date would
    // otherwise give DateTime::Max() and look endless.
    bool IsValid() const { return mGachaRushId > 0; }
    // The end of the chance time. Without a date it lasts as long as the lottery.
    DateTime EndAt() const { return expiredAt.Or(DateTime::Max()); }
};
RECORD(TopRush, mGachaRushId, expiredAt, effectNumber, imageNumber, description)

struct ModelsMAdReward {
    int64_t id = 0;
    int64_t type = 0;
    int64_t paramId = 0;
    int64_t intervalSecond = 0;
    int64_t limit = 0;
    ServerDate startAt;
    ServerDate endAt;
    // Prizes are plain text here, while other records hold them as PrizeJsonWrap, so they need
    // parsing before use.
    std::string prizeJson;
    std::string adminTagIdListCanSkip;
    int64_t clientHandlingType = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(ModelsMAdReward, id, type, paramId, intervalSecond, limit, startAt, endAt, prizeJson, adminTagIdListCanSkip,
       clientHandlingType, description, deleteFlg)

// One of the two ways to draw from a lottery: a single prize or several.
struct TopCategory {
    int64_t id = 0;  // 0 if the gacha has no such draw
    int64_t mCommonPrizeId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t prizeCount = 0;
    // Present by value even when there is no discount. It has no IsValid of its own, so its fields
    // are then simply the defaults, including a price of 0.
    TopDiscount discount;
    List<TopSubPoint> subPointList;
    bool canRush = false;
    TopRush rush;
    ModelsMAdReward mAdReward;

    // Tests only the category's own id. The nested rush has a separate test, so a valid category
    // can still have no rush.
    bool IsValid() const { return id > 0; }
};
RECORD(TopCategory, id, mCommonPrizeId, mPointId, value, prizeCount, discount, subPointList, canRush, rush, mAdReward)

// A lottery in the list of all lotteries.
struct TopSetting {
    int64_t id = 0;
    int64_t type = 0;
    int64_t lotteryType = 0;
    std::string name;
    std::string description;
    ServerDate endAt;
    int64_t designNumber = 0;
    TopChoice choice;
    std::string detailUrl;
    int64_t priority = 0;
    int64_t enabled = 0;
    int64_t mCommonStoreCategoryId = 0;
    int64_t storeMPointId = 0;
    int64_t executeLimitPersonal = 0;
    int64_t executeCount = 0;
    int64_t boxContentCount = 0;
    bool canResetBox = false;
    // Both ways to draw are always members, even if the lottery offers just one. Check IsValid on
    // each before using its price or prize count, since the defaults are 0.
    TopCategory categoryMulti;
    TopCategory categorySingle;
    int64_t activationType = 0;
    int64_t activationValue = 0;
    std::string conditionJson;
    std::string optionJson;
    int64_t disableType = 0;
    List<int64_t> mGachaCategoryIdList;
};
RECORD(TopSetting, id, type, lotteryType, name, description, endAt, designNumber, choice, detailUrl, priority, enabled,
       mCommonStoreCategoryId, storeMPointId, executeLimitPersonal, executeCount, boxContentCount, canResetBox,
       categoryMulti, categorySingle, activationType, activationValue, conditionJson, optionJson, disableType,
       mGachaCategoryIdList)

struct GachaPendingFrame {
    int64_t index = 0;
    int64_t retryId = 0;
    int64_t count = 0;
};
RECORD(GachaPendingFrame, index, retryId, count)

// Drawn rewards that wait for the player to keep or redraw them.
struct GachaPendingInfo {
    int64_t uGachaResultPendingId = 0;
    int64_t mGachaSettingId = 0;
    int64_t gachaSettingType = 0;
    int64_t storeMPointId = 0;
    List<GachaPendingFrame> frameList;
    ServerDate expireAt;
    List<WrapperPrizeList> contentListList;  // one list per draw
    int64_t mGachaCategoryId = 0;

    // Counts draws, not prizes: one draw that yields three prizes is one inner list and still
    // single.
    bool IsSingle() const { return contentListList.Count() == 1; }
    // Not the opposite of IsSingle. With an empty list both are false, so code that treats "not
    // single" as "multi" would take a record without draws for a multi draw.
    bool IsMulti() const { return contentListList.Count() > 1; }
};
RECORD(GachaPendingInfo, uGachaResultPendingId, mGachaSettingId, gachaSettingType, storeMPointId, frameList, expireAt,
       contentListList, mGachaCategoryId)

struct RushRushCategoryInfo {
    int64_t mGachaCategoryId = 0;
    int64_t mGachaRushId = 0;
    // The same kind of date as in TopRush, but without its EndAt helper, so a missing date has to
    // be handled by the caller.
    ServerDate expiredAt;
    int64_t effectNumber = 0;
    int64_t imageNumber = 0;
    std::string promoScale;
    // A number, not a bool; it is stored separately from expiredAt, and neither is derived from
    // the other here.
    int64_t isFinished = 0;
    std::string description;
};
RECORD(RushRushCategoryInfo, mGachaCategoryId, mGachaRushId, expiredAt, effectNumber, imageNumber, promoScale,
       isFinished, description)

struct ChoiceUserChoice {
    int64_t mGachaChoiceElementId = 0;
    // Holds ids only; the prizes behind them have to be looked up.
    List<int64_t> mCommonPrizeContentIdList;
};
RECORD(ChoiceUserChoice, mGachaChoiceElementId, mCommonPrizeContentIdList)

}  // namespace engine_core::networking
