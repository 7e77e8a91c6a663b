#include "engine_core/common_data/users/user_notices.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/home.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(MissionData, UserMissionData)
DEFINE_USER_DATA(GiftData, UserGiftData)
DEFINE_USER_DATA(CharacterTrustData, UserCharacterTrustData)
DEFINE_USER_DATA(GachaData, UserGachaData)

ON_REPLY(HomeGetData) {
    UserData& user = UserDataManager::Instance().UserData();
    user.MissionData().finishedMissionCount = response.finishedMissionCount;
    user.GiftData().hasUnreceivedGift = response.unreceivedGiftCount > 0;
    user.CharacterTrustData().hasTrustReward = response.hasTrustPrize;
    user.GachaData().hasFreeGacha.Set(response.hasFreeGacha);
    user.GachaData().hasPendingGacha.Set(response.hasPendingGacha);
    user.GachaData().hasAdGacha.Set(response.hasAdGacha);
}

}  // namespace engine_core::common_data
