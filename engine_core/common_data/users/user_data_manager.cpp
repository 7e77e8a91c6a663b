#include "engine_core/common_data/users/user_data_manager.h"

#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {

using namespace networking;

void UserData::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    profileData.UpdateDataFromApiResponseBase(response);
    tagDataList.UpdateDataFromApiResponseBase(response);
    contentLockStatusData.UpdateDataFromApiResponseBase(response);
    pointDataTable.UpdateDataFromApiResponseBase(response);
    energyDataTable.UpdateDataFromApiResponseBase(response);
    paymentData.UpdateDataFromApiResponseBase(response);
    plainCharacterDataTable.UpdateDataFromApiResponseBase(response);
}

void UserData::UpdateDataFromApiResponse(const UserGetDataAPIResponse& response) {
    profileData.UpdateDataFromApiResponse(response);
    paymentData.UpdateDataFromApiResponse(response);
    tutorialStatusData.UpdateData(response.user.finishedTutorialNumberList);
    adRewardDataTable.UpdateData(response.uAdRewardList);
}

void UserData::UpdateDataFromApiResponse(const UserInitializeAPIResponse& response) {
    profileData.UpdateDataFromApiResponse(response);
}

void UserData::UpdateDataFromApiResponse(const HomeGetDataAPIResponse& response) {
    profileData.UpdateGuildId(response.gMasterId);
    missionData.finishedMissionCount = response.finishedMissionCount;
    gachaData.hasFreeGacha.Set(response.hasFreeGacha);
    gachaData.hasPendingGacha.Set(response.hasPendingGacha);
    gachaData.hasAdGacha.Set(response.hasAdGacha);
    giftData.hasUnreceivedGift = response.unreceivedGiftCount > 0;
    characterTrustData.hasTrustReward = response.hasTrustPrize;
}

void UserData::UpdateDataFromApiResponse(const ShopUpdateParentalConsentAPIResponse& response) {
    paymentData.UpdateDataFromApiResponse(response);
}

void UserData::UpdateDataFromApiResponse(const ShopUpdatePaymentLimitAPIResponse& response) {
    paymentData.UpdateDataFromApiResponse(response);
}

}  // namespace engine_core::common_data
