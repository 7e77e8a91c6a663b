#include "engine_core/common_data/users/user_shop_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/save_data/seen_ids.h"

namespace engine_core::common_data {

using namespace networking;
using save_data::LocalSaveManager;
using save_data::SeenIds;

DEFINE_USER_DATA(ShopData, UserShopData)

namespace {

std::string& SeenPacks() {
    return LocalSaveManager::SaveData().ShopSaveData.shopConfirmedBillingRewardIdString;
}
std::string& ConfirmedOffers() {
    return LocalSaveManager::SaveData().ShopSaveData.shopConfirmedSaleIntroductionMIdString;
}
// The offers that this device has already shown by itself.
List<int64_t>& SeenOffers() {
    return LocalSaveManager::SaveData().UserSaveData.ViewedSaleIntroduction;
}

}  // namespace

ON_REPLY(HomeGetData) {
    UserShopData& shop = User().ShopData();
    shop.hasFreePack = response.freeBillingRewardBonusCount > 0;
    shop.SetPackMIds(response.mBillingRewardBonusIdList);
}
ON_REPLY(ShopGetBillingRewardBonusList) {
    UserShopData& shop = User().ShopData();
    shop.hasFreePack = response.freeBillingRewardBonusCount > 0;
    auto ids = List<int64_t>::Empty();
    for (const auto& pack : response.billingRewardBonusList) ids.Add(pack.mBillingRewardBonusId);
    shop.SetPackMIds(ids);
}

void UserShopData::RemoveSoldOut(const List<int64_t>& ids) {
    packMIds.RemoveAll([&](int64_t id) { return ids.Contains(id); });
}

bool UserShopData::HasNewPack() const {
    SeenIds seen(SeenPacks());
    return packMIds.Any([&](int64_t id) { return !seen.Contains(id); });
}

bool UserShopData::IsNew(int64_t packMId) const {
    return !SeenIds(SeenPacks()).Contains(packMId);
}

void UserShopData::MarkPacksAsSeen(const List<int64_t>& ids) const {
    SeenIds(SeenPacks()).Add(ids);
}

void UserShopData::MarkOfferAsShown(int64_t saleIntroductionMId) {
    SeenOffers().Add(saleIntroductionMId);
    LocalSaveManager::SaveSoon();
    waitingOffers.RemoveAll(&NativeApiSaleIntroduction::mSaleIntroductionId, saleIntroductionMId);
}

const NativeApiSaleIntroduction* UserShopData::FindOffer(int64_t saleIntroductionMId) const {
    return offers.Find(&NativeApiSaleIntroduction::mSaleIntroductionId, saleIntroductionMId);
}

bool UserShopData::HasNewOffer() const {
    SeenIds seen(ConfirmedOffers());
    return offers.Any([&](const auto& offer) {
        return offer.ExpireAtDateTime() > apps::AppTime::Now() && !seen.Contains(offer.mSaleIntroductionId);
    });
}

void UserShopData::MarkOffersAsSeen() const {
    auto ids = List<int64_t>::Empty();
    for (const auto& offer : offers) ids.Add(offer.mSaleIntroductionId);
    SeenIds(ConfirmedOffers()).Add(ids);
}

void UserShopData::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const NativeApiSaleIntroduction& offer : response.itemContainer->saleIntroductionList) {
        offers.RemoveAll(&NativeApiSaleIntroduction::mSaleIntroductionId, offer.mSaleIntroductionId);
        offers.Add(offer);
        bool isWaiting = waitingOffers.Any(&NativeApiSaleIntroduction::mSaleIntroductionId, offer.mSaleIntroductionId);
        if (!isWaiting && !SeenOffers().Contains(offer.mSaleIntroductionId)) waitingOffers.Add(offer);
    }
}

NEWS_AT(Shop, ShopOffers) {
    return User().ShopData().HasNews();
}

}  // namespace engine_core::common_data
