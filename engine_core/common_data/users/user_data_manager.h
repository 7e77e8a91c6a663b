#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_ad_reward_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "platform/objects/singleton.h"

namespace engine_core::networking {
struct HomeGetDataAPIResponse;
}

namespace engine_core::common_data {

// What the server has told about the player. Only replies change it; screens read and watch it. What a reply doesn't
// mention stays as it was.
class UserData {
public:
    // For every reply, before those below.
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

    void UpdateDataFromApiResponse(const networking::UserGetDataAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::UserInitializeAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::HomeGetDataAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::ShopUpdateParentalConsentAPIResponse& response);
    void UpdateDataFromApiResponse(const networking::ShopUpdatePaymentLimitAPIResponse& response);

    UserProfileData profileData;
    UserTagDataList tagDataList;
    UserContentLockStatusData contentLockStatusData;
    UserPaymentData paymentData;
    UserTutorialStatusData tutorialStatusData;
    UserMissionData missionData;
    UserGachaData gachaData;
    UserGiftData giftData;
    UserCharacterTrustData characterTrustData;
    UserAdRewardDataTable adRewardDataTable;
    UserPointDataTable pointDataTable;
    UserEnergyDataTable energyDataTable;
    UserPlainCharacterDataTable plainCharacterDataTable;
};

// Released at the start of each login, which fills a new one.
class UserDataManager : public Singleton<UserDataManager> {
public:
    common_data::UserData& UserData() { return userData; }

private:
    common_data::UserData userData;
};

}  // namespace engine_core::common_data
