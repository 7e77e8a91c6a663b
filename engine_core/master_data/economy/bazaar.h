/*
 * Describes the rows for bazaar items, content assortments and sale introductions, and declares a
 * table for each. Help pages and items point to their assortment by id, while the assortment holds
 * no list of them, so they are found by searching their tables for that id. The structs carry data
 * without any checks, which leaves dates, JSON texts and ranges for the reader of a row to
 * interpret.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct BazaarItemMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t itemType = 0;
    // The name of this id doesn't tell which table it belongs to, unlike ids such as
    // mContentAssortmentId. It can't be looked up without knowing the kind of item.
    int64_t itemMasterId = 0;
    // A list, so one item can be in several categories. To find the items of a category, search
    // these lists; the category row has no link back.
    List<int64_t> mBazaarItemCategoryIdList;
    int64_t amountMin = 0;
    int64_t amountMax = 0;
    // Zero by default, so code that divides by the step or loops with it has to rule out zero
    // first.
    int64_t amountStep = 0;
    int64_t recommendedPrice = 0;
    bool deleteFlg = false;
};
RECORD(BazaarItemMasterValueObject, id, name, itemType, itemMasterId, mBazaarItemCategoryIdList, amountMin, amountMax,
       amountStep, recommendedPrice, deleteFlg)
MASTER_TABLE(BazaarItem)

struct BazaarItemCategoryMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool isDefault = false;
    bool deleteFlg = false;
};
RECORD(BazaarItemCategoryMasterValueObject, id, name, isDefault, deleteFlg)
MASTER_TABLE(BazaarItemCategory)

struct ContentAssortmentMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string description;
    int64_t visualNumber = 0;
    int64_t layoutNumber = 0;
    // A ServerDate may be empty or unreadable, so reading it needs a fallback, as with Or
    // elsewhere in the master data. The choice of fallback decides whether a broken row counts as
    // open or closed.
    ServerDate startAt;
    ServerDate endAt;
    // Raw JSON text; it is not parsed when the row is declared or copied.
    std::string conditionJson;
    int64_t cycleDays = 0;
    int64_t intervalMarginDays = 0;
    // One string in spite of its name, not a List, so it must be split before single days can be
    // compared.
    std::string dayOfWeekList;
    int64_t clientHandlingType = 0;
    std::string optionJson;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(ContentAssortmentMasterValueObject, id, name, description, visualNumber, layoutNumber, startAt, endAt,
       conditionJson, cycleDays, intervalMarginDays, dayOfWeekList, clientHandlingType, optionJson, priority, deleteFlg)
MASTER_TABLE(ContentAssortment)

struct ContentAssortmentHelpMasterValueObject {
    int64_t id = 0;
    int64_t mContentAssortmentId = 0;
    std::string titleText;
    List<std::string> helpDescriptionList;
    // Separate from helpDescriptionList. Nothing here makes the two lists equally long, so check
    // both sizes before pairing a text with an image by index.
    List<int64_t> helpImageIdList;
    bool deleteFlg = false;
};
RECORD(ContentAssortmentHelpMasterValueObject, id, mContentAssortmentId, titleText, helpDescriptionList,
       helpImageIdList, deleteFlg)
MASTER_TABLE(ContentAssortmentHelp)

struct ContentAssortmentItemMasterValueObject {
    int64_t id = 0;
    // Several items can carry the same assortment id; this is what groups them.
    int64_t mContentAssortmentId = 0;
    std::string name;
    std::string description;
    int64_t visualNumber = 0;
    int64_t itemBindNumber = 0;
    int64_t systemNumber = 0;
    int64_t systemMasterId = 0;
    std::string optionJson;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(ContentAssortmentItemMasterValueObject, id, mContentAssortmentId, name, description, visualNumber,
       itemBindNumber, systemNumber, systemMasterId, optionJson, priority, deleteFlg)
MASTER_TABLE(ContentAssortmentItem)

struct SaleIntroductionMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string imageFilePath;
    // LoginPass rows have an id of the same name, so an introduction and a pass can be matched
    // through it.
    int64_t mBillingRewardBonusId = 0;
    bool remindsAtHome = false;
    int64_t displayType = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(SaleIntroductionMasterValueObject, id, name, imageFilePath, mBillingRewardBonusId, remindsAtHome, displayType,
       description, deleteFlg)
MASTER_TABLE(SaleIntroduction)

}  // namespace engine_core::master_data
