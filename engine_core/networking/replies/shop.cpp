/*
 * Passes both shop replies, payment limit and parental consent, to the one shared UserData, which
 * updates itself from them.
 */
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/common_data/users/user_data_manager.h"

namespace engine_core::networking {

ON_REPLY(ShopUpdatePaymentLimit) {
    common_data::UserDataManager::Instance().UserData().UpdateDataFromApiResponse(response);
}

ON_REPLY(ShopUpdateParentalConsent) {
    common_data::UserDataManager::Instance().UserData().UpdateDataFromApiResponse(response);
}

}  // namespace engine_core::networking
